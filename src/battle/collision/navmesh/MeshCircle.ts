/*
 * Tells whether a point lies strictly inside a circle; one on the rim does not.
 */
import type { Vec2 } from '../../../platform/math/Vec2';

export class MeshCircle {
  constructor(
    readonly center: Vec2,
    readonly R: number,
  ) {}

  isInside(point: Vec2): boolean {
    return this.center.distanceSq(point) < this.R * this.R;
  }
}
