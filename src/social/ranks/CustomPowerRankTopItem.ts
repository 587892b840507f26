/*
 * Gives the shared top row the power leaderboard's layout.
 */
import { bound, view } from '../../ui/view';
import { RankTopItem } from './RankTopItem';

@view
export class CustomPowerRankTopItem extends bound(RankTopItem, 'ui://stageRank/CustomPowerRankTopItem') {}
