import type { ABNORMAL_STATE, ATTACK_ATTRIBUTE_TYPE, HURT_TYPE, SKILL_TYPE } from '../../config/Const';
import type { FightActor } from '../actors/fight/FightActor';
import type { FightParams } from '../actors/fight/FightParams';

export type FactorHook = 'onAttackBeforeEffect' | 'onAttackBeforeEffect_2' | 'onHitBeforeEffect';

/**
 * When a skill changes the damage of a blow, and by how much. `other` is the fighter at the blow's other end.
 *
 *     protected override factors: FactorRule[] = [{ element: 'ICE', value: () => this.iceDamage }];
 */
export interface FactorRule {
  /** Default: `onAttackBeforeEffect`. With `onHitBeforeEffect` the rule is for the hits that the fighter takes. */
  hook?: FactorHook;

  // The conditions: all that are given must hold, and they are tested in this order.
  hurtType?: HURT_TYPE;
  element?: ATTACK_ATTRIBUTE_TYPE;
  skillType?: SKILL_TYPE;
  /** An abnormal state that the other fighter must be in. */
  state?: ABNORMAL_STATE;
  when?(other: FightActor, fightParams: FightParams): boolean;

  /** A 0 is pushed like any other value; without a value the blow stays as it is. */
  value?(other: FightActor, fightParams: FightParams): number | undefined;
  /** The damage is multiplied by the value itself, not by 1 + the value. */
  bStright?: boolean;
  /** What else happens when the factor is pushed; all that happens in a rule that has no `value`. */
  after?(other: FightActor, fightParams: FightParams): void;
}

export function hookOf(rule: FactorRule): FactorHook {
  return rule.hook ?? 'onAttackBeforeEffect';
}

/** Pushes the rule's factor under the key, if the blow is one that the rule is for. */
export function applyRule(rule: FactorRule, k: string, other: FightActor, fightParams: FightParams): void {
  const { hurtType, element, skillType, state, bStright = false } = rule;
  if (hurtType && !fightParams.hurtTypes.includes(hurtType)) return;
  if (element && !fightParams.attackAttributeTypes.includes(element)) return;
  if (skillType && fightParams.skillType !== skillType) return;
  if (state && !other.isInAbnormal(state)) return;
  if (rule.when && !rule.when(other, fightParams)) return;
  if (rule.value) {
    const v = rule.value(other, fightParams);
    if (v === undefined) return;
    (rule.hook === 'onHitBeforeEffect' ? fightParams.hitFactors : fightParams.factors).push({
      k,
      v,
      bStright,
    });
  }
  rule.after?.(other, fightParams);
}
