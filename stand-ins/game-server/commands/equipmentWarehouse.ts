/*
 * Moves equipment between the bag and the warehouse pages, and sells further pages. Putting and
 * removing share `moveOf`, which checks the request and hands out the stored array of the page, so
 * changes to `items` are changes to the record. Both check for room before the first piece moves.
 */
import { ITEM_ID } from '../../../src/config/Const';
import type { EquipmentData } from '../../../src/equipment/EquipmentData';
import { BAG_SIZE, piecesInBag } from '../../../src/equipment/forgeRules';
import type { Move } from '../../../src/equipment/warehouse/mgrEquipmentWarehouse';
import { isPageOpen, PAGE_SIZE, priceOfPage } from '../../../src/equipment/warehouse/warehousePages';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Call } from '../Call';
import type { Commands } from '../Commands';
import { fieldsOf, idIn, listOf, rowOf, type Unchecked, whole } from '../params';
import { Refusal } from '../Refusal';

export function warehouseOf(call: Call) {
  return call.record('mgrEquipmentWarehouse', { warehouseItems: {}, unlockedPageIdxs: [] });
}

export const equipmentWarehouseCommands: Commands = {
  equip_warehouse_put(call, param) {
    const { pageIdx, items, pieces } = moveOf(call, param, 1);
    if (items.length + pieces.length > PAGE_SIZE) throw new Refusal(SERVER_ERROR_CODE.FULL);
    for (const { itemId, uuid } of pieces) items.push(call.take(itemId, uuid) as EquipmentData);
    return { pageIdx, items };
  },
  equip_warehouse_remove(call, param) {
    const { pageIdx, items, pieces } = moveOf(call, param, -1);
    if (piecesInBag(call.role).length + pieces.length > BAG_SIZE) throw new Refusal(SERVER_ERROR_CODE.FULL);
    for (const { itemId, uuid } of pieces) {
      // Each match is cut out at once, so a piece that is named twice is not found the second time
      // and the command is refused.
      const at = items.findIndex((piece) => piece.itemId === itemId && piece.param.uuid === uuid);
      if (at < 0) throw new Refusal(SERVER_ERROR_CODE.NO_ITEM);
      call.grant(items.splice(at, 1));
    }
    return { pageIdx, items };
  },
  equip_warehouse_unlock_page(call, param) {
    const page = whole(param.pageIdx, 0);
    rowOf('epuip_warehouse_page_db', page);
    const { unlockedPageIdxs } = warehouseOf(call);
    if (isPageOpen(page, unlockedPageIdxs)) throw new Refusal(SERVER_ERROR_CODE.UNLOCKED);
    // Pages open in order: page 3 can be bought only when page 2 is open. Page 0 has none before
    // it.
    if (page > 0 && !isPageOpen(page - 1, unlockedPageIdxs)) throw new Refusal(SERVER_ERROR_CODE.LOCK);
    call.spend([[ITEM_ID.PAY_CURRENCY, priceOfPage(page)]]);
    unlockedPageIdxs.push(page);
    return unlockedPageIdxs;
  },
};

/** The open page that is meant, with its `items` to be changed in place, and the pieces that are to move. */
function moveOf(call: Call, param: Unchecked<Move>, sign: 1 | -1) {
  const pageIdx = whole(param.pageIdx, 0);
  const { warehouseItems, unlockedPageIdxs } = warehouseOf(call);
  if (!isPageOpen(pageIdx, unlockedPageIdxs)) throw new Refusal(SERVER_ERROR_CODE.LOCK);
  const pieces = listOf(param.itemInfos, PAGE_SIZE, (info) => {
    const { itemId, amount, uuid } = fieldsOf<Move['itemInfos'][number]>(info);
    // Both bounds are the same, so just one value passes: 1 for putting in, -1 for taking out.
    whole(amount, sign, sign);
    return { itemId: idIn('equipment_db', itemId), uuid: whole(uuid, 0) };
  });
  // The new array is stored in the record before it is returned; otherwise pieces pushed to a
  // page's first list would be lost.
  warehouseItems[pageIdx] ??= [];
  return { pageIdx, items: warehouseItems[pageIdx], pieces };
}
