import { param } from '../param';
import { SkillPropBase } from './SkillPropBase';

/** The blank page does nothing itself: the hand repeats the last prop, a little better by these two. */
export class PropKongBaiShuYe extends SkillPropBase {
  @param(0) damageRatio = 0;
  @param(1) recoverRatio = 0;

  getDamageRatio(): number {
    return this.damageRatio;
  }
  getRecoverRatio(): number {
    return this.recoverRatio;
  }
}
