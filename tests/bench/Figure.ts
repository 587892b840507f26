/** One measured value and the most it should be; without a bound it only informs. */
export interface Figure {
  name: string;
  value: number;
  unit: string;
  bound?: number;
  /** The bound is the least it should be. */
  atLeast?: boolean;
}
