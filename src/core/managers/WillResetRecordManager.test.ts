import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MsgHandler } from '../bus/MsgHandler';
import { links } from '../links';
import { Storage } from '../record/Storage';
import { GameManager } from './GameManager';
import { WillResetRecordManager } from './WillResetRecordManager';

class mgrReward extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrReward';
  static minutes: number;
  static taken: string[];
  static seconds: number;
  static counted = 0;

  protected static override readonly recordFields = {
    minutes: ['serverRole', 0, 'todayMinutes'],
    taken: ['serverRole', []],
    seconds: ['localRole', 0],
  } as const;
  protected static override readonly pushes = {
    vip_update({ minutes = 0 }: { minutes?: number }) {
      mgrReward.minutes = minutes;
      mgrReward.setRedPointDirty();
    },
  };

  protected static override countRedPoints(): number {
    mgrReward.counted++;
    return mgrReward.minutes > 10 ? 1 : 0;
  }

  static override onLoad(): void {
    super.onLoad();
    mgrReward.loadRecord();
  }
}

const pushes = new Map<string, (result: unknown) => void>();

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  links.ServerProxy = { send() {}, registerGameLogic: (cmd, handler) => pushes.set(cmd, handler as never) };
  links.mgrAccount = { getAccountOpenId: () => 'hero', getCurrentRole: () => ({ id: 1 }) } as never;
  GameManager.serverRoleStorage = { mgrReward: { todayMinutes: 5 } };
});
afterEach(() => {
  MsgHandler.removeAllListeners(mgrReward);
  vi.restoreAllMocks();
});

test('declared fields come from their sections, fresh where nothing is kept, and only local ones are written', () => {
  mgrReward.onLoad();
  expect([mgrReward.minutes, mgrReward.taken, mgrReward.seconds]).toEqual([5, [], 0]);
  mgrReward.taken.push('a');
  mgrReward.seconds = 30;
  mgrReward.saveRecord();
  expect(Storage.getLocalRoleData('mgrReward')).toEqual({ seconds: 30 });
  mgrReward.onLoad();
  expect([mgrReward.taken, mgrReward.seconds]).toEqual([[], 30]);
});

test('a red point is counted once for each change, and a push may come without data', () => {
  mgrReward.onLoad();
  mgrReward.counted = 0;
  expect([mgrReward.getRedPointAmount(), mgrReward.getRedPointAmount()]).toEqual([0, 0]);
  pushes.get('vip_update')!({ code: 0, data: { minutes: 11 } });
  expect(mgrReward.getRedPointAmount()).toBe(1);
  pushes.get('vip_update')!({ code: 0, data: null });
  expect(mgrReward.getRedPointAmount()).toBe(0);
  expect(mgrReward.counted).toBe(3);
});
