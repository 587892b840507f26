import { db } from '../../config/db';
import { canAfford, pickCost } from '../../items/costs';
import { heldAmountOf } from '../../items/heldAmount';
import type { GButton } from '../../platform/toolkit/GButton';
import { type DrawPrices, pricesOf } from './drawPrices';

export function canPayDraw(row: DrawPrices | null, bMultiple: boolean, bPrimaryOnly: boolean): boolean {
  if (!row) return false;
  const [primary, secondary] = pricesOf(row, bMultiple);
  return !!pickCost(primary, bPrimaryOnly ? undefined : secondary);
}

/** "3/1" while the primary item lasts, and then the secondary price alone. */
export function showDrawPrice(button: GButton, row: DrawPrices, bMultiple: boolean): void {
  const [primary, secondary] = pricesOf(row, bMultiple);
  const bPrimary = canAfford(primary);
  const [itemId, amount] = bPrimary ? primary : secondary;
  button.icon = db.get_from_item_db(itemId)?.smallIcon ?? '';
  button.title = `${bPrimary ? `${heldAmountOf(itemId)}/` : ''}${Math.abs(amount)}`;
}
