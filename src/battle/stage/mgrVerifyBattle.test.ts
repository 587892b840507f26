/*
 * Checks the order, timing and verdicts of battle verification without a network. A fake server
 * proxy records every request in `sent`, and a test answers one by calling its `answer`, so
 * replies can come late, fail or never arrive. The controller, the request list and the rejection
 * count are shared by the tests and reset before each. That setup also begins a battle, so
 * `sent[0]` is the begin request and slices start at `sent[1]`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { links } from '../../core/links';
import { SERVER_SYSTEM_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { QuickBattleSimulator } from '../runtime/QuickBattleSimulator';
import { mgrVerifyBattle } from './mgrVerifyBattle';

/** Requests as they went out; the test answers them. */
let sent: { cmd: string; payload: any; answer: (code: number, data?: any) => void }[];
/**
 * Gets its value only when the manager registers a game logic handler, so it cannot be called
 * before that.
 */
let push: (result: { data: any }) => void;
let rejections: number;
const controller: any = { totalFrame: 0, gameLogicTime: 0, getResultCompareInfo: () => ({ remainHp: 5 }) };

const wireNames = () => sent.map(({ cmd }) => cmd);
/** Plays logic time in steps of a second. */
const play = (seconds: number) => {
  // Frames advance 60 per second of logic time: 30 steps from zero end at frame 1800.
  for (let i = 0; i < seconds; i++) {
    controller.gameLogicTime++;
    controller.totalFrame += 60;
    mgrVerifyBattle.verifyBattleProcessTick(controller);
  }
};

const screen = { bCallerValid: true };
// Registered once for the whole file, so the setup resets the count and not the listener.
MsgHandler.registerListeners(screen, { [MESSAGE.MSG_VERIFY_BATTLE_FAIL]: () => rejections++ });

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  sent = [];
  rejections = 0;
  controller.totalFrame = controller.gameLogicTime = 0;
  // Must be in place before `beginBattle` below, which sends at once.
  links.ServerProxy = {
    send: (cmd: string, payload: any, callback: (result: any) => void) =>
      sent.push({ cmd, payload, answer: (code, data = null) => callback({ cmd, code, data }) }),
    registerGameLogic: (cmd, handler) => {
      push = ({ data }) => handler({ cmd, code: 0, data });
    },
  };
  // The interval is static and a begin reply can replace it, as the first test does with 10, so it
  // is set again for each test.
  mgrVerifyBattle.delta_time = 30;
  mgrVerifyBattle.beginBattle();
});

test('slices go out every deltaTime, each closed by a checkpoint; none before the begin is answered', () => {
  mgrVerifyBattle.verifyBattleProcess(controller, [{ command: 'UseProp', param: 1 }]);
  play(100);
  expect(sent).toHaveLength(1);
  // Frames run on from 6000 while logic time restarts, so with an interval of 10 the checkpoints
  // fall at 6000 + 600 = 6600 and at 7200.
  controller.gameLogicTime = 0;
  sent[0].answer(0, { deltaTime: 10 });
  play(20);
  sent[1].answer(0);
  expect(sent.slice(1).map(({ payload }) => payload.verifyList)).toEqual([
    [{ frame: 0, commands: [{ command: 'UseProp', param: 1 }] }, { frame: 6600 }],
    [{ frame: 7200 }],
  ]);
  expect(sent[1].payload.rInfo).toEqual({ remainHp: 5 });
  mgrVerifyBattle.beginBattle();
  sent.at(-1)!.answer(0);
  // The reply to the second begin carries no interval: the 10 learned earlier stays, counted from
  // zero again.
  expect(mgrVerifyBattle.nextVerifyTime).toBe(10);
});

test('the end follows the last slice, goes out once, and everyone who asks hears its verdict; each rejection is told', () => {
  const verdicts: string[] = [];
  const end = (name: string) =>
    mgrVerifyBattle.endBattle(99, { remainHp: 5 } as any, (ok) => verdicts.push(`${name} ${ok}`));
  mgrVerifyBattle.verifyBattleProcess(controller);
  end('first');
  end('second');
  expect(wireNames()).toEqual(['verrify_begin_battle', 'verrify_battle_process']);
  // Code 1 rejects the slice, yet the end still goes out. With the rejected end below, that makes
  // two rejections.
  sent[1].answer(1);
  expect(sent[2]).toMatchObject({ cmd: 'verrify_end_battle', payload: { frame: 99 } });
  mgrVerifyBattle.verifyBattleProcess(controller);
  sent[2].answer(1);
  // Asked after the verdict is in, so it is answered from the known result without a fourth
  // request.
  end('late');
  expect(verdicts).toEqual(['first false', 'second false', 'late false']);
  expect([sent.length, rejections]).toEqual([3, 2]);
});

test('the end goes out once when an earlier slice is answered late', () => {
  sent[0].answer(0);
  play(30);
  mgrVerifyBattle.verifyBattleProcess(controller);
  mgrVerifyBattle.endBattle(99, controller.getResultCompareInfo());
  // Each answer releases one request: this one the second slice, the next one the end.
  sent[1].answer(0);
  expect(sent).toHaveLength(3);
  sent[2].answer(0);
  expect(wireNames().slice(3)).toEqual(['verrify_end_battle']);
});

test('the entries of a busy slice go with the next, which does not overtake it, and accuse nobody', () => {
  sent[0].answer(0);
  mgrVerifyBattle.verifyBattleProcess(controller, [{ command: 'UseProp', param: 1 }]);
  play(60);
  // Slices fell due at 30 s and 60 s, frames 1800 and 3600. The second waited for this answer and
  // now carries the returned entries first.
  sent[1].answer(SERVER_SYSTEM_ERROR_CODE.SERVER_BUSY);
  expect(sent[2].payload.verifyList.map(({ frame }: any) => frame)).toEqual([0, 1800, 3600]);
  expect([sent.length, rejections]).toEqual([3, 0]);
});

test.each([
  { name: 'equal figures', rInfo: { remainHp: 5, killCount: 1 }, bValid: true },
  { name: 'none reported', rInfo: undefined, bValid: true },
  { name: 'other figures', rInfo: { remainHp: 6, killCount: 1 }, bValid: false },
])('another player’s battle, $name: $bValid', ({ rInfo, bValid }) => {
  // Both stubs call back synchronously, so the verdict is already in `sent` when `push` returns.
  vi.spyOn(QuickBattleSimulator, 'genSimulatorPlayerSnapShotData').mockImplementation((...args) =>
    args[5](args[4]),
  );
  vi.spyOn(QuickBattleSimulator, 'runSimulation').mockImplementation((_uuid, _frame, _snap, done) =>
    done!({ ended: true, currentFrame: 9, result: { remainHp: 5, killCount: 1 } as any }, null as never),
  );
  mgrVerifyBattle.onLoad();
  const snap = { userId: 'p', curStageData: { stageId: 1 } };
  push({ data: { userId: 'p', checkData: { verifyType: 2, fightNo: 8, param: { snap, rInfo } } } });
  // Without check data nothing is calculated or sent, so the list below holds a single verdict.
  push({ data: { userId: 'q', checkData: null } });
  expect(sent.slice(1)).toMatchObject([
    {
      cmd: 'verrify_end_calculate',
      payload: { verifyType: 2, verifyFrame: -1, bValid, targetUserId: 'p', targetFightNo: 8 },
    },
  ]);
});
