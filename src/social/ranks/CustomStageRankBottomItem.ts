/*
 * A list row of the stage leaderboard. It overrides `showScore` to show a stage name taken from
 * the snapshot, and leaves the rest to the shared row.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { RankBottomItem } from './RankBottomItem';
import type { RankEntry, RankSnapshot } from './RankEntry';
import { showStageName } from './rankLooks';

@view
export class CustomStageRankBottomItem extends bound(
  RankBottomItem,
  'ui://stageRank/CustomStageRankBottomItem',
  {
    CC_labelStageName: GTextField,
  },
) {
  protected override showScore(_entry: RankEntry, snapshot: RankSnapshot): void {
    showStageName(this.labelStageName, snapshot);
  }
}
