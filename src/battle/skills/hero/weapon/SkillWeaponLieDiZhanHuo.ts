import { ABNORMAL_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The wave sets those on fire whom it hits. */
export class SkillWeaponLieDiZhanHuo extends SkillBase {
  @param(0) burnLayerNum = 0;

  tryAddBurnLayer(enemy: FightActor): void {
    this.role.addAbnormalDebuffToEnemy(ABNORMAL_STATE.BURN, enemy, this.burnLayerNum);
  }
}
