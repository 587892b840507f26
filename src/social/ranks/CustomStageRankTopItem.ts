/*
 * A top row of the stage leaderboard. Like the list row, it ignores the entry in `showScore` and
 * takes the stage name from the snapshot.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import type { RankEntry, RankSnapshot } from './RankEntry';
import { RankTopItem } from './RankTopItem';
import { showStageName } from './rankLooks';

@view
export class CustomStageRankTopItem extends bound(RankTopItem, 'ui://stageRank/CustomStageRankTopItem', {
  CC_labelStageName: GTextField,
}) {
  protected override showScore(_entry: RankEntry, snapshot: RankSnapshot): void {
    showStageName(this.labelStageName, snapshot);
  }
}
