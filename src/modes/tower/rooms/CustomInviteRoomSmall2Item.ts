/*
 * Shows one reward, an item with its amount, as a cell of the room dialog's two help lists.
 */
import { RewardCell } from '../../../items/RewardCell';
import { bound, view } from '../../../ui/view';

@view
export class CustomInviteRoomSmall2Item extends bound(
  RewardCell,
  'ui://inviteRoom/CustomInviteRoomSmall2Item',
) {
  @RewardCell.requireResourceLoaded
  fillData(itemId: string, amount: number): void {
    this.showReward(itemId, amount);
  }
}
