import type { XY } from '../../../platform/math/points';

/** The vector at length 1; one without length stays so. */
export function unitOf(x: number, y: number): XY {
  const length = Math.sqrt(x * x + y * y) || 1;
  return { x: x / length, y: y / length };
}
