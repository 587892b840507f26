import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Poison hurts more on an enemy that carries the debuff of the dragon's roar. */
export class skillWuHunLongXiTalent9 extends SkillBase {
  @param(0) damageRatio = 0;
}
