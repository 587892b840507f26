/*
 * Tests the lifecycle, the reset message and the self-inspection that managers inherit.
 * `managerOf` builds and registers throwaway managers that write their calls to the shared list
 * `calls`, and the tests compare that list with the expected order. Registration lists and
 * listeners are global, so the cleanup has to empty them or managers would leak into the next
 * test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { readTables } from '../../config/tableStore';
import { BaseMsg } from '../bus/BaseMsg';
import { MsgHandler } from '../bus/MsgHandler';
import { links } from '../links';
import { GameManager } from './GameManager';
import { Manager } from './Manager';
import type { ManagerClass } from './ManagerBase';
import { WillResetRecordManager } from './WillResetRecordManager';

const calls: string[] = [];
const made: ManagerClass[] = [];

/**
 * Makes a manager on top of `base` and registers it in the list that `base` inherits, either the
 * framework's or the game's. `broken` names the one call that throws.
 */
function managerOf<T extends ManagerClass>(name: string, base: T, broken?: string): T {
  const note = (call: string) => {
    // Noted before the throw, so a failing call still shows up in the list.
    calls.push(`${name}.${call}`);
    if (call === broken) throw new Error(name);
  };
  // @ts-expect-error the bases are static classes without a constructor to mix in
  class Made extends base {
    static override onInit() {
      note('onInit');
    }
    static override onLoad() {
      // The base goes first, which is why "listen" is expected ahead of "onLoad".
      super.onLoad();
      note('onLoad');
    }
    static override onStart() {
      note('onStart');
    }
    static override loadRecord() {
      note('loadRecord');
    }
    static override onRegisterNetworkResponseListeners() {
      note('listen');
    }
  }
  made.push(Made as never);
  // Without `init` no pass would ever reach the class.
  (Made as unknown as T).init();
  return Made as unknown as T;
}

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  // Emptied in place, since the classes go on using these same arrays.
  Manager._managerInstances.length = GameManager._managerInstances.length = calls.length = 0;
  WillResetRecordManager.__willResetManagers__.length = 0;
  // `splice(0)` hands over the classes and clears the list in one step.
  for (const manager of made.splice(0)) MsgHandler.removeAllListeners(manager);
  vi.restoreAllMocks();
});

test('each pass goes over all managers before the next, past failures and those that are off', () => {
  // Registered with `Manager`, so the game's load must leave it out.
  managerOf('framework', Manager);
  managerOf('a', WillResetRecordManager, 'onInit');
  // The flag is written to this class alone; "b", made from the same base, stays on.
  managerOf('off', WillResetRecordManager).setEnabled(false);
  managerOf('b', WillResetRecordManager);
  GameManager.loadAllManagers();
  // "a" throws in `onInit` and is still called in the later passes.
  expect(calls).toEqual([
    'a.onInit',
    'b.onInit',
    'a.listen',
    'a.loadRecord',
    'a.onLoad',
    'b.listen',
    'b.loadRecord',
    'b.onLoad',
    'a.onStart',
    'b.onStart',
  ]);
  expect(console.error).toHaveBeenCalledExactlyOnceWith(
    'Manager.loadAllManager has error',
    expect.any(Error),
  );

  calls.length = 0;
  Manager.loadAllManagers();
  // No "framework.onInit": the framework's load has only the two passes `onLoad` and `onStart`.
  expect(calls).toEqual(['framework.listen', 'framework.onLoad', 'framework.onStart']);
});

test('a second load starts from an empty record, listens to the server once and hears a reset once', () => {
  const parent = managerOf('parent', WillResetRecordManager);
  // `child` inherits from `parent`, which loads first. It therefore reads the parent's flag for
  // registered listeners as true and must not take it for its own.
  const child = managerOf('child', parent);
  GameManager.loadAllManagers();
  child.record.left = 'over';
  GameManager.loadAllManagers();
  expect(child.record).toEqual({});
  // Each class needs a record of its own, or what a child writes would appear in its parent.
  expect(child.record).not.toBe(parent.record);
  expect(calls.filter((call) => call === 'child.listen')).toHaveLength(1);

  calls.length = 0;
  // Both managers have loaded twice by now, yet each may answer only once: registering again must
  // replace the old listener.
  MsgHandler.sendMsg(BaseMsg.RECORD_RESET);
  expect(calls).toEqual(['parent.loadRecord', 'child.loadRecord']);
});

test('an inspection goes over all managers that are on and tells what is missing', () => {
  readTables({ item_db: { rule: 'm', name: 'item_db', datas: {}, fieldName_2_type: { id: 'S' } } });
  links.ViewManager = {
    isPanelViewName: (name: string) => name === 'PanelMain',
    isSceneViewName: () => false,
    isCustomViewName: () => false,
    isPrefabViewName: () => false,
  } as never;
  const base = managerOf('a', WillResetRecordManager);
  expect(base._inspectionDb('item_db', 'm', { id: 'S' })).toBe(true);
  // Level 1 for the unknown view warns but lets the inspection pass; level 2, further down, fails
  // it.
  expect(base._inspectionView({ PanelMain: 2, PanelGone: 1 })).toBe(true);
  expect(GameManager.inspectionAllManagers()).toBe(true);

  // Wrong in both rule and field type, which accounts for two of the warnings below.
  expect(base._inspectionDb('item_db', 'mm', { id: 'I' })).toBe(false);
  // A missing table is reported with `console.error`, so it is absent from the list of warnings.
  expect(base._inspectionDb('no_db', 'm', {})).toBe(false);
  expect(base._inspectionView({ PanelGone: 2 })).toBe(false);
  expect(vi.mocked(console.warn).mock.calls.flat()).toEqual([
    '[警告]Made自检发现异常：viewName[PanelGone]对应的View未找到！。',
    '[警告]Made自检未通过：配置表[item_db]，当前规则为[m]，值类型不符合预期[mm]。',
    '[警告]Made自检未通过：配置表[item_db]，字段[id]当前类型为[S]，值类型不符合预期[I]。',
    '[警告]Made自检未通过：viewName[PanelGone]对应的View未找到！。',
  ]);

  // Assigned to the class itself, this shadows the inherited check. The throw counts as a failure
  // and must not end the loop.
  base._runInspection = () => {
    throw new Error('broken');
  };
  managerOf('b', WillResetRecordManager)._runInspection = () => false;
  expect(GameManager.inspectionAllManagers()).toBe(false);
  // The last error belongs to the second manager, which proves that the inspection went on after
  // the throw.
  expect(console.error).toHaveBeenLastCalledWith('Manager:[Made]自检未通过！');
});
