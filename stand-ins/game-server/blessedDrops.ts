import type { MonsterResultInfo } from '../../src/battle/runtime/PlayerSnapShot';
import type { EQUIPMENT_PART } from '../../src/config/Const';
import { db } from '../../src/config/db';
import type { Row } from '../../src/config/tables';
import { randomOne } from '../../src/core/helpers/random';
import type { EquipmentData } from '../../src/equipment/EquipmentData';
import { plainEntry, randomEquipmentId } from '../../src/equipment/equipmentGenerator';
import type { Call } from './Call';
import { newEquipment } from './newThings';

interface Blessing {
  part: EQUIPMENT_PART;
  /** The attributes that were chosen for the part. */
  words: readonly string[];
}

/** The attributes that pieces of the part can drop with. */
export function wordsOf(part: EQUIPMENT_PART): string[] {
  return [...new Set(entriesOf(part).map(({ attribute }) => attribute))];
}

/**
 * Every piece of the part gets an entry for each word. If the run has none of that part, its last piece becomes one,
 * so that the offerings are not paid for nothing.
 */
export function blessDrops(call: Call, monsters: readonly MonsterResultInfo[], blessing: Blessing): void {
  const pieces = monsters
    .flatMap(({ dropItems = [] }) => dropItems)
    .filter((item): item is EquipmentData => !!db.get_from_equipment_db(item.itemId, true));
  const isOfPart = ({ itemId }: EquipmentData) => db.get_from_equipment_db(itemId)?.part === blessing.part;
  const last = pieces.at(-1);
  if (last && !pieces.some(isOfPart)) Object.assign(last, remade(call, last, blessing.part));
  for (const piece of pieces.filter(isOfPart)) bless(call, piece, blessing);
}

function remade(call: Call, piece: EquipmentData, part: EQUIPMENT_PART): EquipmentData {
  const level = db.get_from_equipment_db(piece.itemId)?.level ?? 1;
  const itemId = randomEquipmentId(level, part, () => call.random());
  return itemId ? newEquipment(call.players, itemId, piece.param.quality) : piece;
}

/** The words take the places of other entries; a piece with fewer entries than words gets more. */
function bless(call: Call, { param }: EquipmentData, { part, words }: Blessing): void {
  const [lowest = 1, highest = 1] = db.get_from_equipment_quality_db(param.quality)?.entryQualityRanges ?? [];
  const distanceOf = ({ quality }: Row<'equipment_entry_db'>) =>
    Math.max(0, lowest - quality, quality - highest);
  const blessed = words.flatMap((word) => {
    const rows = entriesOf(part).filter(({ attribute }) => attribute === word);
    const nearest = rows.filter((row) => distanceOf(row) === Math.min(...rows.map(distanceOf)));
    const row = randomOne(nearest, () => call.random());
    return row ? [plainEntry(row.id)] : [];
  });
  const others = param.entrys.filter(
    ({ id }) => !words.includes(db.get_from_equipment_entry_db(id)?.attribute ?? ''),
  );
  param.entrys = [...blessed, ...others].slice(0, Math.max(blessed.length, param.entrys.length));
}

function entriesOf(part: EQUIPMENT_PART): Row<'equipment_entry_db'>[] {
  const types = db.get_from_equipment_part_db(part)?.entryTypeIdPool ?? [];
  return Object.values(db.get_equipment_entry_db()).filter(
    ({ type, bDuLingEntry }) => !bDuLingEntry && types.includes(type),
  );
}
