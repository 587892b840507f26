import { forEachMap } from './forEachMap';

/**
 * The entry on which a fraction in [0, 1) falls when the entries lie side by side by weight.
 * Each span is open on its left and closed on its right: a fraction of 0 picks nothing.
 */
export function weightedPick<T extends object>(
  entries: Record<string, T> | readonly T[] | null | undefined,
  field: string,
  fraction: number,
): T | null {
  let total = 0;
  forEachMap(entries, (_, entry) => {
    total += (entry as any)[field];
  });
  const target = fraction * total;
  let sum = 0;
  let picked: T | null = null;
  forEachMap(entries, (_, entry) => {
    const next = sum + (entry as any)[field];
    if (sum < target && target <= next) {
      picked = entry;
      return true;
    }
    sum = next;
    return false;
  });
  return picked;
}

/** Nothing given: the fraction itself; only a: a whole number in [1, a]; both: one in [a, b]. */
export function rangedPick(fraction: number, a?: number, b?: number): number {
  if (a === undefined && b === undefined) return fraction;
  if (b === undefined) return Math.floor(fraction * a! + 1);
  return Math.floor(fraction * (b - a! + 1) + a!);
}
