/*
 * Shows one reward and whether it has been taken; the room dialog uses it for a floor's rewards.
 */
import { RewardCell } from '../../../items/RewardCell';
import { bound, pages, view } from '../../../ui/view';

@view
export class CustomInviteRoomSmallItem extends bound(
  RewardCell,
  'ui://inviteRoom/CustomInviteRoomSmallItem',
  { CC_ctrlBTaked: pages(2) },
) {
  @RewardCell.requireResourceLoaded
  fillData(itemId: string, amount: number, bTaken: boolean): void {
    this.showReward(itemId, amount);
    // false selects page 0, true page 1.
    this.ctrlBTaked.selectedIndex = Number(bTaken);
  }
}
