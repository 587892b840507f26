import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Dangerous sparks: with each spark on the field the hero deals more and takes more. */
export class SkillBDWeiXianHuoHua extends SkillBase {
  @param(0) damageIncreaseRatio = 0;
  @param(1) hurtIncreaseRatio = 0;

  protected override factors: FactorRule[] = [
    { value: () => this.damageIncreaseRatio * this.controller.getHuoHuaNum() },
    { hook: 'onHitBeforeEffect', value: () => this.hurtIncreaseRatio * this.controller.getHuoHuaNum() },
  ];
}
