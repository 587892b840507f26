/** Set on nodes, components and toolkit objects once they are destroyed. */
export const DESTROYED: unique symbol = Symbol('destroyed');

/** False for null, undefined and what has been destroyed, true for all else, classes included. */
export function ccIsValid<T>(value: T): value is NonNullable<T> {
  if (value === undefined || value === null) return false;
  return typeof value !== 'object' || (value as { [DESTROYED]?: boolean })[DESTROYED] !== true;
}
