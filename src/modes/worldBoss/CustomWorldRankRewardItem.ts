/*
 * Reward row with the behaviour of RankRewardItem, bound to its own UI resource.
 */
import { RankRewardItem } from '../../social/ranks/RankRewardItem';
import { bound, view } from '../../ui/view';

@view
export class CustomWorldRankRewardItem extends bound(
  RankRewardItem,
  'ui://worldBossRank/CustomWorldRankRewardItem',
) {}
