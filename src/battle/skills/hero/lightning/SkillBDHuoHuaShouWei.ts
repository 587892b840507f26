import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Spark guard: each spark on the field softens the hits that the hero takes. */
export class SkillBDHuoHuaShouWei extends SkillBase {
  @param(0) damageReductionRatio = 0;

  protected override factors: FactorRule[] = [
    {
      hook: 'onHitBeforeEffect',
      value: () => 1 - this.damageReductionRatio * this.controller.getHuoHuaNum(),
      bStright: true,
    },
  ];
}
