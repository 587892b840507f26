import { EQUIPMENT_ENTRY_STATE } from '../config/Const';
import { db } from '../config/db';
import type { Row } from '../config/tables';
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

/** What a piece gives the role. */
export function finalAttributes(piece: EquipmentData): Attributes {
  const { mainAttributeValue, enchantEntryIds } = piece.param;
  return sum(
    mainShare(piece, Math.floor(mainAttributeValue * enhanceFactor(piece))),
    entryShares(piece, countingEntryIds(piece)),
    entryShares(piece, enchantEntryIds),
    gemShares(piece),
  );
}

/** What pieces are compared by: what the forge has added is left out. */
export function showAttributes(piece: EquipmentData): Attributes {
  return sum(mainShare(piece, piece.param.mainAttributeValue), entryShares(piece, countingEntryIds(piece)));
}

function enhanceFactor({ param }: EquipmentData): number {
  const enhanceId = db.get_from_equipment_quality_db(param.quality)?.enhanceId ?? '';
  return 1 + (db.get_from_equipment_enhance_db(enhanceId, param.enhanceLvl)?.addPercent ?? 0);
}

function mainShare({ itemId }: EquipmentData, value: number): AttributePair[] {
  const equipment = db.get_from_equipment_db(itemId);
  const part = equipment && db.get_from_equipment_part_db(equipment.part);
  return part ? [[part.ATTRIBUTE, value]] : [];
}

function countingEntryIds({ param }: EquipmentData): string[] {
  return param.entrys.filter(({ state }) => COUNTING_STATES.has(state)).map(({ id }) => id);
}

function entryShares({ itemId }: EquipmentData, entryIds: readonly (string | null)[]): AttributePair[] {
  const ratio = levelRowOf(itemId)?.entryAttributeRatio ?? 1;
  return entryIds.flatMap((id): AttributePair[] => {
    const entry = id && db.get_from_equipment_entry_db(id);
    return entry ? [[entry.attribute, entry.value * ratio]] : [];
  });
}

function gemShares({ param }: EquipmentData): AttributePair[] {
  return param.gemstoneSlots.flatMap(({ gemstoneId }): AttributePair[] => {
    const gem = gemstoneId && db.get_from_gemstone_db(gemstoneId);
    return gem ? [[gem.attributeName, gem.attributeValue]] : [];
  });
}

function sum(...lists: readonly AttributePair[][]): Attributes {
  return sumPairs(lists.flat());
}
