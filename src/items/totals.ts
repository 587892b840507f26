import type { Cost } from './costs';

/** Each item once, in the order of an object's keys: ids that are numbers first, rising. */
export function totalsOf(pairs: readonly Cost[]): Cost[] {
  const totals: Record<string, number> = {};
  for (const [itemId, amount] of pairs) totals[itemId] = (totals[itemId] ?? 0) + amount;
  return Object.entries(totals);
}
