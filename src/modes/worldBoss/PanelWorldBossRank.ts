/*
 * Shows the boss ranking and its rewards on two pages of one panel. Most of the work lies in
 * RankPage, which works on the children that rankChildren declares and gets the two row classes
 * through it. The tabs merely switch the page and neither request nor refill anything.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { RANK_IDS } from '../../social/ranks/RankEntry';
import { RankPage, rankChildren } from '../../social/ranks/RankPage';
import { RankRewardItem } from '../../social/ranks/RankRewardItem';
import { bound, listOf, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { CustomWorldBossRankBottomItem } from './CustomWorldBossRankBottomItem';
import { CustomWorldBossRankTopItem } from './CustomWorldBossRankTopItem';
import { CustomWorldRankRewardItem } from './CustomWorldRankRewardItem';

/** The period's leaderboard, and what its places win. */
@view
export class PanelWorldBossRank extends bound(PageBase, 'ui://worldBossRank/PanelWorldBossRank', {
  ...rankChildren(
    () => CustomWorldBossRankTopItem,
    () => CustomWorldBossRankBottomItem,
  ),
  CC_ctrlPage: pages('rank', 'reward'),
  CC_listReward: listOf(() => CustomWorldRankRewardItem),
  CC_buttonRank: [GButton, 'onClickRank'],
  CC_buttonReward: [GButton, 'onClickReward'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const rankId = RANK_IDS.WORLD_BOSS;
    // The page object is not kept here. It receives the panel, the ranking's id and a callback
    // that fills the reward list for the same id.
    new RankPage(this, rankId, () => RankRewardItem.fillList(this.listReward, rankId));
  }

  onClickRank(): void {
    this.ctrlPage.selectedPage = 'rank';
  }

  onClickReward(): void {
    this.ctrlPage.selectedPage = 'reward';
  }
}
