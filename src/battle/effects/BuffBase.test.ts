/*
 * Checks the shared buff machinery through small concrete buffs: life and layers, damage factors,
 * attribute sums, keys and removal. `carrierOf` writes an entry, registers its class and puts one
 * buff under the key `key`; `live` then steps the container until the buff ends. The registry is
 * static, so a class registered by one test stays known to the later ones. Several tests change
 * `life` directly, because its setter alone decides whether a buff is alive and marks the
 * attributes again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  fighterOf,
  fixDraws,
  pass,
  readBuffEntries,
  sampleField,
} from '../../../tests/support/sampleFighter';
import type { FightActor } from '../actors/fight/FightActor';
import type { BuffBase } from './BuffBase';
import { type BuffClass, BuffSystem } from './BuffSystem';
import { BuffJianShi } from './buffs/BuffJianShi';
import { BuffRecoverHp } from './buffs/BuffRecoverHp';
import { DebuffBaiGuiYeXingReduceAttDef } from './buffs/DebuffBaiGuiYeXingReduceAttDef';
import { DebuffCuiRuo } from './buffs/DebuffCuiRuo';
import { DebuffKongJu } from './buffs/DebuffKongJu';
import { DebuffMie } from './buffs/DebuffMie';
import { DebuffSlow } from './buffs/DebuffSlow';
import { DebuffYaoZhanAdd } from './buffs/DebuffYaoZhanAdd';
import { DebuffZhan } from './buffs/DebuffZhan';
import { ensureBuff } from './ensureBuff';

// `void` keeps the spy from being returned: Vitest would take a returned function for a cleanup
// and call it after the test.
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}));

/** A fighter that carries one buff of a class, made from its entry. */
function carrierOf(type: BuffClass, params: (string | number)[], attributes = {}) {
  const field = sampleField();
  // The row and the class must both be there before the buff is made, since `build` goes from the
  // entry to its script and from the script to the registered class.
  readBuffEntries({ [type.name]: params });
  BuffSystem.registerBuffClass(type.name, type);
  const carrier = fighterOf({ HP: 1000, SPEED: 200, ...attributes }, field);
  const buff = carrier.buffSystem.getBuff(carrier.createEntryWithUUID(type.name, 'key')!)!;
  return { field, carrier, buff };
}

/**
 * A power of two, so repeated subtraction stays exact and a life of 2 ends after precisely 32
 * steps. With 0.1 the rounding could add a step.
 */
const STEP = 1 / 16;

/** How long it lives, within limits, and the levels it goes through. */
function live(carrier: FightActor, buff: BuffBase): { seconds: number; levels: number[] } {
  const levels: number[] = [];
  // The limit of 160 steps is 10 seconds, which is what an endless buff reports. A buff that is
  // dead from the start gives 0 seconds and no levels.
  while (buff.bAlive && levels.length < 160) {
    levels.push(buff.level);
    carrier.buffSystem.update(STEP);
  }
  // A Set keeps the order of first appearance, so the levels read in the order they were passed
  // through.
  return { seconds: levels.length * STEP, levels: [...new Set(levels)] };
}

// Resistance of 0.5 leaves 2 × 0.5 = 1 second. Resistance of 2 on a life of 1 would give −1, the
// endless value, so `resist` stops at 0; a life given as −1 passes through unchanged. Fear lasts 2
// seconds with its layer and then one gap of 0.5 without it.
test.each([
  { name: 'its duration', type: DebuffCuiRuo, params: [0.5, 2], seconds: 2, levels: [0] },
  { name: 'less against resistance', type: DebuffCuiRuo, params: [0.5, 2], ar: 0.5, seconds: 1, levels: [0] },
  {
    name: 'not at all against too much',
    type: DebuffCuiRuo,
    params: [0.5, 1],
    ar: 2,
    seconds: 0,
    levels: [],
  },
  { name: 'on for ever', type: DebuffSlow, params: [0.5, -1], ar: 0.5, seconds: 10, levels: [0] },
  {
    name: 'one gap more for its layer',
    type: DebuffKongJu,
    params: [0.1, 2, 5, 0.5],
    seconds: 2.5,
    levels: [1, 0],
  },
])('a buff lives $name', ({ type, params, ar = 0, seconds, levels }) => {
  const { carrier, buff } = carrierOf(type, params, { ABNORMAL_RESISTANCE: ar });
  expect(live(carrier, buff)).toEqual({ seconds, levels });
});

test('layers keep between floor and cap, renew the whole duration and fall off one by one', () => {
  const { carrier, buff } = carrierOf(DebuffKongJu, [0.1, 4, 5, 0.5], { ABNORMAL_RESISTANCE: 0.25 });
  // The first life is resisted, 4 × 0.75 = 3, but the added layers below restore the full 4.
  expect([buff.level, buff.life]).toEqual([1, 3]);
  buff.addLayer(2);
  expect([buff.level, buff.life]).toEqual([3, 4]);
  buff.setAddMaxLevel('skill', 1);
  // 3 + 9 is clamped to 6, the cap of 5 plus the 1 from `skill`.
  buff.addLayer(9);
  expect(buff.level).toBe(6);
  buff.setMinLayer('skill', 2);
  // At the floor, each expiry tries to take a layer, is clamped back to 2 and starts another gap,
  // so the buff outlasts the limit of `live`. Only lowering the floor lets it end.
  expect(live(carrier, buff).levels).toEqual([6, 5, 4, 3, 2]);
  buff.setMinLayer('skill', 0);
  expect(live(carrier, buff).levels).toEqual([2, 1, 0]);
  expect(carrier.buffSystem.getBuff('key')).toBeUndefined();
});

// Each factor multiplies the blow of 100 by 1 + its value. The great mark gives two factors, so
// 1.5 × 1.5 makes 225 and not 200. Fear has its first layer plus 2 added, hence 1 + 3 × 0.1.
test.each([
  { name: 'weakness', type: DebuffCuiRuo, params: [0.5, 9], taken: 150 },
  { name: 'weakness by no number', type: DebuffCuiRuo, params: ['', 9], taken: 100 },
  { name: 'fear per layer', type: DebuffKongJu, params: [0.1, 9, 5, 1], layers: 2, taken: 130 },
  { name: 'a mark for lightning only', type: DebuffZhan, params: [0.5], taken: 100 },
  {
    name: 'the mark on an electric blow',
    type: DebuffZhan,
    params: [0.5],
    elements: ['ELECTRIC'],
    taken: 150,
  },
  {
    name: 'the great mark on an electric strike, twice',
    type: DebuffMie,
    params: [0.5],
    elements: ['ELECTRIC'],
    hurts: ['LIGHTNING_HIT'],
    taken: 225,
  },
  {
    name: 'a cut for one kind',
    type: DebuffYaoZhanAdd,
    params: [0.2, 3],
    hurts: ['YAO_ZHAN_MIE'],
    taken: 120,
  },
  { name: 'steadiness', type: BuffJianShi, params: [0.3, 9], taken: 70, repel: 0 },
])('damage taken: $name', ({ type, params, layers = 0, elements = [], hurts = [], taken, repel = 50 }) => {
  const { field, carrier, buff } = carrierOf(type, params);
  fixDraws(field);
  if (layers) buff.addLayer(layers);
  const attacker = fighterOf({ ATTACK: 100 }, field);
  const blow = field.getFightParamsFromPool();
  blow.attackSource = attacker;
  blow.repelDistance = 50;
  blow.attackAttributeTypes.push(...(elements as any[]));
  blow.hurtTypes.push(...(hurts as any[]));
  // Stays undefined if the hook is never reached, so a blow that is cancelled fails the comparison
  // too.
  let repelled: number | undefined;
  carrier.onHitAfterEffect = (_, params) => void (repelled = params.repelDistance);
  attacker.elementalAttackProcess(carrier, blow);
  expect([1000 - carrier.hp, repelled]).toEqual([expect.closeTo(taken, 8), repel]);
});

test('an attacker who is weakened strikes weaker', () => {
  const { field, carrier } = carrierOf(DebuffBaiGuiYeXingReduceAttDef, [0.1, 0.4, 5], { ATTACK: 100 });
  fixDraws(field);
  const target = fighterOf({ HP: 1000 }, field);
  const blow = field.getFightParamsFromPool();
  blow.attackSource = carrier;
  carrier.attackProcess(target, blow);
  // ATTACK 100 less the share of 0.4 deals 60.
  expect(target.hp).toBeCloseTo(940);
});

test('healing comes once a second, a share of what is missing', () => {
  const { carrier } = carrierOf(BuffRecoverHp, [0.1, -1]);
  const healed: number[] = [];
  // The stub records the healing without applying it, so 400 hp stay missing and both ticks give
  // 40; real healing would make the second one 36.
  carrier.recoverHp = (value) => void healed.push(value);
  carrier.hp = 600;
  pass(2.05, [carrier], 0.05);
  expect(healed).toEqual([expect.closeTo(40), expect.closeTo(40)]);
});

test('one key holds one buff, and its parameters start it anew', () => {
  const { field, carrier, buff } = carrierOf(DebuffSlow, [0.5, 2]);
  const { buffSystem } = carrier;
  expect(carrier.SPEED).toBe(100);
  buffSystem.update(1);
  buffSystem.createBuffWithUUID('DebuffSlow', carrier, 'key', {
    entryId: 'DebuffSlow',
    params: ['0.25', '-1'],
  });
  // The new parameters replace the old ones instead of adding to them: 200 − 50 = 150, and the
  // second already spent is forgotten.
  expect([buff.life, carrier.SPEED]).toEqual([-1, 150]);
  expect(buffSystem.createUniqueBuff('DebuffSlow')).toBe('key');
  const uuid = buffSystem.createBuff('DebuffSlow');
  expect(Number(uuid)).toBe(field.gameContext.UUID.getUUID('next') - 1);
  // The second buff takes 0.5 from the row, and both count from the base value: 200 − 50 − 100.
  expect(carrier.SPEED).toBe(50);
  expect(buffSystem.getBuffsByEntryLogicId('DEBUFF_SLOW')).toHaveLength(2);
});

test('a buff under its fixed key is made once, then kept, given layers or refreshed', () => {
  const { field, carrier: source } = carrierOf(DebuffKongJu, [0.1, 5, 3, 0.3]);
  const target = fighterOf({}, field);
  const buff = ensureBuff(target, 'DebuffKongJu', { source })!;
  // The order matters, as the level carries over. A life of 1 beforehand shows whether each call
  // renews it: a layer restores the 5 of the first parameters, no mode changes nothing, and a
  // refresh takes the new 7 and goes back to one layer.
  const seen = (['layer', undefined, 'refresh'] as const).map((again) => {
    buff.life = 1;
    expect(ensureBuff(target, 'DebuffKongJu', { source: target, again, params: [0.1, 7, 3] })).toBe(buff);
    return [buff.level, buff.life];
  });
  expect(seen).toEqual([
    [2, 5],
    [2, 1],
    [1, 7],
  ]);
  expect(buff.attackSource).toBe(source);
  expect(ensureBuff(target, 'nothing', { source })).toBeUndefined();
});

test('a buff that is ended from outside leaves the attributes at once, whoever has read them', () => {
  const { carrier, buff } = carrierOf(DebuffSlow, [0.5, -1]);
  expect(carrier.SPEED).toBe(100);
  // No update follows. The setter marks SPEED, and the sum skips a dead buff even while it is
  // stored.
  buff.life = 0;
  expect(carrier.SPEED).toBe(200);
});

test('an ended buff still meets the hits before the next pass', () => {
  const { carrier, buff } = carrierOf(DebuffCuiRuo, [0.5, 9]);
  buff.life = 0;
  const blow = carrier.controller.getFightParamsFromPool();
  carrier.buffSystem.onHitBeforeEffect(carrier, blow);
  // The same blow serves both passes, so a length that stays at 1 shows that the removed buff
  // added nothing.
  expect(blow.hitFactors).toHaveLength(1);
  carrier.buffSystem.update(0.1);
  carrier.buffSystem.onHitBeforeEffect(carrier, blow);
  expect(blow.hitFactors).toHaveLength(1);
});

test('a buff that reads its own attribute as it begins and ends gives its bonus just while it lives', () => {
  class Reader extends DebuffSlow {
    override onSetParam() {
      super.onSetParam();
      // This read happens before the buff is stored and caches SPEED without its share; the
      // marking in `store` is what makes it count afterwards.
      void this.actor.SPEED;
    }
    override destroy() {
      super.destroy();
      // The buff is still in the container here, since `removeBuff` deletes it after `destroy`.
      // The value is right because the life is already 0.
      void this.actor.SPEED;
    }
  }
  const { carrier } = carrierOf(Reader, [0.5, 2]);
  expect(carrier.SPEED).toBe(100);
  carrier.buffSystem.removeBuff('key');
  expect(carrier.SPEED).toBe(200);
});
