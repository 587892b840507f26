/*
 * Holds what the two wheels have in common: the shapes of their records and answers, the protocol
 * entries, and lookups into their config tables. A TwinWheel is plain data, and its stem picks the
 * tables, so each function here serves both wheels. The lookups answer null or an empty list where
 * a table has no row. The counting functions at the end build on them to place the player's draws
 * within the current turn of cumulative rewards.
 */
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import type { ItemStack } from '../../../items/itemTypes';
import type { Empty } from '../../../net/Protocol';

export interface TwinRecord {
  round: number;
  lotteryCount: number;
  baodiCount: number;
  /** The cumulative rewards that were claimed in the current turn. */
  takedAddRewardIds: number[];
  /**
   * How many whole turns of cumulative rewards are behind the player; drawsInTurn subtracts their
   * draws from lotteryCount.
   */
  takedTurnCount: number;
}

export interface TwinResult {
  /** The slot that was hit. */
  turnId: number;
  rewards: ItemStack[];
}

/**
 * A draw brings the new counters but no claim fields, so takedAddRewardIds and takedTurnCount have
 * to be kept from the record.
 */
export type TwinDraws = Pick<TwinRecord, 'lotteryCount' | 'baodiCount'> & { results: TwinResult[] };

/** The names of a wheel's tables, commands and pushes begin with its stem. */
type Stem = 'wheel' | 'wuhun_wheel';

/**
 * The template keys spread over both stems, so each entry stands for two commands, such as
 * wheel_lottery and wuhun_wheel_lottery.
 */
type TwinProtocol = Record<`${Stem}_info_sync_request`, (param: Empty) => TwinRecord> &
  Record<`${Stem}_lottery`, (param: { round: number; bMultiple: boolean }) => TwinDraws> &
  Record<
    `${Stem}_take_add_reward`,
    (param: {
      round: number;
      addId: number;
    }) => Pick<TwinRecord, 'takedAddRewardIds' | 'takedTurnCount'> & { rewards: ItemStack[] }
  > &
  Record<
    `debug_${Stem}_lottery`,
    (param: { round: number; count: number }) => TwinDraws & { bigRewardCountInfos: Record<string, number> }
  >;

/**
 * Merges the wheels' commands, pushes and records into the shared interfaces, so that calls by
 * these names are type-checked.
 */
declare module '../../../net/Protocol' {
  interface Protocol extends TwinProtocol {}
  interface Pushes extends Record<`${Stem}_info_sync`, TwinRecord>, Record<`${Stem}_free`, TwinDraws> {}
  interface RoleRecords {
    mgrWheel: TwinRecord;
    mgrWuHunLottery: TwinRecord;
  }
}

export interface TwinWheel {
  readonly stem: Stem;
  readonly recordKey: 'mgrWheel' | 'mgrWuHunLottery';
  readonly adEventId: string;
}

export const MIRACLE_WHEEL: TwinWheel = {
  stem: 'wheel',
  recordKey: 'mgrWheel',
  adEventId: 'reward_wheel_free',
};
export const SOUL_WHEEL: TwinWheel = {
  stem: 'wuhun_wheel',
  recordKey: 'mgrWuHunLottery',
  adEventId: 'reward_wuhun_wheel_free',
};

/** The places around the miracle wheel. */
export const SLOT_COUNT = 12;

/** These wheels have one round, which never ends. */
export const TWIN_ROUND = 1;

export type Slot = Row<'wheel_turn_db'>;
export type AddReward = Row<'wheel_add_db'>;

export function baseConfigOf({ stem }: TwinWheel, round: number): Row<'wheel_base_config_db'> | null {
  // The accessor's name is put together from the stem, so a new stem needs tables named after the
  // same pattern.
  return db[`get_from_${stem}_base_config_db`](round, true);
}

export function slotsOf({ stem }: TwinWheel, round: number): Slot[] {
  return Object.values(db[`getMap_from_${stem}_turn_db`](round, true) ?? {});
}

export function slotOf({ stem }: TwinWheel, round: number, id: number): Slot | null {
  return db[`get_from_${stem}_turn_db`](round, id, true);
}

export function addRewardsOf({ stem }: TwinWheel, round: number): AddReward[] {
  return Object.values(db[`getMap_from_${stem}_add_db`](round, true) ?? {});
}

export function addRewardOf({ stem }: TwinWheel, round: number, id: number): AddReward | null {
  return db[`get_from_${stem}_add_db`](round, id, true);
}

/** The item whose amount is the number of free draws that are left today. */
export function freeDrawItemOf({ adEventId }: TwinWheel): string | undefined {
  return db.get_from_ad_event_db(adEventId, true)?.remainCountItemId;
}

/** The cumulative rewards begin anew after so many draws. */
export function turnLengthOf(wheel: TwinWheel, round: number): number {
  // The leading 0 keeps a round without cumulative rewards at length 0; Math.max of nothing would
  // be -Infinity.
  return Math.max(0, ...addRewardsOf(wheel, round).map(({ needCount }) => needCount));
}

export function drawsInTurn(
  wheel: TwinWheel,
  { round, lotteryCount, takedTurnCount }: Pick<TwinRecord, 'round' | 'lotteryCount' | 'takedTurnCount'>,
): number {
  // With turns of 100 draws, 230 draws and 2 turns taken leave 30. While just 1 turn is taken the
  // answer is 130, so it can exceed the turn's length.
  return lotteryCount - turnLengthOf(wheel, round) * takedTurnCount;
}
