import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** When the gauge fills, a share of the damage dealt meanwhile comes down as a burst. */
export class skillWuHunLongXiTalent10 extends SkillBase {
  @param(0) damageRatio = 0;
}
