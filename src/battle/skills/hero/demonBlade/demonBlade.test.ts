/*
 * Steps a battle with the demon blade in it and checks its flight, its marks, its knives and the
 * talents around them. The fight helper builds the field, fixes the random draws and wraps each
 * foe's getHit, so that the blade's blows are logged and still land. Tests then advance the battle
 * with until and reach, which also summon the blade, and read the log through hitsOf. Whatever
 * decides the list of knives has to be set before the first of these calls, because the summon
 * fixes that list.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { run, STEP } from '../../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../../tests/support/sampleFighter';
import { type SkillFightOptions, skillFight } from '../../../../../tests/support/skillFight';
import { type ACTOR_CATEGORY, ROLE_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { findBuff } from '../../../effects/ensureBuff';
import type { skillWuHunYaoDao } from './skillWuHunYaoDao';
import { YAO_DAO_STATE } from './YaoDao';

type Params = Record<string, (string | number)[]>;

interface Hit {
  /** The end of the name of the blow's factor, such as "atk1". */
  kind: string;
  factor: number;
  foe: number;
  frame: number;
  value?: number;
  toughness?: number;
  bKill?: boolean;
  hurtTypes: string[];
}
const SLASH = 'atk1';
const KNIFE = 'OnceKnifeAtk';
const SPECIAL = 'doOnceSpecialAtk';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

/** A slash has the factor 0.5, the knives after two slashes 2. `more` adds skills by the end of their ids. */
function fight(more: Params = {}, options: SkillFightOptions = {}) {
  // Talent ids get the ending _lv1 and lock ids do not: Talent6 becomes
  // skillWuHunYaoDaoTalent6_lv1, Suo2 becomes skillWuHunYaoDaoSuo2. An empty key names the main
  // skill and so replaces its default numbers.
  const ids = Object.entries(more).map(([end, values]) => [
    `skillWuHunYaoDao${end.replace(/Talent\d+/, '$&_lv1')}`,
    values,
  ]);
  const field = skillFight({
    ...options,
    params: { skillWuHunYaoDao: [0, 0.5, 2, 2], ...Object.fromEntries(ids), ...options.params },
  });
  const { battle, foes } = field;
  // The camera has yet to reach the hero.
  run(battle, 60);
  const soul = field.skill<skillWuHunYaoDao>('skillWuHunYaoDao');
  // Draws come out at 0.6 of their range: -30 to 30 gives 6, a chance of 0.6 succeeds and one of
  // 0.59 fails. The names of the draws collect in drawn.
  const drawn = fixDraws(battle, {}, 0.6);
  const hits: Hit[] = [];
  for (const [index, foe] of foes.entries()) {
    // Bound to its foe because the wrapper calls it as a plain function. The wrapper logs first
    // and passes the blow on afterwards, so the log shows the blow as it arrived.
    const getHit = foe.getHit.bind(foe);
    foe.getHit = (attacker, params) => {
      const { factors, attackValue: value, toughness, bKill, hurtTypes } = params;
      // A blow without factors gets an empty name, fails the prefix check and goes on unlogged.
      const { k, v } = factors[0] ?? { k: '' };
      if (k.startsWith('YaoDao_'))
        hits.push({
          kind: k.slice('YaoDao_'.length),
          factor: v,
          foe: index,
          frame: battle.totalFrame,
          value,
          toughness,
          bKill,
          hurtTypes: [...hurtTypes],
        });
      getHit(attacker, params);
    };
  }
  const hitsOf = (kind: string) => hits.filter((hit) => hit.kind === kind);
  /** Summons the blade if it is not there yet. Answers the steps taken. */
  const until = (holds: () => boolean) => {
    soul.tryBeginSkill();
    const steps = run(battle, 2000, holds);
    // The run also ends after 2000 steps, so this tells a condition that came true from one that
    // never did.
    expect(holds()).toBe(true);
    return steps;
  };
  // The blade is read from the skill at each check, since a new room replaces it.
  const reach = (state: keyof typeof YAO_DAO_STATE) =>
    until(() => soul.yaoDao!.getFSMState() === YAO_DAO_STATE[state]);
  // The order matters: the blade also decelerates after an ordinary slash, so waiting for that
  // state alone could stop before phase 2.
  const throughPhase2 = () => reach('phase2') + reach('decelerate');
  return { ...field, soul, drawn, hitsOf, until, reach, throughPhase2 };
}
type Fight = ReturnType<typeof fight>;

/**
 * A buff that is still found but no longer alive does not count as a mark.
 */
const marksOf = (foe: FightActor) =>
  ['DebuffZhan', 'DebuffMie', 'DebuffYaoZhan'].filter((id) => findBuff(foe, id)?.bAlive);
/**
 * Phase 2 would need 99 slashes, more than these tests wait for.
 */
const NO_PHASE_2 = { '': [0, 0, 99, 0] };

describe('the flight', () => {
  test('one blade comes behind the hero, and circles him until an enemy is in view', () => {
    const { battle, hero, soul, reach, drawn } = fight();
    const inView = vi.spyOn(battle.cameraSystem, 'isActorInCamera').mockReturnValue(false);
    hero.forward = -1;
    soul.tryBeginSkill();
    const blade = soul.yaoDao!;
    // The hero faces -1, so 100 units behind him is x - 100 * -1, to his right.
    expect(blade.x - hero.x).toBe(100);
    reach('followPlayer');
    expect(soul.yaoDao).toBe(blade);
    run(battle, 60);
    // The ellipse of the orbit: 150 wide and 50 high to each side, its centre 30 above the hero.
    // The tolerance of 0.5 leaves room for the blade, which trails the moving point by a few
    // units.
    expect(((blade.x - hero.x) / 150) ** 2 + ((blade.y - hero.y - 30) / 50) ** 2).toBeCloseTo(1, 0);
    inView.mockRestore();
    reach('flyStart');
    // The draw gives 6 degrees, and a launch upwards bends down.
    expect([drawn.includes('妖刀inFlyStart'), blade.flyAngle]).toEqual([true, 5]);
    expect(reach('flyToEnemy') * STEP).toBeCloseTo(0.3, 1);
  });

  test('the automatic switch summons one blade, also where a re-run adds the recorded summons', () => {
    const { battle } = fight();
    const made = vi.spyOn(battle, 'addLinkActor');
    const reported = vi.spyOn(battle.gameContext, 'mgrVerifyBattle_verifyBattleProcess');
    battle.addPlayerAutoPropCommand(true);
    battle.addPlayerCommand('UseLongHun', 2, battle.totalFrame + 2);
    run(battle, 5);
    expect(reported.mock.calls.map(([, done]) => done.map(({ command }) => command))).toEqual([
      ['AutoProp'],
      ['UseLongHun', 'UseLongHun'],
    ]);
    // Both summons arrive in one report, but tryBeginSkill adds a blade only while the skill holds
    // none.
    expect(made).toHaveBeenCalledTimes(1);
  });

  test('it slashes and marks every enemy before it takes one again', () => {
    const { foes, hitsOf, until } = fight(NO_PHASE_2, { at: [[150], [-150, 100], [100, -100]] });
    until(() => hitsOf(SLASH).length === 5);
    // The first three are picked for having no mark. Then all are marked and all are in the
    // sweep's set, so the set is cleared and the order starts again with 0 and 1.
    expect(hitsOf(SLASH).map(({ foe }) => foe)).toEqual([0, 1, 2, 0, 1]);
    // The entry gives the slash a ratio of 0, and the blow still carries the factor 1.
    expect(hitsOf(SLASH)[0]).toMatchObject({ factor: 1, hurtTypes: [] });
    expect(foes.flatMap(marksOf)).toEqual(['DebuffZhan', 'DebuffZhan', 'DebuffZhan']);
  });

  test('it turns to another enemy when its target goes', () => {
    const { battle, soul, foes, hitsOf, reach, until } = fight({}, { at: [[-150], [150]] });
    reach('flyToEnemy');
    foes[0].destroy();
    run(battle, 2);
    // Losing the target does not send the blade back to wait: it aims at the next enemy within the
    // same state.
    expect(soul.yaoDao!.getFSMState()).toBe(YAO_DAO_STATE.flyToEnemy);
    until(() => hitsOf(SLASH).length > 0);
    expect(hitsOf(SLASH)[0].foe).toBe(1);
  });

  test('a blade that has left the room comes back to the hero', () => {
    const { battle, hero, soul, reach } = fight();
    reach('flyStart');
    soul.yaoDao!.setPosition(9000, 0);
    run(battle, 3);
    expect(Math.abs(soul.yaoDao!.x - hero.x)).toBeLessThan(100);
  });

  test('the next room gets a new blade, which goes on with the count', () => {
    const { battle, soul, reach, until } = fight({ '': [0, 1, 5, 1] });
    until(() => soul.totalAtkCount === 7);
    const old = soul.yaoDao!;
    old.destroy();
    // The skill looks for the blade's uuid among the battle's actors at each update, and adds a
    // new blade when it is missing.
    battle.unmapActor(old);
    until(() => soul.yaoDao !== old);
    reach('phase2');
    // The new blade starts at 7 % 5 = 2, so three more slashes fill the cycle. A count from 0
    // would end at 12.
    expect(soul.totalAtkCount).toBe(10);
  });
});

describe('slashes', () => {
  test.each<{ category: ACTOR_CATEGORY; hp: number; chance?: number; draws: number; bKill?: boolean }>([
    { category: 'MONSTER', hp: 0.2, draws: 1, bKill: true },
    { category: 'MONSTER', hp: 0.2, chance: 0.59, draws: 1 },
    { category: 'ELITE', hp: 1, draws: 1 },
    { category: 'BOSS', hp: 0.1, draws: 0 },
  ])('lock 2 against $category at $hp of his hp: $bKill', ({ category, hp, chance = 0.6, draws, bKill }) => {
    const { foes, drawn, hitsOf, reach } = fight({ Suo2: [chance, 0.2] });
    Object.assign(foes[0], { category, hp: hp * foes[0].HP });
    reach('doAttack1');
    // The elite at full hp uses up a draw without being killed, while the boss uses none, however
    // low his hp.
    expect([drawn.filter((name) => name === '妖刀-触发斩杀').length, hitsOf(SLASH)[0].bKill]).toEqual([
      draws,
      bKill,
    ]);
  });

  test.each([
    { name: 'replaces the mark after its count', lock: ['DebuffMie', 2], third: ['DebuffMie'] },
    { name: 'never does without a count', lock: ['DebuffMie'], third: ['DebuffZhan'] },
    { name: 'skips a mark that has no row', lock: ['nothing', 2], third: [] },
  ])('lock 5 $name', ({ lock, third }) => {
    const { foes, soul, until } = fight({ ...NO_PHASE_2, Suo5: lock });
    // The count rises right after the slash has landed, so the marks are those of that very slash.
    // The steps taken are above 0 here, which lets && go on to the marks.
    const marks = [2, 3].map((count) => until(() => soul.totalAtkCount === count) && marksOf(foes[0]));
    expect(marks).toEqual([['DebuffZhan'], third]);
  });
});

describe('phase 2', () => {
  const swordsman =
    (roleAwakeningLevel: number, roleProfession = 'profession_1_1') =>
    ({ battle }: Fight) =>
      Object.assign(battle.gameContext.playerSnapShot, { roleProfession, roleAwakeningLevel });
  const electric = ({ battle }: Fight) =>
    Object.assign(battle.gameContext.mgrRole_getBatchData().baseData, { WEAPON_ATTRIBUTE: 'ELECTRIC' });
  // Each ratio is multiplied by the base of 2, so a factor tells where its knife comes from: 1
  // from Suo3, 0.5 from Talent5, 0.25 from Talent11, 4 from Talent2.
  const ALL = { Suo3: [0.5], Talent5: [0.25], Talent11: [0.125], Talent2: [2] };

  test.each<{ name: string; more: Params; prepare?: (field: Fight) => unknown; knives: number[] }>([
    { name: 'those whose condition fails stay away', more: ALL, knives: [2, 1] },
    { name: 'an electric weapon', more: ALL, prepare: electric, knives: [2, 1, 0.5] },
    { name: 'an awakened swordsman', more: ALL, prepare: swordsman(4), knives: [2, 1, 0.25] },
    { name: 'a swordsman who is not awakened', more: ALL, prepare: swordsman(3), knives: [2, 1] },
    { name: 'an awakened hunter', more: ALL, prepare: swordsman(4, 'profession_2_1'), knives: [2, 1] },
    { name: 'an enemy with the stronger mark', more: { ...ALL, Suo5: ['DebuffMie', 0] }, knives: [2, 1, 4] },
    { name: 'a knife of 0 counts as the first', more: { Suo3: [0] }, knives: [2, 2] },
  ])('knives: $name', ({ more, prepare, knives }) => {
    const field = fight(more);
    // This must precede the summon, which checks the conditions of Suo3, Talent5 and Talent11
    // once. Talent2 is checked when phase 2 begins.
    prepare?.(field);
    field.throughPhase2();
    expect(field.hitsOf(KNIFE).map(({ factor }) => factor)).toEqual(knives);
  });

  test('the battle stands still while the knives and the special attack strike everyone in view', () => {
    const { battle, hitsOf, reach } = fight(
      { Suo1: [60], Suo3: [0.5], Talent6: [1, 0] },
      { at: [[1000], [200], [150]] },
    );
    reach('phase2');
    const { totalFrame, _curTime_ } = battle;
    // The pause of 0.1 s and the length of 2.1 s, in the blade's own time, which undoes the
    // freeze.
    expect(reach('decelerate') * STEP).toBeCloseTo(2.2, 1);
    // At a speed of 0.0001, 2.2 s move the battle's clock by only about 0.0002 s.
    expect(battle._curTime_ - _curTime_).toBeLessThan(0.001);
    const told = (kind: string) =>
      hitsOf(kind).map(({ foe, frame, hurtTypes }) =>
        [foe, Math.max(0, frame - totalFrame), ...hurtTypes].join(' '),
      );
    // The second knife comes slightly less than 0.1 s after the first, because the step of the
    // first already counts towards the gap.
    expect(told(KNIFE)).toEqual(['0 25', '1 25', '0 30', '1 30'].map((hit) => `${hit} YAO_ZHAN_MIE`));
    // Blows from before phase 2 show as frame 0. The tagged ones fall in the same step as the last
    // knife, which sets them off.
    expect(told(SPECIAL)).toEqual(['0 0', '1 0', '0 30 YAO_ZHAN', '1 30 YAO_ZHAN']);
    // The freeze is lifted at the start of the blade's next update, one step after phase 2 has
    // ended.
    run(battle, 1);
    expect([battle.timeScale, battle.wuHunUseCount]).toEqual([1, 1]);
  });

  test('a hero who can act gets energy and his weapon skill; a stunned one nothing, and the knives do not wait', () => {
    const field = fight(
      { Talent6: [0, 0.25], Talent12: [] },
      { params: { SkillBDLeiDianZhiQu: [0, 0, 100, 0] } },
    );
    const { battle, hero, soul, hitsOf, reach, until } = field;
    swordsman(4)(field);
    const pool = hero.skillSystem.getSkillByEntryLogicId('SKILL_BD_LEI_DIAN_ZHI_QU')!;
    const gains = () => [
      pool.getCurrentKuangLeiEnergy(),
      battle.wuHunUseCount,
      hero.FSM.getNextState() === ROLE_STATE.weapon_skill,
    ];
    reach('phase2');
    expect(gains()).toEqual([25, 1, true]);
    // The fourth slash has only asked for phase 2, so the stun set below is in place before the
    // phase begins.
    until(() => soul.totalAtkCount === 4);
    hero.setFSMState(ROLE_STATE.wait);
    hero.vertigoDuration = 9;
    reach('phase2');
    expect(gains()).toEqual([25, 1, false]);
    // With the hero stunned, the delay before the first knife keeps its old value, already past
    // 0.35 s, so only the pause of 0.1 s is left.
    expect(until(() => hitsOf(KNIFE).length === 2) * STEP).toBeCloseTo(0.1, 1);
    expect(battle.timeScale).toBe(1);
  });

  test('a blade that is removed in it ends the freeze and brings the damage numbers back', () => {
    const { battle, reach } = fight();
    const onlySpecial = vi.spyOn(battle, 'setOnlyShowSpeHurtValue');
    reach('phase2');
    battle.clearAllActor();
    // The true comes from the start of phase 2 and the false from the blade's destroy, as the
    // phase never reached its end.
    expect([battle.timeScale, onlySpecial.mock.calls.flat()]).toEqual([1, [true, false]]);
  });

  test.each<{ category: ACTOR_CATEGORY; toughness?: number; raised: number }>([
    { category: 'MONSTER', toughness: 9999, raised: 1 },
    { category: 'ELITE', toughness: 9999, raised: 1.5 },
    { category: 'BOSS', raised: 1.5 },
  ])('lock 4 and talent 1 against $category', ({ category, toughness, raised }) => {
    const { foes, hitsOf, throughPhase2 } = fight({ Suo4: [], Talent1: [0.5] });
    foes[0].category = category;
    throughPhase2();
    // The knife's factor 2 is four times the slash's 0.5, and talent 1 raises that by half against
    // elites and bosses.
    expect(hitsOf(KNIFE)).toMatchObject([
      { toughness, value: expect.closeTo(4 * raised * hitsOf(SLASH)[0].value!) },
    ]);
    expect(marksOf(foes[0])).toContain('DebuffYaoZhan');
  });

  test('talents 8 and 10 add layers with each knife', () => {
    const { battle, foes, throughPhase2 } = fight({
      Suo3: [1],
      Talent8: [2, 7],
      Talent10: ['DebuffYaoZhanAdd1'],
    });
    throughPhase2();
    run(battle, 1);
    const shock = foes[0].getAbnormalDebuff('ELECTRIFY')!;
    // Suo3 adds a second knife, so talent 8 gives its 2 layers twice.
    expect([shock.level, shock.getAddMaxLevel('skillWuHunYaoDaoTalent8_lv1')]).toEqual([4, 7]);
    expect(findBuff(foes[0], 'DebuffYaoZhanAdd1')!.level).toBe(2);
  });

  test('a knife hit opens the windows of talents 3, 4 and 9, for 8 s where the entry gives no time', () => {
    const { battle, hero, soul, throughPhase2 } = fight({
      Talent3: [0.3],
      Talent4: [0.5, 1],
      Talent9: [0, 0, 0],
    });
    const storm = hero.skillSystem.getSkillByEntryLogicId('SKILL_WU_HUN_YAO_DAO_TALENT9')!;
    const after = (seconds: number) => {
      run(battle, Math.round(seconds / STEP));
      return [hero.ELECTRIC_DAMAGE_INCREASE, hero.ANGER_GET_RATIO, storm.isInSkillActive()];
    };
    expect(after(0)).toEqual([0, 1, false]);
    throughPhase2();
    // Another phase 2 would bring new knife hits and start the windows again.
    soul.phase2NeedCount = 99;
    // The waits add up to 0.5, 7.5 and 8.5 s. Talent 4 has 1 s and is over by the second reading,
    // the others by the third. The freeze itself used up next to nothing of them.
    expect([0.5, 7, 1].map(after)).toEqual([
      [0.3, 1.5, true],
      [0.3, 1, true],
      [0, 1, false],
    ]);
  });
});
