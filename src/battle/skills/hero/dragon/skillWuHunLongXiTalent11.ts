import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Once a boss has entered, every so many bursts bring another. */
export class skillWuHunLongXiTalent11 extends SkillBase {
  @param(0) extraReleaseCount = 0;
  @param(1) damageRatio = 0;
}
