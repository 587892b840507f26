/*
 * Resolves the piece named in the context, works out which gems suit one of its holes, and lists
 * them along with the gem already in that hole. All of this happens once, when the popup's
 * resource has loaded. Each row is handed the popup itself. `doInlay` and `doTakeOff` both close
 * it and then run the opener's `changeCallback`, if there is one.
 */
import { db } from '../../../config/db';
import { choicesFor } from '../../../merging/choices';
import { GuideManager } from '../../../ui/feedback/GuideManager';
import { bound, FLAG, listOf, own, pages, view } from '../../../ui/view';
import { PopupBase } from '../../../ui/views/PopupBase';
import type { EquipmentRef } from '../../EquipmentData';
import { partRowOf } from '../../equipmentAttributes';
import { pieceOf } from '../references';
import { CustomGemstoneSelectItem } from './CustomGemstoneSelectItem';

declare module '../../../ui/view' {
  interface Contexts {
    PanelGemstoneSelect: { equipmentData: EquipmentRef; slotIdx: number; changeCallback?: () => void };
  }
}

/** Fills one hole of a piece with a gem, or empties it. */
@view
export class PanelGemstoneSelect extends bound(PopupBase, 'ui://equipment/PanelGemstoneSelect', {
  CC_ctrlBEmpty: pages(2),
  CC_ctrlBHaveCur: FLAG,
  CC_gemstoneCur: own(() => CustomGemstoneSelectItem),
  CC_list: listOf(() => CustomGemstoneSelectItem),
}) {
  /**
   * While a guide is running, a tap on the shadow leaves the popup open.
   */
  override isClickShadowClose(): boolean {
    return !GuideManager.hasGuideRunning();
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { equipmentData, slotIdx } = this.context;
    const piece = pieceOf(equipmentData);
    if (!piece) {
      this.close();
      return;
    }
    const holes = piece.param.gemstoneSlots.map(({ gemstoneId }) => gemstoneId);
    // A part without a row gives an empty pool, so `fits` is false for each gem.
    const types = partRowOf(piece.itemId)?.gemstoneTypeIdPool ?? [];
    const current = holes[slotIdx];
    const gems = choicesFor(db.get_gemstone_db(), {
      holes,
      index: slotIdx,
      kindOf: ({ type }) => type,
      fits: ({ type }) => types.includes(type),
    });
    // A falsy id means an empty hole. The current row is then left unfilled, and the controller
    // goes to its page named "false".
    this.ctrlBHaveCur.selectedPage = `${!!current}`;
    if (current) this.gemstoneCur.fillData(current, true, piece, slotIdx, this);
    this.list.fill(gems, (row, { id }) => row.fillData(id, false, piece, slotIdx, this));
    this.ctrlBEmpty.selectedIndex = gems.length ? 0 : 1;
  }

  doInlay(): void {
    this.close();
    this.context.changeCallback?.();
  }

  doTakeOff(): void {
    this.doInlay();
  }
}
