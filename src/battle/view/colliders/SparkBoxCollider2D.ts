/*
 * Lets a node carry a rectangular collider whose size and offset are stored with the prefab. The
 * geometry is left to the shared shape functions, which work on the arrays kept here;
 * updateDectection has to run before the outline can be drawn.
 */
import { COLLIDER_TYPE } from '../../../config/Const';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import type { Graphics } from '../../../platform/engine/Graphics';
import { stored } from '../../../platform/engine/stored';
import type { XY } from '../../../platform/math/points';
import { Vec3 } from '../../../platform/math/Vec3';
import {
  type BoxShape,
  type Interval,
  polygonAxes,
  projectPolygon,
  refreshBox,
} from '../../collision/shapeGeometry';
import { SparkCollider2D } from './SparkCollider2D';

export class SparkBoxCollider2D extends SparkCollider2D implements BoxShape {
  override readonly colliderType = COLLIDER_TYPE.BOX;
  @stored offset = new Vec3();
  @stored width = 10;
  @stored height = 10;
  points: XY[] = [];
  wPoints: XY[] = [];
  axes: XY[] = [];

  override updateDectection(_dt: number): void {
    // The collider is passed twice because it is both the shape and the place that turns local
    // points into world points.
    refreshBox(this, this);
  }

  override getProjectAxes(axes: XY[], count: number): number {
    return polygonAxes(this, axes, count);
  }

  override project(axis: XY, out: Interval): void {
    projectPolygon(this, axis, out);
  }

  protected override drawOutline(graphics: Graphics): void {
    // There is no corner until the first refresh has filled the points, so nothing is drawn before
    // that.
    const corner = this.points[0];
    if (!corner) return;
    graphics.lineWidth = 2;
    graphics.rect(corner.x, corner.y, this.width, this.height);
    graphics.stroke();
  }
}

registerComponent('SparkBoxCollider2D', SparkBoxCollider2D);
