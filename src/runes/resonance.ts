/*
 * Works out what a role has extracted, which runes resonate and whether a further extraction or
 * resonance is allowed. The functions keep no state: they read the role's records and the config
 * tables on each call. The two checks return the first failing reason as an error code, so their
 * order decides what the player is told.
 */
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { coreRunesByCategory } from '../role/professions/coreHoles';
import { coreIdsOf, depthOf } from '../role/professions/tree';
import type { RoleState } from '../role/RoleState';
import { RUNES, type Rune } from './runeFamily';

// The rules of extraction and resonance, for client and stand-in alike.

export const RESONANCE_HOLES = [0, 1, 2] as const;

/** By hole, the category of runes in it. */
export type ResonanceHoles = (string | null)[];

/** 0 while nothing of the category is extracted. */
export function extractedQuality(role: RoleState, category: string): number {
  const { extractionRuneIds = {} } = role.record('mgrRuneExtraction');
  // `hasOwn` keeps a category named like an inherited property, such as 'constructor', from
  // yielding a function instead of 0.
  return Object.hasOwn(extractionRuneIds, category) ? extractionRuneIds[category] : 0;
}

/** The rune of the category at its extracted quality. */
export function effectiveRune(role: RoleState, category: string | null | undefined): Rune | undefined {
  return category ? RUNES.rowAt(category, extractedQuality(role, category)) : undefined;
}

export function resonanceHolesOf(role: RoleState): Readonly<ResonanceHoles> {
  return role.record('mgrRuneExtraction').usingRuneCategorys ?? [];
}

export function resonatingRunes(role: RoleState): Rune[] {
  // Empty holes and categories without a rune vanish from the list, so a position in the result is
  // not a hole index.
  return resonanceHolesOf(role).flatMap((category) => effectiveRune(role, category) ?? []);
}

export function resonanceEntryIds(role: RoleState): string[] {
  return resonatingRunes(role).map(({ skillId }) => skillId);
}

export function isOnPath(role: RoleState, { withCoreId }: Rune): boolean {
  return coreIdsOf(role.record('mgrRole').profession).includes(withCoreId);
}

export function extractionCosts(runeId: string): [itemId: string, amount: number][] {
  const rune = RUNES.rowOf(runeId);
  // An unknown rune or a quality without a row costs nothing here; `checkExtraction` has turned
  // unknown runes away before it asks.
  return (rune && db.get_from_rune_quality_db(rune.quality)?.extratConsumes) ?? [];
}

export function checkExtraction(role: RoleState, runeId: string): ERROR_CODE {
  const rune = RUNES.rowOf(runeId);
  if (!rune) return ERROR_CODE.NOT_FOUND;
  if (!isOnPath(role, rune)) return ERROR_CODE.LOCKED;
  if (role.amountOf(runeId) < 1) return ERROR_CODE.NO_ITEM;
  // Extracting may skip qualities but never go down or repeat: with 2 extracted, a held rune of 2
  // is refused and one of 3 goes on to the cost check.
  if (rune.quality <= extractedQuality(role, rune.category)) return ERROR_CODE.ALREADY_EXTRACTED;
  // Amounts are compared without their sign, so a cost written as -5 and one written as 5 both
  // need five of the item.
  const bShort = extractionCosts(runeId).some(([itemId, amount]) => role.amountOf(itemId) < Math.abs(amount));
  return bShort ? ERROR_CODE.CONSUME_NOT_ENOUGH : ERROR_CODE.SUCCESS;
}

export function isResonanceHoleOpen(role: RoleState, idx: number): boolean {
  const hole = db.get_from_rune_resonance_hole_unlock_db(idx);
  // A hole without a config row counts as closed, whatever the profession.
  return !!hole && depthOf(role.record('mgrRole').profession) >= hole.needProfessionLvl;
}

export interface Resonance {
  category: string;
  idx: number;
  /** Whether a rune of the category is to come out of a core. */
  bUninstallOther: boolean;
}

export function checkResonance(role: RoleState, { category, idx, bUninstallOther }: Resonance): ERROR_CODE {
  if (!RUNES.kinds.includes(category)) return ERROR_CODE.NOT_FOUND;
  if (!extractedQuality(role, category)) return ERROR_CODE.NOT_SUPPORT;
  if (resonanceHolesOf(role).includes(category)) return ERROR_CODE.ALREADY_EQUIP;
  // Bounds are tested before the lock, so index 3 gives INVALID_IDX and not LOCKED. A hole that is
  // already filled is not refused, which the comparison popup relies on when it offers to equip
  // over the current rune.
  if (!RESONANCE_HOLES.some((hole) => hole === idx)) return ERROR_CODE.INVALID_IDX;
  if (!isResonanceHoleOpen(role, idx)) return ERROR_CODE.LOCKED;
  // A rune of the category in a core blocks the resonance only until the caller agrees to take it
  // out.
  return !bUninstallOther && coreRunesByCategory(role).has(category)
    ? ERROR_CODE.CONFLICT
    : ERROR_CODE.SUCCESS;
}
