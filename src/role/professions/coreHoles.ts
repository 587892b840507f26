import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { RUNES, type Rune } from '../../runes/runeFamily';
import type { RoleState } from '../RoleState';
import { coreIdsOf } from './tree';

/** From a core to the runes in its holes; a free hole holds nothing, and the list may end early. */
export type CoreRunes = Record<string, (string | null)[]>;

export interface RunePlacing {
  coreId: string;
  idx: number;
  runeId: string;
  /** Whether a resonance of the rune's category is to end. */
  bUninstallOther: boolean;
}

export function holesOf(role: RoleState, coreId: string): readonly (string | null)[] {
  const { core2runeIds = {} } = role.record('mgrRole');
  return Object.hasOwn(core2runeIds, coreId) ? core2runeIds[coreId] : [];
}

export function holeCondition(coreId: string, idx: number): { awakeningLevel: number; level: number } | null {
  const pair = db.get_from_role_core_db(coreId)?.runeHoleUnlock[idx];
  return pair ? { awakeningLevel: pair[0], level: pair[1] } : null;
}

export function isHoleOpen(role: RoleState, coreId: string, idx: number): boolean {
  const needed = holeCondition(coreId, idx);
  const { awakeningLevel = 0, level = 0 } = role.record('mgrRole');
  if (!needed) return false;
  return awakeningLevel === needed.awakeningLevel
    ? level >= needed.level
    : awakeningLevel > needed.awakeningLevel;
}

/** Of each category, the last rune that sits in a core. */
export function coreRunesByCategory(role: RoleState): Map<string, Rune> {
  const runeIds = Object.values(role.record('mgrRole').core2runeIds ?? {}).flat();
  return new Map(runeIds.flatMap((id) => RUNES.rowOf(id) ?? []).map((rune) => [rune.category, rune]));
}

/** The skills of the cores on the way, the deepest first, then those of their runes. */
export function professionEntryIds(role: RoleState): string[] {
  const coreIds = coreIdsOf(role.record('mgrRole').profession);
  return [
    ...coreIds.flatMap((id) => db.get_from_role_core_db(id)?.skillId || []),
    ...[...coreRunesByCategory(role).values()].map(({ skillId }) => skillId),
  ];
}

/** The bag holds a rune of the core whose category is in none of its holes. */
export function holdsNewRuneFor(role: RoleState, coreId: string): boolean {
  const taken = holesOf(role, coreId).map((id) => RUNES.rowOf(id)?.category);
  return RUNES.rows.some(
    ({ id, withCoreId, category }) =>
      withCoreId === coreId && !taken.includes(category) && role.amountOf(id) > 0,
  );
}

export function checkPlacing(
  role: RoleState,
  { coreId, idx, runeId, bUninstallOther }: RunePlacing,
): ERROR_CODE {
  const rune = RUNES.rowOf(runeId);
  const holes = holesOf(role, coreId);
  if (!isHoleOpen(role, coreId, idx)) return ERROR_CODE.LOCKED;
  if (rune?.withCoreId !== coreId) return ERROR_CODE.INVALID_PARAM;
  if (holes.some((id, i) => i !== idx && RUNES.rowOf(id)?.category === rune.category))
    return ERROR_CODE.SAME_CATEGORY;
  if (holes[idx] === runeId) return ERROR_CODE.ALREADY_EQUIP;
  if (role.amountOf(runeId) <= 0) return ERROR_CODE.NO_ITEM;
  const bResonates = role.record('mgrRuneExtraction').usingRuneCategorys?.includes(rune.category);
  return bResonates && !bUninstallOther ? ERROR_CODE.CONFLICT : ERROR_CODE.SUCCESS;
}
