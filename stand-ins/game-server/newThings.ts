import { db } from '../../src/config/db';
import type { EquipmentData } from '../../src/equipment/EquipmentData';
import type { ItemStack } from '../../src/items/itemTypes';
import type { Players } from './Players';

export function newEquipment(players: Players, itemId: string, quality = 1): EquipmentData {
  const { part, level, skillId = '' } = db.get_from_equipment_db(itemId)!;
  const attribute = db.get_from_equipment_part_db(part)!.ATTRIBUTE;
  const row = db.get_from_equipment_level_db(level) as unknown as Record<string, [number, number]>;
  const [low, high] = row[attribute];
  return {
    itemId,
    amount: 1,
    param: {
      uuid: players.nextNumber(),
      quality,
      mainAttributeValue:
        ((low + high) / 2) * (db.get_from_equipment_quality_db(quality)?.attributeRatio ?? 1),
      entrys: [],
      gemstoneSlots: [],
      lockState: 0,
      enhanceLvl: 0,
      historyMaxEnhanceLvl: 0,
      bGodBless: false,
      skillId,
      enchantEntryIds: [],
      bSealed: false,
      bCorruptioned: false,
    },
  };
}

export function newProp(players: Players, propId: string): ItemStack {
  return { itemId: propId, amount: 1, param: { uuid: players.nextNumber(), star: 0 } };
}
