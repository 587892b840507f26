import { ATTACK_ATTRIBUTE_TYPE } from '../../../../config/Const';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** One more knife when the player's weapon is electric. */
export class skillWuHunYaoDaoTalent5 extends SkillBase {
  @param(0) damageRatio = 0;

  isSkillActive(): boolean {
    const element: unknown = this.actor.gameContext.mgrRole_getBatchData()?.baseData.WEAPON_ATTRIBUTE;
    return element === ATTACK_ATTRIBUTE_TYPE.ELECTRIC;
  }
}
