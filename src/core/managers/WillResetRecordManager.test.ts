/*
 * Checks how a manager's declared fields are loaded, changed and saved, using a small manager made
 * for the purpose. Each test puts a server record into `GameManager.serverRoleStorage`, calls
 * `onLoad` and then reads the static fields. Replies enter through `hear`, pushes through the
 * handlers that `onLoad` has registered, so a test must load before it sends either. The static
 * fields outlive a test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MsgHandler } from '../bus/MsgHandler';
import { links } from '../links';
import { Storage } from '../record/Storage';
import { GameManager } from './GameManager';
import { kept } from './managerRecord';
import { type PushHandlers, WillResetRecordManager } from './WillResetRecordManager';

class mgrReward extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrReward';
  static minutes = 0;
  static taken: string[] = [];
  static seconds = 0;
  static counted = 0;

  /**
   * Stands below the initial values because `kept` copies them as the fresh ones. `minutes` is
   * stored under another name, so records and replies must say `todayMinutes`.
   */
  static override readonly recordFields = kept(this, {
    minutes: ['serverRole', 'todayMinutes'],
    taken: 'serverRole',
    seconds: 'localRole',
  });
  protected static override readonly pushes: PushHandlers = {
    time_sync({ serverTime = 0 }) {
      mgrReward.minutes = serverTime;
      // The handler sets the field directly, not through `takeKept`, so it has to drop the cached
      // red point itself.
      mgrReward.setRedPointDirty();
    },
  };

  static hear(reply: { todayMinutes?: number; taken?: string[] | null; seconds?: number }): void {
    this.takeKept(reply as object);
  }

  protected static override countRedPoints(): number {
    mgrReward.counted++;
    return mgrReward.minutes > 10 ? 1 : 0;
  }
}

const pushes = new Map<string, (result: unknown) => void>();

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  links.ServerProxy = { send() {}, registerGameLogic: (cmd, handler) => pushes.set(cmd, handler as never) };
  links.mgrAccount = { getAccountOpenId: () => 'hero', getLoadedRole: () => ({ id: 1 }) } as never;
  GameManager.serverRoleStorage = { mgrReward: { todayMinutes: 5 } };
});
afterEach(() => {
  MsgHandler.removeAllListeners(mgrReward);
  vi.restoreAllMocks();
});

test('declared fields come from their sections, fresh where nothing is kept, and only local ones are written', () => {
  mgrReward.onLoad();
  expect([mgrReward.minutes, mgrReward.taken, mgrReward.seconds]).toEqual([5, [], 0]);
  // Changes the manager's list in place. The load below still gives an empty one, since each load
  // clones the fresh value.
  mgrReward.taken.push('a');
  mgrReward.seconds = 30;
  mgrReward.saveRecord();
  expect(Storage.getLocalRoleData('mgrReward')).toEqual({ seconds: 30 });
  mgrReward.onLoad();
  expect([mgrReward.taken, mgrReward.seconds]).toEqual([[], 30]);
});

test('a reply changes only what it holds of the server’s fields', () => {
  mgrReward.onLoad();
  // May hold what an earlier test saved, so the expectation is relative to it.
  const { seconds } = mgrReward;
  mgrReward.hear({ taken: ['a'], seconds: seconds + 1 });
  expect([mgrReward.minutes, mgrReward.taken, mgrReward.seconds]).toEqual([5, ['a'], seconds]);
  expect(mgrReward.getRedPointAmount()).toBe(0);
  // Null resets `taken` to its fresh list, while an absent field would stay. 11 minutes exceed the
  // limit of 10, so the red point shows.
  mgrReward.hear({ todayMinutes: 11, taken: null });
  expect([mgrReward.minutes, mgrReward.taken, mgrReward.getRedPointAmount()]).toEqual([11, [], 1]);
});

test('what is no list counts as missing where a list belongs', () => {
  GameManager.serverRoleStorage = { mgrReward: { taken: { 0: 'a' } } };
  mgrReward.onLoad();
  expect(mgrReward.taken).toEqual([]);
  mgrReward.hear({ taken: ['a'] });
  mgrReward.hear({ taken: 3 as never });
  expect(mgrReward.taken).toEqual(['a']);
});

test('a red point is counted once for each change, and a push may come without data', () => {
  mgrReward.onLoad();
  mgrReward.counted = 0;
  expect([mgrReward.getRedPointAmount(), mgrReward.getRedPointAmount()]).toEqual([0, 0]);
  pushes.get('time_sync')!({ code: 0, data: { serverTime: 11 } });
  expect(mgrReward.getRedPointAmount()).toBe(1);
  pushes.get('time_sync')!({ code: 0, data: null });
  expect(mgrReward.getRedPointAmount()).toBe(0);
  // Four questions, three counts: the second was answered from the cached 0, and each push forced
  // a new count.
  expect(mgrReward.counted).toBe(3);
});
