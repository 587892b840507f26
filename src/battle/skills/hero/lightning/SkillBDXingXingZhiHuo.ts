/*
 * Turns a run of counted sparks into a stock of strikes. Calls to accumulateElectricSparkCount
 * fill the stock, and spark hits in onAttackAfterEffect drain it through the strike rune.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** A single spark starts a fire: after some sparks were made, the next few that hit call a strike. */
export class SkillBDXingXingZhiHuo extends SkillBase {
  @param(0) triggerNeedCount = 0;
  @param(1) leiJiCount = 0;
  attackedCount = 0;
  restLeiJiCount = 0;

  accumulateElectricSparkCount(): void {
    // While strikes are left the short circuit skips the increment, so with 3 and 2 the fourth and
    // fifth sparks count for nothing.
    if (this.restLeiJiCount > 0 || ++this.attackedCount < this.triggerNeedCount) return;
    this.attackedCount = 0;
    this.restLeiJiCount = this.leiJiCount;
  }

  override onAttackAfterEffect(target: FightActor, { hurtTypes }: FightParams): void {
    if (this.restLeiJiCount <= 0 || !hurtTypes.includes(HURT_TYPE.ELECTRIC_SPARK)) return;
    const hub = this.skillOf('SKILL_BD_LEI_JI');
    if (!hub) return;
    // Spent only once the strike rune is found.
    this.restLeiJiCount--;
    hub.triggerLeiJi(target);
  }
}
