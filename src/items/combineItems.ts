export type ItemPair = [itemId: string, amount: number];

/** One list with each item once, in the order of its first appearance. */
export function combineItems(lists: readonly (readonly ItemPair[])[]): ItemPair[] {
  const totals = new Map<string, number>();
  for (const [itemId, amount] of lists.flat()) totals.set(itemId, (totals.get(itemId) ?? 0) + amount);
  return [...totals];
}
