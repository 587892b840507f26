/*
 * Lets a node carry a circular collider whose radius and offset are stored with the prefab. The
 * shared shape functions refresh its world position and radius and project it onto an axis.
 */
import { COLLIDER_TYPE } from '../../../config/Const';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import type { Graphics } from '../../../platform/engine/Graphics';
import { stored } from '../../../platform/engine/stored';
import type { XY } from '../../../platform/math/points';
import { Vec3 } from '../../../platform/math/Vec3';
import type { CircleCollider } from '../../collision/Collider';
import {
  circleAxes,
  type Interval,
  type PolygonShape,
  point,
  projectCircle,
  refreshCircle,
} from '../../collision/shapeGeometry';
import { SparkCollider2D } from './SparkCollider2D';

export class SparkCircleCollider2D extends SparkCollider2D implements CircleCollider {
  override readonly colliderType = COLLIDER_TYPE.CIRCLE;
  @stored offset = new Vec3();
  @stored radius = 10;
  wPos = point();
  wRadius = 0;
  axis: XY[] = [];

  override updateDectection(_dt: number): void {
    refreshCircle(this, this);
  }

  /**
   * A circle has no edges to take axes from, so its axis depends on the polygon it is tested
   * against. The inherited getProjectAxes therefore stays as it is and adds none.
   */
  getProjectAxesByPolygon(axes: XY[], count: number, polygon: PolygonShape): number {
    return circleAxes(this, polygon, axes, count);
  }

  override project(axis: XY, out: Interval): void {
    projectCircle(this, axis, out);
  }

  protected override drawOutline(graphics: Graphics): void {
    graphics.lineWidth = 2;
    // Offset and radius are local values: the outline's node is a child of the collider's node and
    // takes its position and scale from there.
    graphics.circle(this.offset.x, this.offset.y, this.radius);
    graphics.stroke();
  }
}

registerComponent('SparkCircleCollider2D', SparkCircleCollider2D);
