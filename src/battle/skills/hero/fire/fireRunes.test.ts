/*
 * Sets a hero with chosen runes against poisoned foes and compares the blows recorded and the
 * layers left with values worked out by hand. The tests of the blast go through blastFight, which
 * puts the ignition blast beside the rune under test, so each expected value builds on the plain
 * blast of 375. Kill and equivalence effects are called on the hero directly. The last test steps
 * a whole battle instead, because a skull has to appear and burst.
 */
import { describe, expect, test } from 'vitest';
import { MELEE, monsterField, put } from '../../../../../tests/support/monsterBattle';
import { run } from '../../../../../tests/support/plainBattle';
import {
  type Layers,
  layersOf,
  type RuneFightOptions,
  runeFight,
} from '../../../../../tests/support/runeFight';
import { fixDraws } from '../../../../../tests/support/sampleFighter';
import { type Blow, fillBlow } from '../../../effects/blow';
import { findBuff } from '../../../effects/ensureBuff';
import { _ActorClassRegister } from '../../../registry/_ActorClassRegister';

/**
 * Both marks are needed: a blow that lacks either SKILL or FIRE sets off nothing.
 */
const FIRE_SKILL: Blow = { hurtTypes: ['SKILL'], element: 'FIRE' };

/** A blast needs 3 layers and is raised by a half; the foe has 5, each of which ticks 5 times for 10. */
function blastFight({ params, ...options }: RuneFightOptions = {}) {
  // Runes given in params join the ignition blast, while every other option, layers included,
  // replaces its default whole. The plain blast is 5 layers × 5 ticks × 10 = 250, raised by a half
  // to 375.
  return runeFight({
    layers: [{ POISONING: 5 }],
    params: { SkillBDRanBao: [0.5, 3], ...params },
    ...options,
  });
}

describe('the ignition blast', () => {
  // More than 5 poison layers are needed, so 5 give an ordinary blast. With 6 and a burn of 2,
  // each burn layer counts as 2 of poison: 6 + 4 = 10 layers make 500, by a half more 750, and the
  // last number triples it.
  const ALL_EVIL = { SkillBDWanERanBao1: [5, 2, 3] };
  // Strengths from 1 to 3 map onto 0.25 to 0.75: 2 gives 0.5, and 4 is held at 0.75. The result
  // multiplies the plain blast, hence 375 × 1.5 and 375 × 1.75.
  const AMPLIFIED = { SkillBDRanBaoZengFu1: [1, 3, 0.25, 0.75] };
  // With equal bounds there is no range to divide by, so the strength is only compared: below 2 it
  // gives 0.25, from 2 on 0.75.
  const EQUAL_BOUNDS = { SkillBDRanBaoZengFu1: [2, 2, 0.25, 0.75] };
  // The key matters, since only a factor that belongs to an entry counts as the skill's strength;
  // under the key 'other' the same 4 gives the least ratio.
  const ofStrength = (factor: number): Blow => ({ ...FIRE_SKILL, key: 'SkillBDCuiDu', factor });

  // A row without `blast` expects none, and one without `left` expects no layers to remain.
  // Residual poison of 0.5 leaves 2 of 5 layers, rounded down, yet the blast keeps its full 375.
  test.each<RuneFightOptions & { name: string; blow?: Blow; blast?: number; origin?: string; left?: Layers }>(
    [
      { name: 'deals all ticks at once and ends the poison', blast: 375 },
      { name: 'comes at exactly enough layers', layers: [{ POISONING: 3 }], blast: 225 },
      { name: 'not with fewer', layers: [{ POISONING: 2 }], left: { POISONING: 2 } },
      { name: 'not from fire that is no skill', blow: { element: 'FIRE' }, left: { POISONING: 5 } },
      { name: 'not from a skill without fire', blow: { hurtTypes: ['SKILL'] }, left: { POISONING: 5 } },
      {
        name: 'leaves residual poison',
        params: { SkillBDCanDu1: [0.5] },
        blast: 375,
        left: { POISONING: 2 },
      },
      { name: 'grows with the skill', params: AMPLIFIED, blow: ofStrength(2), blast: 375 * 1.5 },
      { name: 'up to a bound', params: AMPLIFIED, blow: ofStrength(4), blast: 375 * 1.75 },
      {
        name: 'by the factors of entries only',
        params: AMPLIFIED,
        blow: { ...ofStrength(4), key: 'other' },
        blast: 375 * 1.25,
      },
      {
        name: 'below equal bounds by the lower value',
        params: EQUAL_BOUNDS,
        blow: ofStrength(1),
        blast: 375 * 1.25,
      },
      {
        name: 'at equal bounds by the upper value',
        params: EQUAL_BOUNDS,
        blow: ofStrength(2),
        blast: 375 * 1.75,
      },
      {
        name: 'grows with fire damage',
        params: { SkillBDHuoXiZengFu1: [0.5] },
        hero: { FIRE_DAMAGE_INCREASE: 0.4 },
        blast: 450,
      },
      { name: 'is an ordinary one at the all-evil threshold', params: ALL_EVIL, blast: 375 },
      {
        name: 'above it counts the other states as poison',
        params: ALL_EVIL,
        layers: [{ POISONING: 6, BURN: 2 }],
        origin: 'WAN_EXPLOSIVE',
        blast: 750 * 3,
        left: { BURN: 2 },
      },
      {
        name: 'grows with the burn',
        params: { SkillBDZhuoShangJiaShen1: [0.1] },
        layers: [{ POISONING: 5, BURN: 2 }],
        blast: 450,
        left: { BURN: 2 },
      },
    ],
  )('$name', ({ name: _, blow = FIRE_SKILL, blast, origin = 'EXPLOSIVE', left = {}, ...options }) => {
    const { foes, attack, blows } = blastFight(options);
    attack(blow);
    // The last blow recorded is the fire blow itself, so it is cut off. Arrays must agree in
    // length here, so the empty list really forbids a blast.
    expect(blows.slice(0, -1)).toMatchObject(blast ? [{ origin, value: expect.closeTo(blast) }] : []);
    expect(layersOf(foes[0])).toEqual(left);
  });

  // Half the hp lacking makes 5 steps of a tenth. At 650 hp the 3.5 steps come out a hair lower in
  // floating point and are cut to 3.49. A step of 0 yields a factor of 0, whereas a condition that
  // fails leaves no factor at all.
  test.each([
    { rune: 'SkillBDZhiCanRanBao1', values: [0.1, 1], heroHp: 500, factor: 5 },
    { rune: 'SkillBDZhiCanRanBao1', values: [0.1, 1], heroHp: 650, factor: 3.49 },
    { rune: 'SkillBDZhiCanRanBao1', values: [0, 1], heroHp: 500, factor: 0 },
    { rune: 'SkillBDZhiMingDiaoLing1', values: [1, 0.3], factor: 0.3 },
    { rune: 'SkillBDZhiMingDiaoLing1', values: [0.5, 0.3], factor: undefined },
  ])('gets $factor from $rune $values', ({ rune, values, heroHp = 1000, factor }) => {
    const { hero, attack, blows } = blastFight({ params: { [rune]: values } });
    hero.hp = heroHp;
    attack(FIRE_SKILL);
    // The blast comes first and may carry the factor; the fire blow after it must not.
    expect(blows.map(({ factors }) => factors[rune])).toEqual([factor, undefined]);
  });

  // At 150 of a radius of 500, nearness would add 0.7 × 0.2 = 0.14, which is rounded down to 0.
  // Only the least bonus of 0.1 is left: 2 × 1.1 = 2.2 seconds.
  test.each([
    { name: 'for its time', seconds: 2 },
    { name: 'half as long at a resistance of 100', resistance: 100, seconds: 1 },
    { name: 'not for less than a tenth of a second', resistance: 2000, seconds: 0 },
    { name: 'longer in the halo, by whole steps of nearness only', radius: 500, seconds: 2.2 },
    { name: 'no longer outside it', radius: 50, seconds: 2 },
    { name: 'no longer in a halo without radius', radius: 0, x: 10, seconds: 2 },
  ])('petrifies $name', ({ resistance = 0, radius, x = 150, seconds }) => {
    const halo = radius === undefined ? undefined : { SkillBDWenYiZhiYuan: [radius, 99] };
    const { foes, attack } = blastFight({
      at: [[x]],
      params: { SkillBDRanBaoShiHua1: [2, 0.1, 0.3, 25], ...halo },
    });
    foes[0].stoneResistance = resistance;
    attack(FIRE_SKILL);
    // A petrified foe gains 25 resistance; when the time comes to 0, so does the addition, and its
    // resistance stays as it was.
    expect([foes[0].stoneDuration, foes[0].stoneResistance]).toEqual([seconds, resistance + (seconds && 25)]);
  });

  // Four charges of 30 on top of 5 leave an empty tally and a single layer, so no excess is
  // carried over. An unknown entry empties the tally too but gives no debuff, and without values
  // nothing is charged.
  test.each([
    { values: [30, 'DebuffPoisonResistanceAbnormal1'], charge: 0, layers: 1 },
    { values: [30, 'NoSuchEntry'], charge: 0 },
    { values: [], charge: 5 },
  ])('charges the anomaly $values four times', ({ values, charge, layers }) => {
    // A retain ratio of 1 keeps all poison layers, so that each of the four attacks finds enough
    // for a blast.
    const { foes, attack } = blastFight({ params: { SkillBDCanDu1: [1], SkillBDHuoDuYiChang1: values } });
    foes[0].poisonResistanceBreakCharge = 5;
    for (let i = 0; i < 4; i++) attack(FIRE_SKILL);
    const broken = findBuff(foes[0], 'DebuffPoisonResistanceAbnormal1');
    expect([foes[0].poisonResistanceBreakCharge, broken?.level]).toEqual([charge, layers]);
  });
});

test('only a kill by a blast gives mana back', () => {
  const { hero, foes } = runeFight({ params: { SkillBDShengMingYuJin1: [0.2] } });
  hero.mp = 0;
  for (const type of ['POISON', 'EXPLOSIVE'] as const)
    hero.onKillAfterEffect(foes[0], fillBlow(hero, { hurtTypes: [type] }));
  // A fifth of 100 mana, granted once; had the poison kill counted as well, it would be 40.
  expect(hero.mp).toBe(20);
});

test.each([
  { state: 'POISONING', layers: { POISONING: 2, BURN: 1 }, draws: 1 },
  { state: 'BURN', layers: { POISONING: 1, BURN: 2 }, draws: 1 },
  { state: 'FROSTBITE', layers: { FROSTBITE: 2 }, draws: 0 },
] as const)('poison-fire equivalence answers $state without a chain', ({ state, layers, draws }) => {
  // Both chances are certain, so a chain would show up as further layers and draws. The 2 layers
  // added in one call cause one draw, not two.
  const { hero, foes, skillDraws } = runeFight({ params: { SkillBDDuHuoDengJia1: [1, 1] } });
  hero.addAbnormalDebuffToEnemy(state, foes[0], 2);
  expect([layersOf(foes[0]), skillDraws().length]).toEqual([layers, draws]);
});

// Last, since this field puts another class in the hero's place.
test.each([
  { killer: 'the blast', hp: 2, burn: 2 },
  { killer: 'the fire blow', hp: 0.5, burn: undefined },
])(
  'a monster killed by $killer leaves its neighbour with $burn layers of burn from a skull',
  ({ hp, burn }) => {
    _ActorClassRegister.init();
    const { battle, hero } = monsterField({
      snap: { roleBatchData: { baseData: { HP: 1e6, ATTACK: 10 }, entryIds: [] } } as never,
    });
    fixDraws(battle);
    hero.skillSystem.createSkill('SkillBDRanBao');
    hero.skillSystem.createSkill('SkillBDHuoKuLou1', {
      entryId: 'SkillBDHuoKuLou1',
      params: ['0.1', '200', '2'],
    });
    const [victim, neighbour] = [put(battle, MELEE), put(battle, MELEE, { uid: 2, x: -300 })];
    run(battle, 2);
    victim.addAbnormalDebuff('POISONING', hero, 10);
    run(battle, 1);
    // Set directly before the blow, so that no poison tick comes between. The blow takes a fixed
    // 1: from 2 hp the victim outlives it and falls to the blast, from 0.5 it is already dead.
    victim.hp = hp;
    hero.elementalAttackProcess(victim, fillBlow(hero, { ...FIRE_SKILL, origin: 'SKILL', fixDamage: 1 }));
    expect(victim.bDead).toBe(true);
    // Time for the skull, if there is one, to burst and burn the neighbour.
    run(battle, 180);
    expect(layersOf(neighbour).BURN).toBe(burn);
  },
);
