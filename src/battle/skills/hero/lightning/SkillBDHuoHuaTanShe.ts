import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Spark bounce: a spark jumps on to further enemies, weaker each time. */
export class SkillBDHuoHuaTanShe extends SkillBase {
  @param(0) maxBounceCount = 0;
  /** The share of its damage that a spark keeps at each jump. */
  @param(1) bounceDecreaseRatio = 0;

  getMaxBounceCount(): number {
    return this.maxBounceCount;
  }
  getBounceDecreaseRatio(): number {
    return this.bounceDecreaseRatio;
  }
}
