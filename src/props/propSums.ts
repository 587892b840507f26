/*
 * Works out what props give to a role: the last star of a prop, the bonus summed over its stars,
 * the attributes of all props together and the entries of those in the slots. Nothing is stored
 * here; results come from the tables and the role passed in, so mgrProp can call these functions
 * with ownRole.
 */
import { db } from '../config/db';
import { type AttributePair, type Attributes, sumPairs } from '../role/attributeSums';
import type { RoleState } from '../role/RoleState';

export const PROP_SLOTS = 4;
export const SANDBOX_PROP_SLOTS = 5;

export function maxStarOf(propId: string): number {
  // The leading 0 is the answer for a prop without star rows; Math.max of nothing would be
  // -Infinity.
  return Math.max(0, ...Object.values(db.get_prop_star_db()[propId] ?? {}).map(({ star }) => star));
}

/** None for a prop that the role lacks. */
export function starOf(role: RoleState, propId: string): number | undefined {
  const [prop] = role.itemsOf(propId);
  return prop && (prop.param?.star ?? 0);
}

/** What the stars of a prop add up to, whether it is taken along or not. */
export function propBonus(
  role: RoleState,
  propId: string,
): { attributeId: string | undefined; value: number } {
  const attributeId = db.get_from_prop_star_db(propId, 1, true)?.levelUpSpeAttValue?.[0];
  // Without an attribute or the prop, -1 keeps the loop from running. Star 0 adds row 0; star 2
  // adds rows 0, 1 and 2.
  const reached = attributeId ? (starOf(role, propId) ?? -1) : -1;
  let value = 0;
  for (let star = 0; star <= reached; star++) {
    value += Math.max(0, db.get_from_prop_star_db(propId, star, true)?.levelUpSpeAttValue?.[1] ?? 0);
  }
  return { attributeId, value };
}

export function propAttributes(role: RoleState): Attributes {
  const pairs = Object.values(db.get_prop_db()).flatMap(({ propId, unlockCondition }): AttributePair[] => {
    if (!role.holds(unlockCondition)) return [];
    const { attributeId, value } = propBonus(role, propId);
    return attributeId ? [[attributeId, value]] : [];
  });
  return sumPairs(pairs);
}

/** The entries of the props in the slots. */
export function propEntryIds(role: RoleState): string[] {
  return (role.record('mgrProp').usingPropIds ?? []).flatMap((propId) => {
    const star = propId ? starOf(role, propId) : undefined;
    return propId && star !== undefined ? (db.get_from_prop_star_db(propId, star)?.entryId ?? []) : [];
  });
}
