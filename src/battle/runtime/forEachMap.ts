/**
 * Walks a list in its order, or a record by whole-number keys ascending and then the others as they
 * came. The keys are those at the start: what is added meanwhile waits, what has gone is skipped.
 * The callback ends the walk with true.
 */
export function forEachMap<V>(
  map: Record<string, V> | readonly V[] | null | undefined,
  callback: (key: string, value: NonNullable<V>) => unknown,
  sortKeys = false,
): void {
  if (!map) return;
  const keys = Object.keys(map);
  if (sortKeys) keys.sort();
  for (let i = 0; i < keys.length; i++) {
    const value = (map as Record<string, V>)[keys[i]];
    if (value !== undefined && value !== null && callback(keys[i], value) === true) return;
  }
}
