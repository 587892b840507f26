import { mgrTip } from '../ui/feedback/mgrTip';
import { own, withChildren } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { CustomItem } from './CustomItem';

/** The base of the cells that show one reward of a table. A tap opens the item's details. Its layout is a `rewardCell`. */
export abstract class RewardCell extends withChildren(CustomComponentBase, {
  CC_comItem: own(() => CustomItem),
}) {
  itemId: string | undefined;

  protected showReward(itemId: string, amount: number): void {
    this.itemId = itemId;
    this.comItem.fillData({ itemId, amount, type: 'item', fOnClick: () => mgrTip.showItemDetail(itemId) });
  }
}
