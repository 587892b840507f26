/*
 * Writes a skill's name and its description, the latter as rich text, into two labels; fillData
 * also takes the skill's id but makes no use of it.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomPetSkillInfo extends bound(CustomComponentBase, 'ui://pet/CustomPetSkillInfo', {
  CC_labelSkillDesc: GRichTextField,
  CC_labelSkillName: GTextField,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(_skillId: string, name: string, desc: string): void {
    this.labelSkillName.text = name;
    this.labelSkillDesc.text = desc;
  }
}
