/*
 * Moves the hero's role into the weapon skill state on request, provided that the skill is active.
 */
import { EQUIPMENT_PART, ROLE_STATE } from '../../../../config/Const';
import { SkillBase } from '../../SkillBase';
import { isAwakenedSwordsman } from './bladeChecks';

/** Phase 2 starts an awakened swordsman's weapon skill, whatever his anger. */
export class skillWuHunYaoDaoTalent12 extends SkillBase {
  isSkillActive(): boolean {
    return isAwakenedSwordsman(this.actor.gameContext);
  }

  tryTriggerSkill(): void {
    if (!this.isSkillActive()) return;
    const weapon = this.actor.gameContext.mgrEquipment_getWearedEquipmentByPart(EQUIPMENT_PART.WEAPON);
    // With no weapon worn, or one without a skill id, the state stays as it is.
    if (weapon?.param?.skillId) this.controller.role.setFSMState(ROLE_STATE.weapon_skill);
  }
}
