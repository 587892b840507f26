import { bound, listOf, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { CustomEquipmentAttribute } from './CustomEquipmentAttribute';
import type { EquipmentData, EquipmentEntry } from './EquipmentData';
import { stackRows } from './entryRows';

/** The entries of a piece. */
@view
export class CustomEquipmentInfoGroup1 extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentInfoGroup1',
  {
    CC_list: listOf(() => CustomEquipmentAttribute),
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(piece: EquipmentData, entries: readonly EquipmentEntry[], playEffect = false): void {
    const render = (bFlash: boolean) =>
      stackRows(this, entries, (row: CustomEquipmentAttribute, entry, i) =>
        row.fillData(entry, piece, i, 0, false, false, bFlash),
      );
    render(false);
    // A flash stays where its row was at that moment, so the rows are lined up first.
    if (playEffect) render(true);
  }
}
