/*
 * Lists the enchant slots of a piece, one row for each entry id.
 */
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomEquipmentEnchantAttr } from '../CustomEquipmentEnchantAttr';
import type { EquipmentData } from '../EquipmentData';
import { stackRows } from '../entryRows';

/** The enchant slots of a piece. */
@view
export class CustomEquipmentInfoGroup3 extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentInfoGroup3',
  {
    CC_list: listOf(() => CustomEquipmentEnchantAttr),
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(piece: EquipmentData): void {
    // The row gets the piece and the slot's index instead of the id, so two slots with the same
    // entry can still be told apart.
    stackRows(this, piece.param.enchantEntryIds, (row: CustomEquipmentEnchantAttr, _, i) =>
      row.fillData(piece, i),
    );
  }
}
