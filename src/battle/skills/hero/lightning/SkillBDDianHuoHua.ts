import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Electric spark: a strike may leave one, and the other runes ask for theirs here. */
export class SkillBDDianHuoHua extends SkillBase {
  @param(0) baseTriggerRatio = 0;
  @param(1) factor = 0;

  getTriggerRatio(): number {
    return this.baseTriggerRatio;
  }
  tryTriggerElectricSpark(enemy: FightActor): void {
    if (this.chance('电火花', this.getTriggerRatio())) this.generateElectricSpark(enemy);
  }
  generateElectricSpark(centerActor: FightActor): void {
    this.controller.skillBDDianHuoHuaSystem.generateElectricSpark(this.actor, centerActor, this.factor);
  }
}
