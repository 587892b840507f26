/*
 * Plays small battles from start to end and checks that the figures a player reports agree with
 * the simulated ones. Most tests send tasks to onBattleVerify_Test, which keeps a simulator under
 * a battle's name between calls; a few call QuickBattleSimulator directly. A stub stands in for
 * the controller, so each expected number can be worked out by hand from hit points, frames and
 * commands. Tables, room loader and the static list of simulators are shared state, set up anew
 * before each test.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { _AutoExportDb_init } from '../../config/db';
import { readTables } from '../../config/tableStore';
import { _GameContext } from './_GameContext';
import type { GameController } from './GameController';
import { onBattleVerify_Test } from './onBattleVerify_Test';
import type { PlayerSnapShot } from './PlayerSnapShot';
import { QuickBattleSimulator } from './QuickBattleSimulator';
import type { RoomJson } from './RoomJson';

/** The hero loses one hit point a frame and ten with a command; he wins in frame 100. */
vi.mock('./GameController', () => ({
  GameController: class {
    totalFrame = 0;
    hp: number;
    commands = new Map<number, number>();
    constructor(readonly gameContext: _GameContext) {
      this.hp = gameContext.playerSnapShot.roleBatchData.baseData.HP;
    }
    /**
     * Zero hit points make set-up fail. The simulator's constructor catches the error and leaves
     * itself ended.
     */
    init() {
      if (!this.hp) throw new Error('no hero');
    }
    /**
     * Commands are counted per frame, so several in one frame add up: 101 of them cost 1010 hit
     * points.
     */
    addPlayerCommand(_command: string, _param: number, frame: number) {
      this.commands.set(frame, (this.commands.get(frame) ?? 0) + 1);
    }
    update() {
      // The frame is raised before commands are looked up, so a command for frame 10 strikes in
      // the tenth update.
      this.totalFrame++;
      this.hp -= 1 + 10 * (this.commands.get(this.totalFrame) ?? 0);
      // Without commands this needs a hero who starts with 61. It throws after the hit points are
      // written, so the figures still show 1.
      if (this.totalFrame === 60 && this.hp === 1) throw new Error('broken step');
      // The simulator's constructor puts its own end callback here. A snapshot that was not
      // prepared with a stage has none, and its battle runs on past frame 100.
      if (this.totalFrame === 100) this.gameContext.playerSnapShot.curStageData?.endCallback?.([], {});
    }
    getResultCompareInfo() {
      return { remainHp: this.hp, killCount: 0, totalFrame: this.totalFrame };
    }
    releaseAll() {}
  } as unknown as typeof GameController,
}));

const table = (datas: any) => ({ rule: 'm' as const, name: 't', datas, fieldName_2_type: {} });

const snapOf = (more: Partial<PlayerSnapShot> & { HP?: number } = {}) =>
  ({
    stageId: 1,
    multiple: 1,
    mode: 0,
    randomSeed: 1,
    roleBatchData: { baseData: { HP: more.HP ?? 1000 }, entryIds: [] },
    allRoomMonsterInfos: [[{ idx: 0, dropItems: [], bBloodline: true }]],
    ...more,
  }) as unknown as PlayerSnapShot;

const start = (uuid = 'a', more = {}) => onBattleVerify_Test(uuid, { state: 1, snap: snapOf(more) });
const goOn = (totalFrame: number, remainHp: number, verifyList: any = null, uuid = 'a') =>
  onBattleVerify_Test(uuid, { state: 2, rInfo: { totalFrame, remainHp, killCount: 0 }, verifyList });
const end = (remainHp: number, more = {}, uuid = 'a') =>
  onBattleVerify_Test(uuid, { state: 3, rInfo: { remainHp, killCount: 0, ...more } });
const command = (frame: number, count = 1) => ({
  frame,
  commands: Array.from({ length: count }, () => ({ command: 'UseProp', param: 0 })),
});

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Stage 2 exists but its room path gets no answer from the loader below; stage 3 has no record
  // at all.
  readTables({
    stage_db: table({ 1: { name: 'one', roomModules: [1] }, 2: { name: 'two', roomModules: [2] } }),
    room_module_db: table({ 1: { readPath: 'room1' }, 2: { readPath: 'gone' } }),
  });
  _AutoExportDb_init();
  // A new room for each test, so that nothing loading writes into its records is carried over.
  const room = { fightPoses: [{ waves: [[{ actorResData: { prefabUrl: 'mon' } }, { actorResData: {} }]] }] };
  _GameContext.loadJsonFun = (path, answer) => answer(path === 'room1' ? (room as RoomJson) : null);
  // The list is static and some tests leave battles running, which would otherwise still be there
  // under the same name.
  QuickBattleSimulator.destroyAllSimulations();
});

test('a battle is followed slice by slice to its end', () => {
  expect(start()).toBe(true);
  const [first, second] =
    QuickBattleSimulator.getSimulator('a')!.playerSnapShot.curStageData!.roomJsons[0].fightPoses[0].waves[0];
  expect([first.actorResData.prefabUrl, first.monsterResultInfo?.idx]).toEqual(['game/monster/mon14_d', 0]);
  // The snapshot describes one monster, and it went to the record that has a prefab.
  expect(second.monsterResultInfo).toBeUndefined();
  // 1000 less 30 frames and one command is 960.
  expect(goOn(30, 960, [command(10)])).toBe(true);
  // A slice that comes twice changes nothing.
  expect(goOn(20, 960, [command(10)])).toBe(true);
  // Two commands by now: 1000 - 60 - 20 = 920. The entry for frame 60 is a checkpoint without
  // commands.
  expect(goOn(60, 920, [command(40), { frame: 60 }])).toBe(true);
  expect(end(880)).toBe(true);
  expect(QuickBattleSimulator.getSimulator('a')).toBeUndefined();
  // The first end released the simulator, so there is nothing left to compare with.
  expect(end(880)).toBe(false);
});

test('figures that differ end the verification, of this battle only', () => {
  start('a');
  start('b');
  // Thirty frames without commands leave 970, so 971 is one too many.
  expect(goOn(30, 971)).toBe(false);
  expect(QuickBattleSimulator.getSimulator('a')).toBeUndefined();
  expect(goOn(30, 970, null, 'b')).toBe(true);
});

test('a slice that closes in the last frame leaves the figures for the end', () => {
  start();
  // The battle ends inside this slice with 1000 - 100 - 10 = 890. The ended simulator has to stay
  // listed, or the closing request would find no figures.
  expect(goOn(100, 890, [command(100)])).toBe(true);
  expect(end(890)).toBe(true);
  expect(QuickBattleSimulator.getSimulator('a')).toBeUndefined();
});

test.each([
  { totalFrame: 50, hp: 950, agrees: true },
  { totalFrame: 0, hp: 1000, agrees: true },
  { totalFrame: 0, hp: 950, agrees: false },
])('a player who left in frame $totalFrame with $hp hp is compared there', ({ totalFrame, hp, agrees }) => {
  start();
  expect(end(hp, { bExit: true, totalFrame })).toBe(agrees);
  expect(QuickBattleSimulator.getSimulator('a')).toBeUndefined();
});

test('more than a hundred commands are refused, and the battle goes on', () => {
  start('a', { HP: 9000 });
  // The figures themselves agree; the number of commands alone causes the refusal. They were
  // fought all the same, so the next slice must count their 1010 too.
  expect(goOn(30, 9000 - 30 - 1010, [command(5, 101)])).toBe(false);
  expect(goOn(31, 9000 - 31 - 1010)).toBe(true);
});

describe('what the player sent badly is refused and hurts nobody', () => {
  // These figures fit frame 10 of a battle without commands, so they give no reason of their own
  // for a refusal.
  const entries = (list: any) => ({
    state: 2,
    rInfo: { totalFrame: 10, remainHp: 990, killCount: 0 },
    verifyList: list,
  });
  test.each<[string, any]>([
    ['no task', null],
    ['an unknown step', { state: 4 }],
    ['no snapshot', { state: 1 }],
    ['a snapshot without monsters', { state: 1, snap: { stageId: 1 } }],
    ['a negative frame', { state: 2, rInfo: { totalFrame: -1 } }],
    ['a broken frame', { state: 2, rInfo: { totalFrame: 1.5 } }],
    ['figures that are a list', { state: 3, rInfo: [] }],
    ['figures that cannot be written down', { state: 3, rInfo: { remainHp: { toString: 1 } } }],
    [
      'a stage that cannot be written down',
      { state: 1, snap: snapOf({ stageId: { toString: 1 } as never }) },
    ],
    [
      'a bottomless member',
      {
        state: 3,
        more: Array(1e5)
          .fill(0)
          .reduce((inner) => [inner], []),
      },
    ],
    ['a command behind the end of its slice', entries([command(11)])],
    ['an unknown command', entries([{ frame: 3, commands: [{ command: 'constructor' }] }])],
    ['an empty entry', entries([null])],
    ['an entry without a frame', entries([{ commands: [] }])],
    ['an empty command', entries([{ frame: 3, commands: [null] }])],
    ['a record as parameter', entries([{ frame: 3, commands: [{ command: 'UseProp', param: {} }] }])],
    ['a huge list', entries(Array(1e6).fill({ frame: 1 }))],
    ['huge commands', entries([{ frame: 1, commands: Array(1e6).fill({ command: 'UseProp' }) }])],
  ])('%s', (_, task) => {
    start();
    expect(onBattleVerify_Test('a', task)).toBe(false);
    // Shows that the battle survived and took nothing from the bad task: a command let through for
    // frame 3 would leave 980 here.
    expect(goOn(10, 990, null)).toBe(true);
  });
});

test('a battle that cannot be set up or loaded does not start', () => {
  // Three different failures: set-up throws, the room does not load, the stage is unknown.
  expect(start('a', { HP: 0 })).toBe(false);
  expect(start('a', { stageId: 2 })).toBe(false);
  expect(start('a', { stageId: 3 })).toBe(false);
  expect(QuickBattleSimulator.getSimulator('a')).toBeUndefined();
});

test('a fault of the simulation ends it, and its figures at that point are compared', () => {
  start('a', { HP: 61 });
  expect(end(1)).toBe(true);
});

test('a run beyond its budget ends there, or goes on in later turns when it may', () => {
  vi.useFakeTimers();
  const { DEFAULT_FRAME_BUDGET: budget } = QuickBattleSimulator;
  const runs: unknown[] = [];
  // The order matters: the last pass leaves b_sync at false, its default, for the tests that
  // follow.
  for (const b_sync of [true, false]) {
    QuickBattleSimulator.b_sync = b_sync;
    // Without a stage record nobody hears of the battle's end.
    QuickBattleSimulator.runSimulation('long', budget + 5, snapOf(), ({ ended, currentFrame }) => {
      runs.push([ended, currentFrame]);
    });
    // With b_sync set, the last five frames wait in a zero timeout, which runs only when the faked
    // timers are worked off.
    vi.runAllTimers();
  }
  expect(runs).toEqual([
    [false, budget + 5],
    [true, budget],
  ]);
  vi.useRealTimers();
});

test('idle battles are dropped after their time', () => {
  // The clock is faked before the start, so the deadline and the later checks read the same time.
  vi.useFakeTimers();
  start();
  expect(QuickBattleSimulator.clearTimeoutSimulations()).toBe(0);
  // Reaching the deadline exactly is enough, since the simulator compares with "less or equal".
  vi.advanceTimersByTime(QuickBattleSimulator.VERIFY_TIMEOUT);
  expect(QuickBattleSimulator.clearTimeoutSimulations()).toBe(1);
  vi.useRealTimers();
});

test('runs of one battle follow each other, and a second start replaces it', () => {
  start();
  const frames: number[] = [];
  const note = ({ currentFrame }: { currentFrame: number }) => frames.push(currentFrame);
  QuickBattleSimulator.runToFrame('a', 10, (result) => {
    note(result);
    // The finished run leaves the queue before its callback is called, so this one starts at once,
    // inside the callback.
    QuickBattleSimulator.runToFrame('a', 20, note);
  });
  expect(frames).toEqual([10, 20]);
  expect(start()).toBe(true);
  // 999 after one frame proves a fresh battle; the old one already stood at frame 20 with 980.
  expect(goOn(1, 999)).toBe(true);
});
