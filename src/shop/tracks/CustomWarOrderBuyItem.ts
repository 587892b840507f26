/*
 * Shows one reward and its amount in the purchase popup. The cell also keeps both values, because
 * the popup's click handler reads itemId from the clicked cell.
 */
import { CustomItem } from '../../items/CustomItem';
import { bound, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomWarOrderBuyItem extends bound(CustomComponentBase, 'ui://warOrder/CustomWarOrderBuyItem', {
  CC_comItem: own(() => CustomItem),
}) {
  itemId = '';
  amount = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, amount: number): void {
    this.itemId = itemId;
    this.amount = amount;
    this.comItem.fillData({ itemId, amount });
  }
}
