import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Phase 1 raises fire damage further. */
export class skillWuHunLongXiTalent3 extends SkillBase {
  @param(0) damageRatio = 0;

  getDamageRatio(): number {
    return this.damageRatio;
  }
}
