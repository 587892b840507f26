/*
 * Draws one reward of a level and marks whether it is taken, unlocked or due. A row fills it with
 * the level, lane and place, and the states are asked of the manager at that moment, so a changed
 * record shows only after another fill.
 */
import { CustomItem } from '../../items/CustomItem';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { own, pages, withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { RewardTrackManager } from './RewardTrackManager';

/** One reward of a track. */
export abstract class TrackCellBase extends withChildren(CustomComponentBase, {
  CC_comItem: own(() => CustomItem),
  CC_ctrlBTaked: pages(2),
  CC_ctrlBUnlock: pages(2),
}) {
  protected abstract get manager(): typeof RewardTrackManager;
  /** The reward's place among those of its level and lane. */
  index = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(level: number, bNormal: boolean, index: number, itemId: string, amount: number): void {
    const { manager } = this;
    const lane = bNormal ? 'normal' : 'extra';
    // The row's click listener reads this back from the tapped cell.
    this.index = index;
    this.comItem.fillData({ itemId, amount });
    this.ctrlBTaked.selectedIndex = Number(manager.isObtained(lane, level));
    // The normal lane counts as unlocked from the start; the extra one follows the purchase,
    // whatever level has been reached.
    this.ctrlBUnlock.selectedIndex = Number(bNormal || manager.isOpenExtraReward());
    mgrTip.addRedPoint(this, Number(manager.canObtain(lane, level)));
  }
}
