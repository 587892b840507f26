/** How far a value has come in its range, 0 to 1. An empty range, and a value that is no number, give 0. */
export function shareOf(value: number, min: number, max: number): number {
  return max === min ? 0 : Math.max(0, Math.min(1, (value - min) / (max - min))) || 0;
}
