/*
 * Checks how a fighter's attributes are combined and cached, and how hp, gauges, shields and
 * entries build on them. Attributes are computed at the first reading and then kept, so several
 * tests read a value before changing it: only then does a missing mark show up as a stale result.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { fighterOf, pass, readBuffEntries, sampleField } from '../../../../tests/support/sampleFighter';
import { BuffSystem } from '../../effects/BuffSystem';
import { BuffNormalAttribute } from '../../effects/buffs/BuffNormalAttribute';

// Some cases report errors on purpose. The `void` matters: vitest would run a returned function as
// cleanup, and a spy is a function.
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}));

// The first four rows meet a lower or upper limit; the HP row multiplies both ratios, and the
// anger row gives 100 × (1 − 0.2) = 80.
test.each([
  ['RAPID', {}, 0.1],
  ['SPEED', {}, 10],
  ['PARRY', { PARRY: 1.2 }, 0.9],
  ['FIRE_RESISTANCE', { FIRE_RESISTANCE: -0.3 }, 0],
  ['HP', { HP: 1000, BASE_HP_RATIO: 0.5, FINAL_HP_RATIO: 0.1 }, 1000 * 1.5 * 1.1],
  ['ANGER_LIMIT', { ANGER_LIMIT: 100, ANGER_LIMIT_REDUCE_RATIO: 0.2 }, 80],
  ['PREFAB_URL', { PREFAB_URL: 'game/x' }, 'game/x'],
  ['CRITICAL_RATIO', { CRITICAL_RATIO: 0.3 }, 0.3],
] as const)('%s of %o is %s', (name, base, value) => {
  expect(fighterOf(base)[name]).toBe(value);
});

test('values stay until they, or what they depend on, are marked', () => {
  const fighter = fighterOf({ ATTACK: 100 });
  expect(fighter.ATTACK).toBe(100);
  fighter.setBaseAttribute({ ATTACK: 200, BASE_ATTACK_RATIO: 0.5 });
  expect(fighter.ATTACK).toBe(100);
  // `init` registered `ATTACK` as dependent on this ratio, so marking the ratio drops the cached
  // 100: 200 × 1.5 = 300.
  fighter.markPropertyDirty('BASE_ATTACK_RATIO');
  expect(fighter.ATTACK).toBe(300);
  fighter.registerDependency('skill', 'hp', 'ATTACK');
  fighter.updateBaseAttribute('HP', 50);
  // Writes into the live record without marking; the new value shows only once the hp change marks
  // `ATTACK`: 10 × 1.5 = 15.
  fighter.getBaseAttribute()!.ATTACK = 10;
  fighter.hp = 20;
  expect(fighter.ATTACK).toBe(15);
});

test('an attribute buff counts from its creation to its end', () => {
  const fighter = fighterOf({ DEFENSE: 50 });
  readBuffEntries({ BuffNormalAttribute: ['DEFENSE', 0.2, 1, 1] });
  BuffSystem.registerBuffClass('BuffNormalAttribute', BuffNormalAttribute);
  // Fills the cache, so the buff has to mark the attribute both when it begins and when it ends.
  expect(fighter.DEFENSE).toBe(50);
  fighter.createEntries(['BuffNormalAttribute', 'no such entry']);
  expect(fighter.DEFENSE).toBe(60);
  pass(0.9, [fighter]);
  expect(fighter.DEFENSE).toBe(60);
  pass(0.2, [fighter]);
  expect(fighter.DEFENSE).toBe(50);
});

test('hp follows its maximum, heals by the bonus and stays within its limits', () => {
  const fighter = fighterOf({ HP: 1000, RECOVER_HP_INCREASE_RATIO: 0.5 });
  fighter.hp = 500;
  fighter.hp += 100;
  // Only the gain gets the bonus: 500 + 100 × 1.5.
  expect(fighter.hp).toBe(650);
  fighter.updateBaseAttribute('HP', 1100);
  // The maximum rose by 100, and hp rises with it, without the bonus.
  expect(fighter.hp).toBe(750);
  fighter.hp = 5000;
  expect(fighter.hp).toBe(1100);
  fighter.hp = Number.NaN;
  expect(fighter.hp).toBe(1100);
  fighter.setVertigoDuration(3);
  fighter.hp = -5;
  expect([fighter.hp, fighter.bDead, fighter.bVertigoIng]).toEqual([0, true, false]);
});

test('gauges start full and keep within their attributes', () => {
  const fighter = fighterOf({ TOUGHNESS: 30, STANCE: 20, ANGER_LIMIT: 50 });
  fighter.anger = 80;
  // The first reading gives the full 30; 30 − 50 is then held at 0.
  fighter.toughness -= 50;
  fighter.sparkImprint = 300;
  expect([fighter.anger, fighter.isAngerFull, fighter.toughness, fighter.stanceValue]).toEqual([
    50,
    true,
    0,
    20,
  ]);
  expect(fighter.sparkImprint).toBe(100);
});

// Shields are used from the end of a list sorted by weight. In the first row the 200 of weight 5
// go first, then 50 of the 300, which leaves 250. In the last row the second shield finds room for
// only 1000 − 900 = 100.
test.each([
  {
    name: 'the heaviest first',
    shields: [
      [300, 0],
      [200, 5],
    ],
    blow: 250,
    through: 0,
    left: 250,
    uses: [250],
  },
  {
    name: 'the newest of equals first',
    shields: [
      [300, 0],
      [200, 0],
    ],
    blow: 200,
    through: 0,
    left: 300,
    uses: [300],
  },
  { name: 'a bigger blow comes through', shields: [[300, 0]], blow: 400, through: 100, left: 0, uses: [] },
  {
    name: 'never more than HP in all',
    shields: [
      [900, 0],
      [500, 0],
    ],
    blow: 0,
    through: 0,
    left: 1000,
    uses: [900, 100],
  },
])('shields: $name', ({ shields, blow, through, left, uses }) => {
  const fighter = fighterOf({ HP: 1000 });
  for (const [value, weight] of shields) fighter.addShild(value, weight);
  expect(fighter.useShild(blow)).toBe(through);
  expect(fighter.getShield()).toBe(left);
  expect(fighter.shields.map(({ value }) => value)).toEqual(uses);
});

test('a shield from the start protects before anybody has looked at it', () => {
  const fighter = fighterOf({ HP: 1000, SHIELD: 300 });
  // `useShild` must set up the starting shield itself: 400 − 300 = 100 come through.
  expect(fighter.useShild(400)).toBe(100);
});

test('entries without a row, a logic or a class make nothing', () => {
  const fighter = fighterOf({}, sampleField());
  readBuffEntries({ BuffOfNobody: [1] });
  // Null means that no usable row was found; undefined, below, that the row exists but nothing
  // could be made from it.
  expect(fighter.createEntryWithUUID('no such entry', 'a')).toBeNull();
  expect(fighter.createEntryWithUUID('BuffOfNobody', 'b')).toBeUndefined();
  expect(fighter.getEntryObj('BuffOfNobody', 'b')).toBeNull();
});
