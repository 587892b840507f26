import { ATTRIBUTE } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { DAY_S } from '../../core/helpers/calendar';
import { rankWeekStartOf } from '../../social/ranks/weeks';

/** A score up to the highest is a phase and the percent reached in it; a larger one is the damage of the endless phase. */
export const BOSS_SCORE = { perPhase: 1000, highestOfPhases: 8101, endlessPhase: 9 } as const;

export function bossConfig(): Row<'world_boss_base_config_db'> {
  return db.get_from_world_boss_base_config_db(1)!;
}

/** Each week begins with the settlement of the one before. Its challenge opens at this time. */
export function challengeStartOf(timeS: number): number {
  return rankWeekStartOf(timeS) + bossConfig().settlementDay * DAY_S;
}

/** A domain weighs on the hero; every other entry is the boss's. */
export function isForRole(entryId: string): boolean {
  return !!db.get_from_world_boss_entry_db(entryId, true)?.bForRole;
}

export function hpAmong(attributes: readonly (readonly [string, number])[]): number {
  return attributes.find(([name]) => name === ATTRIBUTE.HP)?.[1] ?? 0;
}

/** How many of the listed bars this damage breaks, with its share of the next one. */
export function barsBrokenBy(damage: number): number {
  const bars = Object.values(db.get_world_boss_blood_db()).map(({ attributes }) => hpAmong(attributes));
  let left = damage;
  for (const [broken, hp] of bars.entries()) {
    if (left < hp) return broken + left / hp;
    left -= hp;
  }
  return bars.length;
}
