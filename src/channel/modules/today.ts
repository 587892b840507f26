import { isOneDay } from '../../core/helpers/calendar';
import { time } from '../../core/helpers/clock';

/** By the device's calendar, not by the game's daily reset. */
export function isToday(timeS: number): boolean {
  return isOneDay(timeS, time());
}
