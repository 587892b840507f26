import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The crippling blast grows with the hp that the hero lacks. */
export class SkillBDZhiCanRanBao extends SkillBase {
  /** The share of his hp that makes one step. */
  @param(0) perLoseHpRatio = 0;
  @param(1) damageRatio = 0;

  protected override factors: FactorRule[] = [{ hurtType: 'EXPLOSIVE', value: () => this.getFactor() }];

  private getFactor(): number {
    if (this.perLoseHpRatio <= 0) return 0;
    const hundredthsOfSteps = Math.floor(((1 - this.actor.hpRatio) / this.perLoseHpRatio) * 100);
    return (this.damageRatio * hundredthsOfSteps) / 100;
  }
}
