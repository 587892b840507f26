/** What is kept of a shown value at each refresh: the screen's own bars glide, those of actors follow closely. */
export const SLOW = 0.95;
export const QUICK = 0.9;

export function trail(shown: number, target: number, keep: number): number {
  return keep * shown + (1 - keep) * target;
}

/** Moves a bar a step towards a value. */
export function glide(bar: { value: number }, target: number, keep = SLOW): void {
  bar.value = trail(bar.value, target, keep);
}

/** 0 of a whole that is not there, such as the toughness of a monster without any. */
export function percent(part: number, whole: number): number {
  return whole > 0 ? (100 * part) / whole : 0;
}
