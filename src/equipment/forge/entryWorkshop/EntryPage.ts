import type { GList } from '../../../platform/toolkit/GList';
import type { CustomEquipmentAttribute } from '../../CustomEquipmentAttribute';
import type { EquipmentData } from '../../EquipmentData';
import { WorkshopPage } from '../WorkshopPage';
import type { PanelEquipEntrysMain } from './PanelEquipEntrysMain';

export abstract class EntryPage extends WorkshopPage<PanelEquipEntrysMain> {
  protected override readonly noPieceTip = '请先选择装备';

  /** A row hands its tap to the screen. The page's index tells it which of the screen's methods to call. */
  protected showEntries(list: GList<CustomEquipmentAttribute>, piece: EquipmentData, chosen: number): void {
    const { curPageIndex } = this.screen;
    list.fill(piece.param.entrys, (row, entry, index) =>
      row.fillData(entry, piece, index, curPageIndex, index === chosen, true),
    );
  }
}
