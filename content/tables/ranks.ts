import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import { DREAM_COIN } from './shopItems';

type Rewards = [itemId: string, amount: number][];

const BOSS_TITLE = '3005';

/** The places of each row, and its share of the first prize. The last row is for all who have taken part. */
const TIERS: readonly (readonly [rankRange: number[], share: number])[] = [
  [[1, 1], 1],
  [[2, 2], 0.8],
  [[3, 3], 0.6],
  [[4, 10], 0.4],
  [[11, 20], 0.3],
  [[21, 50], 0.2],
  [[], 0.1],
];

const prizes = (firstPrize: Rewards, ...onlyForFirst: Rewards) =>
  Object.fromEntries(
    TIERS.map(([rankRange, share], i) => {
      const shares: Rewards = firstPrize.map(([itemId, amount]) => [itemId, Math.round(amount * share)]);
      return [i + 1, { idx: i + 1, rankRange, rewards: i ? shares : [...onlyForFirst, ...shares] }];
    }),
  );

export const rankTables: TableRows = {
  // A day in the middle of a week lies in the same week in every time zone.
  power_rank_base_config_db: { 1: { updateTime: 60, firstDayTime: [2024, 1, 3] } },
  power_rank_reward_db: prizes([
    [ITEM_ID.DIAMOND, 500],
    [ITEM_ID.ENHANCEMENT_STONE, 100],
    [ITEM_ID.GEM_BOX_KEY, 10],
  ]),
  stage_rank_reward_db: prizes([
    [ITEM_ID.DIAMOND, 300],
    [ITEM_ID.COIN, 5000],
  ]),
  world_boss_rank_reward_db: prizes(
    [
      [DREAM_COIN, 600],
      [ITEM_ID.DIAMOND, 500],
    ],
    [BOSS_TITLE, 1],
  ),
};
