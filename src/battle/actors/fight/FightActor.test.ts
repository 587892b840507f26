/*
 * Runs controls and abnormal states on a pair of fighters in a sample battle, letting time pass in
 * small portions. A control begins as a duration; the target's tree then counts it down, or stops
 * the fighter's clock and leaves the counting to a battle timer. That is why the freeze tests let
 * a moment pass before they look at the flags.
 */
import { expect, test } from 'vitest';
import { fighterOf, fixDraws, pass, sampleField } from '../../../../tests/support/sampleFighter';

function pair(target = {}) {
  const field = sampleField();
  fixDraws(field);
  return {
    field,
    source: fighterOf({ ATTACK: 100, HP: 1000 }, field),
    target: fighterOf({ HP: 10000, ...target }, field),
  };
}

test('a control is shortened by resistance and neither renewed nor extended', () => {
  const { source, target } = pair({ ABNORMAL_RESISTANCE: 0.5, CONTROL_RESISTANCE: 0.2 });
  expect(source.addControlToEnemy('VERTIGO', target, 2)).toBe(true);
  // 2 × (1 − 0.5) × (1 − 0.2) = 0.8.
  expect(target.vertigoDuration).toBeCloseTo(0.8);
  pass(0.5, [target]);
  // Accepted but without effect: 0.8 − 0.5 = 0.3 seconds remain.
  source.addControlToEnemy('VERTIGO', target, 9);
  expect(target.vertigoDuration).toBeCloseTo(0.3);
  pass(0.4, [target]);
  expect([target.bVertigoIng, target.isInAnyControl()]).toEqual([false, false]);
  target.bImmuneControl = true;
  expect(source.addControlToEnemy('NUMB', target, 2)).toBe(false);
});

test('a confined fighter stands still, a stunned one counts in its own time', () => {
  const { source, target } = pair({ SPEED: 200 });
  source.addControlToEnemy('CONFINE', target, 1);
  expect(target.SPEED).toBe(0);
  target.timeScale = 0.5;
  // At half speed 1.5 seconds count as 0.75, so 0.25 is left; the next 0.7 count as 0.35 and end
  // it.
  pass(1.5, [target]);
  expect(target.SPEED).toBe(0);
  pass(0.7, [target]);
  expect(target.SPEED).toBe(200);
});

test('a freeze stops the clock in battle time, keeps buffs running, and its ice breaks', () => {
  const { source, target } = pair({ END_FREEZE_HURT_INCREASE: 0.5 });
  target.timeScale = 0.5;
  source.addAbnormalDebuffToEnemy('FROSTBITE', target, 2);
  source.addAbnormalDebuffToEnemy('BURN', target, 1);
  source.addControlToEnemy('FREEZE', target, 2);
  pass(0.1, [target]);
  expect([target.isFrozen(), target.timeScale]).toEqual([true, 0]);
  // Must follow the step that sets `bFreeze`; before it the damage would not be counted.
  target.addFrozenHurt(1000, source);
  const { hp } = target;
  pass(1.8, [target]);
  expect(target.isFrozen()).toBe(true);
  // One burn tick of 20, raised by a tenth through the frostbite; these 22 also join the frozen
  // damage.
  expect(target.hp).toBeCloseTo(hp - 20 * 1.1);
  pass(0.2, [target]);
  // The thaw sets the time scale to 1, not back to the earlier 0.5, and ends the frostbite.
  expect([target.isFrozen(), target.timeScale, target.isInAbnormal('FROSTBITE')]).toEqual([false, 1, false]);
  // The second tick comes after the thaw, without the frostbite's tenth.
  expect(target.hp).toBeCloseTo(hp - 22 - 0.4 * (1000 + 22) * 1.5 - 20);
  expect([target.frozenHurt, target.frozenHurtSource]).toEqual([0, undefined]);
});

test('the clock goes on only when the last of freeze and stone is over', () => {
  const { source, target } = pair();
  source.addControlToEnemy('FREEZE', target, 1);
  source.addControlToEnemy('STONE', target, 2);
  pass(1.5, [target]);
  // The freeze has run out, but `bStone` still holds the clock at 0.
  expect([target.isFrozen(), target.isStoned(), target.timeScale]).toEqual([false, true, 0]);
  pass(0.7, [target]);
  expect([target.isStoned(), target.timeScale]).toEqual([false, 1]);
});

test('a destroyed fighter leaves no timer behind and can still be read', () => {
  const { field, source, target } = pair();
  source.addControlToEnemy('FREEZE', target, 1);
  pass(0.1, [target]);
  target.destroy();
  // The freeze timer updates the buffs, so one left registered would throw here.
  target.buffSystem.update = () => {
    throw new Error('called after the end');
  };
  field.updateTimerCalls(1);
  expect([target.bCallerValid, target.ATTACK, target.isInAbnormal('BURN')]).toEqual([false, 0, false]);
});
