/*
 * Decides which activity reward tiers a player may claim, from a given record and the reward table
 * alone. The reward type picks the daily or the weekly half of the record, and the claim check
 * joins that half's points and claimed tiers with the tier's table row. Nothing here changes the
 * record.
 */
import { db } from '../../../config/db';
import { type MemberOf, names, range } from '../../../config/enumerations';
import type { Row } from '../../../config/tables';

export const ACTIVITY_REWARD_TYPE = names('DAILY', 'WEEKLY');
export type ACTIVITY_REWARD_TYPE = MemberOf<typeof ACTIVITY_REWARD_TYPE>;

export const TIERS = range(0, 4);

export interface ActivityData {
  dailyStartTime: number;
  weeklyStartTime: number;
  dailyActivity: number;
  weeklyActivity: number;
  obtainedDailyRewardIdxs: number[];
  obtainedWeeklyRewardIdxs: number[];
}

/**
 * This one object is both the starting record and the base for merging replies, so replace it and
 * its arrays rather than changing them in place.
 */
export const NO_ACTIVITY: ActivityData = {
  dailyStartTime: 0,
  weeklyStartTime: 0,
  dailyActivity: 0,
  weeklyActivity: 0,
  obtainedDailyRewardIdxs: [],
  obtainedWeeklyRewardIdxs: [],
};

export function pointsOf(data: ActivityData, type: ACTIVITY_REWARD_TYPE): number {
  return type === ACTIVITY_REWARD_TYPE.DAILY ? data.dailyActivity : data.weeklyActivity;
}

export function claimedTiersOf(data: ActivityData, type: ACTIVITY_REWARD_TYPE): number[] {
  return type === ACTIVITY_REWARD_TYPE.DAILY ? data.obtainedDailyRewardIdxs : data.obtainedWeeklyRewardIdxs;
}

export function tierOf(type: ACTIVITY_REWARD_TYPE, idx: number): Row<'daily_task_reward_db'> | null {
  return db.get_from_daily_task_reward_db(type, idx, true);
}

export function canClaimTier(data: ActivityData, type: ACTIVITY_REWARD_TYPE, idx: number): boolean {
  const tier = tierOf(type, idx);
  // Reaching the value exactly is enough, and a tier without a row can't be claimed.
  return !!tier && !claimedTiersOf(data, type).includes(idx) && pointsOf(data, type) >= tier.activityValue;
}
