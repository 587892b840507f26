import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { getTimeByParam, WEEK_S } from '../../core/helpers/calendar';
import { RANK_IDS } from './RankEntry';
import { rankWeekStartOf } from './weeks';

export type RankReward = Row<'power_rank_reward_db'>;

const DAY_START_S = 5 * 3600;

/** The power's uploads count by the game's own weeks, from the one that holds the configured day. */
export function firstPowerWeekS(): number {
  const [year, month, day] = db.get_from_power_rank_base_config_db(1)!.firstDayTime;
  return rankWeekStartOf(getTimeByParam(year, month, day) / 1000 - DAY_START_S) + DAY_START_S;
}

export function powerWeekOf(timeS: number): number {
  return Math.floor((timeS - firstPowerWeekS()) / WEEK_S) + 1;
}

export function rankRewardsOf(rankId: string): RankReward[] {
  if (rankId === RANK_IDS.STAGE) return Object.values(db.get_stage_rank_reward_db());
  if (rankId === RANK_IDS.WORLD_BOSS) return Object.values(db.get_world_boss_rank_reward_db());
  return rankId === RANK_IDS.POWER ? Object.values(db.get_power_rank_reward_db()) : [];
}

/** The prize for taking part has no range, and holds no place. */
export function holdsPlace({ rankRange: [first, last] = [] }: RankReward, place: number): boolean {
  return first <= place && place <= last;
}
