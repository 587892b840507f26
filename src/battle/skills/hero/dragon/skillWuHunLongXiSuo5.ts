/*
 * Marks each hit of the LONG_XI type as critical before it takes effect and gives it a fixed
 * multiplier.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Bursts are always critical, with a multiplier of their own. */
export class skillWuHunLongXiSuo5 extends SkillBase {
  @param(0) critDamageAddValue = 0;
  @param(1) critDamageConvertRatio = 0;

  override onAttackBeforeEffect(_target: FightActor, fightParams: FightParams): void {
    if (!fightParams.hurtTypes.includes('LONG_XI')) return;
    // With 1 and 0.5 as parameters, a CRITICAL_DAMAGE of 1.2 gives 1 + 1.2 * 0.5 = 1.6.
    fightParams.bMustCritical = true;
    fightParams.fixCriticalDamageValue =
      this.critDamageAddValue + this.actor.CRITICAL_DAMAGE * this.critDamageConvertRatio;
  }
}
