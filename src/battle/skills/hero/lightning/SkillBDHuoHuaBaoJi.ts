import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Sparks can be critical, with a part of the critical damage. */
export class SkillBDHuoHuaBaoJi extends SkillBase {
  @param(0) ratio = 0;

  getCriticalDamageReduceRatio(): number {
    return this.ratio;
  }
}
