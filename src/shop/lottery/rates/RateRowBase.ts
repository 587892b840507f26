/*
 * Fills one row of a rate dialog with a prize's name, its count and its chance. Subclasses look up
 * the prize in their own table and pass it to showRate.
 */
import { db } from '../../../config/db';
import { showQualityName } from '../../../items/qualityLook';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { pages, withChildren } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { ratioText } from './rates';

interface Prize {
  itemId: string;
  itemCount: number;
  /** In place of the item's name and count. */
  words?: string;
}

/** One prize of a rate dialog, with its chance. */
export class RateRowBase extends withChildren(CustomComponentBase, {
  CC_ctrlBSingle: pages(2),
  CC_labelName: GTextField,
  CC_labelRatio: GTextField,
}) {
  protected showRate(prize: Prize | null, ratio: number, index: number): void {
    const item = prize && db.get_from_item_db(prize.itemId);
    // A count of 5 appends ' x5'; a count of 1 appends nothing.
    const count = prize && prize.itemCount > 1 ? ` x${prize.itemCount}` : '';
    // Given words replace both name and count.
    this.labelName.text = prize?.words ?? (item?.name ?? '') + count;
    if (item) showQualityName(this.labelName, item.quality);
    // A ratio of 1250 reads '12.50%'.
    this.labelRatio.text = ratioText(ratio);
    this.ctrlBSingle.selectedIndex = index % 2;
  }
}
