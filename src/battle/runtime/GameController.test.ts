/*
 * Runs whole battles with plain test classes and checks what comes of them: the order of states,
 * commands, time, the choice of targets, loot, endings and the guide to the props. A test starts a
 * battle, advances it with run by a number of steps or until a condition holds, and then compares
 * its fields or the calls of onEnd. Tests of a verified ending put their own answer into
 * _GameContext.mgrVerifyBattle_endBattle, and so decide whether and when it comes.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  fightPos,
  monster,
  type PlainBattleOptions,
  type PlainHero,
  type PlainMonster,
  registerPlainClasses,
  room,
  run,
  STEP,
  snapOf,
  startBattle,
} from '../../../tests/support/plainBattle';
import { GAME_MODE, GAME_STATE, MONSTER_STATE, PROP_SHOOT_CATEGORY } from '../../config/Const';
import { range } from '../../config/enumerations';
import { _GameContext } from './_GameContext';
import { _GameContextDebuger } from './_GameContextDebuger';
import type { GameController } from './GameController';

// Besides keeping the output quiet, this makes console.error a spy, which the test of a key
// without a class reads.
beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  registerPlainClasses();
});

/**
 * Lists a state only when it differs from the one before, so a state held for many steps appears
 * once and one that returns appears again. The callback gives false, so run is not stopped early.
 */
const statesOf = (battle: GameController, steps: number): number[] => {
  const states: number[] = [];
  run(battle, steps, () => {
    const state = battle.getFSMState();
    if (state !== states.at(-1)) states.push(state);
    return false;
  });
  return states;
};

test('a stage of two rooms runs to the death of its boss', () => {
  const onEnd = vi.fn();
  const battle = startBattle({
    rooms: [
      room(fightPos([monster()], [monster('slow', { state: MONSTER_STATE.hide, delayTime: 1 })])),
      room(fightPos([monster('boss', { x: 100, state: MONSTER_STATE.hide })])),
    ],
    onEnd,
  });
  const s = GAME_STATE;
  // Both waves of the first room belong to one fight position, so they share a single fighting
  // state. The second room has the boss's four entrance states before its fight.
  expect(statesOf(battle, 3000)).toEqual([
    -1,
    s.start_mode_main,
    s.init_room,
    s.try_enter_next_fihgt_pos,
    s.go_to_fight_pos,
    s.fighting,
    s.try_enter_next_fihgt_pos,
    s.try_enter_next_room,
    s.enter_next_room,
    s.init_room,
    s.try_enter_next_fihgt_pos,
    s.go_to_fight_pos,
    // The boss enters within the fight's first step.
    s.camera_in_boss,
    s.show_boss_ui,
    s.show_boss,
    s.camera_out_boss,
    s.fighting,
    s.try_enter_next_fihgt_pos,
    s.try_enter_next_room,
    s.end,
  ]);
  expect(battle.getStageProgress()).toBe(1);
  expect(onEnd).toHaveBeenCalledOnce();
  const [drops, record] = onEnd.mock.calls[0];
  expect(drops).toEqual([
    { itemId: '6', amount: 10 },
    { itemId: 'coin', amount: 15 },
  ]);
  // Two kills in the first room and the boss in the second make the killCount of 3 below.
  expect(record.killRoomMonsterIdxes.map((killed: number[]) => killed.length)).toEqual([2, 1]);
  expect(battle.resultCompareInfo).toMatchObject({ bExit: false, killCount: 3 });
});

test('hidden monsters come after their delay, and a wave ends with its last enemy', () => {
  const wave = [monster(), monster('slow', { state: MONSTER_STATE.hide, delayTime: 1 }), monster('strange')];
  const battle = startBattle({ rooms: [room(fightPos([monster()], wave, [monster()]))] });
  run(battle, 2000, () => battle.curWaveIdx === 1);
  run(battle, 1);
  // Of the wave's three records, one has become an enemy and the hidden one still waits in the
  // list. 'strange' has left the list without putting an enemy on the field.
  expect([battle.enemies.items.length, wave.length]).toEqual([1, 1]);
  const steps = run(battle, 2000, () => wave.length === 0);
  // One decimal place allows less than 0.05 seconds of difference from the delay of 1. The wave
  // may not advance before this, even if its visible enemy is already dead.
  expect(steps * STEP).toBeCloseTo(1, 1);
  expect(battle.curWaveIdx).toBe(1);
  run(battle, 2000, () => battle.curWaveIdx === 2);
  // One from the first wave and two from the second; 'strange' does not count.
  expect(battle.killedMonsterNum).toBe(3);
});

test('a battle of a live screen and its re-run write the same lines', () => {
  _GameContextDebuger.enable = true;
  // The two runs need different battle ids, since the lines are fetched by id. The first three
  // lines of each are left out of the comparison. The command in frame 40 changes the speed, so
  // the runs must also agree on that.
  const linesOf = (bOnlyLogic: boolean) => {
    const id = `run ${bOnlyLogic}`;
    const battle = startBattle({
      bOnlyLogic,
      snap: { battleId: id, playerCommands: { 40: [{ command: 'ChangeTimeScale', param: 2 }] } },
      rooms: [
        room(fightPos([monster('mon', { x: 100, y: 30 }), monster('slow')])),
        room(fightPos([monster('boss', { state: MONSTER_STATE.hide })])),
      ],
    });
    run(battle, 3000, () => battle.endBattleVerifyState === 2);
    battle.gameContext.leave();
    return _GameContextDebuger.getFrameInfo(id)!.slice(3);
  };
  const live = linesOf(false);
  _GameContextDebuger.enable = true;
  // Without this floor, two empty records would pass as equal.
  expect(live.length).toBeGreaterThan(500);
  expect(linesOf(true)).toEqual(live);
  _GameContextDebuger.enable = false;
});

test('commands run in their frame, and only those that took effect are reported', () => {
  const report = vi.spyOn(_GameContext, 'mgrVerifyBattle_verifyBattleProcess');
  const battle = startBattle({
    bOnlyLogic: false,
    snap: { playerCommands: { 5: [{ command: 'UseProp', param: 0 }] } },
  });
  run(battle, 4);
  const { used } = (battle.role as unknown as PlainHero).propSystem;
  battle.addPlayerUserPropCommand(2);
  battle.addPlayerUserPropCommand(1);
  battle.addPlayerCommand('Cheat' as never);
  expect(used).toEqual([]);
  run(battle, 1);
  expect(used).toEqual([0, 2, 1]);
  // All three props were passed to the hero, but prop 2 is absent from the report, so it counts as
  // one without effect. The unknown command is absent too.
  expect(report.mock.calls.map(([, done]) => done.map(({ param }) => param))).toEqual([[0, 1]]);

  // A command given during the pause is dropped, not postponed: two steps after the pause the hero
  // has still used only three.
  battle.bGamePause = true;
  battle.addPlayerUserPropCommand(0);
  run(battle, 2);
  battle.bGamePause = false;
  run(battle, 2);
  expect(used).toHaveLength(3);
});

test('in a verified mode the stage ends once, half a second after the answer', () => {
  const onEnd = vi.fn();
  // Keeps the callback, so that the test can hold the answer back for as long as it likes.
  let answer = (_ok: boolean) => {};
  _GameContext.mgrVerifyBattle_endBattle = (_frame, _result, callback) => {
    answer = callback;
  };
  const battle = startBattle({ bOnlyLogic: false, onEnd });
  run(battle, 10);
  battle.exitGame(true);
  battle.exitGame(true);
  run(battle, 100);
  expect(onEnd).not.toHaveBeenCalled();
  // The second answer contradicts the first and must not end the stage again.
  answer(false);
  answer(true);
  run(battle, 40);
  expect(onEnd).toHaveBeenCalledOnce();
  // The frames stop counting at the exit: 10 ran before it, and the 100 steps of waiting add none.
  expect(battle.resultCompareInfo).toMatchObject({ bExit: true, totalFrame: 10 });
});

test('every mode waits for the answer, also a new one, but for training, the trial and the tower', () => {
  const ended: number[] = [];
  // A number beyond TEAM_STAGE stands for a mode that is on no list. It must wait for an answer,
  // so a mode that is to end without one has to be named.
  const aNewMode = GAME_MODE.TEAM_STAGE + 1;
  // The answer never comes, so only modes that do not wait can reach onEnd. No step follows
  // exitGame either, so they must settle within that call.
  _GameContext.mgrVerifyBattle_endBattle = () => {};
  for (const mode of range(GAME_MODE.MAIN, aNewMode) as GAME_MODE[]) {
    const battle = startBattle({ mode, bOnlyLogic: false, onEnd: () => ended.push(mode) });
    run(battle, 3);
    battle.exitGame(true);
  }
  const { FIRING_RANGE, PLAYER_FIRING_RANGE, HOUKE, TEAM_STAGE } = GAME_MODE;
  expect(ended).toEqual([FIRING_RANGE, PLAYER_FIRING_RANGE, HOUKE, TEAM_STAGE]);
});

test('a battle that a dialog has frozen can be left, and its field stays still', () => {
  const onEnd = vi.fn();
  _GameContext.mgrVerifyBattle_endBattle = (_frame, _result, answer) => answer(false);
  const battle = startBattle({ bOnlyLogic: false, onEnd });
  run(battle, 10);
  const { _curTime_ } = battle;
  // The logic is frozen before the exit, yet the delayed end must still come, while the field's
  // time may not move.
  battle.bGameLogicPause = true;
  battle.exitGame();
  run(battle, 40);
  expect([onEnd.mock.calls.length, battle._curTime_]).toEqual([1, _curTime_]);
});

test('two ends of a battle without verification settle the stage once', () => {
  const onEnd = vi.fn();
  const battle = startBattle({ mode: GAME_MODE.TEAM_STAGE, bOnlyLogic: false, onEnd });
  run(battle, 3);
  // Death and exit are two ways to the same end, so the second has to notice that the first has
  // already settled the stage.
  battle.endWithDie();
  battle.exitGame();
  expect(onEnd).toHaveBeenCalledOnce();
});

test('the slowest request counts, and the speed level multiplies it', () => {
  const battle = startBattle();
  battle.setTimeScaleLevel(2);
  battle.setSkillTimeScaleByKey('YaoDao', 1.5);
  // A request of 1.5 does not speed the battle up: the slowest value stays 1, and level 2 makes it
  // 2. With 0.15 as the slowest, 0.15 × 2 gives 0.3; once that is deleted, the 0.5 of key 17 gives
  // 0.5 × 2 = 1.
  expect(battle.timeScale).toBe(2);
  battle.setSkillTimeScaleByKey(17, 0.5);
  battle.setDieTimeScaleByKey('bossDie', 0.15);
  expect(battle.timeScale).toBeCloseTo(0.3);
  // A key may be given as a number or as its string, and a key without a request reads as 1.
  expect([battle.getSkillTimeScale('17'), battle.getSkillTimeScale('BaiGui')]).toEqual([0.5, 1]);
  battle.deleteDieTimeScaleByKey('bossDie');
  expect(battle.timeScale).toBe(1);
  // Level 9 multiplies by 1, so only the remaining request of 0.5 is left.
  battle.setTimeScaleLevel(9);
  expect(battle.timeScale).toBe(0.5);
});

test('a pause of the field leaves the clock running', () => {
  const battle = startBattle();
  // The call removes itself while it runs, which must neither fail nor let it run again.
  const timerCall = vi.fn(() => battle.unregisterTimerCall('once'));
  battle.registerTimerCall('once', timerCall);
  run(battle, 10);
  expect(timerCall).toHaveBeenCalledOnce();
  const { _curTime_, _frameIndex_ } = battle;
  battle.bGamePause = true;
  run(battle, 5);
  // bGamePause stops the field's time and frame index, while totalFrame goes on from 10 to 15.
  // bGameLogicPause below stops totalFrame too.
  expect([battle.totalFrame, battle._curTime_, battle._frameIndex_]).toEqual([15, _curTime_, _frameIndex_]);
  battle.bGameLogicPause = true;
  run(battle, 5);
  expect(battle.totalFrame).toBe(15);
});

/** A field with monsters at these places and nobody moving. */
function fieldOf(...places: { x: number; y?: number; hp?: number; ATTACK?: number }[]) {
  const battle = startBattle({
    rooms: [room(fightPos(places.map(({ x, y = 0 }) => monster('mon', { x, y })).reverse()))],
  });
  run(battle, 3);
  battle.role.setPosition(0, 0);
  const monsters = battle.enemies.items as unknown as PlainMonster[];
  // Puts the monsters back in their places after the three steps and adds values such as hp that
  // the records lack. A place without y keeps the y that the monster has. As no step follows, the
  // field stays as set.
  monsters.forEach((enemy, i) => {
    Object.assign(enemy, places[i]);
    enemy.active = true;
  });
  return { battle, role: battle.role as unknown as PlainHero, monsters };
}

// The range is 400 and the hero stands at 0. The hp of 1 at 900 is out of reach, so the hp of 10
// at 300 wins over the nearer monster. At 425 a body that reaches 25 to each side ends at exactly
// 400, which is not inside. An angle of 0 sets no limit; (-200, 20) lies about 6 degrees off the
// horizontal, within 10.
test.each([
  { name: 'the weakest in reach', places: [{ x: 50 }, { x: 300, hp: 10 }, { x: 900, hp: 1 }], found: 1 },
  { name: 'the nearest of equals', places: [{ x: 300 }, { x: 50 }], found: 1 },
  { name: 'the first of equals at one distance', places: [{ x: 60 }, { x: -60 }], found: 0 },
  { name: 'nobody straight above', places: [{ x: 0, y: 100 }], angle: 10, found: -1 },
  { name: 'somebody straight above without an angle', places: [{ x: 0, y: 100 }], found: 0 },
  { name: 'somebody to the left within the angle', places: [{ x: -200, y: 20 }], angle: 10, found: 0 },
  { name: 'nobody whose edge only touches the range', places: [{ x: 425 }], found: -1 },
])('an attacker finds $name', ({ places, angle = 0, found }) => {
  const { battle, role, monsters } = fieldOf(...places);
  const enemy = battle.findAttackEnemy(role as never, 400, angle) as unknown as PlainMonster;
  // indexOf gives -1 for a missing enemy, which is how the table writes "nobody".
  expect(monsters.indexOf(enemy)).toBe(found);
});

test('bosses come before elites, and a box is as wide as its monsters reach into it', () => {
  const { battle, monsters } = fieldOf({ x: 10 }, { x: 120 }, { x: 126, y: 40 }, { x: 0, y: 50 });
  const origin = { x: 0, y: 0 };
  // The box reaches 100 to each side, and a body adds 25: the monster at 120 is in, the one at 126
  // is out. Upwards it reaches 50, and a monster at exactly 50 is out.
  expect(battle.getEnemiesByRangeXAndY(origin, 200, 100)).toEqual(monsters.slice(0, 2));
  expect(battle.getEnemyByPriority(origin, 500)).toBe(monsters[0]);
  monsters[1].category = 'ELITE';
  monsters[2].category = monsters[3].category = 'BOSS';
  // Both bosses beat the elite and the nearer plain monster. Between them the earlier in the list
  // is expected, although the other is nearer, at 50 against about 132.
  expect(battle.getEnemyByPriority(origin, 500)).toBe(monsters[2]);
});

// The hero stands at (0, 0) and the enemy at (300, 400), a distance of 500. The first search stops
// 25 to the side of the enemy. The other two stay on the line between them, where 25 is a shift of
// (15, 20): one goes beyond the enemy, the other stops short of it.
test.each([
  { find: 'findEnemyInFrontPos', at: [275, 400] },
  { find: 'findEnemyInLinePos', at: [315, 420] },
  { find: 'findEnemyInLinePos2', at: [285, 380] },
] as const)('$find keeps clear of the enemy’s body', ({ find, at }) => {
  const { battle } = fieldOf({ x: 300, y: 400 });
  const { x, y } = battle[find](battle.role, battle.enemies.items[0], 0);
  expect([x, y]).toEqual(at);
});

test('the damage test stands all monsters on the field, and ends with the screen’s own record', () => {
  const onEnd = vi.fn();
  const rooms = [room(fightPos([monster()], [monster('slow')]), fightPos([monster('boss')]))];
  const battle = startBattle({ mode: GAME_MODE.PLAYER_FIRING_RANGE, rooms, onEnd });
  run(battle, 100);
  expect([battle.getFSMState(), battle.enemies.items.length]).toEqual([
    GAME_STATE.start_mode_player_firing_range,
    3,
  ]);
  // The second argument of onEnd must be what the panel's info returns.
  battle.panel = { customPlayerFiringRangeInfo: { getInfo: () => ({ dps: 5 }) } } as never;
  battle.exitGame(true);
  expect(onEnd).toHaveBeenCalledWith(expect.anything(), { dps: 5 });
});

test('in the sandbox a tap places a monster, the next one opens it, and cleaning forgets it', () => {
  const battle = startBattle({ mode: GAME_MODE.FIRING_RANGE });
  run(battle, 2);
  const openPanel = vi.fn();
  // Every tap lands on the same spot of the field, so the second one hits the monster that the
  // first one placed.
  const toFieldPos = () => ({ x: 400, y: 10 });
  battle.presentation = { openPanel, toFieldPos, drawRange() {}, updateShadows() {} } as never;
  battle.bInCreateMonster = true;
  battle.clickPos({ x: 0, y: 0 });
  openPanel.mock.calls[0][1].fOnAdd(monster());
  run(battle, 1);
  battle.clickPos({ x: 0, y: 0 });
  const [placed] = battle.enemies.items;
  expect([placed.x, placed.forward, openPanel.mock.calls.length]).toEqual([400, -1, 2]);
  expect(openPanel.mock.calls[1][1].monster).toBe(placed);
  battle.cleanMonster();
  run(battle, 1);
  expect([battle.enemies.items, battle.firingGeneratedMonsterDatas]).toEqual([[], {}]);
});

test('a doll lands on the weaker side, and never beyond the map', () => {
  const { battle } = fieldOf({ x: -100, ATTACK: 10 }, { x: 100, ATTACK: 5 });
  // The attack on the right is 5 against 10 on the left, so the doll goes 200 to the right. From
  // -1450 and 1450 the outer side has no monsters, but 200 further out would leave the map, so it
  // turns inwards.
  expect(battle.findSafePos(0)).toBe(200);
  expect(battle.findSafePos(1)).toBe(201);
  expect(battle.findSafePos(-1450)).toBe(-1250);
  expect(battle.findSafePos(1450)).toBe(1250);
  expect(battle.isPosInMapSafeRect({ x: 1200, y: 0 })).toBe(true);
  expect(battle.isPosInMapSafeRect({ x: 1201, y: 0 })).toBe(false);
});

// Only the part of a step that overlaps the window is moved. From 0.9 a step of 0.2 ends at 1.1,
// of which 0.1 lies within [1, 2]. Without an overlap the callback is not called at all.
test.each([
  { at: [0, 0.1], moved: [0.1] },
  { at: [0.9, 0.2], moved: [0.1], window: [1, 2] },
  { at: [1.9, 0.2], moved: [0.1], window: [1, 2] },
  { at: [1.2, 0.2], moved: [0.2], window: [1, 2] },
  { at: [0.5, 0.2], moved: [], window: [1, 2] },
  { at: [2.1, 0.2], moved: [], window: [1, 2] },
])('a step from $at moves $moved', ({ at: [passed, dt], moved, window = [0, 1] }) => {
  const steps: number[] = [];
  startBattle().tryMoveWithCheckDt(passed, dt, window, undefined, (part) => steps.push(part));
  // Rounded because sums such as 0.9 + 0.2 - 1 are not exactly 0.1 in floating point.
  expect(steps.map((part) => Math.round(part * 1000) / 1000)).toEqual(moved);
});

test('loot is banked by item, pieces one by one, and experience does not fly', () => {
  const { battle, monsters } = fieldOf({ x: 0 });
  const drops = vi.spyOn(battle, 'addDropItem');
  const piece = { uuid: 'u1' };
  monsters[0].monsterResultInfo = {
    idx: 3,
    dropItems: [
      { itemId: 'coin', amount: 100 },
      { itemId: '6', amount: 50 },
      { itemId: 'ring', amount: 2, param: piece },
      ...Array.from({ length: 5 }, () => ({ itemId: 'coin', amount: 1 })),
    ],
  };
  battle.dropItemMultiple(monsters[0]);
  battle.dropItemMultiple(monsters[0]);
  // The second call for the same monster banks its loot again but lists its kill only once.
  expect(battle.curStageData.killRoomMonsterIdxes).toEqual([[3]]);
  // Coins add up to 2 × (100 + 5) = 210. Of the 110 of item '6', 2 × 50 come from this loot. The
  // ring with an amount of 2 becomes two entries of 1.
  expect(battle.accumulateDropItems.slice(0, 4)).toEqual([
    { itemId: '6', amount: 110 },
    { itemId: 'coin', amount: 210 },
    { itemId: 'ring', amount: 1, param: piece },
    { itemId: 'ring', amount: 1, param: piece },
  ]);
  // One call sends seven items: '6' is left out, and the two rings fly as one. Six go in a row, 60
  // apart and alternating right and left, and the seventh starts a row 60 lower.
  const flown = drops.mock.calls.slice(0, 7);
  expect(flown.map(([, item, { x, y }]) => [item.itemId, x, y])).toEqual([
    ['coin', 30, -30],
    ['ring', -30, -30],
    ['coin', 90, -30],
    ['coin', -90, -30],
    ['coin', 150, -30],
    ['coin', -150, -30],
    ['coin', 0, -90],
  ]);
  expect(flown[0][3]).toBe(0);

  monsters[0].monsterResultInfo = undefined;
  expect(() => battle.dropItemMultiple(monsters[0])).not.toThrow();
});

test('attack records come back clean, and the hero’s damage is counted', () => {
  const battle = startBattle();
  run(battle, 3);
  const params = battle.getFightParamsFromPool();
  Object.assign(params, { attackSource: battle.role, originHurtType: 'SKILL', attackValue: 20, bHit: true });
  params.attackAttributeExtraAbnormalRatio.FIRE = 3;
  params.hurtTypes.push('SKILL');
  battle.putFightParams(params);
  // This second record has no attackValue, and the total must stay at 20 instead of turning into
  // NaN.
  battle.putFightParams(
    Object.assign(new (params.constructor as any)(), { attackSource: battle.role, originHurtType: 'SKILL' }),
  );
  expect(battle.damageInfo).toEqual({ SKILL: 20 });
  expect(battle.getFightParamsFromPool()).toBe(params);
  expect(params).toMatchObject({
    shootCategory: PROP_SHOOT_CATEGORY.MELEE,
    hurtTypes: [],
    attackAttributeExtraAbnormalRatio: { FIRE: 0 },
  });
  expect([params.attackValue, params.bHit]).toEqual([undefined, undefined]);
});

test('a key without a class is logged and makes nothing', () => {
  const battle = startBattle();
  expect(battle.createBullet({ x: 0, y: 0 }, { name: 'Nobody' }, {}, [])).toBeUndefined();
  expect(battle.addLinkActor(battle.role, 'Nobody')).toBeUndefined();
  expect(console.error).toHaveBeenCalledWith('未注册的actor类', 'Nobody');
});

/** A battle of a player who has yet to learn the props. */
function guidedBattle(options: PlainBattleOptions = {}) {
  const battle = startBattle({ rooms: [room(fightPos([monster('mon', { x: 900 })]))], ...options });
  const guide = {
    isPropGuideDue: vi.fn(() => true),
    startPropGuide: vi.fn(() => true),
    isPropGuideRunning: vi.fn(() => true),
  };
  // The guide is always due and always running here, so the battle is held from the moment it
  // starts the guide until something lets it go.
  battle.presentation = { ...guide, addEffect() {}, drawRange() {}, updateShadows() {} } as never;
  return { battle, guide };
}

test('the guide to the props holds whole steps, and a tap on a prop ends its pause only', () => {
  const { battle, guide } = guidedBattle();
  run(battle, 1000, () => battle.bGamePause);
  const { totalFrame, _frameIndex_ } = battle;
  run(battle, 20);
  // The 20 held steps add neither frames nor time, so the logic time still equals the frames times
  // STEP.
  expect([battle.totalFrame, battle.gameLogicTime]).toEqual([totalFrame, expect.closeTo(totalFrame * STEP)]);
  battle.endPropGuidePause();
  run(battle, 1);
  expect([battle.totalFrame, battle._frameIndex_]).toEqual([totalFrame + 1, _frameIndex_ + 1]);
  // This pause was not set by the guide, so ending the guide's pause must leave it in place.
  battle.bGamePause = true;
  battle.endPropGuidePause();
  expect(battle.bGamePause).toBe(true);
  expect(guide.startPropGuide).toHaveBeenCalledOnce();
});

test('a guide to the props that is switched off holds the battle no longer', () => {
  const { battle, guide } = guidedBattle();
  run(battle, 1000, () => battle.bGamePause);
  const { _frameIndex_ } = battle;
  // Nobody calls endPropGuidePause here; the battle has to notice by itself that the guide has
  // stopped.
  guide.isPropGuideRunning.mockReturnValue(false);
  run(battle, 1);
  expect(battle._frameIndex_).toBe(_frameIndex_ + 1);
});

test.each([
  { name: 'leaves while the guide waits', bDies: false },
  { name: 'dies in the step in which the guide is due', bDies: true },
])('the stage ends for a player who $name', ({ bDies }) => {
  const onEnd = vi.fn();
  _GameContext.mgrVerifyBattle_endBattle = (_frame, _result, answer) => answer(true);
  const { battle, guide } = guidedBattle({ bOnlyLogic: false, onEnd });
  // The hero dies as soon as this timer call finds that the battle has asked whether the guide is
  // due.
  battle.registerTimerCall('death', () => {
    if (bDies && guide.isPropGuideDue.mock.calls.length) battle.roleDie();
  });
  run(battle, 1000, () => battle.bGamePause);
  if (!bDies) battle.exitGame(true);
  run(battle, 40);
  // The battle is still paused at the end, so the stage must settle without the pause being
  // lifted.
  expect([onEnd.mock.calls.length, battle.bGamePause]).toEqual([1, true]);
});

// The boss comes 500 to the right of the hero and faces him. Beside a hero at 900 that would be
// 1400, so he comes 500 to the left instead, at 400, and faces right.
test.each([
  { heroX: 0, x: 500, forward: -1 },
  { heroX: 900, x: 400, forward: 1 },
])('a boss comes where there is room beside a hero at $heroX', ({ heroX, x, forward }) => {
  const battle = startBattle({
    rooms: [room(fightPos([monster('boss', { state: MONSTER_STATE.hide, delayTime: 2 })]))],
  });
  // The boss's delay of 2 leaves time to move the hero after the fight has begun and before the
  // boss picks his place.
  run(battle, 2000, () => battle.bStartFight);
  battle.role.setPosition(heroX, 0);
  run(battle, 2000, () => !!battle.boss);
  expect([battle.boss?.x, battle.boss?.forward, battle.isShowingBoss()]).toEqual([x, forward, true]);
});

test('with an ally the battle ends with the second death', () => {
  const onEnd = vi.fn();
  const snap = snapOf({ onEnd });
  snap.curStageData!.friendInfo = { batchData: { baseData: {}, entryIds: [] }, usingPropIds: [] } as never;
  const battle = startBattle({ snap });
  run(battle, 3);
  battle.roleDie();
  // After his own death the hero holds no props, but the stage goes on as long as the ally lives.
  expect([battle.role.propSystem.curPropIds, onEnd.mock.calls.length]).toEqual([[], 0]);
  battle.friendDie();
  expect(onEnd).toHaveBeenCalledOnce();
});
