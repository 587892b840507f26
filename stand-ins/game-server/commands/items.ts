import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { ItemStack } from '../../../src/items/itemTypes';
import { type Call, MOST_AMOUNT } from '../Call';
import type { Commands, Start } from '../Commands';
import { allMakers } from '../features';
import { fieldsOf, listOf, rowOf, text, whole } from '../params';
import { describedPiece } from '../sandbox';
import { describedPet } from './pets/owning';

/** Stacks that one command may add; each thing with an identity of its own is one. */
const MOST_STACKS = 1000;
const START_COINS = 1000;

/** What a developer asks for or, with a negative amount, gives away; `given` is its `param` as sent. */
interface Wish {
  itemId: string;
  amount: number;
  given: unknown;
}

export const itemStart: Start = (call) => {
  db.foreach_from_item_db((itemId, { defaultAmount, bHaveUUID }) => {
    const amount = itemId === ITEM_ID.COIN ? START_COINS : defaultAmount;
    if (amount > 0 && !bHaveUUID) call.grant([{ itemId, amount }]);
  });
};

export const itemCommands: Commands = {
  item_add_for_client(call, param) {
    const known = listOf(param.itemDatas, MOST_STACKS, (item): Wish => {
      const { itemId, amount, param: given } = fieldsOf<ItemStack>(item);
      return { itemId: text(itemId), amount: whole(amount, -MOST_AMOUNT, MOST_AMOUNT), given };
    }).filter(({ itemId, amount }) => db.get_from_item_db(itemId, true) && amount !== 0);
    whole(sumOf(known.filter(({ itemId }) => makerOf(itemId))), 0, MOST_STACKS);
    for (const stack of known) (stack.amount > 0 ? add : remove)(call, stack);
    return { sucCount: known.length, sucNum: sumOf(known) };
  },
  item_merge(call, param) {
    const { itemId, needAmount, mergedItemId } = rowOf('item_merge_db', text(param.itemId));
    const amount = whole(param.amount, 1, MOST_AMOUNT);
    call.spend([[itemId, amount * needAmount]]);
    call.grant([{ itemId: mergedItemId, amount }]);
  },
  item_get_for_client: (call, param) => call.itemsOf(text(param.itemId)),
};

function sumOf(items: readonly ItemStack[]): number {
  return items.reduce((sum, { amount }) => sum + Math.abs(amount), 0);
}

function add(call: Call, { itemId, amount, given }: Wish): void {
  const make = makerOf(itemId);
  const one = (): ItemStack => {
    if (given && db.get_from_equipment_db(itemId, true)) return describedPiece(call, itemId, given);
    if (given && db.get_from_pet_db(itemId, true)) return describedPet(call, itemId, given);
    return make!(call, itemId);
  };
  call.grant(make ? Array.from({ length: amount }, one) : [{ itemId, amount }]);
}

/** At most what the role has. Of things with an identity it takes the one that is named, or else the oldest. */
function remove(call: Call, { itemId, amount, given }: Wish): void {
  const { uuid } = fieldsOf<{ uuid: number }>(given ?? {});
  const things = call.itemsOf(itemId).filter(({ param }) => param);
  if (!things.length) call.spend([[itemId, Math.min(-amount, call.amountOf(itemId))]]);
  const meant = things.filter(({ param }) => uuid === undefined || param.uuid === uuid);
  for (const { param } of meant.slice(0, -amount)) call.take(itemId, param.uuid);
}

/** Things with an identity of their own are made one by one. */
function makerOf(itemId: string) {
  return allMakers()[rowOf('item_db', itemId).category];
}
