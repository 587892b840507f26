/*
 * Shows one cost as held against needed, and marks whether it can be paid. `fillData` keeps the
 * item and the need, so that a message about a changed amount can repeat the fill without the
 * caller.
 */
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { CustomLabelBase } from '../ui/views/CustomLabelBase';
import { mgrItems } from './mgrItems';

/** One cost of an operation: what is held against what is needed. */
@view
export class CustomConsumeItem extends bound(CustomLabelBase, 'ui://base/CustomConsumeItem', {
  CC_buttonIcon: [GLoader, 'onClickIcon'],
  CC_ctrlEnough: pages(2),
  CC_labelHave: GTextField,
  CC_labelNeed: GTextField,
}) {
  itemId: string | undefined;
  needAmount = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        // Messages about other items are ignored, as are those that come before the first fill,
        // when no item is set yet.
        if (itemId === this.itemId) this.fillData(itemId, this.needAmount);
      },
    });
  }

  @CustomLabelBase.requireResourceLoaded
  fillData(itemId: string, needAmount: number): void {
    this.itemId = itemId;
    this.needAmount = needAmount;
    const held = mgrItems.getItemAmount(itemId);
    this.buttonIcon.url = db.get_from_item_db(itemId)?.smallIcon;
    this.labelHave.text = formatSigal2Chinese(held);
    this.labelNeed.text = `/${formatSigal2Chinese(needAmount)}`;
    // Page 0 means too little, page 1 enough. Holding exactly the needed amount counts as enough:
    // 5 of 5 gives page 1.
    this.ctrlEnough.selectedIndex = held < needAmount ? 0 : 1;
  }

  onClickIcon(): void {
    if (this.itemId) mgrTip.showItemDetail(this.itemId);
  }
}
