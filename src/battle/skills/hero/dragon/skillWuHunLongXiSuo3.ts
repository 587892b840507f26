import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The burst that ends phase 1 may be followed by another. */
export class skillWuHunLongXiSuo3 extends SkillBase {
  @param(0) extraReleaseRatio = 0;
  @param(1) damageRatio = 0;

  getExtraReleaseRatio(): number {
    return this.extraReleaseRatio;
  }
  getDamageRatio(): number {
    return this.damageRatio;
  }
}
