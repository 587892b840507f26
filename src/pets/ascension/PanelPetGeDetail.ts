/*
 * Lists the effects that ascension brings to a kind of pet, with the skill of level 1 at the head
 * and the later levels below. It draws once, on loading, from the config tables and the context,
 * so it needs no owned pet and does not follow later changes.
 */
import { db } from '../../config/db';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { ascensionsOf } from './ascensionRules';
import { CustomPetGeDetail } from './CustomPetGeDetail';

declare module '../../ui/view' {
  interface Contexts {
    /** Level 0 is a preview, in which every level counts as reached. */
    PanelPetGeDetail: { petId: string; geLv?: number };
  }
}

/** What each ascension of a kind of pet brings. */
@view
export class PanelPetGeDetail extends bound(PopupBase, 'ui://petGe/PanelPetGeDetail', {
  CC_labelDesc: GTextField,
  CC_labelName: GTextField,
  CC_list: listOf(() => CustomPetGeDetail),
  CC_loaderSkillIcon: GLoader,
}) {
  override PANEL_NAME = '宠物升格效果详情';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { petId, geLv } = this.context;
    // Level 1 supplies the heading whatever level was passed in.
    const first = db.get_from_pet_ge_db(petId, 1);
    this.labelName.text = first?.skillName ?? '';
    this.labelDesc.text = first?.skillDesc ?? '';
    this.loaderSkillIcon.url = first?.skillIcon;
    // Level 1 already fills the heading, so it is left out of the list.
    const later = ascensionsOf(petId).filter(({ level }) => level !== 1);
    // With `geLv` 2, row 2 is reached and row 3 is not. With 0 or no level, `!geLv` marks every
    // row as reached.
    this.list.fill(later, (cell, row) => cell.fillData(row, !geLv || row.level <= geLv));
  }
}
