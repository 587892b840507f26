/*
 * Raises the toughness that a blow takes by a share of itself.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

export class SkillGongMingWu2 extends SkillBase {
  @param(0) toughnessAddRatio = 0;

  override onAttackBeforeEffect(_target: FightActor, fightParams: FightParams): void {
    // With a ratio of 0.5, 10 becomes 15. Undefined stays undefined instead of turning into NaN.
    if (fightParams.toughness) fightParams.toughness *= 1 + this.toughnessAddRatio;
  }
}
