import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Every hit of a burst first sets its enemy on fire. */
export class skillWuHunLongXiTalent8 extends SkillBase {
  @param(0) burnLayer = 0;
}
