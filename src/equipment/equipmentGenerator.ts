/*
 * Rolls new pieces of equipment from the config tables, keeping whatever a recipe fixes in
 * advance. makeEquipment first makes sure that the item, its quality and its entry pool exist,
 * then draws the main value, blessing, holes, entries and skill in that order. The pool comes from
 * the entry types that part and quality share, narrowed to the entry qualities allowed. The random
 * source is handed down through the steps, so the same sequence of draws gives the same piece, and
 * reordering the steps changes what it gives.
 */
import {
  EQUIPMENT_ENTRY_STATE,
  EQUIPMENT_GEMSTONE_SLOT_STATE,
  EQUIPMENT_LOCK_STATE,
  type EQUIPMENT_PART,
} from '../config/Const';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { drawFromCurve } from '../core/helpers/normalSampler';
import { type Draw, extractOne, random, randomOne } from '../core/helpers/random';
import type { EquipmentData, EquipmentEntry, GemstoneSlot } from './EquipmentData';
import { levelRangeOf, levelRowOf, partRowOf, scaledMainValue } from './equipmentAttributes';

/** Fields that are left out, 0 or empty are rolled. */
export interface EquipmentRecipe {
  itemId: string;
  quality: number;
  /** These entries are taken as they are. */
  entryIds?: readonly string[] | null;
  /** Before quality and blessing. */
  mainValue?: number | null;
  /** The number of holes, all of which are open. */
  holeAmount?: number | null;
}

/** The entries that a piece can roll. */
export interface EntryPool {
  /**
   * The least and the most entries, in that order.
   */
  entryNums: number[];
  canDropEntryTypes: string[];
  /** By type. */
  canDropEntryIds: Record<string, string[]>;
}

/** A piece without an identity: the server gives the uuid. */
export function makeEquipment(recipe: EquipmentRecipe, draw: Draw = Math.random): EquipmentData | undefined {
  const { itemId, quality, entryIds, mainValue, holeAmount } = recipe;
  const equipment = db.get_from_equipment_db(itemId);
  const grade = db.get_from_equipment_quality_db(quality);
  const pool = entryPoolOf(itemId, quality);
  // Tested before the first draw, so a failed call uses up no random numbers.
  if (!equipment || !grade || !pool) return undefined;

  // Rolled even when the recipe gives a main value, so the draws that follow fall in the same
  // places either way.
  const rolledValue = rollLevelValue(itemId, draw);
  const bGodBless = draw() <= grade.godBless;
  const gemstoneSlots = rollHoles(grade, holeAmount, draw);
  const entryCount = within(grade.entryNums, draw);
  const entrys = (entryIds?.length ? entryIds : rollEntryIds(pool, entryCount, draw)).map(plainEntry);
  // The second draw happens only if the first one succeeds. Otherwise this is false, and the
  // item's own skill is used below.
  const otherSkillId = draw() < equipment.enchantRate && randomOne(equipment.enchantSkillIds, draw);
  // The main value is stored unrounded with quality and blessing already in it, so later sums
  // apply only the enhancement.
  return {
    itemId,
    amount: 1,
    param: {
      uuid: -1,
      quality,
      mainAttributeValue: scaledMainValue(mainValue || rolledValue, quality, bGodBless),
      entrys,
      gemstoneSlots,
      lockState: EQUIPMENT_LOCK_STATE.none,
      enhanceLvl: 0,
      historyMaxEnhanceLvl: 0,
      bGodBless,
      skillId: otherSkillId || equipment.skillId || '',
      enchantEntryIds: [],
      bSealed: false,
      bCorruptioned: false,
    },
  };
}

export function randomEquipmentId(level: number, part: EQUIPMENT_PART, draw?: Draw): string | null {
  const rows = Object.values(db.get_equipment_db()).filter((row) => row.level === level && row.part === part);
  return randomOne(rows, draw)?.id ?? null;
}

/** A main value within the range of the piece's level, before quality and blessing. */
export function rollLevelValue(itemId: string, draw: Draw): number {
  const curveId = db.get_from_epuip_base_config_db(1)?.refineNormalDistrabutionId ?? '';
  const curve = db.get_from_normal_distrabution_param_db(curveId);
  const [low, high] = levelRangeOf(itemId);
  // The curve's result counts as a percentage of the way from low to high: 40 in a range of 20 to
  // 30 gives 24. Without a curve the value is the low end.
  return low + ((high - low) * (curve ? drawFromCurve(curve, draw) : 0)) / 100;
}

export function entryPoolOf(itemId: string, quality: number): EntryPool | undefined {
  const part = levelRowOf(itemId) && partRowOf(itemId);
  const grade = part && db.get_from_equipment_quality_db(quality);
  if (!grade) return undefined;

  const rowsByType = entryRowsByType();
  // A type is left out as a whole when the last of its rows, in table order, has bDuLingEntry set.
  // A type without rows passes here and is dropped by poolWithin.
  const types = part.entryTypeIdPool.filter(
    (type) => grade.entryTypeIdPool.includes(type) && !rowsByType.get(type)?.at(-1)?.bDuLingEntry,
  );
  if (!types.length) {
    console.log('部位词条类型和装备品质词条类型的交集为0');
    return undefined;
  }
  return poolWithin(types, grade);
}

/** The entries of these types that a piece of this quality may have. A type without any is left out. */
export function poolWithin(types: readonly string[], grade: Row<'equipment_quality_db'>): EntryPool {
  const rowsByType = entryRowsByType();
  const [least, most] = grade.entryQualityRanges;
  const canDropEntryIds: Record<string, string[]> = {};
  for (const type of types) {
    const rows = rowsByType.get(type)?.filter((row) => row.quality >= least && row.quality <= most);
    if (rows?.length) canDropEntryIds[type] = rows.map(({ id }) => id);
  }
  // The types and the keys of canDropEntryIds must stay in step, because rollEntryIds looks up
  // each drawn type without testing for a missing list.
  const canDropEntryTypes = types.filter((type) => canDropEntryIds[type]);
  return { entryNums: grade.entryNums, canDropEntryTypes, canDropEntryIds };
}

/** No type comes twice, so a small pool gives fewer than asked for. */
export function rollEntryIds(pool: EntryPool, count: number, draw: Draw): string[] {
  // A copy, because drawn types are taken out of it and the pool must stay whole for its next use.
  const types = [...pool.canDropEntryTypes];
  // The type is drawn before the entry, so a type with many entries is no likelier than one with
  // few. Asking for 4 from 3 types gives 3.
  return Array.from(
    { length: Math.min(count, types.length) },
    () => randomOne(pool.canDropEntryIds[extractOne(types, draw)!], draw)!,
  );
}

export function plainEntry(id: string): EquipmentEntry {
  return { id, state: EQUIPMENT_ENTRY_STATE.none, blasphemyEntryIds: [], reBlasphemyCount: 0 };
}

export function entryRowsByType(): Map<string, Row<'equipment_entry_db'>[]> {
  // Built from the whole table on each call. Rows keep their table order within a type, which
  // entryPoolOf relies on when it looks at the last one.
  const byType = new Map<string, Row<'equipment_entry_db'>[]>();
  for (const row of Object.values(db.get_equipment_entry_db()))
    byType.set(row.type, [...(byType.get(row.type) ?? []), row]);
  return byType;
}

function rollHoles(
  grade: Row<'equipment_quality_db'>,
  given: EquipmentRecipe['holeAmount'],
  draw: Draw,
): GemstoneSlot[] {
  const { opened, close } = EQUIPMENT_GEMSTONE_SLOT_STATE;
  const openCount = given || within(grade.openedHoleNum, draw);
  // Open holes come first. With 2 open out of 3 the states are opened, opened, close. The two
  // numbers are drawn separately, and if the open count is the larger, the surplus has no effect.
  return Array.from({ length: given || within(grade.maxHoleNum, draw) }, (_, i) => ({
    gemstoneId: null,
    openHoleCount: 0,
    state: i < openCount ? opened : close,
  }));
}

function within([least, most]: readonly number[], draw: Draw): number {
  return random(least, most, draw);
}
