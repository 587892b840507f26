/*
 * Stores a corner and a size and derives the far edges and the centre from them on each read, so
 * these cannot fall out of step. The edge setters translate a moved edge back into corner and
 * size. The tests for points and other rectangles compare edges and count touching as inside or
 * overlapping.
 */
import type { Vec2 } from './Vec2';

/** A rectangle by its lowest corner and size. Its edges belong to it. */
export class Rect {
  // Fields that are numbers from the start are changed in place; parameter properties would box each value.
  x = 0;
  y = 0;
  width = 0;
  height = 0;

  constructor(x = 0, y = 0, width = 0, height = 0) {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
  }

  /** Moving one edge leaves the opposite one where it is. */
  get xMin(): number {
    return this.x;
  }
  set xMin(value: number) {
    // The width must come first, because `xMax` is read from the old `x`. With x 0 and width 10,
    // setting `xMin` to 4 gives width 6, then x 4. An edge moved past its opposite leaves a
    // negative width, and then no point is contained.
    this.width = this.xMax - value;
    this.x = value;
  }
  get yMin(): number {
    return this.y;
  }
  set yMin(value: number) {
    // Height before `y`, for the same reason as in `xMin`.
    this.height = this.yMax - value;
    this.y = value;
  }
  get xMax(): number {
    return this.x + this.width;
  }
  set xMax(value: number) {
    this.width = value - this.x;
  }
  get yMax(): number {
    return this.y + this.height;
  }
  set yMax(value: number) {
    this.height = value - this.y;
  }
  get centerX(): number {
    return this.x + this.width / 2;
  }
  get centerY(): number {
    return this.y + this.height / 2;
  }

  set(x: number, y: number, width: number, height: number): this {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    return this;
  }
  copy(other: Readonly<Pick<Rect, 'x' | 'y' | 'width' | 'height'>>): this {
    return this.set(other.x, other.y, other.width, other.height);
  }
  clone(): Rect {
    return new Rect(this.x, this.y, this.width, this.height);
  }
  contains(point: Readonly<Pick<Vec2, 'x' | 'y'>>): boolean {
    return this.containsXY(point.x, point.y);
  }
  containsXY(x: number, y: number): boolean {
    return x >= this.x && x <= this.xMax && y >= this.y && y <= this.yMax;
  }
  containsRect(other: Readonly<Rect>): boolean {
    return other.x >= this.x && other.xMax <= this.xMax && other.y >= this.y && other.yMax <= this.yMax;
  }
  /**
   * Sharing just an edge or a corner is enough: 0 to 10 and 10 to 15 intersect.
   */
  intersects(other: Readonly<Rect>): boolean {
    return other.x <= this.xMax && other.xMax >= this.x && other.y <= this.yMax && other.yMax >= this.y;
  }
  /**
   * Exact, without the tolerance that the vectors allow.
   */
  equals(other: Readonly<Rect>): boolean {
    return (
      this.x === other.x && this.y === other.y && this.width === other.width && this.height === other.height
    );
  }
}
