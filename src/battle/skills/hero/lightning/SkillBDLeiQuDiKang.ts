import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The less HP the hero has, the less he takes, in whole steps. */
export class SkillBDLeiQuDiKang extends SkillBase {
  /** No time, in spite of its name: the share of lost HP that makes one step. */
  @param(0) triggerIntervalReduceTime = 0;
  @param(1) reduceDamageRatio = 0;
  @param(2) maxAddRatio = 0;

  protected override factors: FactorRule[] = [
    { hook: 'onHitBeforeEffect', value: () => 1 - this.reduction(), bStright: true },
  ];

  private reduction(): number {
    const step = this.triggerIntervalReduceTime;
    if (step <= 0) return 0;
    return Math.min(Math.floor((1 - this.actor.hpRatio) / step) * this.reduceDamageRatio, this.maxAddRatio);
  }
}
