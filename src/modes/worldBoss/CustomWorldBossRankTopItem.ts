/*
 * Gives the top places of the boss ranking the same score display as the rows below, by way of
 * SCORE_LABELS and showBossScore.
 */
import type { RankEntry } from '../../social/ranks/RankEntry';
import { RankTopItem } from '../../social/ranks/RankTopItem';
import { bound, view } from '../../ui/view';
import { SCORE_LABELS, showBossScore } from './bossScore';

@view
export class CustomWorldBossRankTopItem extends bound(
  RankTopItem,
  'ui://worldBossRank/CustomWorldBossRankTopItem',
  SCORE_LABELS,
) {
  protected override showScore({ score }: RankEntry): void {
    showBossScore(this, Number(score));
  }
}
