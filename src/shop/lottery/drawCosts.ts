/*
 * Judges whether a draw can be paid, leaving out the secondary cost if bPrimaryOnly is set, and
 * shows its price; a missing row counts as unpayable.
 */
import { pickCost, showCost } from '../../items/costs';
import type { GButton } from '../../platform/toolkit/GButton';
import { type DrawPrices, pricesOf } from './drawPrices';

export function canPayDraw(row: DrawPrices | null, bMultiple: boolean, bPrimaryOnly: boolean): boolean {
  if (!row) return false;
  const [primary, secondary] = pricesOf(row, bMultiple);
  return !!pickCost(primary, bPrimaryOnly ? undefined : secondary);
}

export function showDrawPrice(button: GButton, row: DrawPrices, bMultiple: boolean): void {
  showCost(button, ...pricesOf(row, bMultiple));
}
