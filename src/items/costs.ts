import { db } from '../config/db';
import type { GButton } from '../platform/toolkit/GButton';
import { heldAmountOf } from './heldAmount';

/** A price as tables write it. Some write the amount with a minus. */
export type Cost = readonly [itemId: string, amount: number];

export function canAfford([itemId, amount]: Cost): boolean {
  return heldAmountOf(itemId) >= Math.abs(amount);
}

/** The first of the prices that the player can pay. */
export function pickCost(...costs: readonly (Cost | undefined)[]): Cost | undefined {
  return costs.find((cost) => cost?.[0] && canAfford(cost));
}

/** "3/1" while the primary item lasts, and then the secondary price alone. */
export function showCost(button: GButton, primary: Cost, secondary: Cost): void {
  const bPrimary = canAfford(primary);
  const [itemId, amount] = bPrimary ? primary : secondary;
  button.icon = db.get_from_item_db(itemId)?.smallIcon ?? '';
  button.title = `${bPrimary ? `${heldAmountOf(itemId)}/` : ''}${Math.abs(amount)}`;
}
