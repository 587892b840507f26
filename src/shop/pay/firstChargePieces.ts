/*
 * Builds the equipment of one gift day from configuration alone, so that the same day gives the
 * same pieces with every call. The day's row names the ids, each id leads to a piece, and the
 * quality and equipment tables supply the gem slots and the skill.
 */
import { EQUIPMENT_GEMSTONE_SLOT_STATE, EQUIPMENT_LOCK_STATE } from '../../config/Const';
import { db } from '../../config/db';
import type { EquipmentData } from '../../equipment/EquipmentData';
import { plainEntry } from '../../equipment/equipmentGenerator';

/** The pieces of one day of the first-charge gift, without an identity. Nothing is rolled: what is shown is what is given. */
export function firstChargePieces(day: number): EquipmentData[] {
  const { opened, close } = EQUIPMENT_GEMSTONE_SLOT_STATE;
  const ids = db.get_from_first_charge_gift_db(day)?.equipmentRewardIds ?? [];
  // An id without a row is dropped, and an unknown day gives an empty list.
  const rows = ids.flatMap((id) => db.get_from_first_charge_gift_equipment_db(id) ?? []);
  // The quality's first hole number sets the count of gem slots, and the first slot alone is open:
  // 3 gives one opened and two closed, 0 gives none.
  return rows.map(({ equipmentId, quality, mainAttributeValue, entryIds }) => ({
    itemId: equipmentId,
    amount: 1,
    param: {
      uuid: -1,
      quality,
      mainAttributeValue,
      entrys: entryIds.map(plainEntry),
      gemstoneSlots: Array.from(
        { length: db.get_from_equipment_quality_db(quality)?.maxHoleNum[0] ?? 0 },
        (_, i) => ({ gemstoneId: null, openHoleCount: 0, state: i ? close : opened }),
      ),
      lockState: EQUIPMENT_LOCK_STATE.none,
      enhanceLvl: 0,
      historyMaxEnhanceLvl: 0,
      bGodBless: false,
      bSealed: false,
      bCorruptioned: false,
      skillId: db.get_from_equipment_db(equipmentId)?.skillId ?? '',
      enchantEntryIds: [],
    },
  }));
}
