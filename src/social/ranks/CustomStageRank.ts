/*
 * Shows the stage leaderboard. The class supplies the layout and the two row classes, and
 * `RankPage` is created for the stage rank id once the layout's children are there.
 */
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomStageRankBottomItem } from './CustomStageRankBottomItem';
import { CustomStageRankTopItem } from './CustomStageRankTopItem';
import { RANK_IDS } from './RankEntry';
import { RankPage, rankChildren } from './RankPage';

@view
export class CustomStageRank extends bound(
  CustomComponentBase,
  'ui://stageRank/CustomStageRank',
  rankChildren(
    () => CustomStageRankTopItem,
    () => CustomStageRankBottomItem,
  ),
) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    new RankPage(this, RANK_IDS.STAGE);
  }
}
