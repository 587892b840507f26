import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GButton } from '../platform/toolkit/GButton';
import type { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { mgrItems } from './mgrItems';

/** A panel that offers stones to inlay with. */
export interface StoneChooser {
  changeInlayCurSelectStoneId(itemId: string): void;
}

/** A stone that the player may choose for an inlay, which takes one. */
@view
export class CustomCostItem extends bound(CustomComponentBase, 'ui://base/CustomCostItem', {
  CC_buttonClick: [GButton, 'onClickStone'],
  CC_ctrlSelect: pages(2),
  CC_labelAmount: GRichTextField,
  CC_loaderIcon: GLoader,
  CC_loaderKuang: GLoader,
}) {
  itemId: string | undefined;
  selectedItemId: string | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        if (itemId === this.itemId) this.fillData(itemId, this.selectedItemId);
      },
    });
  }

  fillData(itemId: string, selectedItemId: string | undefined): void {
    this.itemId = itemId;
    this.selectedItemId = selectedItemId;
    const item = db.get_from_item_db(itemId);
    if (!item) return;
    const held = mgrItems.getItemAmount(itemId);
    this.loaderIcon.url = item.icon;
    this.loaderKuang.url = db.get_from_universal_quality_db(item.quality)?.qualityBgFromItem;
    this.labelAmount.text = `[color=${held >= 1 ? '#1dca53' : '#da6161'}]${held}[/color]/1`;
    this.ctrlSelect.selectedIndex = itemId === selectedItemId ? 0 : 1;
  }

  onClickStone(): void {
    const { itemId } = this;
    if (!itemId || itemId === this.selectedItemId) return;
    let holder: (GComponent & Partial<StoneChooser>) | null | undefined = this.parent;
    while (holder && !holder.changeInlayCurSelectStoneId) holder = holder.parent;
    holder?.changeInlayCurSelectStoneId?.(itemId);
  }
}
