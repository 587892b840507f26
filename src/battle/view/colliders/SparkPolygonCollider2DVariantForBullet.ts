/*
 * Gives a bullet a hexagon that covers the stretch it flies in one step, so that a fast bullet
 * does not skip over a target between two frames. Each refresh rewrites the polygon's corners and
 * then lets the base class refresh the rest.
 */
import { registerComponent } from '../../../platform/engine/componentRegistry';
import type { Graphics } from '../../../platform/engine/Graphics';
import { stored } from '../../../platform/engine/stored';
import type { XY } from '../../../platform/math/points';
import { Vec2 } from '../../../platform/math/Vec2';
import { Vec3 } from '../../../platform/math/Vec3';
import { sweepHexagon, sweptLength } from '../../collision/shapeGeometry';
import { SparkPolygonCollider2D } from './SparkPolygonCollider2D';

export class SparkPolygonCollider2DVariantForBullet extends SparkPolygonCollider2D {
  @stored centerPos = new Vec3();
  @stored direction: XY = new Vec2();
  @stored radius = 0;
  @stored speed = 100;

  setBulletParam(direction: XY, speed: number): void {
    // The object itself is kept, so a later change to it by the caller also turns the bullet.
    this.direction = direction;
    this.speed = speed;
  }

  override updateDectection(dt: number): void {
    // A step without time keeps the last hexagon and its world points.
    if (dt === 0) return;
    const { centerPos, direction, radius, speed } = this;
    // Only the direction's angle counts, but it must not be zero, because its length is the
    // divisor. The signs are reversed so that the hexagon trails behind: (3, 4) has size 5 and
    // gives (-0.6, -0.8).
    const size = Math.sqrt(direction.x * direction.x + direction.y * direction.y);
    const [ux, uy] = [-direction.x / size, -direction.y / size];
    sweepHexagon(centerPos.x, centerPos.y, radius, ux, uy, sweptLength(speed, dt), this.points);
    super.updateDectection(dt);
  }

  protected override drawOutline(graphics: Graphics): void {
    graphics.lineWidth = 2;
    super.drawOutline(graphics);
  }
}

registerComponent('SparkPolygonCollider2DVariantForBullet', SparkPolygonCollider2DVariantForBullet);
