/*
 * One row of the part list: it shows a part's name and page and whether it is chosen, and a tap
 * reports the part through the callback of the last fill.
 */
import { EQUIPMENT_PART } from '../../config/Const';
import { db } from '../../config/db';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

export type ChoosePart = (part: EQUIPMENT_PART) => void;

@view
export class CustomDivineBlessingPartItem extends bound(
  CustomComponentBase,
  'ui://divineBlessing/CustomDivineBlessingPartItem',
  {
    CC_buttonSelectPart: [GButton, 'onClickPart'],
    CC_ctrlPart: pages(...Object.values(EQUIPMENT_PART)),
    CC_ctrlSelect: pages(2),
    CC_textName: GTextField,
  },
) {
  private choose: (() => void) | undefined;

  fillData(part: EQUIPMENT_PART, choose: ChoosePart, bChosen: boolean): void {
    // The part is bound here, so a row that is filled again reports its new part.
    this.choose = () => choose(part);
    // An empty name falls back to the part's key as well, which `??` would not do.
    this.textName.text = db.get_from_equipment_part_db(part)?.name || part;
    this.ctrlPart.selectedPage = part;
    this.ctrlSelect.selectedIndex = Number(bChosen);
  }

  onClickPart(): void {
    this.choose?.();
  }
}
