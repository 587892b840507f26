/** A point or direction in space. Methods change the vector itself and return it, unless they give a number. */
export class Vec3 {
  /**
   * Frozen and shared: a method that changes the vector throws on these. Pass them as operands,
   * never as `out`.
   */
  static readonly ZERO: Readonly<Vec3> = Object.freeze(new Vec3(0, 0, 0));
  static readonly ONE: Readonly<Vec3> = Object.freeze(new Vec3(1, 1, 1));
  /**
   * The y axis; `Quat.fromViewUp` takes it when no other up is given.
   */
  static readonly UP: Readonly<Vec3> = Object.freeze(new Vec3(0, 1, 0));

  // Fields that are numbers from the start are changed in place; parameter properties would box each value.
  x = 0;
  y = 0;
  z = 0;

  constructor(x = 0, y = 0, z = 0) {
    this.x = x;
    this.y = y;
    this.z = z;
  }

  /**
   * As in `Vec2`, the static forms write to `out` alone, and `out` may be an operand because each
   * result is complete before it is stored.
   */
  static add(out: Vec3, a: Readonly<Vec3>, b: Readonly<Vec3>): Vec3 {
    return out.set(a.x + b.x, a.y + b.y, a.z + b.z);
  }
  static subtract(out: Vec3, a: Readonly<Vec3>, b: Readonly<Vec3>): Vec3 {
    return out.set(a.x - b.x, a.y - b.y, a.z - b.z);
  }
  static scale(out: Vec3, a: Readonly<Vec3>, factor: number): Vec3 {
    return out.set(a.x * factor, a.y * factor, a.z * factor);
  }
  /**
   * At right angles to both operands: x (1, 0, 0) with y (0, 1, 0) gives z (0, 0, 1). Swapping the
   * operands flips the sign, and parallel ones give zero, which `Quat.fromViewUp` tests for.
   */
  static cross(out: Vec3, a: Readonly<Vec3>, b: Readonly<Vec3>): Vec3 {
    return out.set(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);
  }
  /**
   * The ratio is not clamped: 0 gives `a`, and 2 goes as far again beyond `b`.
   */
  static lerp(out: Vec3, a: Readonly<Vec3>, b: Readonly<Vec3>, ratio: number): Vec3 {
    return out.set(a.x + (b.x - a.x) * ratio, a.y + (b.y - a.y) * ratio, a.z + (b.z - a.z) * ratio);
  }
  static distance(a: Readonly<Vec3>, b: Readonly<Vec3>): number {
    return Math.sqrt(Vec3.distanceSq(a, b));
  }
  /**
   * Without the root, for comparing against a squared limit.
   */
  static distanceSq(a: Readonly<Vec3>, b: Readonly<Vec3>): number {
    const x = a.x - b.x;
    const y = a.y - b.y;
    const z = a.z - b.z;
    return x * x + y * y + z * z;
  }

  /**
   * Leaving out z sets it to 0; it does not keep the old depth.
   */
  set(x: number, y: number, z = 0): this {
    this.x = x;
    this.y = y;
    this.z = z;
    return this;
  }
  /** A plane vector gives z 0. */
  copy(other: { readonly x: number; readonly y: number; readonly z?: number }): this {
    return this.set(other.x, other.y, other.z ?? 0);
  }
  clone(): Vec3 {
    return new Vec3(this.x, this.y, this.z);
  }
  add(other: Readonly<Vec3>): this {
    return this.set(this.x + other.x, this.y + other.y, this.z + other.z);
  }
  subtract(other: Readonly<Vec3>): this {
    return this.set(this.x - other.x, this.y - other.y, this.z - other.z);
  }
  scale(factor: number): this {
    return this.set(this.x * factor, this.y * factor, this.z * factor);
  }
  negate(): this {
    return this.set(-this.x, -this.y, -this.z);
  }
  /** Length 1, same direction; zero stays zero. */
  normalize(): this {
    // Measured once before the division; a length of 0 skips it and so avoids NaN.
    const length = this.length();
    return length > 0 ? this.set(this.x / length, this.y / length, this.z / length) : this;
  }
  lerp(to: Readonly<Vec3>, ratio: number): this {
    return this.set(
      this.x + (to.x - this.x) * ratio,
      this.y + (to.y - this.y) * ratio,
      this.z + (to.z - this.z) * ratio,
    );
  }
  /**
   * This vector is the left operand and is overwritten by the result. All three members are
   * computed from the old values before `set` stores them.
   */
  cross(other: Readonly<Vec3>): this {
    return this.set(
      this.y * other.z - this.z * other.y,
      this.z * other.x - this.x * other.z,
      this.x * other.y - this.y * other.x,
    );
  }

  /**
   * For two vectors of length 1 this is the cosine of the angle between them.
   */
  dot(other: Readonly<Vec3>): number {
    return this.x * other.x + this.y * other.y + this.z * other.z;
  }
  length(): number {
    return Math.sqrt(this.lengthSq());
  }
  lengthSq(): number {
    return this.x * this.x + this.y * this.y + this.z * this.z;
  }
  distance(other: Readonly<Vec3>): number {
    return Vec3.distance(this, other);
  }
  distanceSq(other: Readonly<Vec3>): number {
    return Vec3.distanceSq(this, other);
  }
  /**
   * Each axis may differ by the tolerance, so the distance between equal vectors can be somewhat
   * larger. A NaN member makes the result false.
   */
  equals(other: Readonly<Vec3>, tolerance = 1e-6): boolean {
    return (
      Math.abs(this.x - other.x) <= tolerance &&
      Math.abs(this.y - other.y) <= tolerance &&
      Math.abs(this.z - other.z) <= tolerance
    );
  }
  toString(): string {
    return `(${this.x.toFixed(2)}, ${this.y.toFixed(2)}, ${this.z.toFixed(2)})`;
  }
}
