/*
 * Shows an item's icon with its amount, both set by a single fill.
 */
import { db } from '../config/db';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

/** An item without a frame. No layout holds it. */
@view
export class CustomGetItem extends bound(CustomComponentBase, 'ui://gotItem/CustomGetItem', {
  CC_labelAmount: GTextField,
  CC_loaderIcon: GLoader,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, amount: number): void {
    this.loaderIcon.url = db.get_from_item_db(itemId)?.icon;
    // The amount is written out in full, without the shortening that other cells use: 12345 reads
    // "x12345".
    this.labelAmount.text = `x${amount}`;
  }
}
