/*
 * Puts elemental states on sample fighters and compares hp, layers and attributes with worked-out
 * figures, with the draws fixed beforehand. The skills handed to `pair` are the ones a debuff
 * finds when it asks its source through `skillOf`. Most tests add a state through the source, let
 * time pass on the target or strike it, then read the result. The last one leaves the source out
 * and makes its debuff from a registered class.
 */
import { expect, test, vi } from 'vitest';
import {
  fighterOf,
  fixDraws,
  pass,
  readBuffEntries,
  sampleField,
} from '../../../tests/support/sampleFighter';
import { BuffSystem } from './BuffSystem';
import { DebuffElectricalResistanceAbnormal } from './buffs/DebuffElectricalResistanceAbnormal';
import type { DebuffPoisoning } from './buffs/DebuffPoisoning';

/** A source with these skills by logic id, and a target of 10,000 hp. */
function pair(skills: Record<string, object> = {}, target = {}) {
  const field = sampleField();
  fixDraws(field);
  const source = fighterOf({ ATTACK: 1000, HP: 1000 }, field);
  // An id that is not listed answers undefined, so a debuff carries on without that skill. The
  // `entryId` matters because `raiseCapBy` files the extra layers under it.
  source.skillSystem.getSkillByEntryLogicId = (id: string) =>
    skills[id] && ({ entryId: id, ...skills[id] } as any);
  return { field, source, target: fighterOf({ HP: 10000, ...target }, field) };
}

test('burn ticks per layer, and a second attacker only adds to it', () => {
  const { field, source, target } = pair();
  source.addAbnormalDebuffToEnemy('BURN', target, 2);
  fighterOf({ ATTACK: 5 }, field).addAbnormalDebuffToEnemy('BURN', target, 1);
  // `BuffSystem` finds a buff by entry id only after an update has cached it, so the state does
  // not show yet.
  expect(target.isInAbnormal('BURN')).toBe(false);
  pass(1.05, [target], 0.05);
  // The 600 lost are 200 for each of 3 layers, on the ATTACK of 1000 of the first attacker, who
  // stays the source.
  expect([target.hp, target.getAbnormalDebuff('BURN')!.level]).toEqual([9400, 3]);
});

test('a resonance skill raises the cap and eats layers', () => {
  const triggerHurt = vi.fn();
  const { source, target } = pair({
    SKILL_GONG_MING_BASE_HUO: { getBurnLayer: () => 3 },
    SKILL_GONG_MING_HUO3: {
      isInEffectLayer: (n: number) => n > 6,
      getConsumeLayerPerSecond: () => 2,
      triggerHurt,
    },
  });
  source.addAbnormalDebuffToEnemy('BURN', target, 20);
  pass(3.15, [target], 0.05);
  // The 20 layers are cut to a cap of 8, which includes the 3 from `getBurnLayer`. One call takes
  // 2, and the 6 that remain fail `n > 6`, so no second call follows.
  expect([target.getAbnormalDebuff('BURN')!.level, triggerHurt.mock.calls]).toEqual([6, [[target]]]);
});

test('poison ticks faster with its skills, reads its marks, and bursts', () => {
  const { field, source, target } = pair({ SKILL_BD_DU_SU_JI_SU: { getFreqRatio: () => 0.5 } });
  source.addAbnormalDebuffToEnemy('POISONING', target, 7);
  source.addAbnormalDebuffToEnemy('DU_SU_BIAO_JI', target, 1);
  pass(0.7, [target], 0.02);
  expect(target.hp).toBeCloseTo(10000 - 1000 * 0.7 * 1.1);
  expect(target.EXTRA_MAX_POISON_STACKS).toBe(1);

  const poison = target.getAbnormalDebuff('POISONING') as DebuffPoisoning;
  const burst = (keepRatio: number) => {
    // Full hp before each burst, so that the difference is the damage of that burst alone.
    target.hp = 10000;
    poison.explosive(keepRatio, field.getFightParamsFromPool(), false);
    return 10000 - target.hp;
  };
  expect(burst(0.5)).toBeCloseTo(770 * 8);
  // Half of 7 layers is 3.5, and 3 stay. The burst that keeps nothing has to come last, because it
  // ends the buff.
  expect(poison.level).toBe(3);
  burst(0);
  expect(poison.bAlive).toBe(false);
});

test('frostbite slows by the layer and freezes at its cap', () => {
  const { source, target } = pair({}, { SPEED: 200, RAPID: 1, CONTROL_RESISTANCE: 0.5 });
  source.addAbnormalDebuffToEnemy('FROSTBITE', target, 4);
  expect([target.SPEED, target.RAPID, target.freezeDuration]).toEqual([160, 0.8, 0]);
  source.addAbnormalDebuffToEnemy('FROSTBITE', target, 1);
  expect(target.freezeDuration).toBe(1);
});

test('lightning on the electrified hurts more and wakes the skills of the source', () => {
  const addBurnLayer = vi.fn();
  const { field, source, target } = pair({
    SKILL_GONG_MING_LEI_HUO: { addBurnLayer },
    SKILL_GONG_MING_LEI_WU: { getFactor: () => 1 },
  });
  source.addAbnormalDebuffToEnemy('ELECTRIFY', target, 2);
  const blow = field.getFightParamsFromPool();
  blow.attackSource = source;
  blow.attackAttributeTypes.push('ELECTRIC');
  blow.hurtTypes.push('LIGHTNING_HIT');
  source.elementalAttackProcess(target, blow);
  expect(target.hp).toBeCloseTo(10000 - 1000 * 1.2 * 2);
  expect(addBurnLayer).toHaveBeenCalledWith(target, 2);
});

test('lightning resistance breaks at the cap, once, for one duration', () => {
  const { field, target } = pair();
  readBuffEntries({ DebuffElectricalResistanceAbnormal: [0.5, 2, 3] });
  BuffSystem.registerBuffClass('DebuffElectricalResistanceAbnormal', DebuffElectricalResistanceAbnormal);
  target.createEntryWithUUID('DebuffElectricalResistanceAbnormal', 'key');
  const debuff = target.buffSystem.getBuff('key')!;
  const factors = () => {
    const blow = field.getFightParamsFromPool();
    blow.attackAttributeTypes.push('ELECTRIC');
    // Asks the hook directly on a new blow, so no damage is dealt and no factor is left from an
    // earlier call.
    debuff.onHitBeforeEffect(target, blow);
    return blow.hitFactors.map(({ v }) => v);
  };
  debuff.addLayer(1);
  expect([debuff.level, factors()]).toEqual([2, []]);
  debuff.addLayer(1);
  expect([debuff.level, factors()]).toEqual([3, [0.5]]);
  pass(1, [target]);
  // At the cap a further layer must not renew the life: 1 + 1.2 seconds exceed the duration of 2,
  // whereas a renewed life would have 0.8 left.
  debuff.addLayer(1);
  pass(1.2, [target]);
  expect(debuff.bAlive).toBe(false);
});
