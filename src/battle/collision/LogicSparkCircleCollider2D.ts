/*
 * Gives the hit tests a circle that follows its node. Against another circle the detection system
 * compares the centres and stored radii directly; against a box or polygon it asks for axes and
 * projections. Either way `updateDectection` has to run first.
 */
import { COLLIDER_TYPE } from '../../config/Const';
import type { XY } from '../../platform/math/points';
import type { ComponentRecord } from '../runtime/LogicComponentBase';
import { LogicComponentFactory } from '../runtime/LogicComponentFactory';
import type { CircleCollider } from './Collider';
import { LogicSparkCollider2D } from './LogicSparkCollider2D';
import {
  circleAxes,
  type Interval,
  type PolygonShape,
  point,
  projectCircle,
  readPoint,
  refreshCircle,
} from './shapeGeometry';

export class LogicSparkCircleCollider2D extends LogicSparkCollider2D implements CircleCollider {
  override readonly colliderType = COLLIDER_TYPE.CIRCLE;
  offset = point();
  /**
   * Two circles of radius 10 miss each other at 21 apart even with one node scaled by 3.
   */
  radius = 10;
  wPos = point();
  wRadius = 0;
  axis: XY[] = [];

  override initializeFromJSON(record: ComponentRecord): void {
    super.initializeFromJSON(record);
    this.offset = readPoint(record.offset);
    this.radius = record.radius;
  }

  override updateDectection(_dt: number): void {
    if (this.node) refreshCircle(this, this.node);
  }

  /**
   * A circle has no edges, so its axes depend on the polygon it meets; the inherited
   * `getProjectAxes` adds none.
   */
  getProjectAxesByPolygon(axes: XY[], count: number, polygon: PolygonShape): number {
    return circleAxes(this, polygon, axes, count);
  }

  override project(axis: XY, out: Interval): void {
    projectCircle(this, axis, out);
  }
}

LogicComponentFactory.registerComponent('SparkCircleCollider2D', LogicSparkCircleCollider2D);
LogicComponentFactory.registerComponent('LogicSparkCircleCollider2D', LogicSparkCircleCollider2D);
