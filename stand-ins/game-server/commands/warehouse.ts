/*
 * Moves items between a role and a store that belongs to the whole account. Putting takes them
 * from the role and merges them into the store, removing does the reverse, and both answer the
 * store as it then stands. `movesOf` reads the client's list for both, and `storedOf` finds the
 * matching stack.
 */
import { type ITEM_CATEGORY, ITEM_ID } from '../../../src/config/Const';
import type { ItemStack, ItemUuid } from '../../../src/items/itemTypes';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { type Call, MOST_AMOUNT } from '../Call';
import type { Commands } from '../Commands';
import { fieldsOf, listOf, rowOf, text, whole } from '../params';
import { Refusal } from '../Refusal';

const MOST_STACKS = 1000;
/** The role's record may name any other thing as in use, such as his follow pet or a prop in its slot. */
const SHARED: readonly ITEM_CATEGORY[] = ['COIN', 'MATERIALS', 'EQUIPMENT', 'GEMSTONE', 'RUNE'];
/** Energy that was put away would grow back, and experience is the role's own. */
const UNSHARED_IDS: readonly string[] = [ITEM_ID.ENERGY, ITEM_ID.EXP];

export const warehouseCommands: Commands = {
  account_warehouse_level_up(call) {
    call.demandOwnRole();
    const level = call.account.warehouseLevel + 1;
    // The price stands in the row of the level to be reached; when there is no such row, the
    // warehouse is at its highest level.
    call.spend(rowOf('warehouse_level_db', level, SERVER_ERROR_CODE.ACCOUNT_WAREHOUSE_LV_MAX).unlockMaterial);
    call.account.warehouseLevel = level;
    return level;
  },
  account_warehouse_put_item(call, param) {
    call.demandOwnRole();
    const { warehouseItems } = call.account;
    for (const { itemId, amount, uuid } of movesOf(param.items, 1)) {
      if (!SHARED.includes(rowOf('item_db', itemId).category) || UNSHARED_IDS.includes(itemId))
        throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
      if (uuid === undefined) call.spend([[itemId, amount]]);
      // Things without a uuid are counted goods and make a fresh stack. One with a uuid is taken
      // from the role as it is.
      const stack = uuid === undefined ? { itemId, amount, param: null } : call.take(itemId, uuid);
      const held = storedOf(call, itemId, uuid);
      // A merged stack must stay within MOST_AMOUNT too, not just the amount moved.
      if (held) held.amount = whole(held.amount + amount, 1, MOST_AMOUNT);
      else (warehouseItems[itemId] ??= []).push(stack);
    }
    const { gridAmount } = rowOf('warehouse_level_db', call.account.warehouseLevel);
    // Counts stacks, not units, after the moves are made, so adding to a stack that is already
    // there needs no further room.
    if (Object.values(warehouseItems).flat().length > gridAmount) throw new Refusal(SERVER_ERROR_CODE.FULL);
    return warehouseItems;
  },
  account_warehouse_remove_item(call, param) {
    call.demandOwnRole();
    const { warehouseItems } = call.account;
    for (const { itemId, amount, uuid } of movesOf(param.items, -1)) {
      const held = storedOf(call, itemId, uuid);
      if (!held || held.amount < amount)
        throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_WAREHOUSE_ITEM_NOT_ENOUGH);
      held.amount -= amount;
      call.grant([{ itemId, amount, param: held.param }]);
      // Emptied stacks are dropped, or they would go on filling the grid.
      warehouseItems[itemId] = warehouseItems[itemId].filter((stack) => stack.amount > 0);
    }
    return warehouseItems;
  },
};

/** The amounts come with this sign, and are answered without it. */
function movesOf(items: unknown, sign: 1 | -1) {
  // Removing passes -1, so the client's -5 becomes 5; an amount with the wrong sign falls below 1
  // and is refused.
  return listOf(items, MOST_STACKS, (item) => {
    const { itemId, amount, param } = fieldsOf<ItemStack>(item);
    const { uuid } = fieldsOf<{ uuid: ItemUuid }>(param ?? {});
    return {
      itemId: text(itemId),
      amount: whole(whole(amount, -MOST_AMOUNT) * sign, 1, MOST_AMOUNT),
      uuid: uuid === undefined ? undefined : whole(uuid, 0),
    };
  });
}

function storedOf(
  { account: { warehouseItems } }: Call,
  itemId: string,
  uuid?: ItemUuid,
): ItemStack | undefined {
  // The id is the client's text, and one like 'constructor' would otherwise find a property that
  // every object inherits.
  if (!Object.hasOwn(warehouseItems, itemId)) return undefined;
  // A plain stack has no param, so an undefined uuid matches it.
  return warehouseItems[itemId].find(({ param }) => param?.uuid === uuid);
}
