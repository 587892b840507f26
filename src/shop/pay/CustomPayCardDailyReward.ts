/*
 * Shows one reward as a small icon with its amount.
 */
import { db } from '../../config/db';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomPayCardDailyReward extends bound(
  CustomComponentBase,
  'ui://pay/CustomPayCardDailyReward',
  {
    CC_loadIcon: GLoader,
    CC_labelAmount: GTextField,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, amount: number): void {
    // An item that the table does not know leaves the icon without a url, while the amount is
    // shown all the same.
    this.loadIcon.url = db.get_from_item_db(itemId)?.smallIcon;
    this.labelAmount.text = `x${amount}`;
  }
}
