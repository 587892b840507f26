import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Toxin deepening: poison hurts more. */
export class SkillBDDuSuJiaShen extends SkillBase {
  @param(0) damageRatio = 0;

  getDamageRatio(): number {
    return this.damageRatio;
  }
}
