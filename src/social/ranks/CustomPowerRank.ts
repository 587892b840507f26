/*
 * Shows the fight power leaderboard with the time left until the next stage. `RankPage` takes over
 * the ranking itself, while this class keeps the countdown and opens the reward panel for the same
 * rank id.
 */
import { Panels } from '../../config/Panels';
import { Timer } from '../../core/flow/Timer';
import { formatCountdown } from '../../core/helpers/timeTexts';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { CustomPowerRankBottomItem } from './CustomPowerRankBottomItem';
import { CustomPowerRankTopItem } from './CustomPowerRankTopItem';
import { mgrRankPower } from './mgrRankPower';
import { RANK_IDS } from './RankEntry';
import { RankPage, rankChildren } from './RankPage';

@view
export class CustomPowerRank extends bound(CustomComponentBase, 'ui://stageRank/CustomPowerRank', {
  ...rankChildren(
    () => CustomPowerRankTopItem,
    () => CustomPowerRankBottomItem,
  ),
  CC_labelLeftTime: GTextField,
  CC_buttonReward: [GButton, 'onClickReward'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    new RankPage(this, RANK_IDS.POWER);
    // Filled at once, so the label does not depend on the first turn of the loop.
    this.showTime();
    Timer.callLoop(1, () => this.showTime(), this.node);
  }

  onClickReward(): void {
    ViewManager.openPanel(Panels.PanelRankReward, { rankId: RANK_IDS.POWER });
  }

  private showTime(): void {
    this.labelLeftTime.text = formatCountdown(mgrRankPower.getTimeToNextStage());
  }
}
