/*
 * Works out the attributes that a piece of equipment gives, from its rolled values and the config
 * tables. The row lookups feed the factors and ranges, these feed the attribute methods, and
 * finalAttributes joins them into the piece's total. Contributions travel as separate pairs until
 * they are summed, so that two sources of one attribute add up instead of replacing each other.
 * Results are computed anew on each call, and in the sums a missing row ends in a neutral value,
 * such as a ratio of 1 or no attribute.
 */
import { EQUIPMENT_ENTRY_STATE } from '../config/Const';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { gemAttributes } from '../gems/gemFamily';
import { type AttributePair, type Attributes, sumPairs } from '../role/attributeSums';
import type { EquipmentData } from './EquipmentData';

/** Entries that are sealed, corrupted or still being blasphemed give nothing. */
const COUNTING_STATES: ReadonlySet<EQUIPMENT_ENTRY_STATE> = new Set([
  EQUIPMENT_ENTRY_STATE.none,
  EQUIPMENT_ENTRY_STATE.blasphemyed,
  EQUIPMENT_ENTRY_STATE.corruption_blasphemyed,
]);

export function levelRowOf(itemId: string): Row<'equipment_level_db'> | null {
  const equipment = db.get_from_equipment_db(itemId);
  return equipment && db.get_from_equipment_level_db(equipment.level);
}

export function partRowOf(itemId: string): Row<'equipment_part_db'> | null {
  const equipment = db.get_from_equipment_db(itemId);
  return equipment && db.get_from_equipment_part_db(equipment.part);
}

export function qualityRowOf({ param }: EquipmentData): Row<'equipment_quality_db'> | null {
  return db.get_from_equipment_quality_db(param.quality);
}

/** Null above the top level. */
export function enhanceRowOf(
  piece: EquipmentData,
  level = piece.param.enhanceLvl,
): Row<'equipment_enhance_db'> | null {
  return db.get_from_equipment_enhance_db(qualityRowOf(piece)?.enhanceId ?? '', level, true);
}

/** What a piece gives the role. */
export function finalAttributes(piece: EquipmentData): Attributes {
  // Enchantments are not filtered by state as the entries are. Gems are worked out from their
  // slots alone, so the item's level cannot scale them.
  return sum(
    Object.entries(baseAttributes(piece)),
    entryShares(piece, countingEntryIds(piece)),
    entryShares(piece, piece.param.enchantEntryIds),
    Object.entries(gemAttributes(piece.param.gemstoneSlots)),
  );
}

/** What pieces are compared by: what the forge has added is left out. */
export function showAttributes(piece: EquipmentData): Attributes {
  return sum(Object.entries(showBaseAttributes(piece)), entryShares(piece, countingEntryIds(piece)));
}

export function showBaseAttributes(piece: EquipmentData): Attributes {
  // Not floored, so 30.5 is compared as 30.5.
  return asMainAttribute(piece, piece.param.mainAttributeValue);
}

export function baseAttributes(piece: EquipmentData): Attributes {
  // The floor comes after the factor, so the fraction still counts: 10.5 at a factor of 2 gives
  // 21, not 20.
  return asMainAttribute(piece, Math.floor(piece.param.mainAttributeValue * enhanceFactor(piece)));
}

export function nextBaseAttributes(piece: EquipmentData): Attributes {
  // At the top level the factor is 0, so the attribute stays in the result with the value 0.
  return asMainAttribute(piece, Math.floor(piece.param.mainAttributeValue * nextEnhanceFactor(piece)));
}

export function entryAttributes(piece: EquipmentData): Attributes {
  return sum(entryShares(piece, countingEntryIds(piece)));
}

export function enchantAttributes(piece: EquipmentData): Attributes {
  return sum(entryShares(piece, piece.param.enchantEntryIds));
}

export function enhanceFactor(piece: EquipmentData): number {
  // addPercent is a fraction: 0.2 makes a factor of 1.2.
  return 1 + (enhanceRowOf(piece)?.addPercent ?? 0);
}

/** 0 at the top level. */
export function nextEnhanceFactor(piece: EquipmentData): number {
  const next = enhanceRowOf(piece, piece.param.enhanceLvl + 1);
  return next ? 1 + next.addPercent : 0;
}

/** The range of the level, before quality and blessing. */
export function levelRangeOf(itemId: string): readonly number[] {
  const part = partRowOf(itemId);
  // The part names its main attribute, and that name is also the column of the level row that
  // holds the range.
  return (part && levelRowOf(itemId)?.[part.ATTRIBUTE]) || [0, 0];
}

/** What a main value becomes on a piece of this quality and blessing. */
export function scaledMainValue(value: number, quality: number, bGodBless: boolean): number {
  // Without a row both ratios are 1 and the value passes unchanged. With ratios of 2 and 1.3, a
  // value of 100 becomes 200, or 260 when blessed.
  const { attributeRatio = 1, godBlessRatio = 1 } = db.get_from_equipment_quality_db(quality) ?? {};
  return value * attributeRatio * (bGodBless ? godBlessRatio : 1);
}

export function mainValueRange({ itemId, param }: EquipmentData): [low: number, high: number] {
  const [low, high] = levelRangeOf(itemId).map((end) => scaledMainValue(end, param.quality, param.bGodBless));
  // Both ends are floored, so a main value must be floored too before it is held against them.
  return [Math.floor(low), Math.floor(high)];
}

/** What an entry is worth on a piece of this kind. */
export function entryValueOn(itemId: string, { value }: Row<'equipment_entry_db'>): number {
  return value * (levelRowOf(itemId)?.entryAttributeRatio ?? 1);
}

function asMainAttribute({ itemId }: EquipmentData, value: number): Attributes {
  const part = partRowOf(itemId);
  return part ? { [part.ATTRIBUTE]: value } : {};
}

function countingEntryIds({ param }: EquipmentData): string[] {
  return param.entrys.filter(({ state }) => COUNTING_STATES.has(state)).map(({ id }) => id);
}

function entryShares({ itemId }: EquipmentData, entryIds: readonly (string | null)[]): AttributePair[] {
  // Empty slots and ids without a row drop out here. An id that is listed twice counts twice.
  return entryIds.flatMap((id): AttributePair[] => {
    const entry = id && db.get_from_equipment_entry_db(id);
    return entry ? [[entry.attribute, entryValueOn(itemId, entry)]] : [];
  });
}

function sum(...lists: readonly AttributePair[][]): Attributes {
  return sumPairs(lists.flat());
}
