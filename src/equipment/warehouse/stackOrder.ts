import type { ItemStack } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';

const DIGITS = /^\d+$/;

/** The greatest id first. Ids of digits go by their value, and stand before all others. */
export function byIdDescending({ itemId: a }: ItemStack, { itemId: b }: ItemStack): number {
  const [bDigitsA, bDigitsB] = [DIGITS.test(a), DIGITS.test(b)];
  if (bDigitsA !== bDigitsB) return bDigitsA ? -1 : 1;
  return bDigitsA ? Number(b) - Number(a) : Number(a < b) - Number(a > b);
}

/** What the bag holds of a table's rows, the greatest id first. */
export function heldOf(table: object): ItemStack[] {
  return Object.keys(table)
    .flatMap((itemId) => mgrItems.getItemsByItemId(itemId))
    .sort(byIdDescending);
}
