/*
 * Drives a whole `GameServer` through `handle`, with requests as a client would send them, and
 * checks replies, saved records and log. A battle takes a fixed path: `startStage` fetches the
 * snapshot, `fight` works out the figures that an honest client would report, `verrify_end_battle`
 * has the server fight it again, and `game_stage_end` pays. The server keeps its players in a file
 * in a temporary folder, so closing it and calling `start` within a test is a restart with the
 * same players. Where a test needs a special state or outcome, it plants a handler of its own
 * through `start`.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ResultCompareInfo } from '../../src/battle/runtime/controller/BattleCommands';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator } from '../../src/battle/runtime/QuickBattleSimulator';
import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { SERVER_VERSION } from '../../src/net/SERVER_VERSION';
import { batchOf } from '../../src/role/batch';
import { isHoleOpen } from '../../src/role/professions/coreHoles';
import { RUNES } from '../../src/runes/runeFamily';
import { RoleTalents, roleTalentTree, talentViewOf } from '../../src/talents/RoleTalents';
import { Call } from './Call';
import type { Commands } from './Commands';
import * as features from './features';
import { GameServer } from './GameServer';
import { newPlayer } from './newRole';
import { Refusal } from './Refusal';
import { prepareSampleGame } from './sampleGame';

/**
 * Set anew before each test. A restart within a test replaces only `server`: the old token goes on
 * working, and `log` keeps its lines.
 */
let folder: string;
let server: GameServer;
let token: string;
let log: string[];

beforeAll(prepareSampleGame);
beforeEach(() => {
  // Besides keeping the run quiet, this records the calls: the trial test expects that
  // `console.error` got none.
  for (const level of ['log', 'info', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  folder = mkdtempSync(join(tmpdir(), 'players-'));
  log = [];
  start();
  token = server.login('player');
});
afterEach(() => {
  // Closed before the folder goes, since the server's player file lies in it.
  server.close();
  rmSync(folder, { recursive: true });
  // Puts the clock, the frame budget and the dailies back, which single tests replace.
  vi.restoreAllMocks();
});

/**
 * Opens a server on the test's player file. Close the running one first, or two servers share that
 * file. Handlers in `commands` serve the commands they are named after, which lets a test change
 * records from within a call.
 */
function start(commands?: Commands): void {
  server = new GameServer({ commands, file: join(folder, 'players.json'), log: (text) => log.push(text) });
}

/**
 * Sends one command for the test's player and splits the reply. `id` matters to the tests of
 * repetition: the same id stands for the same attempt, sent again.
 */
function ask(
  cmd: string,
  param: object | null = null,
  id = '',
): { code: number; data: any; pushes: string[] } {
  const body = JSON.stringify({ cmd, param, version: SERVER_VERSION });
  const { data } = JSON.parse(
    server.handle(`/game?userId=player&token=${token}&commandId=${id}`, body)!.text,
  );
  // The command's own answer is the last element, behind the pushes. It has to be popped before
  // the rest is mapped, or it would count as a push.
  const { code, data: own } = data.pop();
  return { code, data: own, pushes: data.map((element: any) => element.cmd) };
}

const START = { stageId: 1, mode: GAME_MODE.MAIN, multiple: 1, screenWidth: 720, screenHeight: 1280 };

/**
 * A refused start brings no data, so reading `snap` throws and the test stops here instead of
 * fighting without a snapshot.
 */
function startStage(mode: GAME_MODE = GAME_MODE.MAIN): PlayerSnapShot {
  return ask('game_stage_start', { ...START, mode }).data.snap;
}

/**
 * Goes as far as the accepted verdict. Nothing is paid yet: the caller asks for `game_stage_end`
 * itself, often after changing something in between.
 */
function win(mode?: GAME_MODE): void {
  expect(ask('verrify_end_battle', { rInfo: fight(startStage(mode)) }).code).toBe(0);
}

const save = () => ask('request_game_save').data;

/** The figures that the player's own battle has at a frame, or at its end. */
function fight(snap: PlayerSnapShot, frame = -1): ResultCompareInfo {
  let figures: ResultCompareInfo | null = null;
  const { stageId, multiple, bFirstGame, mode } = snap;
  // The simulator gets a copy, so that one snapshot can be fought several times, say up to frame
  // 600 and then to its end.
  const own = structuredClone(snap);
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(stageId, multiple, bFirstGame, mode, own, (ready) =>
    QuickBattleSimulator.runSimulation('own', frame, ready!, ({ result }, simulator) => {
      figures = result;
      simulator.release();
    }),
  );
  // Both callbacks must have run by now. If either were put off, this would hand out null.
  return figures!;
}

// The cases lie right at the edges: a second before Friday 05:00, that moment itself, and a second
// after Sunday 22:00, all at +08:00. The first is 20:59:59 UTC on the 18th, so a server that went
// by UTC days would be caught.
test.each([
  { at: '2026-06-19T04:59:59', feathers: undefined },
  { at: '2026-06-19T05:00:00', feathers: 5 },
  { at: '2026-06-21T22:00:01', feathers: undefined },
])("the weekend's buff adds $feathers feathers to a run that is won at $at", ({ at, feathers }) => {
  vi.spyOn(Date, 'now').mockReturnValue(Date.parse(`${at}+08:00`));
  server.close();
  start();
  // A double run takes VIP.
  for (let ads = 0; ads < 3; ads++)
    for (const cmd of ['ad_start', 'ad_end']) ask(cmd, { adEventId: 'reward_vip_unlock' });
  win();
  const { bWin, accumulateDropItems } = ask('game_stage_end').data;
  // Without the buff the drops hold no stack of feathers at all, hence undefined and not 0.
  expect([bWin, accumulateDropItems.find(({ itemId }: any) => itemId === '512')?.amount]).toEqual([
    true,
    feathers,
  ]);
});

test('a won battle is fought again, over a restart too, and grants once what fell in it', () => {
  const snap = startStage();
  // The battle is still running, so the settlement is told to wait and not that it has failed.
  expect(ask('game_stage_end').code).toBe(SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING);
  const slice = { verifyList: [{ frame: 600 }], rInfo: fight(snap, 600) };
  expect(ask('verrify_battle_process', slice).code).toBe(0);
  server.close();
  start();
  expect(ask('verrify_end_battle', { rInfo: fight(snap) }).code).toBe(0);
  // The slice in the middle leaves no line; only the end of the battle is logged.
  expect(log).toHaveLength(1);
  expect(log[0]).toMatch(/stage 1: won, 7 kills verified\. Both sides: /);

  // The multiple sent here has no effect: the coins below are those of the single run that was
  // started, 30 + 50 + 50 = 130.
  const { data, pushes } = ask('game_stage_end', { multiple: 9 });
  expect(data).toMatchObject({ bWin: true, curStageId: 2, bChangeSelectStageId: true });
  expect(pushes).toContain('item_add_response');
  const coinsOf = (items: any[]): number => items.find(({ itemId }) => itemId === '2').amount;
  expect(coinsOf(data.accumulateDropItems)).toBe(6 * 5 + 50 + 50);
  expect(ask('game_stage_end').code).toBe(SERVER_ERROR_CODE.OBTAINED);
  // A new role has 1000 coins, and 1000 + 130 = 1130 shows that the second settlement added
  // nothing.
  expect(coinsOf(ask('request_game_save').data.roleStorage.mgrItems.itemDatas['2'])).toBe(1130);
});

test('a settlement waits for the verdict, over a restart too, but not for a fight that was left on another device', () => {
  const { STAGE_VERIFY_WAITTING, STAGE_VERIFY_FAILED } = SERVER_ERROR_CODE;
  const snap = startStage();
  server.close();
  start();
  expect(ask('game_stage_end').code).toBe(STAGE_VERIFY_WAITTING);
  // The new login marks the running battle as left behind, so the same settlement now fails
  // instead of waiting. The battle itself stays open: its figures may still arrive, and it is then
  // paid as won.
  token = server.login('player');
  expect(ask('game_stage_end').code).toBe(STAGE_VERIFY_FAILED);
  expect(ask('verrify_end_battle', { rInfo: fight(snap) }).code).toBe(0);
  expect(ask('game_stage_end').data.bWin).toBe(true);
});

test('a command that comes again is not carried out again, also when the server was killed in between', () => {
  // The handler has to be passed again at every restart, since the file keeps the players and not
  // the commands.
  const restart = () => {
    server.close();
    start({ share_simple: (call) => void call.grant([{ itemId: '2', amount: 5 }]) });
  };
  const coins = () => save().roleStorage.mgrItems.itemDatas['2'][0].amount;
  const before = coins();
  restart();
  const first = ask('share_simple', null, 'id 1');
  expect(first.pushes).toContain('item_add_response');
  expect(coins()).toBe(before + 5);
  restart();
  // The reply is repeated whole, with its pushes, though the server has restarted and saves
  // without an id were asked in between. The coins stay at 5 above the start.
  expect(ask('share_simple', null, 'id 1')).toEqual(first);
  expect(coins()).toBe(before + 5);
  ask('share_simple', null, 'id 2');
  expect(coins()).toBe(before + 10);
  restart();
  // The network has held up an attempt that the client has given up since.
  expect(ask('share_simple', null, 'id 1').code).toBe(SERVER_ERROR_CODE.FAILED);
  expect(coins()).toBe(before + 10);
  // A player whose save got lost can still log in.
  const saves = ['id 3', 'id 4', 'id 3'].map((id) => ask('request_game_save', null, id).data.accountStorage);
  // The second 'id 3' comes after 'id 4' and is as outdated as 'id 1' above, but a request for the
  // save is answered all the same.
  expect(saves.every(Boolean)).toBe(true);
});

test('a run at a multiple brings a martial soul only once', () => {
  server.close();
  start({
    // Puts the player further along the chain and gives him VIP, before the double run is started.
    share_simple(call) {
      call.record('mgrGameStage', {}).curStageId = 7;
      call.accountRecord('mgrVip', {}).vipLevel = 1;
    },
  });
  ask('share_simple');
  const { snap } = ask('game_stage_start', { ...START, multiple: 2 }).data;
  ask('verrify_end_battle', { rInfo: fight(snap) });
  const { accumulateDropItems } = ask('game_stage_end').data;
  // Comparing the filtered list checks two things at once: there is one stack of the soul, and its
  // amount is 1 despite the multiple of 2.
  expect(accumulateDropItems.filter(({ itemId }: any) => itemId === 'wuhun_1')).toEqual([
    { itemId: 'wuhun_1', amount: 1 },
  ]);
});

test('who leaves has not won and keeps what the re-run has seen fall', () => {
  const snap = startStage();
  const rInfo = { ...fight(snap, 900), bExit: true };
  expect(ask('verrify_end_battle', { rInfo }).code).toBe(0);
  // The client claims all seven monsters here, but the payment follows the kills of the re-run up
  // to frame 900.
  const { data } = ask('game_stage_end', { killRoomMonsterIdxes: [[0, 1, 2, 3, 4, 5], [0]] });
  expect(data).toMatchObject({ bWin: false, curStageId: 1, stageRevengeCount: 1 });
  const experience = data.accumulateDropItems.find(({ itemId }: any) => itemId === '6')?.amount ?? 0;
  expect(experience).toBe(10 * rInfo.killCount);
  expect(log[0]).toMatch(/: left, /);
});

test('figures that cannot be true are refused', () => {
  const snap = startStage();
  // Seven is the kill count of the whole stage, so the re-run cannot agree with it at frame 300.
  const rInfo = { ...fight(snap, 300), killCount: 7 };
  expect(ask('verrify_battle_process', { verifyList: [{ frame: 300 }], rInfo }).code).toBe(
    SERVER_ERROR_CODE.STAGE_VERIFY_FAILED,
  );
  // The refusal sticks to the battle: a later settlement fails as well and is not told to wait.
  expect(ask('game_stage_end').code).toBe(SERVER_ERROR_CODE.STAGE_VERIFY_FAILED);
});

test('a battle whose re-run has run out of frames is not won', () => {
  const snap = startStage();
  const rInfo = fight(snap, 300);
  // Set only after `fight`, so that the test's own figures come from an unshortened budget. The
  // re-run stops at the same frame 300, so the figures agree and are accepted, yet the battle has
  // not reached its end and `isWon` says no.
  vi.spyOn(QuickBattleSimulator, 'DEFAULT_FRAME_BUDGET', 'get').mockReturnValue(300 as never);
  expect(ask('verrify_end_battle', { rInfo }).code).toBe(0);
  expect(ask('game_stage_end').data).toMatchObject({ bWin: false, curStageId: 1 });
});

test('a battle pays only the role that fought it, and not a later one with its id', () => {
  const { NOT_TARGET_ROLE } = SERVER_ERROR_CODE;
  win();
  // This makes the trial role the current one, while the battle still belongs to role 1. The '2'
  // names a trial, not a role of the account.
  ask('set_huoke_data', { roleId: '2' });
  expect(ask('game_stage_end').code).toBe(NOT_TARGET_ROLE);
  ask('account_switch_role', { roleId: 1 });
  expect(ask('game_stage_end').data.bWin).toBe(true);

  ask('account_switch_role', { roleId: 2 });
  win();
  ask('account_delete_role', { roleId: 2 });
  // The new role gets the freed id 2. Comparing ids alone would pay it for the deleted role's
  // battle, which is why a battle's `roleId` becomes null on deletion.
  expect(ask('account_create_role', { type: 0 }).data.curRoleId).toBe(2);
  expect(ask('game_stage_end').code).toBe(NOT_TARGET_ROLE);
});

test.each([
  ['1', 98001],
  ['2', 1],
])(
  'the role of trial %s is one that the tables allow, and fights with what it is lent',
  (roleId, stageId) => {
    const trial = ask('set_huoke_data', { roleId }).data;
    const { accountStorage, roleStorage } = save();
    // A copy of the player with just the trial role, so that the rules can be asked directly.
    // Players and referee are left undefined, which works as long as nothing here draws a random
    // number or starts a battle.
    const player = { ...newPlayer('copy'), accountStorage, roleStorages: { [trial.curRoleId]: roleStorage } };
    const { role } = new Call(player, undefined as never, undefined as never, Date.now());
    const talents = new RoleTalents(roleTalentTree(), talentViewOf(role));
    const runes = Object.entries<string[]>(trial.core2runeIds).flatMap(([coreId, holes]) =>
      holes.map((id, idx) => isHoleOpen(role, coreId, idx) && RUNES.rowOf(id)?.withCoreId === coreId),
    );
    // As a set, the results must be exactly {true}: one rune in a closed hole or in the wrong core
    // adds false, and no runes at all leave it empty, which is right for trial 2 only.
    expect(new Set(runes)).toEqual(new Set(roleId === '1' ? [true] : []));
    // The learned talents must equal the path to the last of them, so a gap, an extra talent or
    // another order fails.
    expect(talents.tree.pathTo(trial.learnedTalentIds.at(-1), talents.isLearned)).toEqual(
      trial.learnedTalentIds,
    );
    expect(trial.usingPropIds.map(role.amountOf)).toEqual([1, 1, 1]);

    const { snap } = ask('game_stage_start', { ...START, stageId, mode: GAME_MODE.HOUKE }).data;
    const own = batchOf(role).baseData;
    // What the trial lends is not in the role's own figures, but comes on top of them in the
    // snapshot.
    for (const [name, value] of db.get_from_role_feed_att_db(roleId)!.speAttInfos)
      expect(snap.roleBatchData.baseData[name]).toBeCloseTo((own[name] as number) + value);
    // The role is gone before its figures arrive, and the run still has to be verified and settled
    // without an error in the console.
    ask('account_delete_role', { roleId: trial.curRoleId });
    expect(ask('verrify_end_battle', { rInfo: fight(snap) }).code).toBe(0);
    expect([ask('game_stage_end').data.bWin, vi.mocked(console.error).mock.calls]).toEqual([true, []]);
  },
);

test('an account has one trial role at most, gets nothing out of it, and goes back to the role that it had', () => {
  const own = ask('account_create_role', { type: 0 }).data.curRoleId;
  ask('set_huoke_data', { roleId: '2' });
  const { curRoleId, roleList } = ask('set_huoke_data', { roleId: '2' }).data;
  ask('exchange_cdk', { cdkStr: 'YONGZHE666' });
  // The entries are asked in the order written. Deleting the trial role must come last, since the
  // warehouse refusals depend on its being the current one. The 3 roles are the first, `own` and a
  // single trial, though the trial was asked for twice.
  expect([
    roleList.length,
    ask('account_create_role', { type: 1 }).code,
    ask('account_create_role', { type: 2 }).code,
    ask('account_warehouse_put_item', { items: [{ itemId: '1', amount: 1 }] }).code,
    ask('account_warehouse_remove_item', { items: [] }).code,
    ask('account_warehouse_level_up').code,
    ask('account_delete_role', { roleId: curRoleId }).data.curRoleId,
  ]).toEqual([
    3,
    SERVER_ERROR_CODE.FAILED,
    SERVER_ERROR_CODE.CREATE_NON_NORMAL_ROLE,
    ...Array(3).fill(SERVER_ERROR_CODE.NOT_TARGET_ROLE),
    own,
  ]);
});

test('a gift to the account is claimed once, and not by a trial role; one to the role once by each', () => {
  server.close();
  start({
    // Recharges on record, for the spending rewards that are claimed below.
    share_simple(call) {
      call.accountRecord('mgrRechargeRecord', {}).totalRechargeAmount_1 = { pay_currency_1: 1000 };
    },
  });
  ask('share_simple');
  /** The codes of both kinds, each named once. */
  const claims = () => ({
    account: new Set([
      ask('exchange_cdk', { cdkStr: 'YONGZHE666' }).code,
      ask('obtain_sidebar_reward', { module_id: 'launch_reward' }).code,
    ]),
    role: new Set([
      ask('spend_obtain_task_reward', { taskId: 'spend_daily' }).code,
      ask('spend_obtain_task_reward', { taskId: 'spend_6' }).code,
      ask('game_obtain_subscribe').code,
      ask('get_user_info_reward').code,
    ]),
  });
  const OBTAINED = new Set([SERVER_ERROR_CODE.OBTAINED]);
  const { curRoleId } = ask('set_huoke_data', { roleId: '2' }).data;
  // This also claims the role's gifts for the trial role, which do not count against the others.
  // The refused account gifts stay unclaimed, so the next round still gets them.
  expect(claims().account).toEqual(new Set([SERVER_ERROR_CODE.NOT_TARGET_ROLE]));
  ask('account_delete_role', { roleId: curRoleId });
  expect(claims()).toEqual({ account: new Set([0]), role: new Set([0]) });
  ask('account_create_role', { type: 0 });
  expect(claims()).toEqual({ account: OBTAINED, role: new Set([0]) });
  expect(claims()).toEqual({ account: OBTAINED, role: OBTAINED });
});

test('a free mode pays nothing, and the main chain is locked and priced', () => {
  const before = save();
  win(GAME_MODE.HOUKE);
  expect(ask('game_stage_end').data).toMatchObject({ bWin: true, accumulateDropItems: [] });
  for (const [start, code] of [
    [{ stageId: 2 }, SERVER_ERROR_CODE.LOCK],
    [{ multiple: 99 }, SERVER_ERROR_CODE.NOT_ENOUGH_ITEM],
    [{ mode: 'MAIN' }, SERVER_ERROR_CODE.INVAILD_PARAM],
    [{ multiple: -1000 }, SERVER_ERROR_CODE.INVAILD_PARAM],
  ] as const) {
    expect(ask('game_stage_start', { ...START, ...start }).code).toBe(code);
  }
  // Neither the free run nor any of the refused starts has changed what was saved before.
  expect(save()).toMatchObject(before);
});

test('a new day begins once, before the first command that is not refused', () => {
  let now = Date.parse('2024-03-07T04:59:00+08:00');
  // One coin per new day makes the number of day changes readable from the balance. It is in place
  // before the server is made.
  vi.spyOn(features, 'allDailies').mockReturnValue([(call) => call.grant([{ itemId: '2', amount: 1 }])]);
  server.close();
  // This server has its own clock and no player file, hence the new login.
  server = new GameServer({ now: () => now });
  token = server.login('player');
  const coins = () => ask('item_get_for_client', { itemId: '2' }).data[0].amount;
  expect(coins()).toBe(1000);
  now += 60_000;
  // The clock now stands at exactly 05:00. Without parameters this command is refused, and the
  // refusal must not use up the new day: the first `coins()` after it reads 1000 + 1, the second
  // the same again.
  ask('exchange_cdk');
  expect([coins(), coins()]).toEqual([1001, 1001]);
});

test('a first reward is paid once, however its stage is written', () => {
  win();
  ask('game_stage_end');
  // The attempts run in this order, and only those answered with code 0 stay. If '1' or [1] were
  // noted as an id of its own, it would be paid a second time and show up in the list.
  const paid = [1, 1, '1', [1], 1.5, 0, -1].filter(
    (stageId) => !ask('game_stage_obtain_first_reward', { stageId }).code,
  );
  expect(paid).toEqual([1]);
});

test.each([
  {
    name: 'a refusal',
    end: () => {
      throw new Refusal();
    },
    kept: false,
  },
  {
    name: 'a fault',
    end: () => {
      throw new Error('broken');
    },
    kept: false,
  },
  { name: 'half a coin', end: (call: Call) => call.grant([{ itemId: '2', amount: 0.5 }]), kept: false },
  { name: 'a negative price', end: (call: Call) => call.spend([['2', -1]]), kept: false },
  {
    name: 'a price in two rows that is too high',
    // Each row alone is affordable, but not both: 1007 - 600 leaves 407, so the second row is
    // refused, and the 600 already taken must come back too.
    end: (call: Call) =>
      call.spend([
        ['2', 600],
        ['2', 600],
      ]),
    kept: false,
  },
  { name: 'a code on purpose', end: (call: Call) => (call.code = SERVER_ERROR_CODE.BOOM), kept: true },
])('after $name the changes and pushes of a command are kept: $kept', ({ end, kept }) => {
  server.close();
  start({
    game_obtain_subscribe(call) {
      // Granted before `end`, so that there is a change and a push to keep or to undo: 1000 + 7 if
      // kept, 1000 if not.
      const [coins] = call.grant([{ itemId: '2', amount: 7 }]);
      end(call);
      return coins;
    },
  });
  const { code, data, pushes } = ask('game_obtain_subscribe');
  expect(code).not.toBe(0);
  expect([!!data, pushes.includes('item_add_response')]).toEqual([kept, kept]);
  expect(save().roleStorage.mgrItems.itemDatas['2'][0].amount).toBe(kept ? 1007 : 1000);
});
