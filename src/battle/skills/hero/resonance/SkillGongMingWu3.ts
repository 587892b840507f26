import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Critical blows without an element hurt more, and each weapon-skill hit gives anger back. */
export class SkillGongMingWu3 extends SkillBase {
  @param(0) critAddRatio = 0;
  /** How much anger a hit gives back, as a share of the full anger. */
  @param(1) returnToughnessRatio = 0;

  override onAttackBeforeEffect(_target: FightActor, fightParams: FightParams): void {
    const { actor } = this;
    if (!actor.isElementalDamage(fightParams)) {
      fightParams.criticalDamageAddRatio = (fightParams.criticalDamageAddRatio ?? 0) + this.critAddRatio;
    }
    if (fightParams.skillType === 'MAIN_WEAPON') actor.anger += actor.ANGER_LIMIT * this.returnToughnessRatio;
  }
}
