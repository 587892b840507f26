/*
 * Draws one reward of a floor as an ordinary reward cell, with a second page that marks it as
 * taken.
 */
import { RewardCell } from '../../items/RewardCell';
import { bound, pages, view } from '../../ui/view';

@view
export class CustomTeamStageSmallItem extends bound(RewardCell, 'ui://teamStage/CustomTeamStageSmallItem', {
  CC_ctrlBTaked: pages(2),
}) {
  @RewardCell.requireResourceLoaded
  fillData(bTaken: boolean, itemId: string, amount: number): void {
    this.showReward(itemId, amount);
    this.ctrlBTaked.selectedIndex = Number(bTaken);
  }
}
