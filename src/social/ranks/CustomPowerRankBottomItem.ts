/*
 * Gives the shared list row the layout of the power leaderboard.
 */
import { bound, view } from '../../ui/view';
import { RankBottomItem } from './RankBottomItem';

@view
export class CustomPowerRankBottomItem extends bound(
  RankBottomItem,
  'ui://stageRank/CustomPowerRankBottomItem',
) {}
