/*
 * Gives the hit tests a polygon built from a list of local points. `updateDectection` lays these
 * points out through the node, and the axes and projections then work on the result. A change to
 * `points` or to the node therefore shows only after the next refresh, and a subclass can reshape
 * the polygon by rewriting `points` just before it.
 */
import { COLLIDER_TYPE } from '../../config/Const';
import type { XY } from '../../platform/math/points';
import type { ComponentRecord } from '../runtime/LogicComponentBase';
import { LogicComponentFactory } from '../runtime/LogicComponentFactory';
import { LogicSparkCollider2D } from './LogicSparkCollider2D';
import {
  type Interval,
  type PolygonShape,
  polygonAxes,
  projectPolygon,
  readPoint,
  refreshPolygon,
  squarePoints,
} from './shapeGeometry';

/** Any convex polygon, in either winding. */
export class LogicSparkPolygonCollider2D extends LogicSparkCollider2D implements PolygonShape {
  override readonly colliderType = COLLIDER_TYPE.POLYGON;
  points: XY[] = squarePoints();
  wPoints: XY[] = [];
  axes: XY[] = [];

  override initializeFromJSON(record: ComponentRecord): void {
    super.initializeFromJSON(record);
    // A record without points leaves the list empty; the default square remains only when no
    // record is read.
    this.points = (record.points ?? []).map(readPoint);
  }

  override updateDectection(_dt: number): void {
    if (this.node) refreshPolygon(this, this.node);
  }

  override getProjectAxes(axes: XY[], count: number): number {
    return polygonAxes(this, axes, count);
  }

  override project(axis: XY, out: Interval): void {
    projectPolygon(this, axis, out);
  }
}

LogicComponentFactory.registerComponent('SparkPolygonCollider2D', LogicSparkPolygonCollider2D);
LogicComponentFactory.registerComponent('LogicSparkPolygonCollider2D', LogicSparkPolygonCollider2D);
