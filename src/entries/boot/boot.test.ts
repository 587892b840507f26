/*
 * Runs the start-up path on a headless host, from the start scene through the main scene to the
 * call that would open the loading panel, and then tries the hooks which that path has installed.
 * The tests share the module-level `host` and the static state of the managers, so `boot` begins
 * by emptying the manager lists, and the clean-up after each test stops the host. Tests that need
 * tables load them by hand after `boot`, because the panel itself is stubbed.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { packTables } from '../../../content/tables/packTables';
import { packUI } from '../../../content/ui/packUI';
import { DbManager } from '../../config/DbManager';
import { tableDocument } from '../../config/tableDocument';
import { ClassClientReplace } from '../../core/_ClassReplace';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { GameManager } from '../../core/managers/GameManager';
import { Manager } from '../../core/managers/Manager';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { Storage } from '../../core/record/Storage';
import { RichTextClick } from '../../core/scene/RichTextClick';
import { mgrItems } from '../../items/mgrItems';
import { flags } from '../../platform/engine/flags';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { screen } from '../../platform/engine/screen';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import { Rect } from '../../platform/math/Rect';
import { Vec2 } from '../../platform/math/Vec2';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { FrameworkInitializer } from './FrameworkInitializer';
import { gameManagers } from './gameManagers';
import { main } from './main';
import { start } from './start';

let host: HeadlessHost;

function sceneWith(name: string, component: typeof start | typeof main): SceneNode {
  const scene = new SceneNode(name);
  const node = new SceneNode('boot');
  node.parent = scene;
  node.addComponent(component);
  return scene;
}

/**
 * Passing the same map to a second call plays a restart on the same device; without an argument
 * the device starts with no record.
 */
function boot(storage = new Map<string, string>()): void {
  // These lists are static and outlive a host, so they are emptied by hand before the scenes come
  // up again.
  Manager._managerInstances.length = GameManager._managerInstances.length = 0;
  WillResetRecordManager.__willResetManagers__.length = 0;
  host = startHeadless({
    storage,
    assets: {
      ...Object.fromEntries([...packUI(), ...packTables()].map(({ path, data }) => [path, data])),
      'scenes/start': sceneWith('start', start),
      'scenes/main': sceneWith('main', main),
    },
  });
  // Loading the start scene sets off the whole chain, script bundle and main scene included; the
  // half second of host time lets it run to its end.
  scenes.load('start');
  host.advance(0.5);
}

beforeEach(() => {
  // The spies keep the output quiet and also let the tests assert on what was logged.
  for (const level of ['log', 'info', 'warn', 'error'] as const) {
    vi.spyOn(console, level).mockImplementation(() => {});
  }
  // What the loading panel does next is its own matter.
  vi.spyOn(ViewManager, 'openPanel').mockReturnValue(undefined);
});
afterEach(() => {
  host.stop();
  // The splash is a global, so a leftover mock would be called by the next test's start scene.
  globalThis.qv_splash = undefined;
  vi.restoreAllMocks();
});

test('the program comes up to the loading panel, and a restart finds the local record', () => {
  const end = vi.fn();
  globalThis.qv_splash = { end };
  const device = new Map<string, string>();
  boot(device);
  expect(end).toHaveBeenCalledOnce();
  expect(ViewManager.openPanel).toHaveBeenCalledExactlyOnceWith('PanelLoading');
  expect(ViewManager.isPanelViewName('PanelPrompt')).toBe(true);
  expect(ClassClientReplace.CTools).toBeDefined();
  // The comparison is by position, so this pins the order of the disabled managers as well as
  // their names.
  const off = Manager._managerInstances.filter((manager) => !manager.bEnabled).map(({ name }) => name);
  expect(off).toEqual(['RecordManager', 'TipManager', 'AluManager', 'ItemManager', 'I18nManager']);
  expect(GameManager._managerInstances).toEqual(gameManagers);
  expect(console.error).not.toHaveBeenCalled();

  // With `openPanel` stubbed nothing goes on from here by itself, so tables come first and then
  // both kinds of managers, by hand.
  DbManager.loadDb();
  host.settle();
  Manager.loadAllManagers();
  GameManager.loadAllManagers();
  host.advance(0.1);
  expect(console.error).not.toHaveBeenCalled();

  Storage.setData('music_volume', 0.25);
  // The value has to reach the `device` map before the second boot, which reads its record from
  // that map.
  Storage.requestFlush();
  host.advance(0.1);
  boot(device);
  expect(Storage.getData('music_volume')).toBe(0.25);
});

test('a main scene that cannot be loaded is reported, and the splash screen goes all the same', () => {
  const end = vi.fn();
  globalThis.qv_splash = { end };
  host = startHeadless({ assets: { 'scenes/start': sceneWith('start', start) } });
  host.assets.fail('scenes/main');
  // The bundle callback in `start` takes no error, so a failed bundle still leads to loading the
  // main scene. The single error expected below is that scene's.
  host.assets.fail('scripts');
  scenes.load('start');
  host.advance(0.5);
  expect(end).toHaveBeenCalledOnce();
  expect(console.error).toHaveBeenCalledOnce();
  expect(console.log).not.toHaveBeenCalledWith('游戏加载完毕！');
});

test('texts show glossary words, which a tap explains wherever it can reach them', () => {
  boot();
  DbManager.loadDb();
  host.settle();
  // Adds a glossary row made for the test, so the expectations don't hang on the shipped texts.
  DbManager.parseDbJson(tableDocument({ entry_desc_db: { burn: { name: '灼烧' } } }));
  const field = new GRichTextField();
  field.text = '<u>burn</u>';
  // A field without a parent counts as reachable by a tap, so the word becomes a link carrying its
  // id.
  expect(field.text).toBe('<on click="onClicked" param="burn"><u>灼烧</u></on>');
  const clicks = field.node.getComponentInChildren(RichTextClick)!;
  clicks.onClicked(null, 'burn');
  // An id without a row opens nothing, so the last call seen below must still be the one for
  // "burn".
  clicks.onClicked(null, 'unknown');
  expect(ViewManager.openPanel).toHaveBeenLastCalledWith('PanelEntryDesc', { entryId: 'burn' });

  const bubble = new GComponent();
  bubble.touchable = false;
  bubble.addChild(field);
  // Set again because the rewriting looks at the parents when it runs, and the field now sits
  // under one that takes no touches.
  field.text = '<u>burn</u>';
  const plain = new GTextField();
  plain.text = '<u>burn</u>';
  expect([field.text, plain.label.text]).toEqual(['灼烧', '灼烧']);
});

test('the framework reaches the game through the slots, and changes no items', () => {
  boot();
  DbManager.loadDb();
  host.settle();
  // `Number` turns the id into the amount, so the 7 below shows that the slot passes the id on to
  // `mgrItems`.
  vi.spyOn(mgrItems, 'getItemAmount').mockImplementation(Number);
  expect(FrameworkAdapter.ItemManager_addItems([['1', 1]])).toEqual([]);
  expect(FrameworkAdapter.ItemManager_getItemAmount('7')).toBe(7);
  const ads = ['reward_daily_physical_strength', 'reward_stage_double', 'unknown'];
  expect(ads.map(FrameworkAdapter.AdManager_getRemainCount)).toEqual([5, 1, 0]);
  FrameworkAdapter.RecordManager_setData('StatisticalManager', { a: 1 });
  expect(Storage.getData('StatisticalManager')).toEqual({ a: 1 });
  const showMsgTip = vi.spyOn(mgrTip, 'showMsgTip').mockReturnValue();
  FrameworkAdapter.TipManager_showMsgTip('text', new Vec2(1, 2), '#ff0000', '#000000');
  // The slot was given two colours, but only the text and the position arrive at the game's tip.
  expect(showMsgTip).toHaveBeenCalledExactlyOnceWith('text', new Vec2(1, 2));

  // After this the slot no longer reaches the mocked `mgrItems`: it answers 0 and warns that the
  // module is disabled.
  FrameworkInitializer.adapterFrameworkManager();
  expect(FrameworkAdapter.ItemManager_getItemAmount('7')).toBe(0);
  expect(console.warn).toHaveBeenLastCalledWith(expect.stringContaining('ItemManager模块被禁用'));
});

test('the safe area leaves out the notch, and fixed margins where nobody tells of one', () => {
  boot();
  const area = () => {
    const { x, y, xMax, yMax } = FrameworkAdapter.getSafeAreaRect();
    return [x, y, xMax, yMax];
  };
  expect(area()).toEqual([0, 0, 720, 1280]);
  screen.safeArea = new Rect(0, 20, 720, 1200);
  // The engine's rectangle counts y from the bottom and the result counts from the top: 1280 - (20
  // + 1200) = 60 for the upper edge, 1280 - 20 = 1260 for the lower.
  expect(area()).toEqual([0, 60, 720, 1260]);
  flags.harmony = true;
  // With this flag the rectangle set above is ignored, and 50 is taken off at the top and at the
  // bottom: 1280 - 50 = 1230.
  expect(area()).toEqual([0, 50, 720, 1230]);
});
