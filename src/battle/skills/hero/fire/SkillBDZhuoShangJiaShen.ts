import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Burn deepening: poison hurts more for each burn layer of its target. */
export class SkillBDZhuoShangJiaShen extends SkillBase {
  @param(0) poisonDamageRatio = 0;

  protected override factors: FactorRule[] = [
    {
      element: 'POISON',
      value: (target) => this.poisonDamageRatio * (target.getAbnormalDebuff('BURN')?.level ?? 0),
    },
  ];
}
