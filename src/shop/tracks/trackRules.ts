/*
 * Defines what a reward track is and when its rewards are due, without keeping any state. Each
 * track reads its levels from a table and its record from the role it is given; the functions
 * below combine the two. The managers and screens build on these answers, so a change to a rule
 * here reaches both tracks.
 */
import { db } from '../../config/db';
import { DAY_S } from '../../core/helpers/calendar';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import type { RoleState } from '../../role/RoleState';

// The growth fund and the battle pass are both ladders of levels with two lanes of rewards: one for everybody, and one
// for those who have bought the advanced version.

export interface TrackRecord {
  obtainedNormalRewardLves: number[];
  obtainedExtraRewardLves: number[];
  bOpenedExtraReward: boolean;
}

export interface WarOrderRecord extends TrackRecord {
  lv: number;
  /** Towards the next level. */
  exp: number;
  todayExp: number;
  turnStartTime: number;
  todayRefreshTime: number;
}

export interface TrackLevel {
  level: number;
  rewardItems: [itemId: string, amount: number][];
  extraItems: [itemId: string, amount: number][];
}

export interface Track {
  /** In the order of their table. */
  levels(): TrackLevel[];
  /** None until the server has opened the feature. */
  recordOf(role: RoleState): TrackRecord | null | undefined;
  /**
   * Says nothing about the reward being taken or its lane being open; canObtain adds those.
   */
  hasReached(role: RoleState, level: number): boolean;
}

/**
 * Ties each lane to its field names, so that one piece of code can serve both.
 */
export const LANES = {
  normal: { rewards: 'rewardItems', obtained: 'obtainedNormalRewardLves' },
  extra: { rewards: 'extraItems', obtained: 'obtainedExtraRewardLves' },
} as const;
export type Lane = keyof typeof LANES;
export const BOTH_LANES: readonly Lane[] = ['normal', 'extra'];

export const GROWTH_FUND: Track = {
  levels: () => Object.values(db.get_growth_fund_level_db()),
  recordOf: (role) => role.record('mgrGrowthFund').growthFundData,
  // Awakening outweighs level. A role at awakening 1, level 10 has reached a row of awakening 0,
  // level 30, but not one of awakening 1, level 20. A level missing from the table counts as not
  // reached.
  hasReached(role, fundLevel) {
    const row = db.get_from_growth_fund_level_db(fundLevel, true);
    const { awakeningLevel = 0, level = 0 } = role.record('mgrRole');
    if (!row) return false;
    return awakeningLevel === row.awakeningLevel
      ? level >= row.roleLevel
      : awakeningLevel > row.awakeningLevel;
  },
};

export const WAR_ORDER: Track = {
  levels: () => Object.values(db.get_war_order_level_db()),
  recordOf: (role) => role.record('mgrWarOrder').warOrderData1,
  // Without a record the level counts as 0, so no level from 1 up is reached.
  hasReached: (role, level) => level <= (role.record('mgrWarOrder').warOrderData1?.lv ?? 0),
};

/**
 * Compared as text, so that 3 and '3' are the same level. No record means nothing obtained.
 */
export function isObtained(record: TrackRecord | null | undefined, lane: Lane, level: number): boolean {
  return !!record?.[LANES[lane].obtained].some((obtained) => String(obtained) === String(level));
}

/**
 * Due means four things at once: a record exists, the lane is open, the reward is not taken, and
 * the level is reached.
 */
export function canObtain(track: Track, role: RoleState, lane: Lane, level: number): boolean {
  const record = track.recordOf(role);
  if (!record || (lane === 'extra' && !record.bOpenedExtraReward)) return false;
  return !isObtained(record, lane, level) && track.hasReached(role, level);
}

/** 0 for none. */
export function highestOf(levels: readonly TrackLevel[]): number {
  // The leading 0 matters for an empty list, where Math.max would give -Infinity.
  return Math.max(0, ...levels.map(({ level }) => level));
}

/**
 * Whole days are counted from the Monday of the starting week, not from the start itself. With a
 * oneTurnTime of 28, a turn begun on Wednesday at 5:00 ends 26 days later, on a Monday.
 */
export function turnEndOf({ turnStartTime }: WarOrderRecord): number {
  return (
    mgrGameTimer.getThisWeekMonday5AM(turnStartTime) +
    DAY_S * db.get_from_war_order_base_config_db(1)!.oneTurnTime
  );
}
