/*
 * Drives monsters through a simulated battle in fixed steps and checks what they choose, how hits
 * move them between states, and how they leave the battle. A test places a monster with `put`,
 * advances time with `run`, and then reads the state, gauges and position that result. Blows are
 * dealt directly through `blow`, so a case can set the gauges just before the hit. Where shape
 * detection, skills or drops would need more set-up, single methods are replaced by spies or
 * stubs.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { ARCHER, BOSS, HIT_COUNTER, MELEE, monsterField, put } from '../../../../tests/support/monsterBattle';
import { run, STEP } from '../../../../tests/support/plainBattle';
import { blow } from '../../../../tests/support/sampleFighter';
import { GAME_MODE, LIFE_EFFECT_MODE, MONSTER_STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { battleData } from '../../runtime/battleData';
import { PREFAB_TYPE } from '../../runtime/PREFAB_TYPE';
import type { FightParams } from '../fight/FightParams';
import type { NormalMonster } from './NormalMonster';

const S = MONSTER_STATE;
/**
 * Rounds up, so that at least the given time passes when it is no whole number of steps.
 */
const seconds = (s: number): number => Math.ceil(s / STEP);

afterEach(() => vi.restoreAllMocks());

/** Gives the monster skills that are ready or not. */
function withSkills(monster: NormalMonster, ready: Record<string, boolean>): void {
  // The keys of `ready` become the skill list in the order they are written, which matters because
  // the monster takes the first one that is ready.
  monster.prefabConfig = { ...monster.prefabConfig, entryIds: Object.keys(ready) };
  // The stub answers `isCanTrigger` and nothing else, which is all that the choice of a skill asks
  // for.
  monster.skillSystem.getSkillByEntryId = (id) => ({ isCanTrigger: () => ready[id] }) as never;
}

describe('configuration', () => {
  test('the stage gives the strength, the prefab scales it', () => {
    const { battle } = monsterField();
    const own = Object.fromEntries(db.get_from_monster_db(2, 'monster')!.attributes);
    const { hp, ATTACK, RANGE, defensiveFactor } = put(battle, ARCHER, { stageId: 2 });
    expect([hp, ATTACK, RANGE, defensiveFactor]).toEqual([0.7 * own.HP, own.ATTACK, 480, 600]);
  });

  test('the element is the only draw, and only where the server says so', () => {
    const { battle } = monsterField();
    const draws = vi.spyOn(battle.gameContext.qvMath, 'random');
    expect(put(battle, MELEE).attackAttributeType).toBe('NONE');
    expect(draws).not.toHaveBeenCalled();
    // The spy has recorded nothing up to here, so the single call expected below must come from
    // making this second monster.
    const elemental = put(battle, MELEE, { result: { bElemental: true } });
    expect(draws.mock.calls).toEqual([['怪物loadBaseData']]);
    expect(elemental.customMaterialUrl).toMatch(/-shine-(elec|fire|poison|ice)$/);
  });

  test.each([
    { name: 'row', id: 'nobody', bBody: true, says: 'error' },
    { name: 'body', id: 'monster', bBody: false, says: 'log' },
  ] as const)('one without its $name is not made, and the battle goes on', ({ id, bBody, says }) => {
    const { battle } = monsterField();
    if (!bBody) delete battleData.json!.prefab[MELEE];
    // Clears earlier output, since the test counts exactly one message for the failed creation.
    vi.mocked(console[says]).mockClear();
    expect(put(battle, MELEE, { id })).toBeUndefined();
    expect(console[says]).toHaveBeenCalledTimes(1);
    // Running on after the refusal shows that no half-made monster is left behind to break a step.
    run(battle, 2);
  });

  test.each([
    { stageId: 1, hits: 10 },
    { stageId: 2, hits: 10 },
    { stageId: 10001, hits: 20 },
  ])('in stage $stageId a counter of hits bears $hits', ({ stageId, hits }) => {
    const { battle, hero } = monsterField();
    const counter = put(battle, HIT_COUNTER, { stageId });
    const report = vi.spyOn(MsgHandler, 'sendMsg');
    expect(counter.hp).toBe(hits);
    // An attack value of 500 still costs one hit, so 10 becomes 9 and 20 becomes 19, and the
    // damage reported is 1 as well.
    blow(counter, hero, { attackValue: 500 });
    expect(counter.hp).toBe(hits - 1);
    expect(report).toHaveBeenCalledWith('MSG_ADD_ROLE_DAMAGE', { value: 1 });
  });
});

// Toughness 60, stance 20 (costs 12 of toughness), balance 24 (costs 6).
describe('a hit', () => {
  // The first case stays one point below both limits, 59 of 60 and 23 of 24. The weakened cases
  // start with just the toughness that the broken gauge costs, 6 for balance and 12 for stance, so
  // paying it leaves zero and the monster falls instead of flinching.
  test.each<{ name: string; hit: Partial<FightParams>; tough?: number; bInStance?: boolean; state: number }>([
    { name: 'that only hurts changes nothing', hit: { toughness: 59, balance: 23 }, state: S.atk },
    { name: 'that takes all toughness fells', hit: { toughness: 60, balance: 24 }, state: S.down },
    { name: 'that takes all balance repels', hit: { balance: 24 }, state: S.repel },
    { name: 'that repels the weakened fells', hit: { balance: 24 }, tough: 6, state: S.down },
    { name: 'against the stance counters', hit: { stance: 20 }, bInStance: true, state: S.counter },
    { name: 'without a stance does not counter', hit: { stance: 20 }, state: S.atk },
    {
      name: 'that counters the weakened fells',
      hit: { stance: 20 },
      bInStance: true,
      tough: 12,
      state: S.down,
    },
    {
      name: 'rather repels than counters',
      hit: { stance: 20, balance: 24 },
      bInStance: true,
      state: S.repel,
    },
  ])('$name', ({ hit, tough = 60, bInStance = false, state }) => {
    const { battle, hero } = monsterField();
    const monster = put(battle, MELEE);
    run(battle, 2);
    expect(monster.getFSMState()).toBe(S.atk);
    // The gauge and the stance are set only now, because `update` recovers toughness while steps
    // run, and the stance must be open at the moment of the blow.
    monster.toughness = tough;
    if (bInStance) monster.startStance();
    blow(monster, hero, hit);
    run(battle, 1);
    expect(monster.getFSMState()).toBe(state);
  });

  test('that fells by the stance still takes the balance, and the fall stands', () => {
    const { battle, hero } = monsterField();
    const monster = put(battle, MELEE);
    run(battle, 2);
    monster.toughness = 12;
    monster.startStance();
    // Breaking the stance costs the last 12 toughness and fells the monster. The same blow also
    // empties the balance of 24, which must not turn the fall into a repel.
    blow(monster, hero, { stance: 20, balance: 24 });
    run(battle, 1);
    expect([monster.getFSMState(), monster.balanceValue]).toEqual([S.down, 0]);
  });

  test('throws it back, but not into a wall', () => {
    const { battle, hero } = monsterField();
    const monster = put(battle, MELEE);
    run(battle, 2);
    const { x } = monster;
    blow(monster, hero, { balance: 24, repelDistance: 50 });
    expect(monster.x).toBe(x + 50);
    // The first blow emptied the balance, and no step runs between the two that could refill it.
    // Without this line the second blow would have no balance to break.
    monster.balanceValue = 24;
    blow(monster, hero, { balance: 24, repelDistance: 5000 });
    // The move of 5000 is refused as a whole, not shortened to the wall, so x keeps the 50 from
    // the first blow.
    expect(monster.x).toBe(x + 50);
  });
});

test('a felled monster slides away, lies there, and stands up as strong as before', () => {
  const { battle, hero } = monsterField();
  const monster = put(battle, MELEE);
  run(battle, 2);
  const { x } = monster;
  // Balance 10 of 24 is too little to repel, but it drains the gauge, so finding 24 at the end
  // proves that standing up refills it.
  blow(monster, hero, { toughness: 60, balance: 10 });
  run(battle, seconds(0.7));
  expect(monster.getFSMState()).toBe(S.down_idle);
  // The slide aims at 100 units but is summed in steps, each at the speed of its start, which
  // overshoots a little: n steps give 100 * (1 + 1/n), so 20 steps would give 105.
  expect(monster.x - x).toBeGreaterThan(90);
  expect(monster.x - x).toBeLessThan(110);
  // A blow to a monster already on the ground must neither start the fall again nor prolong it,
  // and toughness must not recover while it lies there.
  blow(monster, hero, { toughness: 60 });
  run(battle, seconds(1));
  expect([monster.getFSMState(), monster.toughness]).toEqual([S.down_idle, 0]);
  run(battle, seconds(2), () => monster.getFSMState() === S.go_to_role);
  expect([monster.toughness, monster.balanceValue]).toEqual([60, 24]);
});

describe('choice', () => {
  test.each([
    { name: 'strikes who stands in reach', x: 90, state: S.atk },
    { name: 'waits while its attack cools down', x: 90, attackGap: 1, state: S.wait },
    { name: 'walks to who is far', x: 400, state: S.go_to_role },
    { name: 'walks when it would have to strike upwards', x: 10, y: -100, state: S.go_to_role },
    { name: 'stays when it cannot walk', x: 400, prefab: HIT_COUNTER, state: S.wait },
    { name: 'rather casts a skill', x: 90, skills: { first: false, second: true }, state: S.skill },
    { name: 'watches a boss enter', x: 90, skills: { first: true }, bBoss: true, state: S.wait_boss_show },
  ])('$name', ({ x, y = 0, prefab = MELEE, attackGap = 0, skills, bBoss = false, state }) => {
    const { battle } = monsterField();
    const monster = put(battle, prefab, { x, y });
    // The choice is asked for directly, without running a step, so the cooldown is still exactly
    // what is set here.
    monster.attackGap = attackGap;
    if (skills) withSkills(monster, skills as never);
    // The boss case also has a ready skill, which shows that watching the entrance ranks above
    // casting.
    battle.isShowingBoss = () => bBoss;
    expect(monster.getNextAutoState()).toBe(state);
  });

  test('the first ready skill is cast until a control ends it', () => {
    const { battle, hero } = monsterField();
    const monster = put(battle, MELEE);
    // Two skills are ready, so the result depends on the order of the list and not just on
    // readiness.
    withSkills(monster, { first: false, second: true, third: true });
    run(battle, 2);
    expect([monster.getFSMState(), monster.curSkillId]).toEqual([S.skill, 'second']);
    // With no skill ready any more, the monster cannot start another cast right after the control
    // has broken this one off.
    withSkills(monster, {});
    hero.addControlToEnemy('VERTIGO', monster, 1);
    run(battle, 1);
    expect([monster.getFSMState(), monster.curSkillId]).toEqual([S.wait, '']);
  });
});

describe('attack', () => {
  test('a melee monster walks up and strikes once in its animation', () => {
    const { battle, hero } = monsterField();
    const monster = put(battle, MELEE, { x: 300 });
    run(battle, seconds(3), () => monster.getFSMState() === S.atk);
    // Zero digits of precision allow a difference of under half a unit, because the walk ends on a
    // step and not exactly at the limit of reach.
    expect(monster.x).toBeCloseTo(110 + hero.width / 2, 0);
    expect(hero.hp).toBe(hero.HP);
    run(battle, seconds(1), () => monster.getFSMState() === S.wait);
    // The loss equals one ATTACK, so a second strike within the same animation would fail here.
    expect(hero.HP - hero.hp).toBeCloseTo(monster.ATTACK);
    expect(monster.attackGap).toBeGreaterThan(1);
  });

  test('an archer can be countered only until its arrow flies', () => {
    const { battle, hero } = monsterField();
    const archer = put(battle, ARCHER, { x: 300, y: 60 });
    run(battle, 4);
    expect(archer.bInStance).toBe(true);
    run(battle, seconds(0.5));
    // The archer is still in its attack and the hero unhurt, so the arrow is under way while the
    // stance has already closed.
    expect([archer.getFSMState(), archer.bInStance, hero.hp]).toEqual([S.atk, false, hero.HP]);
    run(battle, seconds(1), () => hero.hp < hero.HP);
    expect(hero.HP - hero.hp).toBeCloseTo(archer.ATTACK);
  });

  // The row may hold the name of the mode, its number, or the number as text, and the three must
  // give the same mode.
  test.each(['FOLLOW_ACTOR_BACK', 3, '3'])('its effect takes the mode %j of the row', (mode) => {
    const { battle } = monsterField();
    const monster = put(battle, MELEE);
    // With no delay times listed, the effect is expected at once, and its call is read without
    // running a step.
    const effect = { effPrefabs: ['dust'], effShowDelayTimes: [], atkNames: [] };
    monster.prefabConfig = { ...monster.prefabConfig, ...effect, effPrefabParams: [[['mode', mode]]] };
    battle.gameContext.bOnlyLogicMain = false;
    const shown = vi.spyOn(monster, 'effect');
    monster.playAtkEff();
    expect(shown.mock.calls[0][0].mode).toBe(LIFE_EFFECT_MODE.FOLLOW_ACTOR_BACK);
  });

  test('without an enemy no arrow flies', () => {
    const { battle, hero } = monsterField();
    const archer = put(battle, ARCHER, { x: 300 });
    const shots = vi.spyOn(battle, 'createBullet');
    hero.bHidden = true;
    archer.shoot();
    expect(shots).not.toHaveBeenCalled();
    // The second shot proves that the missing enemy, and nothing else in the set-up, held back the
    // first.
    hero.bHidden = false;
    archer.shoot();
    expect(shots).toHaveBeenCalledTimes(1);
  });

  test('a skill’s shape strikes the hero only when nobody else is in it, its group form strikes all', () => {
    const { battle, hero } = monsterField();
    const monster = put(battle, MELEE, { x: 40 });
    monster.attackAttributeType = 'FIRE';
    // The copy inherits everything from the hero but is a different object with its own
    // `hitProcess`, so it passes for a second target.
    const other = Object.assign(Object.create(hero), { hitProcess: vi.fn() });
    // Detection reports the hero first and the other second whatever the shape, so only the choice
    // among those found is tested.
    battle.tryDetectionWithShape = (_group, _pos, _forward, _shape, _scale, onHit) => onHit([hero, other]);
    const elements: string[][] = [];
    const attack = vi.spyOn(monster, 'attackProcess').mockImplementation((_target, params) => {
      // The list is copied at the time of the call, because the record comes from a pool and could
      // change before the check.
      elements.push([...params.attackAttributeTypes]);
      // The mock replaces the code that would mark a hit, so it sets the flag itself, and the
      // targets can then appear in `hits`.
      params.bHit = true;
    });
    const record = () => Object.assign(battle.getFightParamsFromPool(), { attackSource: monster });
    const hits: any[] = [];
    monster.attackDetection('MON_1', record(), hits);
    monster.attackDetectionGroup('MON_1', record, hits);
    // The single form skips the hero because another is in the shape, giving one call. The group
    // form strikes both, giving two more, and only the single form passes on the monster's
    // element.
    expect(attack.mock.calls.map(([target]) => target)).toEqual([other, hero, other]);
    expect(hits).toEqual([other, hero, other]);
    expect(elements).toEqual([['FIRE'], [], []]);
  });
});

describe('death', () => {
  const drops = [{ itemId: '2', amount: 5 }];

  test('leaves its loot, counts, and lets go after its clip', () => {
    const { battle, hero } = monsterField();
    const monster = put(battle, MELEE, { drops });
    run(battle, 2);
    const kill = vi.spyOn(hero, 'onKillAfterEffect');
    blow(monster, hero, { bKill: true });
    run(battle, 2);
    // Neither the end of a transformation nor a direct request may bring a dead monster back to
    // `wait`.
    monster.revert();
    monster.setFSMState(S.wait);
    run(battle, 2);
    expect([monster.getFSMState(), monster.curAnimName]).toEqual([S.dead, 'dead']);
    expect([kill.mock.calls.length, battle.killedMonsterNum]).toEqual([1, 1]);
    expect(battle.accumulateDropItems).toContainEqual(expect.objectContaining({ itemId: '2' }));
    // The monster is still there 0.7 s on and gone after another 0.7 s, so the clip ends somewhere
    // between the two checks.
    run(battle, seconds(0.7));
    expect(monster.isValid).toBe(true);
    run(battle, seconds(0.7));
    expect([monster.isValid, battle.enemies.items.length]).toEqual([false, 0]);
  });

  test('comes also to one whose prefab has no skeleton', () => {
    const { battle, hero } = monsterField();
    const records = battleData.json!.prefab[MELEE];
    // Renaming the record's type leaves the prefab without a skeleton, so there is no death clip
    // whose end could remove the monster.
    records.find(({ __type__ }) => __type__ === PREFAB_TYPE.SKELETON)!.__type__ = 'Sprite';
    const monster = put(battle, MELEE);
    blow(monster, hero, { bKill: true });
    run(battle, seconds(0.7));
    expect([monster.isValid, vi.mocked(console.error).mock.calls.length]).toEqual([false, 1]);
  });

  test('on the ground it stays there', () => {
    const { battle, hero } = monsterField();
    const monster = put(battle, MELEE);
    run(battle, 2);
    blow(monster, hero, { toughness: 60 });
    // Five steps are enough to be falling but not to stand up again, so the death has to choose
    // the clip for the ground.
    run(battle, 5);
    blow(monster, hero, { bKill: true });
    run(battle, 2);
    expect(monster.curAnimName).toBe('downdead');
  });

  test.each([
    { name: 'a summoned one', bIsSummoned: true },
    { name: 'in the training ground', mode: GAME_MODE.FIRING_RANGE },
    { name: 'a boss fought in company', mode: GAME_MODE.TEAM_STAGE, prefab: BOSS, kills: 1, idxes: [3] },
  ])('no loot: $name', ({ bIsSummoned = false, mode, prefab = MELEE, kills = 0, idxes = [] }) => {
    const { battle } = monsterField();
    const monster = put(battle, prefab, { drops });
    monster.bIsSummoned = bIsSummoned;
    if (mode) battle.MODE = mode;
    // A deep copy is needed, since comparing the live list with itself would pass even if loot had
    // been added.
    const before = structuredClone(battle.accumulateDropItems);
    monster.triggerDeadFunc();
    expect(battle.accumulateDropItems).toEqual(before);
    // The boss fought in company still counts as a kill and is recorded by index; only its loot is
    // withheld.
    expect(battle.killedMonsterNum).toBe(kills);
    expect(battle.curStageData.killRoomMonsterIdxes[0]).toEqual(idxes);
  });

  test.each([1, 0.0001])(
    'a boss that holds a pet shows it before it goes, felled at time scale %d',
    (scale) => {
      const { battle, hero } = monsterField();
      vi.spyOn(battle, 'getBoxDropPet').mockReturnValue({ itemId: 'fox', amount: 1, param: { quality: 1 } });
      const boss = put(battle, BOSS, { id: 'boss' });
      run(battle, 2);
      // The scale holds while the show starts. Its speed is at least 1, so 0.0001 must give the
      // same times as 1.
      battle.timeScale = scale;
      blow(boss, hero, { bKill: true });
      run(battle, 3);
      battle.timeScale = 1;
      expect([boss.getFSMState(), battle.isHaveEnemyAlive(), battle.killedMonsterNum]).toEqual([
        S.explode_pet,
        true,
        1,
      ]);
      // If the control broke the branch off, the show would start again and the kill count would
      // become 2.
      hero.addControlToEnemy('VERTIGO', boss, 0.1);
      // The clip takes 0.6 s, the pet 3.4.
      run(battle, seconds(3.8));
      expect(boss.isValid).toBe(true);
      // The pet's time is 0.9 + 2 + 0.5 = 3.4 s, so with the clip the boss goes after about 4.0 s:
      // still there at 3.8, gone at 4.2.
      run(battle, seconds(0.4));
      expect([boss.isValid, battle.isHaveEnemyAlive(), battle.killedMonsterNum]).toEqual([false, false, 1]);
    },
  );
});
