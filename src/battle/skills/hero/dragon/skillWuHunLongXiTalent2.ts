import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Bosses suffer more from the debuff of the dragon's roar. */
export class skillWuHunLongXiTalent2 extends SkillBase {
  @param(0) factor = 0;

  getExtraFactor(): number {
    return this.factor;
  }
}
