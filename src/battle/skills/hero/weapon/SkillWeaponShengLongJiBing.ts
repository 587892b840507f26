/*
 * Rolls its chance separately for each enemy handed to it, and on success puts the freeze control
 * on him for freezeTime.
 */
import { CONTROL_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The slash may freeze. */
export class SkillWeaponShengLongJiBing extends SkillBase {
  @param(0) freezeProb = 0;
  @param(1) freezeTime = 0;

  doFreze(enemy: FightActor): void {
    if (this.chance('升龙击-冰', this.freezeProb))
      this.role.addControlToEnemy(CONTROL_STATE.FREEZE, enemy, this.freezeTime);
  }
}
