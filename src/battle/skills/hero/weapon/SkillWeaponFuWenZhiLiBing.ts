/*
 * Gives a rune bullet's hit, passed on by the weapon skill, a chance to add one layer of
 * frostbite.
 */
import { ABNORMAL_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Rune bullets may leave frostbite. */
export class SkillWeaponFuWenZhiLiBing extends SkillBase {
  @param(0) freezeProb = 0;

  /**
   * Each enemy hit gets its own draw.
   */
  tryTriggerFuWenZhiLiBing(enemy: FightActor): void {
    if (this.chance('符文之力-冰', this.freezeProb))
      this.role.addAbnormalDebuffToEnemy(ABNORMAL_STATE.FROSTBITE, enemy, 1);
  }
}
