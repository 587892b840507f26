/*
 * Lists the equipment parts in the order of EQUIPMENT_PART and marks the current one; each row
 * gets the caller's `choose` and calls it with its own part.
 */
import { EQUIPMENT_PART } from '../../config/Const';
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { type ChoosePart, CustomDivineBlessingPartItem } from './CustomDivineBlessingPartItem';

@view
export class CustomDivineBlessingPart extends bound(
  CustomComponentBase,
  'ui://divineBlessing/CustomDivineBlessingPart',
  { CC_listPart: listOf(() => CustomDivineBlessingPartItem) },
) {
  fillData(current: EQUIPMENT_PART, choose: ChoosePart): void {
    this.listPart.fill(Object.values(EQUIPMENT_PART), (row, part) =>
      row.fillData(part, choose, part === current),
    );
  }
}
