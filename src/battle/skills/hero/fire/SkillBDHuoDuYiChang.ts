/*
 * Called once for each blast that SkillBDRanBao sets off, it hands its charge and debuff entry to
 * the shared chargeDebuff, which keeps the tally on the enemy's poisonResistanceBreakCharge.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import { chargeDebuff } from '../../../effects/chargeDebuff';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Fire-poison anomaly: blasts wear an enemy's poison resistance down. */
export class SkillBDHuoDuYiChang extends SkillBase {
  @param(0, Number.parseFloat) eachAddCharge = 0;
  @param(1) debuffId = '';

  tryAddDebuff(enemy: FightActor): void {
    chargeDebuff(enemy, 'poisonResistanceBreakCharge', {
      amount: this.eachAddCharge,
      entryId: this.debuffId,
      source: this.actor,
    });
  }
}
