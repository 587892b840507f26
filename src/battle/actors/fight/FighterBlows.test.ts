/*
 * Checks how one fighter's blow turns into damage, lasting states, healing and death on another.
 * Two sample fighters share a field whose random draws are pinned by name, so results can be
 * worked out by hand. A blow is a pooled record that passes through the attacker's steps and then
 * the target's hit step, and the tests read hp, the record or the drawn names afterwards. Draws
 * must be fixed before the blow is struck.
 */
import { expect, test } from 'vitest';
import {
  fighterOf,
  fixDraws,
  type SampleFighter,
  sampleField,
} from '../../../../tests/support/sampleFighter';
import type { GameController } from '../../runtime/GameController';
import type { AttributeRecord } from './attributes';
import type { FightParams } from './FightParams';

/**
 * The given attributes are spread last, so a case can override the defaults, as the death test
 * does with ATTACK.
 */
function duel(attack: AttributeRecord = {}, defence: AttributeRecord = {}) {
  const field = sampleField();
  const attacker = fighterOf({ ATTACK: 100, HP: 1000, ...attack }, field);
  const target = fighterOf({ HP: 10000, ...defence }, field);
  return { field, attacker, target };
}

/**
 * Takes a new record for every blow, since the attack hands its record back to the pool.
 * `attackSource` must be set: the miss check, the defence factor and hp steal all read it.
 */
function blowOf(
  field: GameController,
  attackSource: SampleFighter,
  more: Partial<FightParams> = {},
): FightParams {
  return Object.assign(field.getFightParamsFromPool(), { attackSource, ...more });
}

// Starts from ATTACK 100. Separate increases multiply: 100 × 1.5 × 1.2 = 180. Elements add up,
// with repeats ignored: 1 + 0.2 + 0.1 gives 130. A final reduction of 1.5 makes the factor -0.5,
// and the hit step raises the negative result to 0.
test.each([
  { name: 'plain', attack: {}, defence: {}, damage: 100 },
  {
    name: 'increases multiply',
    attack: { DAMAGE_INCREASE: 0.5, FINAL_DAMAGE_INCREASE: 0.2 },
    defence: {},
    damage: 180,
  },
  { name: 'main mode', attack: { MAIN_DAMAGE_INCREASE: 1 }, defence: {}, damage: 200 },
  {
    name: 'element dealt',
    attack: { FIRE_DAMAGE_INCREASE: 0.5 },
    defence: {},
    elements: ['FIRE', 'FIRE'],
    damage: 150,
  },
  {
    name: 'element taken, each once',
    attack: {},
    defence: { FIRE_INJURED_INCREASE: 0.2, POISON_INJURED_INCREASE: 0.1 },
    elements: ['FIRE', 'POISON', 'FIRE'],
    damage: 130,
  },
  {
    name: 'element resisted',
    attack: {},
    defence: { ELEMENTAL_RESISTANCE: 0.4 },
    elements: ['ICE'],
    damage: 60,
  },
  { name: 'reduction is capped', attack: {}, defence: { DAMAGE_REDUCTION: 2 }, damage: 10 },
  { name: 'too much final reduction', attack: {}, defence: { FINAL_DAMAGE_REDUCTION: 1.5 }, damage: 0 },
])('damage: $name', ({ attack, defence, elements = [], damage }) => {
  const { field, attacker, target } = duel(attack, defence);
  fixDraws(field);
  const blow = blowOf(field, attacker);
  blow.attackAttributeTypes.push(...(elements as any[]));
  attacker.attackProcess(target, blow);
  // Compared loosely because products such as 1.5 × 1.2 are not exact in floating point.
  expect(10000 - target.hp).toBeCloseTo(damage, 8);
  expect(blow.bHit).toBe(true);
});

test('defence divides by the factor of the attack source', () => {
  const { field, attacker, target } = duel({}, { DEFENSE: 100 });
  fixDraws(field);
  // Defence 100 against factor 300 leaves 1 - 100 / 400 = 0.75 of the 100 damage.
  attacker.defensiveFactor = 300;
  attacker.attackProcess(target, blowOf(field, attacker));
  expect(target.hp).toBe(10000 - 75);
});

test('a critical blow draws, multiplies and is named', () => {
  const { field, attacker, target } = duel({ CRITICAL_DAMAGE: 1 });
  const drawn = fixDraws(field);
  // Fixed damage replaces the base value and empties the factor list, so the critical factor 1 + 1
  // = 2 stands alone: 500 × 2 = 1000. A forced critical still makes its draw, which keeps the
  // sequence unchanged.
  const blow = blowOf(field, attacker, { bMustCritical: true, fixDamage: 500 });
  let seen: unknown[] = [];
  target.onHitBeforeEffect = (_, { hurtTypes, factors }) => {
    // Copied while the hit is under way, because the record is back in the pool once the attack
    // returns.
    seen = [[...hurtTypes], factors.map(({ k }) => k)];
    return false;
  };
  attacker.attackProcess(target, blow);
  expect(attacker.lastAttackValue).toBe(1000);
  expect(seen).toEqual([['CRITICAL'], ['BASE_CRITICAL_DAMAGE']]);
  expect(drawn).toEqual(['攻击miss', '攻击暴击', '受击流程']);
});

test.each([
  { name: 'an attack', kind: 'attackProcess', draws: ['攻击miss', '攻击暴击', '受击流程', '属性攻击'] },
  { name: 'an element', kind: 'elementalAttackProcess', draws: ['受击流程', '属性攻击'] },
  { name: 'a tick', kind: 'abnormalAttackProcess', hurtType: 'BURN', draws: ['受击流程'] },
] as const)('the draws of $name', ({ kind, draws, ...more }) => {
  const { field, attacker, target } = duel();
  const drawn = fixDraws(field);
  const blow = blowOf(field, attacker);
  // NONE makes no draw, so two entries give a single element draw; a burn tick skips even that.
  blow.attackAttributeTypes.push('FIRE', 'NONE');
  if ('hurtType' in more && more.hurtType) blow.hurtTypes.push(more.hurtType);
  attacker[kind](target, blow);
  expect(drawn).toEqual(draws);
});

test.each([
  { name: 'missed', draws: { 攻击miss: 0.1 }, attack: { MISS_RATIO: 0.2 }, defence: {} },
  { name: 'parried', draws: { 受击流程: 0.5 }, attack: {}, defence: { PARRY: 0.5 } },
])('a $name blow does nothing', ({ draws, attack, defence }) => {
  const { field, attacker, target } = duel(attack, defence);
  fixDraws(field, draws);
  const blow = blowOf(field, attacker);
  attacker.attackProcess(target, blow);
  expect([target.hp, Boolean(blow.bHit)]).toEqual([10000, false]);
});

test('an element leaves its state behind, more likely with an extra chance', () => {
  const { field, attacker, target } = duel();
  fixDraws(field, { 属性攻击: 0.3 });
  // The smaller chance goes first, so that no burn from an earlier pass can be mistaken for its
  // result.
  for (const extra of [0.2, 0.4]) {
    const blow = blowOf(field, attacker);
    blow.attackAttributeTypes.push('FIRE');
    blow.attackAttributeExtraAbnormalRatio.FIRE = extra;
    attacker.attackProcess(target, blow);
    target.buffSystem.update(0);
    expect(target.isInAbnormal('BURN')).toBe(extra > 0.3);
  }
  expect(target.getAbnormalDebuff('BURN')!.attackSource).toBe(attacker);
});

test('hp steal heals the living source by its own hp, but not by poison', () => {
  const { field, attacker, target } = duel({ HPSTEAL: 0.1 });
  fixDraws(field);
  const strike = (...hurtTypes: any[]) => {
    const blow = blowOf(field, attacker);
    blow.hurtTypes.push(...hurtTypes);
    attacker.attackProcess(target, blow);
    return attacker.hp;
  };
  attacker.hp = 500;
  // The heal is 0.1 of the attacker's HP attribute of 1000, whatever the damage: 500 becomes 600,
  // and the poison blow adds nothing.
  expect([strike(), strike('POISON')]).toEqual([600, 600]);
  attacker.hp = 0;
  expect(strike()).toBe(0);
});

test('only a fighter that no hook has revived dies', () => {
  const { field, attacker, target } = duel({ ATTACK: 99999 });
  fixDraws(field);
  // Death is checked again after this hook, so raising hp here keeps `onDead` from running.
  target.onDeathBeforeEffect = () => void (target.hp = 50);
  attacker.attackProcess(target, blowOf(field, attacker));
  expect(target.dead).toBe(0);
  target.onDeathBeforeEffect = () => {};
  attacker.attackProcess(target, blowOf(field, attacker));
  expect(target.dead).toBe(1);
});
