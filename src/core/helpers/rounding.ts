import { numToFixedRound } from './numbers';

/** Without the dust of binary fractions: 10 × 0.28 is 2.8, not 2.8000000000000003. */
export function exact(value: number): number {
  return numToFixedRound(value, 5);
}

/** 100 × 0.29 alone would be rounded down to 28. */
export function floorExact(value: number): number {
  return Math.floor(exact(value));
}
