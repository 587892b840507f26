import { db } from '../../../src/config/db';
import type { Start } from '../Commands';
import { newEquipment } from '../newThings';

/** One of every piece lies in his bag, in all qualities by turns. */
export const equipmentVeteran: Start = (call) => {
  const qualities = Object.keys(db.get_equipment_quality_db()).map(Number);
  const itemIds = Object.keys(db.get_equipment_db());
  call.grant(itemIds.map((itemId, i) => newEquipment(call.players, itemId, qualities[i % qualities.length])));
};
