/*
 * Builds, combines, inverts and applies 4x4 transforms for points and rectangles. `compose` makes
 * a matrix from position, rotation and scale, `multiply` chains two of them, and the transform
 * methods apply the result. Results go into an object that the caller hands in, so it can be used
 * again; `clone` and `boxOf` make new ones. Numbers 12 to 14 hold the move.
 */
import type { Point } from './points';
import type { Quat } from './Quat';
import { Rect } from './Rect';
import type { Vec3 } from './Vec3';

/**
 * Scratch space shared by all calls of `multiply`; it holds nothing between calls.
 */
const product = new Float64Array(16);

/** A transform in space: sixteen numbers, column after column. */
export class Mat4 {
  readonly m: Float64Array = new Float64Array(16);

  constructor() {
    this.identity();
  }

  /**
   * The result applies `b` first and then `a`, so a parent's matrix goes left of its child's.
   */
  static multiply(out: Mat4, a: Mat4, b: Mat4): Mat4 {
    const p = a.m;
    const q = b.m;
    // Writing straight into an operand would spoil numbers that later columns still need, so `out`
    // may be `a` or `b` by way of the scratch array.
    const o = out.m === p || out.m === q ? product : out.m;
    for (let column = 0; column < 16; column += 4) {
      const b0 = q[column];
      const b1 = q[column + 1];
      const b2 = q[column + 2];
      const b3 = q[column + 3];
      o[column] = p[0] * b0 + p[4] * b1 + p[8] * b2 + p[12] * b3;
      o[column + 1] = p[1] * b0 + p[5] * b1 + p[9] * b2 + p[13] * b3;
      o[column + 2] = p[2] * b0 + p[6] * b1 + p[10] * b2 + p[14] * b3;
      o[column + 3] = p[3] * b0 + p[7] * b1 + p[11] * b2 + p[15] * b3;
    }
    if (o !== out.m) out.m.set(o);
    return out;
  }

  /** Undoes a transform made of moves, turns and scales. One that flattens space gives all zeros. */
  static invert(out: Mat4, source: Mat4): Mat4 {
    // Everything needed is read before the first write, so `out` may be `source`. The bottom row
    // is not read but taken to be 0, 0, 0, 1.
    const s = source.m;
    const a = s[0];
    const b = s[1];
    const c = s[2];
    const d = s[4];
    const e = s[5];
    const f = s[6];
    const g = s[8];
    const h = s[9];
    const i = s[10];
    const x = s[12];
    const y = s[13];
    const z = s[14];
    const p = e * i - f * h;
    const q = f * g - d * i;
    const r = d * h - e * g;
    const det = a * p + b * q + c * r;
    const o = out.m;
    // A scale of 0 on one axis is enough to get here. The last number becomes 0 as well, unlike in
    // other results.
    if (det === 0) {
      o.fill(0);
      return out;
    }
    const k = 1 / det;
    o[0] = p * k;
    o[1] = (c * h - b * i) * k;
    o[2] = (b * f - c * e) * k;
    o[3] = 0;
    o[4] = q * k;
    o[5] = (a * i - c * g) * k;
    o[6] = (c * d - a * f) * k;
    o[7] = 0;
    o[8] = r * k;
    o[9] = (b * g - a * h) * k;
    o[10] = (a * e - b * d) * k;
    o[11] = 0;
    // The move is undone after turn and scale, so it passes through the inverted part. Scaling x
    // by 2 and moving by 10 takes 3 to 16; the inverse has 0.5 and -5, which takes 16 back to 3.
    o[12] = -(o[0] * x + o[4] * y + o[8] * z);
    o[13] = -(o[1] * x + o[5] * y + o[9] * z);
    o[14] = -(o[2] * x + o[6] * y + o[10] * z);
    o[15] = 1;
    return out;
  }

  identity(): this {
    this.m.fill(0);
    this.m[0] = this.m[5] = this.m[10] = this.m[15] = 1;
    return this;
  }
  copy(other: Mat4): this {
    this.m.set(other.m);
    return this;
  }
  clone(): Mat4 {
    return new Mat4().copy(this);
  }

  /** Scale, then turn, then move. */
  compose(position: Readonly<Vec3>, rotation: Readonly<Quat>, scale: Readonly<Vec3>): this {
    // The rotation must have length 1, as it is not normalized here. A quarter turn about z has z
    // and w of about 0.707, which makes the first column 0, 1, 0: the x axis turns onto y.
    const { x, y, z, w } = rotation;
    const m = this.m;
    m[0] = (1 - 2 * (y * y + z * z)) * scale.x;
    m[1] = 2 * (x * y + w * z) * scale.x;
    m[2] = 2 * (x * z - w * y) * scale.x;
    m[3] = 0;
    m[4] = 2 * (x * y - w * z) * scale.y;
    m[5] = (1 - 2 * (x * x + z * z)) * scale.y;
    m[6] = 2 * (y * z + w * x) * scale.y;
    m[7] = 0;
    m[8] = 2 * (x * z + w * y) * scale.z;
    m[9] = 2 * (y * z - w * x) * scale.z;
    m[10] = (1 - 2 * (x * x + y * y)) * scale.z;
    m[11] = 0;
    m[12] = position.x;
    m[13] = position.y;
    m[14] = position.z;
    m[15] = 1;
    return this;
  }

  transformPoint(out: Vec3, point: Point): Vec3 {
    const m = this.m;
    // A flat point counts as lying at z = 0. The coordinates are read before `out` is set, so both
    // may be the same object.
    const { x, y, z = 0 } = point;
    return out.set(
      m[0] * x + m[4] * y + m[8] * z + m[12],
      m[1] * x + m[5] * y + m[9] * z + m[13],
      m[2] * x + m[6] * y + m[10] * z + m[14],
    );
  }

  /** The upright box around the transformed rectangle. */
  transformRect(out: Rect, rect: Readonly<Pick<Rect, 'x' | 'y' | 'width' | 'height'>>): Rect {
    const m = this.m;
    const { x, y, width, height } = rect;
    // One corner is transformed in full, the two edges without the move. An edge that points left
    // or down pulls the corner with it, and the sizes add up without signs. A 10 by 20 rectangle
    // at the origin, turned a quarter to the left, has the edges (0, 10) and (-20, 0), so its box
    // starts at (-20, 0) and measures 20 by 10.
    const left = m[0] * x + m[4] * y + m[12];
    const bottom = m[1] * x + m[5] * y + m[13];
    const ax = m[0] * width;
    const ay = m[1] * width;
    const bx = m[4] * height;
    const by = m[5] * height;
    return out.set(
      left + Math.min(ax, 0) + Math.min(bx, 0),
      bottom + Math.min(ay, 0) + Math.min(by, 0),
      Math.abs(ax) + Math.abs(bx),
      Math.abs(ay) + Math.abs(by),
    );
  }

  /** The same box as a new rectangle. */
  boxOf(rect: Readonly<Pick<Rect, 'x' | 'y' | 'width' | 'height'>>): Rect {
    return this.transformRect(new Rect(), rect);
  }
}
