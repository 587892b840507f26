/** One measured value and the most it should be; without a bound it only informs. */
export interface Figure {
  name: string;
  value: number;
  unit: string;
  bound?: number;
  /** The bound is the least that the value should be, not the most. */
  atLeast?: boolean;
}
