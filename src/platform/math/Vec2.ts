/** A point or direction in the plane. Methods change the vector itself and return it, unless they give a number. */
export class Vec2 {
  /**
   * Shared by all users and frozen: `set` or any method that writes through it throws on these, so
   * take a `clone` to change one.
   */
  static readonly ZERO: Readonly<Vec2> = Object.freeze(new Vec2(0, 0));
  static readonly ONE: Readonly<Vec2> = Object.freeze(new Vec2(1, 1));

  // Fields that are numbers from the start are changed in place; parameter properties would box each value.
  x = 0;
  y = 0;

  constructor(x = 0, y = 0) {
    this.x = x;
    this.y = y;
  }

  /**
   * The static forms leave their operands alone and write to `out`. The sums are finished before
   * `set` runs, so `out` may be one of the operands.
   */
  static add(out: Vec2, a: Readonly<Vec2>, b: Readonly<Vec2>): Vec2 {
    return out.set(a.x + b.x, a.y + b.y);
  }
  static subtract(out: Vec2, a: Readonly<Vec2>, b: Readonly<Vec2>): Vec2 {
    return out.set(a.x - b.x, a.y - b.y);
  }
  static scale(out: Vec2, a: Readonly<Vec2>, factor: number): Vec2 {
    return out.set(a.x * factor, a.y * factor);
  }
  /**
   * From 2 to 10 at ratio 0.25 gives 4. The ratio is not clamped, so values outside 0 to 1 go
   * beyond the ends.
   */
  static lerp(out: Vec2, a: Readonly<Vec2>, b: Readonly<Vec2>, ratio: number): Vec2 {
    return out.set(a.x + (b.x - a.x) * ratio, a.y + (b.y - a.y) * ratio);
  }
  static distance(a: Readonly<Vec2>, b: Readonly<Vec2>): number {
    return Math.sqrt(Vec2.distanceSq(a, b));
  }
  /**
   * Saves the square root; enough for comparing distances, provided that the limit is squared too.
   */
  static distanceSq(a: Readonly<Vec2>, b: Readonly<Vec2>): number {
    const x = a.x - b.x;
    const y = a.y - b.y;
    return x * x + y * y;
  }

  set(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }
  copy(other: { readonly x: number; readonly y: number }): this {
    return this.set(other.x, other.y);
  }
  clone(): Vec2 {
    return new Vec2(this.x, this.y);
  }
  add(other: Readonly<Vec2>): this {
    return this.set(this.x + other.x, this.y + other.y);
  }
  subtract(other: Readonly<Vec2>): this {
    return this.set(this.x - other.x, this.y - other.y);
  }
  scale(factor: number): this {
    return this.set(this.x * factor, this.y * factor);
  }
  negate(): this {
    return this.set(-this.x, -this.y);
  }
  /** Length 1, same direction; zero stays zero. */
  normalize(): this {
    // The check keeps a zero vector from being divided by 0, which would make both members NaN.
    const length = this.length();
    return length > 0 ? this.set(this.x / length, this.y / length) : this;
  }
  lerp(to: Readonly<Vec2>, ratio: number): this {
    return this.set(this.x + (to.x - this.x) * ratio, this.y + (to.y - this.y) * ratio);
  }
  /** Turned counter-clockwise. */
  rotate(radians: number): this {
    // (1, 0) turned by π/2 becomes (0, 1), up to rounding. Both new members come from the old
    // ones, as `set` writes after they are computed.
    const sin = Math.sin(radians);
    const cos = Math.cos(radians);
    return this.set(cos * this.x - sin * this.y, sin * this.x + cos * this.y);
  }

  /**
   * 0 at right angles, negative when the two point more apart than that.
   */
  dot(other: Readonly<Vec2>): number {
    return this.x * other.x + this.y * other.y;
  }
  /**
   * A number, not a vector: positive when `other` lies counter-clockwise from this one, 0 when
   * they are parallel. (1, 0) with (0, 1) gives 1.
   */
  cross(other: Readonly<Vec2>): number {
    return this.x * other.y - this.y * other.x;
  }
  length(): number {
    return Math.sqrt(this.lengthSq());
  }
  lengthSq(): number {
    return this.x * this.x + this.y * this.y;
  }
  distance(other: Readonly<Vec2>): number {
    return Vec2.distance(this, other);
  }
  distanceSq(other: Readonly<Vec2>): number {
    return Vec2.distanceSq(this, other);
  }
  /**
   * The tolerance holds for each axis by itself, not for the distance.
   */
  equals(other: Readonly<Vec2>, tolerance = 1e-6): boolean {
    return Math.abs(this.x - other.x) <= tolerance && Math.abs(this.y - other.y) <= tolerance;
  }
  /**
   * Two decimals only, so different vectors can print alike.
   */
  toString(): string {
    return `(${this.x.toFixed(2)}, ${this.y.toFixed(2)})`;
  }
}
