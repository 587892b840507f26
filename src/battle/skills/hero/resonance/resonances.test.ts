/*
 * Checks the resonance skills in small simulated fights, from the base skills up to the third
 * tier. `fight` turns short names and lists of numbers into skills and sets up foes with the
 * layers they start with. The tests then strike with `attack` or let time pass with `wait`, and
 * read the blows dealt and the layers left. A plain blow deals 100 here, so a bonus of 0.7 shows
 * as 170. Gated pairs are tried on foes right at the threshold and just past it.
 */
import { describe, expect, test } from 'vitest';
import {
  type Layers,
  layersOf,
  type RuneFightOptions,
  runeFight,
} from '../../../../../tests/support/runeFight';
import type { ABNORMAL_STATE, ATTACK_ATTRIBUTE_TYPE } from '../../../../config/Const';
import { type Blow, fillBlow } from '../../../effects/blow';
import type { SkillGongMingDu3 } from './SkillGongMingDu3';
import type { SkillGongMingDuLei } from './SkillGongMingDuLei';
import type { SkillGongMingHuo3 } from './SkillGongMingHuo3';
import type { SkillGongMingHuoWu } from './SkillGongMingHuoWu';
import type { SkillGongMingLei3 } from './SkillGongMingLei3';

const id = (name: string) => `SkillGongMing${name}`;
const weaponHit = (element?: ATTACK_ATTRIBUTE_TYPE): Blow => ({ skillType: 'MAIN_WEAPON', element });

/** The resonances are named without what all their names begin with. */
function fight(resonances: Record<string, number[]>, options: RuneFightOptions = {}) {
  const params = Object.fromEntries(Object.entries(resonances).map(([name, values]) => [id(name), values]));
  return runeFight({ params, ...options });
}

describe('base skills and the second tier', () => {
  test.each([
    { name: 'BaseBing1', element: 'ICE', state: 'FROSTBITE', cap: 5 },
    { name: 'BaseDu1', element: 'POISON', state: 'POISONING', cap: 12 },
    { name: 'BaseHuo1', element: 'FIRE', state: 'BURN', cap: 7 },
    { name: 'BaseLei1', element: 'ELECTRIC', state: 'ELECTRIFY', cap: 7 },
  ] as const)(
    '$name strengthens its element alone, whose state has $cap layers at most',
    ({ name, element, state, cap }) => {
      // 99 layers are more than any of these caps, so what stays on the foe is the cap itself.
      const { foes, attack } = fight({ [name]: [0.3, 2] }, { layers: [{ [state]: 99 }] });
      expect([attack({ element }).factors, attack().factors]).toEqual([{ [id(name)]: 0.3 }, {}]);
      expect(layersOf(foes[0])).toEqual({ [state]: cap });
    },
  );

  test('the chances of leaving a state behind add up by element', () => {
    const { hero, foes } = fight({ Base1: [0.5], Bing2: [1], Du2: [2], Huo2: [3], Lei2: [4] });
    const blow = fillBlow(hero, {});
    hero.onAttackBeforeEffect(foes[0], blow);
    // `Base1` counts for all four elements and each of the others for its own, so ice gets 0.5 +
    // 1.
    expect(blow.attackAttributeExtraAbnormalRatio).toEqual({
      ICE: 1.5,
      POISON: 2.5,
      FIRE: 3.5,
      ELECTRIC: 4.5,
    });
  });

  test('physical pairs give normal attacks their elements, which costs them the physical bonus', () => {
    const { hero, foes, attack } = fight({ BaseWu1: [0.5], WuLei: [], WuBing: [], WuHuo: [], WuDu: [] });
    const normal = fillBlow(hero, { hurtTypes: ['NORMAL'], element: 'FIRE' });
    hero.onAttackBeforeEffect(foes[0], normal);
    // The blow's own fire stays in front and `WuHuo` does not add it a second time. The others
    // follow in the order of the skills.
    expect(normal.attackAttributeTypes).toEqual(['FIRE', 'ELECTRIC', 'ICE', 'POISON']);
    // The normal attack has elements by now and stays at 100, while the blow without one gets the
    // 0.5 of `BaseWu1`.
    expect([attack({ hurtTypes: ['NORMAL'] }).value, attack({ element: 'NONE' }).value]).toEqual([100, 150]);
  });

  test('the physical tiers raise the toughness taken, critical blows without an element, and the anger', () => {
    const { hero, attack } = fight({ Wu2: [0.5], Wu3: [0.25, 0.1] }, { hero: { CRITICAL_DAMAGE: 0.5 } });
    expect([attack({ toughness: 10 }).toughness, attack().toughness]).toEqual([15, undefined]);
    // The hero's critical damage of 0.5 and the 0.25 of `Wu3` make 175. With ice only the 0.5
    // counts.
    expect(attack({ bMustCritical: true }).value).toBe(175);
    expect(attack({ bMustCritical: true, element: 'ICE' }).value).toBe(150);
    hero.anger = 0;
    attack(weaponHit());
    // This is a tenth of the anger limit, which is 100.
    expect(hero.anger).toBe(10);
  });
});

describe('weapon-skill hits', () => {
  interface Case {
    name: string;
    values: number[];
    element: ATTACK_ATTRIBUTE_TYPE;
    /**
     * Left out for pairs that reward a hit whatever state the target is in.
     */
    gate?: ABNORMAL_STATE;
    /** Default: 0.7. */
    factor?: number | null;
    /**
     * What the hit adds to the layers that the foe starts with.
     */
    adds?: Layers;
    frozen?: number;
    extra?: { origin: string; value: number };
    toughness?: number;
  }

  test.each<Case>([
    {
      name: 'BingDu',
      values: [2, 0, 0.5, 3, 0.7],
      element: 'ICE',
      gate: 'POISONING',
      extra: { origin: 'GONG_MING_ICE', value: 300 },
    },
    { name: 'BingHuo', values: [2, 0, 0.7], element: 'ICE', gate: 'BURN' },
    { name: 'BingLei', values: [2, 0, 0.7], element: 'ICE', gate: 'ELECTRIFY' },
    { name: 'BingWu', values: [0, 0.7], element: 'ICE' },
    { name: 'DuBing', values: [2, 0, 4, 0.7], element: 'POISON', gate: 'POISONING', adds: { FROSTBITE: 4 } },
    {
      name: 'DuHuo',
      values: [2, 0, 4, 0.7],
      element: 'POISON',
      gate: 'POISONING',
      factor: null,
      adds: { BURN: 4 },
    },
    { name: 'DuLei', values: [2, 0, 0, 0, 0, 0.7], element: 'POISON', gate: 'POISONING' },
    { name: 'DuWu', values: [2, 0, 0.7], element: 'POISON', gate: 'POISONING' },
    { name: 'HuoBing', values: [2, 9, 0, 1, 1.5, 0.7], element: 'FIRE', gate: 'BURN', frozen: 1.5 },
    { name: 'LeiBing', values: [2, 0, 1, 1.5, 0.7], element: 'ELECTRIC', gate: 'ELECTRIFY', frozen: 1.5 },
    {
      name: 'LeiDu',
      values: [2, 1e-4, 3, 0.7],
      element: 'ELECTRIC',
      gate: 'ELECTRIFY',
      extra: { origin: 'GONG_MING_LEI', value: 100 },
    },
    { name: 'LeiHuo', values: [2, 0, 4, 0.7], element: 'ELECTRIC', gate: 'ELECTRIFY', adds: { BURN: 4 } },
    { name: 'LeiWu', values: [2, 0.7], element: 'ELECTRIC', gate: 'ELECTRIFY', factor: null, toughness: 1e6 },
    { name: 'WuDu', values: [0.7], element: 'POISON' },
  ])('$name rewards $element past its gate, and nothing else', (row) => {
    const { name, values, element, gate, factor = 0.7, adds, frozen = 0, extra, toughness } = row;
    // Each gated row has a threshold of 2: the first foe is past it, the second is right at it,
    // and the third has no layers at all.
    const layers = gate ? [{ [gate]: 3 }, { [gate]: 2 }] : [{}];
    const { foes, attack, blows } = fight({ [name]: values }, { at: [[100], [200], [300]], layers });
    const hit = attack(weaponHit(element));
    // A `null` factor stands for a pair without a damage bonus. Leaving it out would bring back
    // the default of 0.7.
    expect([hit.factors, hit.toughness]).toEqual([factor ? { [id(name)]: factor } : {}, toughness]);
    // `splice` empties the record for the second half of the test. The last blow is the hit
    // itself, so a blow that the pair deals has to stand before it, and without `extra` none may.
    expect(blows.splice(0).slice(0, -1)).toMatchObject(extra ? [extra] : []);
    expect([layersOf(foes[0]), foes[0].freezeDuration]).toEqual([{ ...layers[0], ...adds }, frozen]);

    attack({ element });
    attack(weaponHit());
    if (gate) for (const foe of foes.slice(1)) attack(weaponHit(element), foe);
    // There is one blow that is no weapon skill and one without an element, and with a gate two
    // more on the foes that do not pass it. The count also shows that no extra blow was dealt.
    expect(blows.map(({ factors }) => factors)).toEqual(Array(gate ? 4 : 2).fill({}));
  });

  test.each([
    { name: 'DuHuo', values: [2, 0, 0, 0.7], gate: 'POISONING', blow: { hurtTypes: ['EXPLOSIVE'] } },
    { name: 'HuoDu', values: [2, 9, 0, 0, 0.7], gate: 'BURN', blow: { hurtTypes: ['EXPLOSIVE'] } },
    { name: 'HuoLei', values: [2, 9, 0, 0.7], gate: 'BURN', blow: { element: 'FIRE' } },
  ] as const)('are not needed by $name for $blow', ({ name, values, gate, blow }) => {
    // `as const` makes the lists read-only, so the spread hands over a copy that fits `number[]`.
    const { foes, attack } = fight(
      { [name]: [...values] },
      { at: [[100], [200]], layers: [{ [gate]: 3 }, { [gate]: 2 }] },
    );
    // The foe past the threshold comes first, then the one right at it, then the first foe again
    // with a blow that the rule does not cover.
    expect([attack(blow), attack(blow, foes[1]), attack()].map(({ value }) => value)).toEqual([
      170, 100, 100,
    ]);
  });

  test('the first one after a start bursts into sparks', () => {
    const { battle, attack, skill } = fight({ DuLei: [2, 0, 0, 3, 0.6] }, { layers: [{ POISONING: 3 }] });
    // The flag is not set yet, so this hit must leave no sparks.
    attack(weaponHit('POISON'));
    skill<SkillGongMingDuLei>(id('DuLei')).setCanTriggerSpark(true);
    for (let i = 0; i < 2; i++) attack(weaponHit('POISON'));
    // Two hits follow the start, but there are three sparks and not six, because the first burst
    // clears the flag.
    expect(battle.skillBDDianHuoHuaSystem.electricSparkQueue.map(({ factor }) => factor)).toEqual([
      0.6, 0.6, 0.6,
    ]);
  });

  test('the first one after a start sends a fire wave, whose windows end at a foe that it has hit', () => {
    const { hero, foes, attack, skill, wait, blowsOf } = fight(
      { HuoWu: [2, 3, 2] },
      { at: [[150], [-900]], layers: [{ BURN: 99 }] },
    );
    hero.forward = 1;
    skill<SkillGongMingHuoWu>(id('HuoWu')).setCanTriggerLieDiZhan(true);
    attack(weaponHit('FIRE'));
    // Cleared after the hit that starts the wave, so that only the anger gained by the wave is
    // counted.
    hero.anger = 0;
    wait(0.3);
    // The second foe enters the path once the first has been hit. A window that meets the first
    // foe again ends there, so the second keeps its full hp.
    foes[1].setPosition(200, 0);
    wait(0.6);
    // The flag is spent, so this hit starts no second wave.
    attack(weaponHit('FIRE'));
    wait(1);
    expect(blowsOf('GONG_MING_HUO')).toMatchObject([{ value: 200 }]);
    // The 10 is the anger for a single hit, and the 8 is a burn cap of 5 raised by a `layerAdd` of
    // 3.
    expect([hero.anger, foes[1].hpRatio, layersOf(foes[0])]).toEqual([10, 1, { BURN: 8 }]);
  });
});

describe('deep states', () => {
  // `Huo3` with `[2, 1, 0.7]` burns one layer a second: going from 4 to 3 and from 3 to 2 deals 70
  // each, and 2 is no longer past the threshold. `HuoBing` with an interval of 1.5 strikes at 1.5
  // and at 3 seconds. `DuBing` adds a layer of frostbite with each tick, and the next tick deals 2
  // more for it.
  test.each<{
    name: string;
    values: number[];
    state: ABNORMAL_STATE;
    origin: string;
    dealt: number[];
    /**
     * Left out where no layer is spent, so that the foe keeps the 4 it starts with.
     */
    left?: Layers;
  }>([
    {
      name: 'Du3',
      values: [2, 0.9, 1, 0.5, 3],
      state: 'POISONING',
      origin: 'GONG_MING_POISON',
      dealt: [300, 300],
      left: { POISONING: 2 },
    },
    {
      name: 'Huo3',
      values: [2, 1, 0.7],
      state: 'BURN',
      origin: 'GONG_MING_HUO',
      dealt: [70, 70],
      left: { BURN: 2 },
    },
    {
      name: 'Lei3',
      values: [2, 2, 0.5],
      state: 'ELECTRIFY',
      origin: 'LIGHTNING_HIT',
      dealt: [60],
      left: { ELECTRIFY: 2 },
    },
    { name: 'HuoBing', values: [2, 1.5, 0.7], state: 'BURN', origin: 'GONG_MING_HUO', dealt: [70, 70] },
    { name: 'HuoDu', values: [2, 2, 0.5, 3], state: 'BURN', origin: 'GONG_MING_HUO', dealt: [300] },
    { name: 'HuoLei', values: [2, 2, 0.7], state: 'BURN', origin: 'LIGHTNING_HIT', dealt: [70] },
    { name: 'DuLei', values: [2, 1, 0.7], state: 'POISONING', origin: 'LIGHTNING_HIT', dealt: [70, 70, 70] },
    { name: 'DuHuo', values: [2, 1], state: 'POISONING', origin: 'POISON', dealt: [80, 80, 80] },
    { name: 'DuHuo', values: [4, 1], state: 'POISONING', origin: 'POISON', dealt: [40, 40, 40] },
    { name: 'DuWu', values: [2, 0.5], state: 'POISONING', origin: 'POISON', dealt: [60, 60, 60] },
    {
      name: 'DuBing',
      values: [2, 1],
      state: 'POISONING',
      origin: 'POISON',
      dealt: [40, 42, 44],
      left: { POISONING: 4, FROSTBITE: 3 },
    },
  ])('drive $name $values', ({ name, values, state, origin, dealt, left = { [state]: 4 } }) => {
    const { foes, wait, blowsOf } = fight({ [name]: values }, { layers: [{ [state]: 4 }] });
    // Long enough for three ticks a second apart, with some time over so that the last one is not
    // missed.
    wait(3.2);
    // Factors such as 0.7 have no exact binary form, so the products are compared with a
    // tolerance.
    expect(blowsOf(origin).map(({ value }) => value)).toEqual(dealt.map((value) => expect.closeTo(value)));
    expect(layersOf(foes[0])).toEqual(left);
  });

  test.each([
    { layers: 3, adds: { BURN: 2, POISONING: 3, FROSTBITE: 2 }, drawn: ['normal', '共鸣冰物'] },
    { layers: 2, adds: {}, drawn: [] },
  ])('lightning on $layers layers spreads $adds, and hurts more either way', ({ layers, adds, drawn }) => {
    const pairs = { LeiHuo: [2, 2], LeiDu: [2, 0, 0, 0, 3], LeiBing: [2, 1], LeiWu: [2, 0.5], BingWu: [1] };
    const { foes, attack, skillDraws } = fight(pairs, { layers: [{ ELECTRIFY: layers }] });
    // `LeiWu` adds its 0.5 on 2 layers as well as on 3, while the spreading pairs need more than
    // 2.
    expect(attack({ hurtTypes: ['LIGHTNING_HIT'] }).value).toBe(150);
    // The 2 layers of frostbite go with two draws, both at a chance of 1. On 2 layers of
    // electrification the gate fails before a chance is drawn.
    expect([layersOf(foes[0]), skillDraws()]).toEqual([{ ELECTRIFY: layers, ...adds }, drawn]);
  });

  test.each([
    { name: 'BingDu', state: 'POISONING' },
    { name: 'BingHuo', state: 'BURN' },
    { name: 'BingLei', state: 'ELECTRIFY' },
  ] as const)('of $state make room for more frostbite with $name', ({ name, state }) => {
    // The foe needs some frostbite from the start, or there would be no debuff whose cap could be
    // read.
    const { hero, foes } = fight({ [name]: [2, 3] }, { layers: [{ FROSTBITE: 1 }] });
    // The layers add up to 2 and then to 3, so the first cap is read at the threshold and the
    // second past it, where 5 + 3 makes 8.
    const caps = [2, 1].map((layers) => {
      hero.addAbnormalDebuffToEnemy(state, foes[0], layers);
      return foes[0].getAbnormalDebuff('FROSTBITE')?.getMaxLevel();
    });
    expect(caps).toEqual([5, 8]);
  });
});

describe('the third tier', () => {
  test.each([1, -1])('a freeze that ends hurts, and arms one frost wave that runs towards %i', (side) => {
    const at = [[150 * side], [400 * side], [-300 * side], [150, 500]] as [number, number][];
    const { hero, foes, attack, wait, blowsOf } = fight({ Bing3: [2e-4, 9, 0.7] }, { at });
    foes[0].hp = 5000;
    foes[0].frozenHurtSource = hero;
    foes[0].endFreezeHurt();
    // This attack is not a normal one, so it must leave the wave armed: the freeze's own blow is
    // still the only one a second later.
    attack();
    wait(1);
    // 2e-4 of the full 1,000,000 hp is 200. The 5000 hp left would give only 1.
    expect(blowsOf('GONG_MING_ICE')).toMatchObject([{ value: 200 }]);
    hero.forward = side;
    for (let i = 0; i < 2; i++) attack({ hurtTypes: ['NORMAL'] });
    wait(1);
    // Two normal attacks bring three hits in all, since only the first sends a wave.
    expect(blowsOf('GONG_MING_ICE').slice(1)).toMatchObject(
      Array(3).fill({ factors: { BulletFuWenZhiLi: 0.7 } }),
    );
    expect(foes[3].hpRatio).toBe(1);
  });

  test('the corruption holds poison up in its box, for its time from the last start', () => {
    // A threshold of 99 keeps the skill's gated effects out. The last two numbers are the 3
    // seconds and the 6 layers checked below.
    const { foes, wait, skill } = fight(
      { Du3: [99, 1, 0, 0, 0, 3, 6] },
      { at: [[400, 200], [401], [0, 201]] },
    );
    const poison = skill<SkillGongMingDu3>(id('Du3'));
    const floorsAfter = (seconds: number) => {
      wait(seconds);
      return foes.map((foe) => poison.getMinLayer(foe));
    };
    // No corruption has been started, so there is no floor even inside the box.
    expect(floorsAfter(0)).toEqual([0, 0, 0]);
    poison.tryTriggerAtk();
    wait(1);
    poison.tryTriggerAtk();
    // The waits add up: 2.9 seconds after the second start the floor holds, though 3.9 have passed
    // since the first, and at 3.1 it is gone. The foe at 400 and 200 is just inside the box, while
    // 401 across or 201 up is outside.
    expect([floorsAfter(2.9), floorsAfter(0.2)]).toEqual([
      [6, 0, 0],
      [0, 0, 0],
    ]);
  });

  test.each([
    { name: 'strikes the weakest foe wherever it has gone', factor: 4, dealt: [400] },
    { name: 'is not thrown with a factor of 0', factor: 0, dealt: [] },
    { name: 'spares a foe that has left the field', factor: 4, bGone: true, dealt: [] },
  ])('the meteor $name', ({ factor, bGone, dealt }) => {
    const { foes, wait, skill, blows } = fight({ Huo3: [9, 0, 0, factor] }, { at: [[100], [200]] });
    // This makes the second foe the weakest, though the first stands nearer to the hero.
    foes[1].hp = 5000;
    // The camera has to catch up with the hero.
    wait(2);
    skill<SkillGongMingHuo3>(id('Huo3')).tryTriggerAtk();
    // A foe that stayed put would be about 583 away from the meteor's start, or some 0.6 seconds
    // at its speed of 1000. Standing 200 lower makes the way longer, so nothing has landed after
    // 0.7.
    foes[1].setPosition(-200, -200);
    wait(0.7);
    expect(blows).toEqual([]);
    // Destroyed in mid-flight, the foe is no longer valid when the meteor lands, so no blow
    // follows.
    if (bGone) foes[1].destroy();
    wait(0.3);
    expect([blows.map(({ value }) => value), foes[0].hpRatio]).toEqual([dealt, 1]);
  });

  test('the meteor reaches a foe that stands well above the hero', () => {
    // The meteor starts at a height of 250 + 500 = 750, which is the case that the larger
    // `marginY` is there for.
    const { wait, skill, blows } = fight({ Huo3: [9, 0, 0, 4] }, { at: [[100, 250]] });
    wait(2);
    skill<SkillGongMingHuo3>(id('Huo3')).tryTriggerAtk();
    wait(1);
    expect(blows.map(({ value }) => value)).toEqual([400]);
  });

  test('the lightning burst strikes the foes in its box as a weapon skill', () => {
    const { foes, skill, blows } = fight(
      { Lei3: [9, 0, 0, 2], WuLei: [0.5] },
      { at: [[-360], [100, 149], [370], [0, 150]] },
    );
    skill<SkillGongMingLei3>(id('Lei3')).tryTriggerAtk();
    // The factor of 2 gives 200, and the 0.5 of `WuLei`, which only weapon-skill hits get, makes
    // it 300. A foe at 360 is struck although half the box is 320 wide, but one at 370 is not. In
    // height 149 is inside and 150 is out.
    expect(foes.map((foe) => foe.HP - foe.hp)).toEqual([300, 300, 0, 0]);
    expect(blows[0].origin).toBe('GONG_MING_LEI');
  });
});
