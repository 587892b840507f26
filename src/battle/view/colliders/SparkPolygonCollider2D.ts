/*
 * Lets a node carry a polygon collider whose corners are stored with the prefab and start out as a
 * square. The shared shape functions derive the world points and axes from these corners, so a
 * refresh is needed after the corners or the node change.
 */
import { COLLIDER_TYPE } from '../../../config/Const';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import type { Graphics } from '../../../platform/engine/Graphics';
import { stored } from '../../../platform/engine/stored';
import type { XY } from '../../../platform/math/points';
import {
  type Interval,
  type PolygonShape,
  polygonAxes,
  projectPolygon,
  refreshPolygon,
  squarePoints,
} from '../../collision/shapeGeometry';
import { SparkCollider2D } from './SparkCollider2D';

export class SparkPolygonCollider2D extends SparkCollider2D implements PolygonShape {
  override readonly colliderType = COLLIDER_TYPE.POLYGON;
  @stored points: XY[] = squarePoints();
  wPoints: XY[] = [];
  axes: XY[] = [];

  override updateDectection(_dt: number): void {
    refreshPolygon(this, this);
  }

  override getProjectAxes(axes: XY[], count: number): number {
    return polygonAxes(this, axes, count);
  }

  override project(axis: XY, out: Interval): void {
    projectPolygon(this, axis, out);
  }

  protected override drawOutline(graphics: Graphics): void {
    const { points } = this;
    // Without corners there is no first point to move to.
    if (!points.length) return;
    graphics.moveTo(points[0].x, points[0].y);
    // The first line ends where the path began and has no length; close then joins the last corner
    // to the first. The small circles mark the corners.
    for (const { x, y } of points) graphics.lineTo(x, y);
    graphics.close();
    graphics.stroke();
    for (const { x, y } of points) graphics.circle(x, y, 3);
    graphics.fill();
  }
}

registerComponent('SparkPolygonCollider2D', SparkPolygonCollider2D);
