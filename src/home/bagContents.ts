/*
 * Works out the item stacks behind each tab of the bag. The rows of a config table are ranked
 * first and then turned into the stacks the player holds, so the order comes from the tables,
 * except that pieces of equipment are also ranked by their own quality.
 */
import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import type { ItemStack } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { mgrRole } from '../role/mgrRole';
import { mgrPayCurrency } from '../shop/pay/mgrPayCurrency';

export const BAG_PAGES = ['equipment', 'gemstone', 'rune', 'material'] as const;
export type BagPage = (typeof BAG_PAGES)[number];

const MATERIAL_CATEGORIES: readonly string[] = ['MATERIALS', 'COIN', 'EGG'];
const NOT_IN_BAG: readonly string[] = [ITEM_ID.ENERGY, ITEM_ID.EXP];

function stacksOf(itemId: string): ItemStack[] {
  // The pay currency is counted by its own manager, so one stack is made up for it, even when the
  // count is 0.
  if (itemId !== ITEM_ID.PAY_CURRENCY) return mgrItems.getItemsByItemId(itemId);
  return [{ itemId, amount: mgrPayCurrency.getCurrencyCount(), param: null }];
}

function bestFirst(rows: readonly { id: string; quality: number }[]): ItemStack[] {
  // Copied first, because `sort` would reorder the caller's array.
  return [...rows].sort((a, b) => b.quality - a.quality).flatMap(({ id }) => stacksOf(id));
}

function piecesBestFirst(): ItemStack[] {
  const ranked = Object.values(db.get_equipment_db()).flatMap(({ id, level }) => {
    const { limitReinLvl = 0, limitLvl = 0 } = db.get_from_equipment_level_db(level) ?? {};
    return stacksOf(id).map((stack) => ({
      stack,
      limitReinLvl,
      limitLvl,
      quality: stack.param?.quality ?? 0,
    }));
  });
  // Quality decides only between equal limits: limits 3 and 10 with quality 1 come before 2 and 10
  // with quality 5. A missing level row counts as 0 for both limits.
  ranked.sort((a, b) => b.limitReinLvl - a.limitReinLvl || b.limitLvl - a.limitLvl || b.quality - a.quality);
  return ranked.map(({ stack }) => stack);
}

/** What each tab of the bag lists. Equals keep the order of their table. */
export const BAG_CONTENTS: Readonly<Record<BagPage, () => ItemStack[]>> = {
  equipment: piecesBestFirst,
  gemstone: () => bestFirst(Object.values(db.get_gemstone_db())),
  rune: () => {
    // Asked for at each listing, so the tab follows the profession's current cores.
    const coreIds = mgrRole.getProfessionCoreIds();
    return bestFirst(
      Object.values(db.get_rune_db()).filter(({ withCoreId }) => coreIds.includes(withCoreId)),
    );
  },
  material: () =>
    bestFirst(
      Object.values(db.get_item_db()).filter(
        ({ id, category }) => MATERIAL_CATEGORIES.includes(category) && !NOT_IN_BAG.includes(id),
      ),
    ),
};
