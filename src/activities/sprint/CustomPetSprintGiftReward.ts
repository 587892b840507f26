/*
 * Shows one item and its amount in a gift's reward list, and keeps the item's id for the gift row,
 * whose click handler reads it to open the item's detail.
 */
import { CustomItem } from '../../items/CustomItem';
import { bound, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** A reward of a gift, in every sprint. */
@view
export class CustomPetSprintGiftReward extends bound(
  CustomComponentBase,
  'ui://petSprint/CustomPetSprintGiftReward',
  {
    CC_nodeItem: own(() => CustomItem),
  },
) {
  itemId = '';

  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, amount: number): void {
    this.itemId = itemId;
    this.nodeItem.fillData({ itemId, amount });
  }
}
