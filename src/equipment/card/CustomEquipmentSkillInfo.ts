/*
 * Shows the name and text of a weapon skill in a box as high as its text, and answers whether the
 * player's talent frees such skills. The detail card asks the same question for its lock mark.
 */
import { db } from '../../config/db';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTalent } from '../../talents/mgrTalent';
import { WEAPON_SKILL_TALENT } from '../../talents/RoleTalents';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** The hero uses the skill of his weapon only once he has learned a talent. */
export function isWeaponSkillFreed(): boolean {
  return mgrTalent.isLearnedTalent(WEAPON_SKILL_TALENT);
}

@view
export class CustomEquipmentSkillInfo extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentSkillInfo',
  {
    CC_labelSkillDesc: GRichTextField,
    CC_labelSkillName: GTextField,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(skillId: string): void {
    // An unknown id gives empty texts.
    const { name = '', desc = '' } = db.get_from_weapon_skill_db(skillId) ?? {};
    const { labelSkillName, labelSkillDesc } = this;
    labelSkillName.text = name;
    labelSkillDesc.text = isWeaponSkillFreed()
      ? desc
      : `${desc}\n学习天赋 [color=#fc6749]【武魂解放】[/color]后自动使用武器技`;
    // Comes after the texts, whose height it reads. The gap above the name is repeated at the
    // bottom: 50 + 120 + 12 gives 182.
    this.height = labelSkillDesc.y + labelSkillDesc.height + labelSkillName.y;
  }
}
