/*
 * Shows the rewards of a leaderboard as a list, one row for a range of places, with a mark on the
 * row that the player's present place would win. `fillList` takes the rewards from the rules and
 * the place from the cache in `mgrRank`, so the own entry must have been read before for a mark to
 * appear.
 */
import { Panels } from '../../config/Panels';
import { CustomItem } from '../../items/CustomItem';
import type { GList } from '../../platform/toolkit/GList';
import { GTextField } from '../../platform/toolkit/GTextField';
import { listOf, pages, withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrRank } from './mgrRank';
import { medalPageOf } from './rankLooks';
import { holdsPlace, type RankReward, rankRewardsOf } from './rankRules';

const TAKING_PART_PAGE = 4;

/** What some places of a leaderboard win. */
export class RankRewardItem extends withChildren(CustomComponentBase, {
  CC_ctrlRank: pages(5),
  CC_ctrlBSelf: pages(2),
  CC_labelRank: GTextField,
  CC_listReward: listOf(() => CustomItem),
}) {
  /** All of a leaderboard's rewards, with the player's own marked. */
  static fillList(list: GList<RankRewardItem>, rankId: string): void {
    // Without an own entry this is NaN, which fails both comparisons in `holdsPlace`, so no row is
    // marked.
    const place = Number(mgrRank.getCurSelfInfo(rankId)?.rank);
    list.setVirtual();
    list.fill(rankRewardsOf(rankId), (row, reward) => row.fillData(reward, holdsPlace(reward, place)));
  }

  @CustomComponentBase.requireResourceLoaded
  fillData({ idx, rankRange = [], rewards }: RankReward, bSelf: boolean): void {
    this.ctrlBSelf.selectedIndex = Number(bSelf);
    // The pages 0 to 2 are the medals, 3 is a plain range, and 4 is for a reward without a range.
    this.ctrlRank.selectedIndex = rankRange.length ? medalPageOf(idx) : TAKING_PART_PAGE;
    // A range of 4 and 10 reads "4 - 10"; an empty one joins to an empty text and falls through to
    // the label for taking part.
    this.labelRank.text = rankRange.join(' - ') || '参与奖';
    this.listReward.setVirtual();
    this.listReward.fill(rewards, (cell, [itemId, amount]) =>
      cell.fillData({
        itemId,
        amount,
        fOnClick: () => ViewManager.openPanel(Panels.PanelItemDetail, { itemId, bNotShowGo: true }),
      }),
    );
  }
}
