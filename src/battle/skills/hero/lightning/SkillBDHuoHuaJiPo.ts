/*
 * After an attack that carries the spark type, adds a fixed charge to the target through
 * chargeDebuff, with the hero as its source.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { chargeDebuff } from '../../../effects/chargeDebuff';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Spark breach: sparks wear an enemy's electric resistance down. */
export class SkillBDHuoHuaJiPo extends SkillBase {
  @param(0) addElectricResistanceCharge = 0;
  @param(1) debuffId = '';

  override onAttackAfterEffect(target: FightActor, { hurtTypes }: FightParams): void {
    // The hook gets the hurt types of the attack just made; one without the spark type leaves the
    // charge as it was.
    if (!hurtTypes.includes(HURT_TYPE.ELECTRIC_SPARK)) return;
    chargeDebuff(target, 'electricResistanceBreakCharge', {
      amount: this.addElectricResistanceCharge,
      entryId: this.debuffId,
      source: this.actor,
    });
  }
}
