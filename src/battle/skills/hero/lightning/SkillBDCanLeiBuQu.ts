import { HURT_TYPE } from '../../../../config/Const';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Wounded thunder: each whole percent of HP that the hero lacks strengthens his strikes. */
export class SkillBDCanLeiBuQu extends SkillBase {
  @param(0) lightningDamageRatio = 0;

  protected override factors: FactorRule[] = [
    {
      hurtType: HURT_TYPE.LIGHTNING_HIT,
      value: () => Math.floor(100 * (1 - this.actor.hpRatio)) * this.lightningDamageRatio,
    },
  ];
}
