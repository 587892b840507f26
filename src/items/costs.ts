import { heldAmountOf } from './heldAmount';

/** As tables write a price. Some write the amount with a minus. */
export type Cost = readonly [itemId: string, amount: number];

export function canAfford([itemId, amount]: Cost): boolean {
  return heldAmountOf(itemId) >= Math.abs(amount);
}

/** The first of the prices that the player can pay. */
export function pickCost(...costs: readonly (Cost | undefined)[]): Cost | undefined {
  return costs.find((cost) => cost?.[0] && canAfford(cost));
}
