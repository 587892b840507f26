/*
 * Lists the gem holes of a piece, one row for each slot, in the order of the piece's data.
 */
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { EquipmentData } from '../EquipmentData';
import { stackRows } from '../entryRows';
import { isOpenHole } from '../forgeRules';
import { CustomGemstoneAttribute } from './CustomGemstoneAttribute';

/** The holes of a piece. */
@view
export class CustomEquipmentInfoGroup2 extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentInfoGroup2',
  {
    CC_list: listOf(() => CustomGemstoneAttribute),
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData({ param }: EquipmentData): void {
    // A gem id is passed on for open holes alone; for any other hole the row gets null and shows
    // the state of the hole.
    stackRows(this, param.gemstoneSlots, (row: CustomGemstoneAttribute, slot) =>
      row.fillData(slot.state, isOpenHole(slot) ? slot.gemstoneId : null),
    );
  }
}
