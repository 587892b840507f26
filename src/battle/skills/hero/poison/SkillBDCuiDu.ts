/*
 * Gives a hit of the direct type a chance to add one layer of poison to its target.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Venom coating: direct blows may poison. */
export class SkillBDCuiDu extends SkillBase {
  @param(0) ratio = 0;

  override onAttackAfterEffect(target: FightActor, { hurtTypes }: FightParams): void {
    // The type is tested first, so other hits take no draw.
    if (hurtTypes.includes('DIRECT_DAMAGE') && this.chance('中毒', this.ratio)) {
      this.actor.addAbnormalDebuffToEnemy('POISONING', target, 1);
    }
  }
}
