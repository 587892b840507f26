import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { Start } from '../Commands';
import { blessingOf } from '../commands/divineBlessing';
import { warehouseOf } from '../commands/equipmentWarehouse';
import { newEquipment } from '../newThings';

const STORED_PIECES = 7;

/** He has bought one page, and keeps a few pieces on the first. */
export const equipmentWarehouseVeteran: Start = (call) => {
  const warehouse = warehouseOf(call);
  const itemIds = Object.keys(db.get_equipment_db()).slice(0, STORED_PIECES);
  warehouse.unlockedPageIdxs = [1];
  warehouse.warehouseItems[0] = itemIds.map((itemId, i) => newEquipment(call.players, itemId, 2 + (i % 4)));
};

/** Another role of his has left some things in the shared warehouse. */
export const sharedWarehouseVeteran: Start = (call) => {
  const piece = newEquipment(call.players, Object.keys(db.get_equipment_db())[0], 4);
  const stones = [ITEM_ID.SLOTSTONE_1, ITEM_ID.BLASPHEMY_STONE1].map((itemId) => ({
    itemId,
    amount: 20,
    param: null,
  }));
  for (const stack of [piece, ...stones]) call.account.warehouseItems[stack.itemId] = [stack];
};

export const divineBlessingVeteran: Start = (call) => {
  blessingOf(call).bAlwaysOpen = true;
};
