import type { Call } from './Call';
import type { Daily } from './Commands';

/** The number of the game day. Days begin at 05:00 in UTC+8. */
export function dayOf(timeS: number): number {
  return Math.floor((timeS + 3 * 3600) / 86400);
}

/** Runs the dailies once, however many days the role has been away. */
export function beginDay(call: Call, dailies: readonly Daily[]): void {
  const today = dayOf(call.nowS);
  if (call.roleStorage.lastDay === today) return;
  call.roleStorage.lastDay = today;
  for (const daily of dailies) daily(call);
}
