import { registerComponent } from './componentRegistry';
import { Renderer } from './Renderer';
import type { SpriteFrame } from './SpriteFrame';
import { drawn, stored } from './stored';

export interface StreakPoint {
  x: number;
  y: number;
  age: number;
}

/** A band that its node draws behind itself, in world space. */
export class Streak extends Renderer {
  /** Seconds after which a place of the band is gone. */
  @stored fadeTime = 1;
  @stored minDistance = 1;
  @drawn accessor width = 32;
  @drawn accessor frame: SpriteFrame | null = null;
  /** The newest last. */
  readonly points: StreakPoint[] = [];

  /** Forgets the band, so that a node that is put elsewhere leaves none. */
  reset(): void {
    this.points.length = 0;
    this.version++;
  }
  override onDisable(): void {
    this.reset();
  }

  override lateUpdate(dt: number): void {
    const { points } = this;
    for (const point of points) point.age += dt;
    while (points.length && points[0].age >= this.fadeTime) points.shift();
    const m = this.node.worldMatrix.m;
    const x = m[12];
    const y = m[13];
    const last = points[points.length - 1];
    if (!last || Math.hypot(x - last.x, y - last.y) >= this.minDistance) points.push({ x, y, age: 0 });
    this.version++;
  }
}

registerComponent('Streak', Streak);
