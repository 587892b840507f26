import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Returning anger: each counter brings some. */
export class SkillTalentHuiNu extends SkillBase {
  @param(0) recoverAngerValue = 0;

  getRecoverAngerValue(): number {
    return this.recoverAngerValue;
  }
}
