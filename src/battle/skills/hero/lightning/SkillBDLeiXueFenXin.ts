/*
 * Gives attacks of the strike type a damage factor and makes the hero pay for each with HP.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Thunder-blood: strikes are stronger, and each costs a share of the HP that is left. */
export class SkillBDLeiXueFenXin extends SkillBase {
  @param(0) costHpRatio = 0;
  @param(1) damageIncreaseRatio = 0;

  protected override factors: FactorRule[] = [
    { hurtType: HURT_TYPE.LIGHTNING_HIT, value: () => this.damageIncreaseRatio },
  ];

  override onAttackAfterEffect(_target: FightActor, { hurtTypes }: FightParams): void {
    // Measured on what is left, so the cost shrinks: at 0.1, 1000 falls to 900 and then to 810.
    if (hurtTypes.includes(HURT_TYPE.LIGHTNING_HIT)) this.actor.hp -= this.actor.hp * this.costHpRatio;
  }
}
