import type { ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { fillBlow } from '../../../effects/blow';
import type { SkillBase } from '../../SkillBase';

interface CappedDamage {
  /** A share of the enemy's hp. */
  amount: number;
  /** The most that it deals, in the owner's `ATTACK`. */
  maxAttackRatio: number;
  origin: HURT_TYPE;
  element: ATTACK_ATTRIBUTE_TYPE;
}

/** It neither misses nor is critical. An amount of 0 counts as none, and an ordinary attack is dealt instead. */
export function dealCappedDamage(
  owner: FightActor,
  enemy: FightActor,
  { amount, maxAttackRatio, origin, element }: CappedDamage,
): void {
  const fixDamage = Math.min(amount, owner.ATTACK * maxAttackRatio);
  owner.elementalAttackProcess(enemy, fillBlow(owner, { origin, element, fixDamage }));
}

export function strikeWithLightning({ actor, entryId }: SkillBase, enemy: FightActor, factor: number): void {
  actor.controller.skillBDLeiJiSystem.triggerLeiJi(actor, enemy, { k: entryId, v: factor, bStright: true });
}
