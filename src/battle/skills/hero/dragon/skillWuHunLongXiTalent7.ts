import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** These ratios replace those of lock 1. */
export class skillWuHunLongXiTalent7 extends SkillBase {
  @param(0) damageRatio = 0;
  @param(1) maxDamageRatio = 0;
  @param(2) recoverHpRatio = 0;
}
