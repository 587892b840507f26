/*
 * Shows one item with its amount and three two-page controllers for selected, in use and owned.
 * `fillData` sets everything in one pass, and calls made before loading wait their turn.
 */
import { CustomItem } from '../items/CustomItem';
import { mgrItems } from '../items/mgrItems';
import { bound, own, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { mgrWuhun } from './mgrWuhun';

@view
export class CustomWuhunItem extends bound(CustomComponentBase, 'ui://wuhun/CustomWuhunItem', {
  CC_comItem: own(() => CustomItem),
  CC_ctrlBSelect: pages(2),
  CC_ctrlBUse: pages(2),
  CC_ctrlBOwn: pages(2),
}) {
  itemId = '';

  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, bSelected: boolean): void {
    this.itemId = itemId;
    this.comItem.fillData({ itemId, amount: mgrItems.getItemAmount(itemId), type: 'item' });
    // A boolean picks the page: false gives 0 and true gives 1.
    this.ctrlBSelect.selectedIndex = Number(bSelected);
    this.ctrlBUse.selectedIndex = Number(itemId === mgrWuhun.getCurWuhunItemId());
    this.ctrlBOwn.selectedIndex = Number(mgrWuhun.isOwnWuhun(itemId));
  }
}
