/*
 * Draws a row of the boss ranking, passing the entry's score as a number to showBossScore, which
 * fills the labels declared by SCORE_LABELS.
 */
import { RankBottomItem } from '../../social/ranks/RankBottomItem';
import type { RankEntry } from '../../social/ranks/RankEntry';
import { bound, view } from '../../ui/view';
import { SCORE_LABELS, showBossScore } from './bossScore';

@view
export class CustomWorldBossRankBottomItem extends bound(
  RankBottomItem,
  'ui://worldBossRank/CustomWorldBossRankBottomItem',
  SCORE_LABELS,
) {
  protected override showScore({ score }: RankEntry): void {
    showBossScore(this, Number(score));
  }
}
