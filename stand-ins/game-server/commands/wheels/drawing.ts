/*
 * Takes the price of a draw and picks an entry by its weight.
 */
import { type DrawPrices, pricesOf } from '../../../../src/shop/lottery/drawPrices';
import type { Call } from '../../Call';

export const MULTIPLE = 10;

/** Takes the primary price while the role has it, and answers the number of draws. */
export function payForDraws(call: Call, prices: DrawPrices, bMultiple: boolean): number {
  const [primary, secondary] = pricesOf(prices, bMultiple).map(
    ([id, amount]) => [id, Math.abs(amount)] as const,
  );
  call.spend([call.amountOf(primary[0]) >= primary[1] ? primary : secondary]);
  return bMultiple ? MULTIPLE : 1;
}

export function drawByWeight<Entry extends { weight: number }>(call: Call, entries: readonly Entry[]): Entry {
  let left = call.random() * entries.reduce((sum, { weight }) => sum + weight, 0);
  // Weights 1 and 3 with a roll of 0.5 start `left` at 2, which falls to 1 and then to -2, so the
  // second entry wins.
  for (const entry of entries) {
    left -= entry.weight;
    if (left < 0) return entry;
  }
  // Catches a remainder that rounding keeps from falling below 0.
  return entries[entries.length - 1];
}
