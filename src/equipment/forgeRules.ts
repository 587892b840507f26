/*
 * Decides what may be done to a piece of equipment, and derives the costs, levels, holes and
 * entries that those decisions need. The functions read the piece, the role and the config tables
 * and change none of them, so they can be asked at any time, before an operation or just for
 * display. The verdicts check from the general to the particular, and the order decides which
 * reason is reported when several apply. Larger verdicts build on smaller ones: enchanting with a
 * material first asks about the slot, which first asks about the piece.
 */
import { EQUIPMENT_ENTRY_STATE, EQUIPMENT_GEMSTONE_SLOT_STATE } from '../config/Const';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import type { Row } from '../config/tables';
import type { RoleState } from '../role/RoleState';
import type { EquipmentData, EquipmentEntry, GemstoneSlot } from './EquipmentData';
import { enhanceRowOf, levelRowOf, partRowOf, qualityRowOf } from './equipmentAttributes';

// What may be done to a piece, for the client and the stand-in alike. A verdict is SUCCESS, or the first reason against.

export type Costs = readonly (readonly [itemId: string, amount: number])[];
/**
 * Only the keys of a quality row that begin with cost, so another column does not compile as a
 * cost.
 */
type CostField = Extract<keyof Row<'equipment_quality_db'>, `cost${string}`>;

const { SUCCESS, ALREADY_CORRUPTED, CONDITION_NOT_MEET, INVALID_IDX, INVALID_PARAM } = ERROR_CODE;

/** Worn pieces and those in the warehouse take no room. */
export const BAG_SIZE = 240;

/**
 * The awakening level outranks the level. With limits of awakening 1 and level 20, a role at
 * awakening 2 and level 5 may wear the item, while one at awakening 1 needs level 20. An item
 * without a level row cannot be worn.
 */
export function canWear(role: RoleState, itemId: string): boolean {
  const limits = levelRowOf(itemId);
  if (!limits) return false;
  const { awakeningLevel = 0, level = 0 } = role.record('mgrRole');
  return (
    awakeningLevel > limits.limitReinLvl ||
    (awakeningLevel === limits.limitReinLvl && level >= limits.limitLvl)
  );
}

/** In the order of the table, and then of the bag. */
export function piecesInBag(role: RoleState): EquipmentData[] {
  return Object.keys(db.get_equipment_db()).flatMap((itemId) => role.itemsOf(itemId) as EquipmentData[]);
}

export function costOf(piece: EquipmentData | null, field: CostField): [string, number][] {
  // No piece, no quality row and no cost all give an empty list, so callers can loop over it
  // without a check.
  return (piece && qualityRowOf(piece)?.[field]) || [];
}

// ---- enhancing ----

export function topEnhanceLevel(enhanceId: string): number {
  // Climbs from level 1 to the first missing row, so the levels of a track must have no gap: rows
  // 1, 2, 3 and 5 give 3. A track without a row for level 1 gives 0.
  let level = 0;
  while (db.get_from_equipment_enhance_db(enhanceId, level + 1, true)) level++;
  return level;
}

export function enhanceVerdict(piece: EquipmentData): ERROR_CODE {
  // Comes first because the checks below read param.
  if (!piece.param) return ERROR_CODE.PARAM_ERROR;
  if (piece.param.bCorruptioned) return ALREADY_CORRUPTED;
  const grade = qualityRowOf(piece);
  if (!grade) return ERROR_CODE.PARAM_ERROR;
  // A level above the top, as after a shortened table, is refused like the top itself.
  return piece.param.enhanceLvl >= topEnhanceLevel(grade.enhanceId) ? ERROR_CODE.HAVE_NO_NEXT_LEVEL : SUCCESS;
}

export function enhanceCost(piece: EquipmentData | null): [string, number][] {
  return (piece && enhanceRowOf(piece)?.cost) || [];
}

// ---- holes and gems ----

export function isOpenHole(slot: GemstoneSlot | undefined): boolean {
  // A hole opened by corruption has a state of its own but takes gems like a bored one. A missing
  // slot is not open, so callers may pass an index out of range.
  const { opened, corruption_opened } = EQUIPMENT_GEMSTONE_SLOT_STATE;
  return slot?.state === opened || slot?.state === corruption_opened;
}

/**
 * Gives -1 if none is closed. A broken hole is not closed, so it is passed over until it is
 * repaired.
 */
export function firstClosedHole({ param }: EquipmentData): number {
  return param.gemstoneSlots.findIndex(({ state }) => state === EQUIPMENT_GEMSTONE_SLOT_STATE.close);
}

/** The failed attempts that the next hole still survives. */
export function failuresLeft(piece: EquipmentData): number {
  const index = firstClosedHole(piece);
  if (index < 0) return 0;
  // The table counts holes from 1 and the array from 0. For index 2 it reads row 3; with a
  // breakNum of 2 and one failure so far, 1 is left, and the failure after that one breaks the
  // hole.
  const breakNum = db.get_from_equipment_hole_db(index + 1)?.breakNum ?? 0;
  return breakNum - piece.param.gemstoneSlots[index].openHoleCount;
}

export function openHoleVerdict(piece: EquipmentData, stoneId: string): ERROR_CODE {
  if (piece.param.bCorruptioned) return ALREADY_CORRUPTED;
  // Boring takes no index: it is about the first closed hole, so a piece whose holes are all open
  // or broken counts as full.
  if (firstClosedHole(piece) < 0) return ERROR_CODE.FULL;
  return db.get_from_equipment_bore_hole_stone_db(stoneId, true) ? SUCCESS : INVALID_PARAM;
}

export function repairVerdict({ param }: EquipmentData, index: number): ERROR_CODE {
  if (param.bCorruptioned) return ALREADY_CORRUPTED;
  const bBroken = param.gemstoneSlots[index]?.state === EQUIPMENT_GEMSTONE_SLOT_STATE.breaked;
  return bBroken ? SUCCESS : ERROR_CODE.NOT_BREAKED;
}

/**
 * Corruption is no reason against an inlay, unlike with boring and repairing, since a corrupted
 * piece can have open holes too.
 */
export function inlayVerdict({ param }: EquipmentData, index: number): ERROR_CODE {
  return isOpenHole(param.gemstoneSlots[index]) ? SUCCESS : INVALID_PARAM;
}

/** The gem types that the piece may still take. The gem in the hole `replaced` does not count. */
export function wantedGemTypes({ itemId, param }: EquipmentData, replaced = -1): string[] {
  // The default of -1 matches no hole, so every gem counts. Empty holes and the replaced one leave
  // values that equal no type.
  const held = param.gemstoneSlots.map(
    ({ gemstoneId }, i) => i !== replaced && gemstoneId && db.get_from_gemstone_db(gemstoneId)?.type,
  );
  return partRowOf(itemId)?.gemstoneTypeIdPool.filter((type) => !held.includes(type)) ?? [];
}

/** The empty open holes, if the role has a gem for them. */
export function fillableHoles(role: RoleState, piece: EquipmentData): number[] {
  // Keeps the index of each hole that fits, and an empty array drops the others.
  const empty = piece.param.gemstoneSlots.flatMap((slot, i) =>
    isOpenHole(slot) && !slot.gemstoneId ? i : [],
  );
  if (!empty.length) return empty;
  const wanted = wantedGemTypes(piece);
  // One gem of a wanted type is enough for all the empty holes to be returned, even if there are
  // more holes than gems.
  const bHeld = Object.values(db.get_gemstone_db()).some(
    ({ id, type }) => wanted.includes(type) && role.amountOf(id) > 0,
  );
  return bHeld ? empty : [];
}

// ---- recasting, refining, sealing ----

/** An entry without a row is not at the top. */
export function isRecastMax(piece: EquipmentData): boolean {
  const top = qualityRowOf(piece)?.entryQualityRanges[1] ?? 0;
  // A piece without entries is at the top as well. With a top of 5, entries of quality 5 and 4 are
  // not, and both at 5 are.
  return piece.param.entrys.every(({ id }) => (entryRowOf(id)?.quality ?? 0) >= top);
}

export function recastVerdict(piece: EquipmentData): ERROR_CODE {
  if (piece.param.bCorruptioned) return ALREADY_CORRUPTED;
  if (!qualityRowOf(piece)?.bRecast) return CONDITION_NOT_MEET;
  // Asked only after bRecast, which also rules out a missing quality row; without a row the top
  // would be 0 and any piece would pass as finished.
  if (isRecastMax(piece)) return ERROR_CODE.MAX_RECAST;
  // A seal that waits for its blasphemy blocks the recast. Once a candidate is confirmed, the
  // entry has another state and no longer does.
  const bSealing = piece.param.entrys.some(({ state }) => state === EQUIPMENT_ENTRY_STATE.seal);
  return bSealing ? ERROR_CODE.SEALING : SUCCESS;
}

export function refineVerdict(piece: EquipmentData): ERROR_CODE {
  if (piece.param.bCorruptioned) return ALREADY_CORRUPTED;
  return qualityRowOf(piece)?.bRefined ? SUCCESS : CONDITION_NOT_MEET;
}

export function sealVerdict(piece: EquipmentData, index: number): ERROR_CODE {
  if (piece.param.bCorruptioned) return ALREADY_CORRUPTED;
  // The flag belongs to the whole piece, so a second entry is refused whatever has become of the
  // first.
  if (piece.param.bSealed) return ERROR_CODE.ALREADY_SEALED;
  if (!qualityRowOf(piece)?.bSeal) return CONDITION_NOT_MEET;
  return piece.param.entrys[index] ? SUCCESS : INVALID_PARAM;
}

// ---- blasphemy ----

export function isSealedEntry(entry: EquipmentEntry | undefined): boolean {
  const { seal, corruption_seal } = EQUIPMENT_ENTRY_STATE;
  return entry?.state === seal || entry?.state === corruption_seal;
}

/** The entry's candidates are drawn, and none is confirmed yet. */
export function isPendingEntry(entry: EquipmentEntry | undefined): boolean {
  const { blasphemying, corruption_blasphemying } = EQUIPMENT_ENTRY_STATE;
  return entry?.state === blasphemying || entry?.state === corruption_blasphemying;
}

/**
 * Goes by the entry's state and not by the piece's corruption, because an entry in the
 * corruption_seal state can be blasphemed too.
 */
export function blasphemyVerdict({ param }: EquipmentData, index: number): ERROR_CODE {
  return isSealedEntry(param.entrys[index]) ? SUCCESS : CONDITION_NOT_MEET;
}

export function blasphemyStoneVerdict(stoneId: string): ERROR_CODE {
  return db.get_from_equipment_duling_material_db(stoneId, true) ? SUCCESS : ERROR_CODE.MATERIAL_INVAILD;
}

/**
 * Covers the state only. How many draws remain is counted apart, by reBlasphemiesLeft.
 */
export function reBlasphemyVerdict({ param }: EquipmentData, index: number): ERROR_CODE {
  return isPendingEntry(param.entrys[index]) ? SUCCESS : CONDITION_NOT_MEET;
}

/** The stone that draws as many candidates as the entry has. */
export function reBlasphemyStoneOf({ blasphemyEntryIds }: EquipmentEntry): string | undefined {
  const stones = Object.values(db.get_equipment_duling_material_db());
  // An entry with three candidates finds the first stone whose dulingChooseNum is 3. The stone
  // itself is not stored on the entry, so its candidates must be complete when this is asked.
  return stones.find(({ dulingChooseNum }) => dulingChooseNum === blasphemyEntryIds.length)?.id;
}

export function reBlasphemiesLeft({ reBlasphemyCount = 0 }: EquipmentEntry): number {
  // The limit is the same for every entry. With a limit of 3 and one fresh draw used, 2 are left;
  // an entry without a count has used none.
  return (db.get_from_epuip_base_config_db(1)?.reBlasphemyCount ?? 0) - reBlasphemyCount;
}

export function confirmVerdict({ param }: EquipmentData, index: number, candidateIndex: number): ERROR_CODE {
  const entry = param.entrys[index];
  if (!entry) return INVALID_IDX;
  if (!isPendingEntry(entry)) return ERROR_CODE.NOT_BLASPHEMYING;
  // An index of -1, as for no choice, finds no candidate and is refused like one past the end.
  return entry.blasphemyEntryIds[candidateIndex] ? SUCCESS : INVALID_IDX;
}

// ---- enchanting ----

export function enchantVerdict(piece: EquipmentData): ERROR_CODE {
  if (piece.param.bCorruptioned) return ALREADY_CORRUPTED;
  return qualityRowOf(piece)?.bEnchant ? SUCCESS : ERROR_CODE.NOT_ENCHANTABLE;
}

export function enchantSlotAmount(piece: EquipmentData): number {
  // Reads the last row of the track, so the number of slots must not fall as the level rises.
  return enhanceTrackOf(piece).at(-1)?.slotNum ?? 0;
}

export function enchantSlotUnlockLevel(piece: EquipmentData, slot: number): number {
  // Slots count from 0 and slotNum from 1. If slotNum becomes 1 at level 5 and 2 at level 10, slot
  // 0 opens at 5 and slot 1 at 10. The numbers must rise one at a time for each slot to find its
  // level.
  return enhanceTrackOf(piece).find(({ slotNum }) => slotNum === slot + 1)?.level ?? 0;
}

export function enchantSlotVerdict(piece: EquipmentData, slot: number): ERROR_CODE {
  const verdict = enchantVerdict(piece);
  if (verdict !== SUCCESS) return verdict;
  // Has to come before the level check, since a slot that does not exist has an unlock level of 0
  // and would seem open.
  if (slot < 0 || slot >= enchantSlotAmount(piece)) return INVALID_IDX;
  // The highest level ever reached counts, so a slot stays open if the present level is lower.
  return enchantSlotUnlockLevel(piece, slot) > piece.param.historyMaxEnhanceLvl ? ERROR_CODE.LOCKED : SUCCESS;
}

/** An entry of the material fits unless another slot has its type, or this slot has it at least as good. */
export function sortEnchantEntries({ param }: EquipmentData, slot: number, material: EquipmentData) {
  const present = entryRowOf(param.enchantEntryIds[slot]);
  // The slot itself gives false and an empty slot undefined, and neither equals a type.
  const otherTypes = param.enchantEntryIds.map((id, i) => i !== slot && entryRowOf(id)?.type);
  const fits = (id: string): boolean => {
    const entry = entryRowOf(id);
    if (!entry || otherTypes.includes(entry.type)) return false;
    // Let slot 0 hold type A at quality 3 and slot 1 type B. For slot 0, A at quality 4 fits, A at
    // 3 does not, B never does, and C fits at any quality. An empty slot has no type, so the first
    // comparison already lets the entry in.
    return entry.type !== present?.type || entry.quality > present.quality;
  };
  const ids = material.param.entrys.map(({ id }) => id);
  // Each id lands in exactly one of the two lists, in the material's order. An id without a row is
  // invalid.
  return { vaildEntryIds: ids.filter(fits), invalidEntryIds: ids.filter((id) => !fits(id)) };
}

/**
 * Names the slot to fill and the material to use up. The uuid is needed because pieces with the
 * same item id differ in their entries.
 */
export interface Enchanting {
  slot: number;
  materialId: string;
  materialUuid: EquipmentData['param']['uuid'];
}

export function enchantMaterialOf(role: RoleState, how: Enchanting): EquipmentData | undefined {
  const stacks = role.itemsOf(how.materialId) as EquipmentData[];
  return stacks.find(({ param }) => param?.uuid === how.materialUuid);
}

export function enchantWithVerdict(role: RoleState, piece: EquipmentData, how: Enchanting): ERROR_CODE {
  const verdict = enchantSlotVerdict(piece, how.slot);
  if (verdict !== SUCCESS) return verdict;
  const part = db.get_from_equipment_db(how.materialId, true)?.part;
  // The material must be a piece of equipment, and not the very piece that is enchanted.
  if (!part || how.materialUuid === piece.param.uuid) return ERROR_CODE.MATERIAL_INVAILD;
  if (part !== partRowOf(piece.itemId)?.id) return ERROR_CODE.PART_UNUSUAL;
  const material = enchantMaterialOf(role, how);
  // Looked up only once the id and part are right, so a wrong part is reported even if the role
  // does not hold the material.
  if (!material) return ERROR_CODE.MATERIAL_NOT_ENOUGH;
  const { vaildEntryIds } = sortEnchantEntries(piece, how.slot, material);
  return vaildEntryIds.length ? SUCCESS : ERROR_CODE.NONE_VAILD_ENTRY;
}

// ---- corruption ----

export function corruptVerdict(piece: EquipmentData): ERROR_CODE {
  // Asked before the corruption, so a piece without a quality row is reported as unsupported.
  if (!qualityRowOf(piece)?.bCorruption) return ERROR_CODE.NOT_SUPPORT;
  return piece.param.bCorruptioned ? ALREADY_CORRUPTED : SUCCESS;
}

/** An empty enchant slot has no id, and a sealed entry's may name no row. */
export function entryRowOf(id: string | null | undefined): Row<'equipment_entry_db'> | null {
  return id ? db.get_from_equipment_entry_db(id, true) : null;
}

function enhanceTrackOf(piece: EquipmentData): Row<'equipment_enhance_db'>[] {
  const top = topEnhanceLevel(qualityRowOf(piece)?.enhanceId ?? '');
  // Runs from level 0 up to and including the top, hence the extra one: a top of 2 gives levels 0,
  // 1 and 2. Missing rows are dropped, and the ascending order is what the two slot functions
  // above rely on.
  return Array.from({ length: top + 1 }, (_, level) => enhanceRowOf(piece, level) ?? []).flat();
}
