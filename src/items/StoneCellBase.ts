/*
 * Draws one stone with its icon, quality frame and held amount, and hands a tap on to the panel
 * around it. The cell remembers both ids of the last `fillData` and redraws from them when the
 * amount of its stone changes. It does not change the choice itself: the panel has to call
 * `fillData` again to show a new one.
 */
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GButton } from '../platform/toolkit/GButton';
import { GLoader } from '../platform/toolkit/GLoader';
import type { GRichTextField } from '../ui/controls/GRichTextField';
import { pages, withChildren } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { mgrItems } from './mgrItems';

/** A panel that offers stones to work with. */
export interface StoneChooser {
  changeInlayCurSelectStoneId(itemId: string): void;
}

/** A stone that the player may choose for an operation, which takes one. */
export abstract class StoneCellBase extends withChildren(CustomComponentBase, {
  CC_buttonClick: [GButton, 'onClickStone'],
  CC_ctrlSelect: pages(2),
  CC_loaderIcon: GLoader,
}) {
  itemId: string | undefined;
  selectedItemId: string | undefined;

  /** The children that each package names in its own way. */
  protected abstract get look(): { amount: GRichTextField; frame: GLoader };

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
    const held = mgrItems.getItemAmount(itemId);
    const { amount, frame } = this.look;
    this.loaderIcon.url = item?.icon;
    frame.url = item && db.get_from_universal_quality_db(item.quality)?.qualityBgFromItem;
    // One stone is needed, so 3 held reads 3/1 in green and none held reads 0/1 in red.
    amount.text = item ? `[color=${held >= 1 ? '#1dca53' : '#da6161'}]${held}[/color]/1` : '';
    this.ctrlSelect.selectedIndex = itemId === selectedItemId ? 0 : 1;
  }

  onClickStone(): void {
    const { itemId } = this;
    // A cell without a stone and the stone already chosen are passed over, so a second tap does
    // not tell the panel again.
    if (!itemId || itemId === this.selectedItemId) return;
    // In a panel that lacks the method a tap does nothing.
    this.getPanel<Partial<StoneChooser>>()?.changeInlayCurSelectStoneId?.(itemId);
  }
}
