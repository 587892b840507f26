import type { COLLIDER_TYPE, DETECTION_GROUP } from '../../config/Const';
import type { XY } from '../../platform/math/points';
import type { Rect } from '../../platform/math/Rect';
import type { CircleShape, Interval, PolygonShape } from './shapeGeometry';

/** What the detection system asks of a collider, whether it hangs on a logic node or on a drawn one. */
export interface Collider {
  readonly uuid: string;
  readonly AABB: Rect;
  readonly colliderType: COLLIDER_TYPE | undefined;
  readonly bDestroyed: boolean;
  readonly bActive: boolean;
  D_GROUP: DETECTION_GROUP;
  /** True while a tree of the detection system holds the collider. */
  bInQudeTree: boolean;
  /** Refreshes the world outline; `dt` is 0 for a refresh without a step. */
  updateDectection(dt: number): void;
  /** Writes the collider's own separating axes into the list from `count` on, and answers the new count. */
  getProjectAxes(axes: XY[], count: number): number;
  project(axis: XY, out: Interval): void;
  onColliderDectected(self: Collider, other: Collider): void;
}

export type PolygonCollider = Collider & PolygonShape;

export interface CircleCollider extends Collider, CircleShape {
  readonly AABB: Rect;
  getProjectAxesByPolygon(axes: XY[], count: number, polygon: PolygonCollider): number;
}
