import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Virulence amplification. Tables name it, but nothing reads its values. */
export class SkillBDJuDuZengFu extends SkillBase {
  @param(0) minPoisonDamageIncr = 0;
  @param(1) maxPoisonDamageIncr = 0;

  getExtraMinPoisonDamageIncr(): number {
    return this.minPoisonDamageIncr;
  }
  getExtraMaxPoisonDamageIncr(): number {
    return this.maxPoisonDamageIncr;
  }
}
