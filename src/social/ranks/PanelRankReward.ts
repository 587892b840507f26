/*
 * Lists the rewards of one leaderboard in a popup. The opener names the leaderboard by its
 * `rankId`, and `RankRewardItem.fillList` fills the list from it.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomPowerRankRewardItem } from './CustomPowerRankRewardItem';
import { RankRewardItem } from './RankRewardItem';

/**
 * Merges into the `Contexts` interface of the view module, which records that this panel is opened
 * with a `rankId`.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelRankReward: { rankId: string };
  }
}

@view
export class PanelRankReward extends bound(PopupBase, 'ui://stageRank/PanelRankReward', {
  CC_list: listOf(() => CustomPowerRankRewardItem),
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '排行榜奖励';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    RankRewardItem.fillList(this.list, this.context.rankId);
  }
}
