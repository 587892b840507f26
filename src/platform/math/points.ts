/** Plain points: whatever has these members serves, vectors of the platform's math included. */
export interface XY {
  x: number;
  y: number;
}

export interface XYZ extends XY {
  z: number;
}

/** A point to read. Without z it lies in the plane. */
export type Point = Readonly<{ x: number; y: number; z?: number }>;
