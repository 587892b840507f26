import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Reserve: each layer of composure makes anger come faster. */
export class SkillTalentChuBei extends SkillBase {
  @param(0) angerRatio = 0;

  getAngerRate(): number {
    return this.angerRatio;
  }
}
