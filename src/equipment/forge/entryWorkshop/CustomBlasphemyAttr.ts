/*
 * Shows one candidate entry as a row and remembers its place in the list. `PanelBlasphemy` fills
 * the rows and reads `curIndex` from the tapped one to learn which candidate was picked.
 */
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { EquipmentData } from '../../EquipmentData';
import { showEntry } from '../../entryRows';

/** One candidate of a blasphemy. Its dialog takes the taps. */
@view
export class CustomBlasphemyAttr extends bound(
  CustomComponentBase,
  'ui://equipmentAttr/CustomBlasphemyAttr',
  {
    CC_ctrlSelect: pages(2),
    CC_labelBaseAttriName: GTextField,
    CC_labelBaseAttriValue: GTextField,
    CC_loaderQuality: GLoader,
  },
) {
  /**
   * −1 until the row is filled.
   */
  curIndex = -1;

  fillData(entryId: string, index: number, bChosen: boolean, { itemId }: EquipmentData): void {
    this.curIndex = index;
    // Page 1 marks the chosen row, page 0 the others.
    this.ctrlSelect.selectedIndex = Number(bChosen);
    const row = {
      marker: this.loaderQuality,
      name: this.labelBaseAttriName,
      value: this.labelBaseAttriValue,
    };
    // Only the piece's item id is passed along with the entry, not the piece itself.
    showEntry(row, { entryId, itemId });
  }
}
