/*
 * Gives ghost blows, known by their BAI_GUI hurt type, a chance to add one layer of poison once
 * the attack is done.
 */
import { ABNORMAL_STATE, HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The ghosts' blows may poison. */
export class SkillWeaponBaiGuiYeXingDu extends SkillBase {
  @param(0) addPoisonProb = 0;

  override onAttackAfterEffect(enemy: FightActor, { hurtTypes }: FightParams): void {
    // Other blows leave before the chance is drawn.
    if (!hurtTypes.includes(HURT_TYPE.BAI_GUI)) return;
    if (this.chance('百鬼夜行', this.addPoisonProb))
      this.role.addAbnormalDebuffToEnemy(ABNORMAL_STATE.POISONING, enemy, 1);
  }
}
