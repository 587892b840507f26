/*
 * Gives the hit tests a box that follows its node. The detection system first calls
 * `updateDectection`, then asks for axes and projections, which rest on the outline of that last
 * refresh. A moved node therefore counts only after the next refresh.
 */
import { COLLIDER_TYPE } from '../../config/Const';
import type { XY } from '../../platform/math/points';
import type { ComponentRecord } from '../runtime/LogicComponentBase';
import { LogicComponentFactory } from '../runtime/LogicComponentFactory';
import { LogicSparkCollider2D } from './LogicSparkCollider2D';
import {
  type BoxShape,
  type Interval,
  point,
  polygonAxes,
  projectPolygon,
  readPoint,
  refreshBox,
} from './shapeGeometry';

export class LogicSparkBoxCollider2D extends LogicSparkCollider2D implements BoxShape {
  override readonly colliderType = COLLIDER_TYPE.BOX;
  offset = point();
  width = 10;
  height = 10;
  points: XY[] = [];
  wPoints: XY[] = [];
  axes: XY[] = [];

  override initializeFromJSON(record: ComponentRecord): void {
    this.offset = readPoint(record.offset);
    this.width = record.width;
    this.height = record.height;
    super.initializeFromJSON(record);
  }

  override updateDectection(_dt: number): void {
    // Without a node the last outline stays.
    if (this.node) refreshBox(this, this.node);
  }

  override getProjectAxes(axes: XY[], count: number): number {
    return polygonAxes(this, axes, count);
  }

  override project(axis: XY, out: Interval): void {
    projectPolygon(this, axis, out);
  }
}

// Both names lead to this class, so a prefab record that says `SparkBoxCollider2D` gets the logic
// collider, too.
LogicComponentFactory.registerComponent('SparkBoxCollider2D', LogicSparkBoxCollider2D);
LogicComponentFactory.registerComponent('LogicSparkBoxCollider2D', LogicSparkBoxCollider2D);
