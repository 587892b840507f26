import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Automatic sparks: above this many on the field, a new one flies off without being picked up. */
export class SkillBDZiDongHuoHua extends SkillBase {
  @param(0) autoActiveCount = 0;

  getAutoActiveCount(): number {
    return this.autoActiveCount;
  }
}
