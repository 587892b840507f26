import { db } from '../../../src/config/db';
import type { Makers, Start } from '../Commands';
import { newEquipment } from '../newThings';

/** Strong enough for the first two stages of the sample game. */
const START = { level: 2, quality: 2 };

export const equipmentMakers: Makers = { EQUIPMENT: ({ players }, itemId) => newEquipment(players, itemId) };

export const equipmentStart: Start = (call) => {
  const { wearedEquipments } = call.record('mgrEquipment', { wearedEquipments: {} });
  db.foreach_from_equipment_db((itemId, { part, level }) => {
    if (level === START.level) wearedEquipments[part] = newEquipment(call.players, itemId, START.quality);
  });
};
