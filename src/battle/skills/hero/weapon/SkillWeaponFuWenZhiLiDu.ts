/*
 * Gives a rune bullet's hit, passed on by the weapon skill, a chance to add one layer of poison.
 */
import { ABNORMAL_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Rune bullets may poison. */
export class SkillWeaponFuWenZhiLiDu extends SkillBase {
  @param(0) poisonProb = 0;

  /**
   * Each hit draws anew.
   */
  tryTriggerFuWenZhiLiDu(enemy: FightActor): void {
    if (this.chance('符文之力-毒', this.poisonProb))
      this.role.addAbnormalDebuffToEnemy(ABNORMAL_STATE.POISONING, enemy, 1);
  }
}
