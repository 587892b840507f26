/*
 * Rebuilds its polygon in each step as a hexagon stretched backwards from the bullet's centre,
 * then lets the parent class place it through the node. Direction and speed have to be set before
 * the step that should use them.
 */
import type { XY } from '../../platform/math/points';
import type { ComponentRecord } from '../runtime/LogicComponentBase';
import { LogicComponentFactory } from '../runtime/LogicComponentFactory';
import { QVMath } from '../runtime/QVMath';
import { LogicSparkPolygonCollider2D } from './LogicSparkPolygonCollider2D';
import { point, readPoint, sweepHexagon, sweptLength } from './shapeGeometry';

/** Covers the ground that a bullet flew over in the last step, so that a fast one passes nobody by. */
export class LogicSparkPolygonCollider2DVariantForBullet extends LogicSparkPolygonCollider2D {
  centerPos = point();
  direction = point();
  radius = 0;
  speed = 100;

  override initializeFromJSON(record: ComponentRecord): void {
    // The parent's reader is not called, because it would replace `points` with those of the
    // record or an empty list.
    this.D_GROUP = record.D_GROUP;
    this.centerPos = readPoint(record.centerPos);
    this.direction = readPoint(record.direction);
    this.radius = record.radius;
    this.speed = record.speed;
  }

  setBulletParam(direction: XY, speed: number): void {
    // The object itself is kept, so later changes to it also turn the sweep.
    this.direction = direction;
    this.speed = speed;
  }

  /** A refresh with 0 seconds, as storing and queries ask for, keeps the outline of the last step. */
  override updateDectection(dt: number): void {
    if (dt === 0) return;
    const { centerPos, direction, radius } = this;
    // The direction is negated because the bullet has already moved: the ground to cover lies
    // behind it.
    this.calculatePolygonPoints(
      centerPos.x,
      centerPos.y,
      radius,
      -direction.x,
      -direction.y,
      sweptLength(this.speed, dt),
      this.points,
    );
    // Has to follow the new points, or the world outline would lag one step behind.
    super.updateDectection(dt);
  }

  calculatePolygonPoints(
    x: number,
    y: number,
    radius: number,
    dx: number,
    dy: number,
    length: number,
    out: XY[],
  ): void {
    // A direction of (3, 4) has size 5 and becomes (0.6, 0.8), so its length does not stretch the
    // sweep.
    const size = QVMath.sqrt(dx * dx + dy * dy);
    sweepHexagon(x, y, radius, dx / size, dy / size, length, out);
  }
}

LogicComponentFactory.registerComponent(
  'SparkPolygonCollider2DVariantForBullet',
  LogicSparkPolygonCollider2DVariantForBullet,
);
LogicComponentFactory.registerComponent(
  'LogicSparkPolygonCollider2DVariantForBullet',
  LogicSparkPolygonCollider2DVariantForBullet,
);
