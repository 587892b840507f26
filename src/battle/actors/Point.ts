/**
 * Plain coordinate records; a `Point3` also fits wherever a `Point` is asked for.
 */
export interface Point {
  x: number;
  y: number;
}

export interface Point3 extends Point {
  z: number;
}
