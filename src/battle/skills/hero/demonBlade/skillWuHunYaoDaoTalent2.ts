import { MAX_SEARCH_RANGE } from '../../../../config/Const';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import { hasMie } from './bladeChecks';

/** One more knife while an enemy in view carries the stronger mark. */
export class skillWuHunYaoDaoTalent2 extends SkillBase {
  @param(0) damageRatio = 0;

  isSkillActive(): boolean {
    return !!this.controller.getEnemyByPriority(this.actor, MAX_SEARCH_RANGE, true, hasMie);
  }
}
