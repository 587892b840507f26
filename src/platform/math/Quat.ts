/*
 * Rotations are kept as four numbers, x, y, z and w, and the static methods write their result
 * into `out`, which they return, so a caller can reuse one object. The builders turn angles, a
 * view direction or three axes into such numbers; `fromViewUp` works out the axes and hands them
 * to `fromAxes`. `toEuler` goes the other way and relies on the turning order that `fromEuler`
 * uses, so the two must change together. The formulas for angles expect a rotation of length 1.
 */
import { Vec3 } from './Vec3';

/**
 * Degrees to radians and halved in one step, because a rotation holds the sine and cosine of half
 * its angle.
 */
const HALF_DEG = Math.PI / 360;
const RAD_TO_DEG = 180 / Math.PI;

/** A rotation in space. Methods change the rotation itself and return it. */
export class Quat {
  constructor(
    public x = 0,
    public y = 0,
    public z = 0,
    public w = 1,
  ) {}

  /** Turned about x first, then z, then y, each in degrees. */
  static fromEuler(out: Quat, x: number, y: number, z: number): Quat {
    // A turn of 90 about z alone gives sz = cz = 0.7071 and the rest 0 or 1, so the result is (0,
    // 0, 0.7071, 0.7071).
    const sx = Math.sin(x * HALF_DEG);
    const cx = Math.cos(x * HALF_DEG);
    const sy = Math.sin(y * HALF_DEG);
    const cy = Math.cos(y * HALF_DEG);
    const sz = Math.sin(z * HALF_DEG);
    const cz = Math.cos(z * HALF_DEG);
    return out.set(
      sx * cy * cz + cx * sy * sz,
      cx * sy * cz + sx * cy * sz,
      cx * cy * sz - sx * sy * cz,
      cx * cy * cz - sx * sy * sz,
    );
  }

  /** The three angles in degrees that `fromEuler` takes. */
  static toEuler(out: Vec3, q: Readonly<Quat>): Vec3 {
    const { x, y, z, w } = q;
    // A turn in the plane keeps its whole angle; the general way would give it as three turns.
    if (Math.abs(x) < 1e-9 && Math.abs(y) < 1e-9) {
      // `q` and its negative are the same rotation, but here they can differ by 360: the negative
      // of a −170 turn reads as 190, which the next line folds back to −170.
      const angle = 2 * Math.atan2(z, w) * RAD_TO_DEG;
      return out.set(0, 0, angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle);
    }
    // This is half the sine of the z angle. Near ±90 the x and y turns share one axis and cannot
    // be told apart, so x becomes 0 and y takes both. These exits also keep the argument of `asin`
    // below within −1 to 1.
    const test = x * y + z * w;
    if (test > 0.499999) return out.set(0, 2 * Math.atan2(x, w) * RAD_TO_DEG, 90);
    if (test < -0.499999) return out.set(0, -2 * Math.atan2(x, w) * RAD_TO_DEG, -90);
    return out.set(
      Math.atan2(2 * (x * w - y * z), 1 - 2 * (x * x + z * z)) * RAD_TO_DEG,
      Math.atan2(2 * (y * w - x * z), 1 - 2 * (y * y + z * z)) * RAD_TO_DEG,
      Math.asin(2 * test) * RAD_TO_DEG,
    );
  }

  /** The rotation whose z axis points along `view` (of length 1) with its y axis as near to `up` as it can be. */
  static fromViewUp(out: Quat, view: Readonly<Vec3>, up: Readonly<Vec3> = Vec3.UP): Quat {
    const side = Vec3.cross(new Vec3(), up, view);
    // A view parallel to `up`, or of length 0, leaves no side axis to normalize; the result is
    // then no rotation.
    if (side.lengthSq() < 1e-12) return out.set(0, 0, 0, 1);
    side.normalize();
    const top = Vec3.cross(new Vec3(), view, side);
    return Quat.fromAxes(out, side, top, view);
  }

  /** From three axes of length 1 at right angles. */
  static fromAxes(out: Quat, x: Readonly<Vec3>, y: Readonly<Vec3>, z: Readonly<Vec3>): Quat {
    // The branches choose a component that is surely not near 0 to divide by. No rotation has
    // trace 3, so s is 0.25 and w is 1. A half turn about x has diagonal 1, −1, −1 and trace −1;
    // the x branch gives s = 4, x = 1 and w = 0.
    const trace = x.x + y.y + z.z;
    if (trace > 0) {
      const s = 0.5 / Math.sqrt(trace + 1);
      return out.set((y.z - z.y) * s, (z.x - x.z) * s, (x.y - y.x) * s, 0.25 / s);
    }
    if (x.x > y.y && x.x > z.z) {
      const s = 2 * Math.sqrt(1 + x.x - y.y - z.z);
      return out.set(0.25 * s, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s);
    }
    if (y.y > z.z) {
      const s = 2 * Math.sqrt(1 + y.y - x.x - z.z);
      return out.set((y.x + x.y) / s, 0.25 * s, (z.y + y.z) / s, (z.x - x.z) / s);
    }
    const s = 2 * Math.sqrt(1 + z.z - x.x - y.y);
    return out.set((z.x + x.z) / s, (z.y + y.z) / s, 0.25 * s, (x.y - y.x) / s);
  }

  /** First b, then a. */
  static multiply(out: Quat, a: Readonly<Quat>, b: Readonly<Quat>): Quat {
    // All four values are worked out before `set` writes, so `out` may be `a` or `b`.
    return out.set(
      a.x * b.w + a.w * b.x + a.y * b.z - a.z * b.y,
      a.y * b.w + a.w * b.y + a.z * b.x - a.x * b.z,
      a.z * b.w + a.w * b.z + a.x * b.y - a.y * b.x,
      a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z,
    );
  }

  /**
   * Dividing by the squared length makes this the inverse at other lengths than 1 too. All zeros
   * stay all zeros.
   */
  static invert(out: Quat, q: Readonly<Quat>): Quat {
    const length = q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w;
    return length > 0
      ? out.set(-q.x / length, -q.y / length, -q.z / length, q.w / length)
      : out.set(0, 0, 0, 0);
  }

  /**
   * Goes from `a` to `b` at an even turning speed. Halfway to a 90 degree turn about z, cos is
   * 0.7071, both weights are 0.5412, and the result is the 45 degree turn. The ratio is not
   * clamped.
   */
  static slerp(out: Quat, a: Readonly<Quat>, b: Readonly<Quat>, ratio: number): Quat {
    let cos = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // A negative cosine means that the negative of `b`, the same rotation, is nearer; the sign
    // makes the turn take the shorter way.
    const sign = cos < 0 ? -1 : 1;
    cos *= sign;
    let from = 1 - ratio;
    let to = ratio;
    // Nearly equal rotations keep the plain weights, since the sine would be close to 0. A cosine
    // rounded to just above 1 also stays out of `acos` this way.
    if (1 - cos > 1e-6) {
      const angle = Math.acos(cos);
      const sin = Math.sin(angle);
      from = Math.sin((1 - ratio) * angle) / sin;
      to = Math.sin(ratio * angle) / sin;
    }
    to *= sign;
    return out.set(
      from * a.x + to * b.x,
      from * a.y + to * b.y,
      from * a.z + to * b.z,
      from * a.w + to * b.w,
    );
  }

  set(x: number, y: number, z: number, w: number): this {
    this.x = x;
    this.y = y;
    this.z = z;
    this.w = w;
    return this;
  }
  copy(other: { readonly x: number; readonly y: number; readonly z: number; readonly w: number }): this {
    return this.set(other.x, other.y, other.z, other.w);
  }
  clone(): Quat {
    return new Quat(this.x, this.y, this.z, this.w);
  }
  /**
   * Compares the numbers, not the turns: a rotation and its negative are unequal here though they
   * turn alike.
   */
  equals(other: Readonly<Quat>, tolerance = 1e-6): boolean {
    return (
      Math.abs(this.x - other.x) <= tolerance &&
      Math.abs(this.y - other.y) <= tolerance &&
      Math.abs(this.z - other.z) <= tolerance &&
      Math.abs(this.w - other.w) <= tolerance
    );
  }
}
