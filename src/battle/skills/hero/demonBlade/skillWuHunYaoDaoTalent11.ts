import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import { isAwakenedSwordsman } from './bladeChecks';

/** One more knife for an awakened swordsman. */
export class skillWuHunYaoDaoTalent11 extends SkillBase {
  @param(0) damageRatio = 0;

  isSkillActive(): boolean {
    return isAwakenedSwordsman(this.actor.gameContext);
  }
}
