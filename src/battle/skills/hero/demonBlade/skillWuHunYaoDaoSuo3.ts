/*
 * Holds one damage ratio and reports itself active without any condition.
 */
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** One more knife. */
export class skillWuHunYaoDaoSuo3 extends SkillBase {
  @param(0) damageRatio = 0;

  isSkillActive(): boolean {
    return true;
  }
}
