/*
 * Shows the number of one draw and its price, or the word for free when the price is zero.
 */
import { db } from '../../../config/db';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { priceOf } from './skin2Rules';

@view
export class CustomSkin2WheelPrice extends bound(CustomComponentBase, 'ui://skin2/CustomSkin2WheelPrice', {
  CC_ctrlBBg: pages(2),
  CC_ctrlBFree: pages(2),
  CC_labelCount: GTextField,
  CC_labelNum: GTextField,
}) {
  fillData(drawNumber: number, index: number): void {
    const draw = db.get_from_skin2_wheel_weight_db(drawNumber);
    // An unknown draw number leaves the row untouched.
    if (!draw) return;
    const [, amount] = priceOf(draw);
    this.labelNum.text = String(draw.id);
    this.labelCount.text = amount ? String(amount) : '免费';
    this.ctrlBFree.selectedIndex = Number(!amount);
    // Indexes 0, 2 and 4 get page 1, the odd ones page 0.
    this.ctrlBBg.selectedIndex = Number(index % 2 === 0);
  }
}
