import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** A slash may bring a special hit, and phase 2 refills the thunder energy. */
export class skillWuHunYaoDaoTalent6 extends SkillBase {
  @param(0) triggerRatio = 0;
  @param(1) recoverRatio = 0;
}
