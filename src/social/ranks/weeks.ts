import { DAY_S, WEEK_S } from '../../core/helpers/calendar';
import { OFFSET_HOUR } from '../../core/helpers/QVDate';

// The weeks of the leaderboards begin on Monday at midnight of the game's wall clock, five hours before the game's own.

/** 1970 began on a Thursday. */
const FIRST_MONDAY_S = 4 * DAY_S - OFFSET_HOUR * 3600;

export function rankWeekOf(timeS: number): number {
  return Math.floor((timeS - FIRST_MONDAY_S) / WEEK_S);
}

export function rankWeekStartOf(timeS: number): number {
  return FIRST_MONDAY_S + rankWeekOf(timeS) * WEEK_S;
}
