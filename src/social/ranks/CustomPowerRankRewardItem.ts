/*
 * Gives the shared reward row the power leaderboard's layout.
 */
import { bound, view } from '../../ui/view';
import { RankRewardItem } from './RankRewardItem';

@view
export class CustomPowerRankRewardItem extends bound(
  RankRewardItem,
  'ui://stageRank/CustomPowerRankRewardItem',
) {}
