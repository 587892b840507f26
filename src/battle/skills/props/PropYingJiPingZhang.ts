import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { param } from '../param';
import { RestoringProp } from './RestoringProp';

/** The emergency barrier: shields, and weaker blows while it lasts. */
export class PropYingJiPingZhang extends RestoringProp {
  @param(3) damageReduction = 0;
  protected readonly prefab = 'game/effProp/prop2';
  protected readonly sound = 'emergency_barrier';

  protected restore(ratio: number): void {
    this.role.addShild(this.role.HP * ratio, 0);
  }

  override onHitBeforeEffect(_attacker: FightActor, fightParams: FightParams): boolean {
    if (this.isActive()) this.addHitFactor(fightParams, 1 - this.damageReduction, true);
    return false;
  }
}
