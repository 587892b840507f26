/*
 * Adds a factor to blasts alone, and only while the target's share of hp is low enough.
 */
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Deadly withering: blasts hurt a wounded enemy more. */
export class SkillBDZhiMingDiaoLing extends SkillBase {
  @param(0) hpRatio = 0;
  @param(1) damageRatio = 0;

  protected override factors: FactorRule[] = [
    {
      hurtType: 'EXPLOSIVE',
      // The bound itself counts, so an hpRatio of 1 covers even an unhurt enemy.
      when: (target) => target.hpRatio <= this.hpRatio,
      value: () => this.damageRatio,
    },
  ];
}
