/*
 * Rolls its chance for each enemy handed to it, once per strike as the caller spares repeats, and
 * on success adds one layer of electricity.
 */
import { ABNORMAL_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Each dash may electrify. */
export class SkillWeaponWuYingWuLianZhanLei extends SkillBase {
  @param(0) electroProb = 0;

  tryAddElectroLayer(enemy: FightActor): void {
    if (this.chance('无影五连斩-雷', this.electroProb))
      this.role.addAbnormalDebuffToEnemy(ABNORMAL_STATE.ELECTRIFY, enemy, 1);
  }
}
