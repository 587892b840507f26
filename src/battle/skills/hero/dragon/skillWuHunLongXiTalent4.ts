import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Phase 1 raises poison damage too. */
export class skillWuHunLongXiTalent4 extends SkillBase {
  @param(0) damageRatio = 0;

  getDamageRatio(): number {
    return this.damageRatio;
  }
}
