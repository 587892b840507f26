/*
 * Plays the lightning runes in small battles and compares damage, energy, layers and queued sparks
 * with exact numbers. The fight helper builds the field and hands out shortcuts that strike, hit
 * or let the hero suffer and answer the HP lost. Chances are steered through the shared draws
 * object, which a test changes before the act that should read it. Some tests replace a battle
 * method by a stub to fix the spark count, the room state or the safe area.
 */
import { describe, expect, test, vi } from 'vitest';
import { run } from '../../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../../tests/support/sampleFighter';
import { type SkillFightOptions, skillFight } from '../../../../../tests/support/skillFight';
import { GAME_STATE, HURT_TYPE, ROLE_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { type Blow, fillBlow } from '../../../effects/blow';
import { findBuff } from '../../../effects/ensureBuff';
import type { CoupledSkills } from '../../CoupledSkills';

type Runes = NonNullable<SkillFightOptions['params']>;

/**
 * These runes go by their bare name; the others get a 1 at the end, so HongLei becomes
 * SkillBDHongLei1.
 */
const WITHOUT_LEVEL = ['LeiJi', 'DianHuoHua', 'LeiDianZhiQu'];
const POOL = { LeiDianZhiQu: [30, 10, 100, 0] };
/**
 * The chance of 0 keeps strikes from making sparks by themselves, while other runes can still make
 * them through this one.
 */
const SPARKS = { DianHuoHua: [0, 1] };
const SPARK_HIT: Blow = { hurtTypes: ['ELECTRIC_SPARK'], element: 'ELECTRIC' };

/** A hero of attack 100 with the strike rune and the runes given by the end of their names. No chance comes true. */
function fight(runes: Runes = {}, options: SkillFightOptions = {}) {
  // The strike rune comes first, so a test that gives its own LeiJi values replaces these.
  const params = Object.fromEntries(
    Object.entries({ LeiJi: [0.5, 1], ...runes }).map(([name, values]) => [
      `SkillBD${name}${WITHOUT_LEVEL.includes(name) ? '' : 1}`,
      values,
    ]),
  );
  // Parameters in the options use full entry names and win over the runes of the same name.
  const field = skillFight({ ...options, params: { ...params, ...options.params } });
  const { battle, hero } = field;
  const [foe] = field.foes;
  const draws: Record<string, number> = {};
  // The assertion hides a missing rune from the type check, so ask only for runes that the fight
  // was given.
  const rune = <Id extends keyof CoupledSkills>(id: Id) => hero.skillSystem.getSkillByEntryLogicId(id)!;
  // Rounded to three decimals, so that floating point noise can't break an exact comparison.
  // Healing would come out negative.
  const loss = (fighter: FightActor, act: () => void) => {
    const before = fighter.hp;
    act();
    return Number((before - fighter.hp).toFixed(3));
  };
  // Tests write into draws after the fight is built, so hand out this same object and not a copy.
  // The drawn list collects the names of the draws in order.
  return {
    ...field,
    foe,
    draws,
    drawn: fixDraws(battle, draws),
    rune,
    sparks: battle.skillBDDianHuoHuaSystem,
    // Calls the strike directly, without waiting for the chance that a normal hit brings one.
    strike: () => loss(foe, () => rune('SKILL_BD_LEI_JI').triggerLeiJi(foe)),
    // The blow is spread last, so it can replace the default origin.
    hit: (blow: Blow) =>
      loss(foe, () => hero.elementalAttackProcess(foe, fillBlow(hero, { origin: 'SKILL', ...blow }))),
    suffer: () => loss(hero, () => foe.elementalAttackProcess(hero, fillBlow(foe, { fixDamage: 100 }))),
    loss,
  };
}

const times = <T>(count: number, act: () => T): T[] => Array.from({ length: count }, act);

describe('a strike', () => {
  const CLAP = { HongLei: [0.5, 2] };
  // A storm multiplies the clap. Half of 41 energy is spent as 20 whole points, so 100 × 2 × 3 ×
  // (1 + 20 × 0.01) = 720.
  const STORM = { ...CLAP, ...POOL, ZhongJiLeiBao: [0.5, 0.5, 0.01, 3, 40] };

  test.each<{
    name: string;
    runes: Runes;
    energy?: number;
    hp?: number;
    damage: number[];
    origin?: HURT_TYPE;
  }>([
    { name: 'may be a thunderclap', runes: CLAP, damage: [200], origin: 'HONG_LEI' },
    {
      name: 'is a harder thunderclap',
      runes: { ...CLAP, LeiTingWanJun: [0.1, 0.5] },
      damage: [300],
      origin: 'HONG_LEI',
    },
    { name: 'is a rarer thunderclap', runes: { ...CLAP, LeiTingWanJun: [0.5, 0.5] }, damage: [100] },
    {
      name: 'spends energy as a thunderstorm',
      runes: STORM,
      energy: 41,
      damage: [720],
      origin: HURT_TYPE.ZONG_JI_LEI_BAO,
    },
    {
      name: 'is no thunderstorm without enough energy',
      runes: STORM,
      energy: 39,
      damage: [200],
      origin: 'HONG_LEI',
    },
    {
      name: 'counts the brands of earlier strikes',
      runes: { LeiDianLaoYin: [0.1, 2] },
      damage: [100, 110, 120, 120],
    },
    { name: 'is never critical by itself', runes: {}, damage: [100] },
    { name: 'is critical with a part of the bonus', runes: { LeiBao: [0.25] }, damage: [175] },
    {
      name: 'grows with the energy before it',
      runes: { LeiDianZhiQu: [60, 0, 100, 0.01] },
      damage: [100, 160, 200],
    },
    { name: 'grows with whole percents of lost HP', runes: { CanLeiBuQu: [0.01] }, hp: 455, damage: [154] },
  ])('$name', ({ runes, energy, hp = 1000, damage, origin = 'LIGHTNING_HIT' }) => {
    // A critical hit is certain here and would double the damage, so the 100 of a bare strike
    // shows that it takes no critical hit.
    const { battle, hero, draws, rune, strike } = fight(runes, {
      hero: { CRITICAL_RATIO: 1, CRITICAL_DAMAGE: 1 },
    });
    // Both draws lie below the chance of 0.5, so they succeed unless a rune lowers the chance far
    // enough.
    Object.assign(draws, { 轰雷: 0.4, 终极雷暴: 0.4 });
    hero.hp = hp;
    if (energy) rune('SKILL_BD_LEI_DIAN_ZHI_QU').recoverKuangLeiEnergy(energy);
    // The list shows what builds up between strikes. With 60 energy a strike the damage goes 100,
    // 160, 200, as a strike counts the energy before its own and the pool stops at 100. At 455 of
    // 1000 HP the loss of 54.5% counts as 54.
    expect(times(damage.length, strike)).toEqual(damage);
    // A single key proves that the damage was booked under one origin only, not split between
    // strike and clap.
    expect(Object.keys(battle.damageInfo)).toEqual([origin]);
  });

  test('takes its draws in one order, also those that can bring nothing', () => {
    // The energy rune is left out on purpose: the storm still takes its draw and is then refused,
    // so the damage stays at the clap's 200.
    const { draws, drawn, strike } = fight({
      ...CLAP,
      ZhongJiLeiBao: [1, 0, 0, 1, 0],
      LeiBao: [0],
      MaBi: [0, 1, 0],
      ...SPARKS,
      HuoHuaJianShe: [0, 0, 0, 0, 0, 0, 0],
    });
    draws.轰雷 = 0;
    expect(strike()).toBe(200);
    // Adding, dropping or moving a draw anywhere in the strike changes this string.
    expect(drawn.join(' ')).toBe('轰雷 终极雷暴 攻击暴击 受击流程 属性攻击 雷击 麻痹 电火花 火花溅射');
  });

  test('follows only a normal hit, with its factors but not its critical bonus', () => {
    const { hero, foe, draws, hit, loss } = fight(
      {},
      { hero: { CRITICAL_RATIO: 1, CRITICAL_DAMAGE: 1, DAMAGE_INCREASE: 0.5 } },
    );
    draws.雷击 = 0;
    // The blow deals 100 × 2 × 1.5, doubled by the critical hit to 600. The strike keeps the
    // factor 2 and the increase, but isn't doubled: 300.
    expect(loss(foe, () => hero.doNormalAtk(foe, 2))).toBe(600 + 300);
    expect(hit({ hurtTypes: ['SKILL'] })).toBe(150);
  });

  test('follows every hit of the demon blade with its talent, whose knife makes thunderclaps likelier', () => {
    const { hero, draws, hit } = fight(CLAP);
    // Above the plain chance of 0.5, but below the 0.5 × 2 that the talent gives the knife.
    draws.轰雷 = 0.7;
    expect(hit({ hurtTypes: ['YAO_ZHAN'] })).toBe(100);
    const entryId = 'skillWuHunYaoDaoTalent7_lv1';
    // Added in mid-fight, so the same hero is measured without and with the talent.
    hero.skillSystem.createSkill(entryId, { entryId, params: ['2', '1', '0.5'] });
    // The strike adds 50 to the first blow of 100. After the knife it is a clap and adds 100.
    expect([hit({ hurtTypes: ['YAO_ZHAN'] }), hit({ hurtTypes: ['YAO_ZHAN_MIE'] })]).toEqual([150, 200]);
  });

  test.each<{ name: string; runes: Runes; damage: number }>([
    { name: 'a strike', runes: {}, damage: 110 },
    { name: 'a thunderclap twice', runes: CLAP, damage: 330 },
    { name: 'an overwhelming thunderclap once', runes: { ...CLAP, LeiTingWanJun: [0, 0] }, damage: 220 },
  ])('the window after a knife hit raises $name', ({ runes, damage }) => {
    const { draws, hit, strike } = fight(runes, { params: { skillWuHunYaoDaoTalent9_lv1: [0.1, 0.5] } });
    expect(strike()).toBe(100);
    // Set only now, so that the strike before the window stays a plain one of 100.
    draws.轰雷 = 0;
    hit({ hurtTypes: ['YAO_ZHAN_MIE'] });
    // The clap gains from both values, 200 × 1.1 × 1.5 = 330. The overwhelming one gains only the
    // first, 200 × 1.1 = 220.
    expect(strike()).toBe(damage);
  });

  test('numbs for ever less long, and at last no more', () => {
    const { foe, draws, strike } = fight({ MaBi: [1, 0.36, 100] });
    draws.麻痹 = 0;
    const seconds = times(5, () => {
      // Cleared before the strike, so that the value read afterwards comes from this strike alone.
      foe.numbDuration = 0;
      strike();
      return Number(foe.numbDuration.toFixed(3));
    });
    // The times fit 0.36 × 100 / (100 + resistance) at resistances of 0, 100 and 200. At 300 that
    // would be 0.09, but the foe is no longer numbed and its resistance stops growing.
    expect(seconds).toEqual([0.36, 0.18, 0.12, 0, 0]);
    expect(foe.numbResistance).toBe(300);
  });

  test.each([
    { name: 'heals a share of what is missing', runes: { LeiXiYuHen: [0.1] } as Runes, damage: 100, hp: 640 },
    { name: 'costs a share of what is left', runes: { LeiXueFenXin: [0.1, 0.5] }, damage: 150, hp: 540 },
  ])('$name', ({ runes, damage, hp }) => {
    const { hero, strike, hit } = fight(runes);
    hero.hp = 600;
    // The plain hit goes first to show that it costs nothing: 600 less a tenth is 540, while two
    // payments would leave 486.
    expect([hit({}), strike(), hero.hp]).toEqual([100, damage, hp]);
  });

  test.each([
    { range: 200, strikes: 2 },
    { range: 20, strikes: 0 },
  ])('of a ring of $range falls $strikes times in two intervals', ({ range, strikes }) => {
    const { battle, foe, drawn, loss } = fight({ LeiDianZhiHuan: [0.5, range] });
    // Seventy steps of a sixtieth of a second hold two intervals of 0.5 s, but not a third.
    expect(loss(foe, () => run(battle, 70))).toBe(100 * strikes);
    // Out of range the ring takes no draw at all.
    expect(drawn.filter((name) => name === '雷电指环')).toHaveLength(strikes);
  });

  test.each([
    { distance: 400, damage: 300 },
    { distance: 100, damage: 0 },
  ])('ends a dash of $distance with $damage damage', ({ distance, damage }) => {
    const { battle, hero } = fight(
      { LeiDianChuanYue: [2] },
      { at: [[60]], params: { SkillTalentJuHeZhan: [0, 0, 0, 0.5, 0, 400, distance] } },
    );
    hero.triggerBaseSkill();
    run(battle, 300, () => hero.getFSMState() === ROLE_STATE.retract_knife_back);
    // Reads only what is booked as a strike, so damage by the dash itself can't blur the result.
    // The key is missing when no strike fell.
    expect(battle.damageInfo.LIGHTNING_HIT ?? 0).toBe(damage);
  });
});

describe('thunder energy', () => {
  test.each<{ name: string; runes?: Runes; energy: number[] }>([
    { name: 'fills up to its maximum', energy: [30, 60, 90, 100] },
    { name: 'surges', runes: { LeiNengShunYong: [0.5] }, energy: [45, 90, 100] },
    {
      name: 'has room for whole critical percents',
      runes: { LeiNengKuoRong: [0.2, 0.1] },
      energy: [30, 60, 90, 110],
    },
  ])('$name', ({ runes, energy }) => {
    // The maximum grows by 25 × 0.2 + 50 × 0.1 = 10. The critical ratio of 25.7% counts as 25,
    // otherwise the last value would not be a round 110.
    const { rune, strike } = fight(
      { ...POOL, ...runes },
      { hero: { CRITICAL_RATIO: 0.257, CRITICAL_DAMAGE: 0.5 } },
    );
    const pool = rune('SKILL_BD_LEI_DIAN_ZHI_QU');
    // The && only puts the strike before the reading; a strike without damage would show up as 0
    // in the list.
    expect(times(energy.length, () => strike() && pool.getCurrentKuangLeiEnergy())).toEqual(energy);
  });

  test('a lucky arc overfills it until the next hit', () => {
    const { draws, rune, strike, hit } = fight({ ...POOL, XingYunDianHu: [0.5, 0.8] });
    const pool = rune('SKILL_BD_LEI_DIAN_ZHI_QU');
    draws.幸运电弧 = 0;
    hit(SPARK_HIT);
    strike();
    // The arc brings floor(100 × 0.8) = 80, the spark hit and the strike the other 40. The surplus
    // lasts until the next hit cuts it to 100.
    expect(pool.getCurrentKuangLeiEnergy()).toBe(120);
    hit({});
    expect(pool.getCurrentKuangLeiEnergy()).toBe(100);
  });

  test.each<{ name: string; share: number; min?: number; blow?: Blow; damage: number; left: number }>([
    { name: 'a weapon skill spends whole points', share: 0.5, damage: 149, left: 50 },
    { name: 'a base slash spends nothing', share: 0.5, blow: { skillType: 'BASE' }, damage: 100, left: 99 },
    { name: 'nothing is spent below the minimum', share: 0.5, min: 100, damage: 100, left: 99 },
    { name: 'more than all is refused', share: 2, damage: 100, left: 99 },
  ])('$name', ({ share, min = 0, blow = { skillType: 'MAIN_WEAPON' }, damage, left }) => {
    const { rune, hit } = fight({ ...POOL, KuangLeiZhiChao: [share, 0.01, min] });
    const pool = rune('SKILL_BD_LEI_DIAN_ZHI_QU');
    pool.recoverKuangLeiEnergy(99);
    // Half of 99 is spent as 49 whole points, which add 49% and leave 50. A share of 2 would need
    // 198, so nothing is taken. The hit must stand before the reading.
    expect([hit(blow as Blow), pool.getCurrentKuangLeiEnergy()]).toEqual([damage, left]);
  });
});

describe('sparks', () => {
  test('come one in two steps, and no more than thirty', () => {
    const { battle, hero, foe, sparks } = fight({}, { at: [[300]] });
    times(40, () => sparks.generateElectricSpark(hero, foe, 1));
    expect(times(6, () => run(battle, 1) && battle.getHuoHuaNum())).toEqual([0, 1, 1, 2, 2, 3]);
    sparks.generateElectricSpark(hero, foe, 1);
    // Three on the field and 27 waiting make thirty, so the limit counts both and the extra spark
    // is refused.
    expect(sparks.electricSparkQueue).toHaveLength(27);
  });

  test('are dropped after ten unsafe spots, and when the room is left', () => {
    const { battle, hero, foe, drawn, sparks } = fight();
    times(3, () => sparks.generateElectricSpark(hero, foe, 1));
    // With no spot accepted, one spark uses up its ten tries at two draws each, hence 20 draws and
    // one spark fewer in the queue.
    battle.isPosInMapSafeRect = () => false;
    sparks.update(1);
    expect([drawn.length, sparks.electricSparkQueue.length]).toEqual([20, 2]);
    // Leaving the room empties the queue at once, without trying another spot, so the number of
    // draws stays at 20.
    battle.getFSMState = () => GAME_STATE.try_enter_next_room;
    sparks.update(1);
    expect([drawn.length, sparks.electricSparkQueue.length, battle.getHuoHuaNum()]).toEqual([20, 0, 0]);
  });

  // The place of a weight is the number of sparks: [0, 0, 1] can only give two, [0, 1] only one.
  test.each<{ name: string; runes: Runes; around: string[] }>([
    { name: 'splash around the foe', runes: { ...SPARKS, HuoHuaJianShe: [0, 0, 1] }, around: ['foe', 'foe'] },
    { name: 'fall around a hero who is hit', runes: { ...SPARKS, ZiCanHuoHua: [0, 1] }, around: ['hero'] },
    { name: 'follow a strike by chance', runes: { DianHuoHua: [1, 1] }, around: ['foe'] },
    { name: 'are none when all weights are 0', runes: { ...SPARKS, HuoHuaJianShe: [] }, around: [] },
    {
      name: 'are none without their rune',
      runes: { HuoHuaJianShe: [0, 1], ZiCanHuoHua: [0, 1] },
      around: [],
    },
  ])('$name', ({ runes, around }) => {
    const { hero, sparks, strike, suffer } = fight(runes);
    strike();
    suffer();
    // No battle step has run, so the sparks still wait in the queue with the fighter they were
    // made around.
    expect(
      sparks.electricSparkQueue.map(({ centerActor }) => (centerActor === hero ? 'hero' : 'foe')),
    ).toEqual(around);
  });

  test('the first deals its full damage, and brands the foe for the next', () => {
    // An automatic count of 0 lets a lone spark fly off without being picked up.
    const { battle, foe, rune, loss } = fight({ ...SPARKS, ZiDongHuoHua: [0], HuoHuaLaoYin: [0.5, 2] });
    const spark = () => {
      rune('SKILL_BD_DIAN_HUO_HUA').generateElectricSpark(foe);
      return loss(foe, () => run(battle, 120));
    };
    // The brand adds 0.5 for each earlier spark and stops at two layers, hence 200 twice.
    expect(times(4, spark)).toEqual([100, 150, 200, 200]);
  });

  test('a child comes once a second when it has no cooldown', () => {
    const { battle, rune, sparks } = fight({ ...SPARKS, ZiMuHuoHua: [0] });
    const asked = vi.spyOn(sparks, 'generateElectricSpark').mockImplementation(() => {});
    times(90, () => {
      rune('SKILL_BD_ZI_MU_HUO_HUA').tryGenerateZiMuHuoHua();
      run(battle, 1);
    });
    // The first call turns the cooldown of 0 into one second. Ninety steps are a second and a
    // half, enough for one more child.
    expect(asked).toHaveBeenCalledTimes(2);
  });

  test('every third grants two strikes, and none is counted until they are spent', () => {
    const { hero, foe, sparks, hit } = fight({ XingXingZhiHuo: [3, 2] });
    const make = () => {
      sparks.generateElectricSpark(hero, foe, 1);
      sparks.update(1);
    };
    times(5, make);
    // The third spark grants two strikes, so two hits deal 100 + 100. The fourth and fifth sparks
    // weren't counted, which is why two more don't reach three again below.
    expect(times(3, () => hit(SPARK_HIT))).toEqual([200, 200, 100]);
    times(2, make);
    expect(hit(SPARK_HIT)).toBe(100);
  });

  test.each([
    { entryId: 'DebuffElectricalResistanceAbnormal1', layers: [0, 0, 1, 1, 1, 2] },
    { entryId: 'nothing', layers: [0, 0, 0, 0, 0, 0] },
  ])('a full charge adds a layer of $entryId and loses its rest', ({ entryId, layers }) => {
    const { foe, hit } = fight({ HuoHuaJiPo: [40, entryId] });
    // Charge goes 40, 80, 120 and then back to 0. Had the rest of 20 been kept, the second layer
    // would come with the fifth hit, not the sixth.
    expect(times(6, () => hit(SPARK_HIT) && (findBuff(foe, entryId)?.level ?? 0))).toEqual(layers);
  });

  test.each([
    { name: 'guard', runes: { HuoHuaShouWei: [0.05] } as Runes, dealt: 100, taken: 50 },
    { name: 'guard without healing', runes: { HuoHuaShouWei: [0.5] }, dealt: 100, taken: 0 },
    { name: 'are dangerous', runes: { WeiXianHuoHua: [0.02, 0.01] }, dealt: 120, taken: 110 },
  ])('ten on the field $name', ({ runes, dealt, taken }) => {
    const { battle, hit, suffer } = fight(runes);
    // Fixes the count at ten. A guard of 0.05 then takes away half, and one of 0.5 would take
    // 500%, but the damage stops at 0 and does not heal.
    battle.getHuoHuaNum = () => 10;
    expect([hit({}), suffer()]).toEqual([dealt, taken]);
  });
});

test('overload gains a layer above 100 energy, and loses all of them together', () => {
  const { battle, rune, strike, suffer } = fight({ LeiDianGuoZai: [0.1, 1, 50, 1], GuoZaiChaoZai: [1, 0.2] });
  const overload = rune('SKILL_BD_LEI_DIAN_GUO_ZAI');
  // At 50 energy a strike, exactly 100 is not enough, so layers come with the third and sixth
  // strikes. The ninth adds none, as two is the most.
  expect(times(10, () => strike() && overload.powerLayer)).toEqual([0, 0, 1, 1, 1, 2, 2, 2, 2, 2]);
  // The layers last a second, or 60 steps: 55 steps are still inside it, and ten more go past its
  // end.
  run(battle, 55);
  expect([rune('SKILL_BD_LEI_JI').getTriggerRatio(), suffer()]).toEqual([0.6, 140]);
  run(battle, 10);
  // Only the layers run out; the energy gathered since stays.
  expect([overload.powerLayer, overload.currentEnergy]).toEqual([0, 50]);
});

test('the guard gains a layer a strike at most, and spends one a hit', () => {
  const { strike, suffer } = fight({ LeiDianFangHu: [250, 2, 0.5] });
  strike();
  expect(times(2, suffer)).toEqual([50, 100]);
  times(5, strike);
  // Five strikes leave just two layers, so the third blow lands in full.
  expect(times(3, suffer)).toEqual([50, 50, 100]);
});

// At 750 HP a quarter is lost: two whole steps of 0.05 take off 10. At 350 six steps would take
// off 30, but 0.2 is the limit. A step of 0 at full HP, where a plain division would be 0 / 0,
// must change nothing.
test.each([
  { step: 0.1, hp: 750, taken: 90 },
  { step: 0.1, hp: 350, taken: 80 },
  { step: 0, hp: 1000, taken: 100 },
])('resistance in steps of $step lets $taken through at $hp HP', ({ step, hp, taken }) => {
  const { hero, suffer } = fight({ LeiQuDiKang: [step, 0.05, 0.2] });
  hero.hp = hp;
  expect(suffer()).toBe(taken);
});
