import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Unlocks the blade's special attack. */
export class skillWuHunYaoDaoSuo1 extends SkillBase {
  /** Despite its name, how far each special hit repels. */
  @param(0) damageRatio = 0;
}
