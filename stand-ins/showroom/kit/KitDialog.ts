/*
 * Fills the kit's dialog with fixed sample values, so that its controls can be seen in use. The
 * fields used here are the bound CC_ names without their prefix, and those names must agree with
 * the ones in kitPackage.ts.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { CustomConsumeItemList } from '../../../src/items/CustomConsumeItemList';
import { CustomItem } from '../../../src/items/CustomItem';
import { GButton } from '../../../src/platform/toolkit/GButton';
import { GTextField } from '../../../src/platform/toolkit/GTextField';
import { GProgressBar } from '../../../src/ui/controls/GProgressBar';
import { bound, listOf, own, pages, view } from '../../../src/ui/view';
import { KitBase } from './KitBase';
import { GOODS } from './kitPackage';

@view
export class KitDialog extends bound(KitBase, 'ui://kit/KitDialog', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_costs: own(() => CustomConsumeItemList),
  CC_ctrlStars: pages(6),
  CC_item: own(() => CustomItem),
  CC_labelChance: GTextField,
  CC_labelNext: GTextField,
  CC_labelNow: GTextField,
  CC_listItems: listOf(() => CustomItem),
  CC_progress: GProgressBar,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.item.fillData({ itemId: '41' });
    // The index runs from 0 to 5, six pages for a row of five stars.
    this.ctrlStars.selectedIndex = 3;
    [this.labelNow.text, this.labelNext.text, this.labelChance.text] = ['120', '135', '80%'];
    this.progress.value = 64;
    // The amounts grow by a factor of 100: 1, 100 and 10000 for the three cells.
    this.listItems.fill(GOODS.slice(0, 3), (cell, itemId, i) =>
      cell.fillData({ itemId, amount: 10 ** (2 * i) }),
    );
    this.costs.fillData([
      [ITEM_ID.COIN, 5000],
      ['101', 2000],
    ]);
  }
}
