/*
 * Shows one slot's prize with three separate on/off marks: selected, won and taken. The page fills
 * the prize once by id and then switches the marks, which don't touch the item.
 */
import { CustomItem } from '../../../items/CustomItem';
import { bound, own, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { MIRACLE_WHEEL, slotOf } from './twinWheels';

/** One slot of the miracle wheel. */
@view
export class CustomShopWheel1 extends bound(CustomComponentBase, 'ui://wheel/CustomShopWheel1', {
  CC_ctrlBReward: pages(2),
  CC_ctrlBSelect: pages(2),
  CC_ctrlBTaked: pages(2),
  CC_nodeItem: own(() => CustomItem),
}) {
  fillId(round: number, id: number): void {
    const slot = slotOf(MIRACLE_WHEEL, round, id);
    const { nodeItem } = this;
    // Without a table row for this id, the item cell keeps what it showed before.
    if (slot)
      nodeItem.fillData({
        itemId: slot.itemId,
        amount: slot.itemCount,
        fOnClick: () => nodeItem.showDetail(),
      });
  }

  fillSelect(bSelected: boolean): void {
    this.ctrlBSelect.selectedIndex = Number(bSelected);
  }

  fillReward(bWon: boolean): void {
    this.ctrlBReward.selectedIndex = Number(bWon);
  }

  /**
   * Page 1 of the controller means taken, page 0 not.
   */
  fillTaked(bTaken: boolean): void {
    this.ctrlBTaked.selectedIndex = Number(bTaken);
  }
}
