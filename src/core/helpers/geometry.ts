import type { Point } from '../../platform/math/points';
import { Quat } from '../../platform/math/Quat';
import type { Rect } from '../../platform/math/Rect';
import { Vec2 } from '../../platform/math/Vec2';
import type { Vec3 } from '../../platform/math/Vec3';
import { clamp } from './values';

// Angles are in degrees unless a name says radians; y grows upward.

/** A line as A, B, C of A·x + B·y = C. */
export type Line = [a: number, b: number, c: number];

const DEG = Math.PI / 180;
const TINY = 1e-8;

/** The last intersection. The next one overwrites it. */
export const tempVec2 = new Vec2();
const sharedArcPoint: [number, number] = [0, 0];

export function distanceSQ(x1: number, y1: number, x2 = 0, y2 = 0): number {
  return (x1 - x2) * (x1 - x2) + (y1 - y2) * (y1 - y2);
}

export function distance(x1: number, y1: number, x2 = 0, y2 = 0): number {
  return Math.sqrt(distanceSQ(x1, y1, x2, y2));
}

export function pDistanceSQ(a: Point, b: Point): number {
  return distanceSQ(a.x, a.y, b.x, b.y);
}

export function pDistance(a: Point, b: Point): number {
  return Math.sqrt(pDistanceSQ(a, b));
}

export function rad2deg(radians: number): number {
  return radians / DEG;
}

export function deg2rad(degrees: number): number {
  return degrees * DEG;
}

/** From -180 to 180, as seen from the first point. */
export function angle(x1: number, y1: number, x2: number, y2: number): number {
  return rad2deg(Math.atan2(y2 - y1, x2 - x1));
}

/** Without a list of its own the caller gets one that the next call overwrites. */
export function calcPointOnArc(
  x: number,
  y: number,
  radius: number,
  angleDeg: number,
  out: [number, number] = sharedArcPoint,
): [number, number] {
  out[0] = x + radius * Math.cos(angleDeg * DEG);
  out[1] = y + radius * Math.sin(angleDeg * DEG);
  return out;
}

/** 10 and 350 give 20, but 350 and 10 give 340. */
export function angleDelta(a: number, b: number): number {
  while (a < 0 || b < 0) {
    a += 360;
    b += 360;
  }
  const direct = a - b;
  const around = a + 360 - b;
  return Math.abs(direct) < Math.abs(around) ? direct : around;
}

export function approximation(a: number, b: number): boolean {
  return Math.abs(a - b) <= TINY;
}

export function approximationZero(value: number): boolean {
  return Math.abs(value) <= TINY;
}

export function approximationVec2(a: Point, b: Point, tolerance: number): boolean {
  return Math.abs(a.x - b.x) <= tolerance && Math.abs(a.y - b.y) <= tolerance;
}

export function fuzzyEquals(a: Point, b: Point, tolerance = 1e-6): boolean {
  return pDistanceSQ(a, b) <= tolerance * tolerance;
}

export function calc2OrderDermination(a: number, b: number, c: number, d: number): number {
  return a * d - c * b;
}

/** Solves two line equations; parallel ones give false and (0, 0). */
export function soluteBinaryLinerEquationGroup(
  a1: number,
  b1: number,
  c1: number,
  a2: number,
  b2: number,
  c2: number,
  out: Vec2,
): boolean {
  const determinant = calc2OrderDermination(a1, b1, a2, b2);
  if (approximationZero(determinant)) {
    out.set(0, 0);
    return false;
  }
  out.set((c1 * b2 - c2 * b1) / determinant, (a1 * c2 - a2 * c1) / determinant);
  return true;
}

export function calcLineEquation(p: Point, q: Point): Line {
  if (p.x === q.x) return [1, 0, p.x];
  if (p.y === q.y) return [0, 1, p.y];
  const dx = q.x - p.x;
  const dy = q.y - p.y;
  return [-dy, dx, dx * p.y - dy * p.x];
}

/** The line through both points, with C as 1, or 0 through the origin. */
export function soluteStraightLineEquation(p: Point, q: Point, out: Vec3): Vec3 {
  if (!approximationZero(p.x * q.y - q.x * p.y)) {
    soluteBinaryLinerEquationGroup(p.x, p.y, 1, q.x, q.y, 1, tempVec2);
    return out.set(tempVec2.x, tempVec2.y, 1);
  }
  const away = approximationZero(p.x) && approximationZero(p.y) ? q : p;
  if (approximationZero(away.x)) return out.set(1, 0, 0);
  if (approximationZero(away.y)) return out.set(0, 1, 0);
  return out.set(away.y / away.x, -1, 0);
}

function intersect(a: Point, b: Point, c: Point, d: Point): boolean {
  const [a1, b1, c1] = calcLineEquation(a, b);
  const [a2, b2, c2] = calcLineEquation(c, d);
  return soluteBinaryLinerEquationGroup(a1, b1, c1, a2, b2, c2, tempVec2);
}

/** Where the endless lines ab and cd cross, in the shared point; (0, 0) for parallel ones. */
export function calcIntersectPointForLine(a: Point, b: Point, c: Point, d: Point): Vec2 {
  intersect(a, b, c, d);
  return tempVec2;
}

export function getTempIntersectPoint(): Vec2 {
  return tempVec2.clone();
}

const isStrictlyBetween = (value: number, a: number, b: number) =>
  value > Math.min(a, b) && value < Math.max(a, b);
const isBetween = (value: number, a: number, b: number) => value >= Math.min(a, b) && value <= Math.max(a, b);

/** True for a proper crossing; touching at an end does not count. */
export function isSegmentIntersect(a: Point, b: Point, c: Point, d: Point): boolean {
  if (!intersect(a, b, c, d)) return false;
  if ([a, b, c, d].some((end) => approximationVec2(tempVec2, end, 1e-4))) return false;
  const lies = (from: Point, to: Point) =>
    from.x === to.x
      ? isStrictlyBetween(tempVec2.y, from.y, to.y)
      : isStrictlyBetween(tempVec2.x, from.x, to.x);
  return lies(a, b) && lies(c, d);
}

/** Where the endless line ab crosses the segment cd, ends included. */
export function isLineSegmentIntersect(a: Point, b: Point, c: Point, d: Point): Vec2 | null {
  if (!intersect(a, b, c, d)) return null;
  const lies = c.x === d.x ? isBetween(tempVec2.y, c.y, d.y) : isBetween(tempVec2.x, c.x, d.x);
  return lies ? tempVec2.clone() : null;
}

/** Twice the signed area of the triangle: above 0 when p lies to the left of a to b. */
const side = (a: Point, b: Point, p: Point) => (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x);

export function isLeft(a: Point, b: Point, p: Point): boolean {
  return side(a, b, p) >= 0;
}

/** True when the boxes around both segments meet. */
export function quickReject(a: Point, b: Point, c: Point, d: Point): boolean {
  return (
    Math.min(a.x, b.x) <= Math.max(c.x, d.x) &&
    Math.min(c.x, d.x) <= Math.max(a.x, b.x) &&
    Math.min(a.y, b.y) <= Math.max(c.y, d.y) &&
    Math.min(c.y, d.y) <= Math.max(a.y, b.y)
  );
}

/** False when one segment lies wholly on one side of the other's line. */
export function straddle(a: Point, b: Point, c: Point, d: Point): boolean {
  return side(c, d, a) * side(c, d, b) <= 0 && side(a, b, c) * side(a, b, d) <= 0;
}

/** Touching and overlapping segments meet too. */
export function isIntersectLineWithLine(a: Point, b: Point, c: Point, d: Point): boolean {
  return quickReject(a, b, c, d) && straddle(a, b, c, d);
}

export function getIntersectPointLineWithLine(a: Point, b: Point, c: Point, d: Point): Vec2 | null {
  const [a1, b1, c1] = [a.y - b.y, b.x - a.x, a.y * b.x - a.x * b.y];
  const [a2, b2, c2] = [c.y - d.y, d.x - c.x, c.y * d.x - c.x * d.y];
  const determinant = a1 * b2 - a2 * b1;
  if (determinant === 0) return null;
  const x = (c1 * b2 - c2 * b1) / determinant;
  const y = (a1 * c2 - a2 * c1) / determinant;
  const inBox =
    isBetween(x, a.x, b.x) && isBetween(y, a.y, b.y) && isBetween(x, c.x, d.x) && isBetween(y, c.y, d.y);
  return inBox ? new Vec2(x, y) : null;
}

/** The crossing with the last side met, in the order left, top, right, bottom; p1 when none is met from inside. */
export function getIntersectPointLineWithRect(p1: Point, p2: Point, rect: Readonly<Rect>): Vec2 | null {
  let result = rect.contains(p1) || rect.contains(p2) ? new Vec2(p1.x, p1.y) : null;
  const corners = [
    new Vec2(rect.x, rect.y),
    new Vec2(rect.x, rect.yMax),
    new Vec2(rect.xMax, rect.yMax),
    new Vec2(rect.xMax, rect.y),
  ];
  corners.forEach((corner, i) => {
    const next = corners[(i + 1) % 4];
    if (isIntersectLineWithLine(p1, p2, corner, next)) {
      result = getIntersectPointLineWithLine(p1, p2, corner, next) ?? result;
    }
  });
  return result;
}

/** The foot of the perpendicular from p on the line ab. */
export function getFootPoint(a: Vec2, b: Vec2, p: Vec2): Vec2 {
  if (a.equals(b)) return p.clone();
  const line = a.clone().subtract(b);
  const t = p.clone().subtract(a).dot(line) / line.lengthSq();
  return a.clone().add(line.scale(t));
}

/** The angle at which a point of a circle lies. A point outside the radius gets its x moved to the edge. */
export function calcRadian(point: { x: number; y: number }, radius: number): number {
  point.x = clamp(point.x, -radius, radius);
  const radians = Math.acos(point.x / radius);
  return point.y < 0 ? -radians : radians;
}

/** The direction at an angle that counts clockwise from the x axis. */
export function degreesToVector(degrees: number): Vec2 {
  return new Vec2(Math.cos(degrees * DEG), -Math.sin(degrees * DEG));
}

export function vectorToDegress(vector: Point): number {
  return rad2deg(Math.atan2(-vector.y, vector.x));
}

/** The angle from the direction to the way between the points: positive to the left. */
export function getAngleBetweenDirectionAndCompareDir(from: Vec2, to: Vec2, direction: Vec2): number {
  if (to.equals(from)) return 0;
  const way = to.clone().subtract(from);
  const cos = direction.dot(way) / (direction.length() * way.length());
  const degrees = rad2deg(Math.acos(clamp(cos, -1, 1)));
  return direction.cross(way) > 0 ? degrees : -degrees;
}

/** The velocity with which a throw reaches its end after the duration. */
export function calcParabolaParam(start: Point, end: Point, duration: number, gravity: number): Vec2 {
  const fall = -0.5 * Math.abs(gravity) * duration * duration;
  return new Vec2((end.x - start.x) / duration, (end.y - start.y - fall) / duration);
}

export function simulateParabola<T extends { x: number; y: number }>(
  out: T,
  start: Point,
  velocity: Point,
  time: number,
  gravity: number,
): T {
  out.x = start.x + velocity.x * time;
  out.y = start.y + velocity.y * time - 0.5 * Math.abs(gravity) * time * time;
  return out;
}

export function getReflectByDirAndNormal(direction: Vec3, normal: Vec3): Vec3 {
  return direction.clone().subtract(normal.clone().scale(2 * direction.dot(normal)));
}

/** The rotation with which an object at `from` faces `to`. */
export function calcLookAtWorldRotation(from: Vec3, to: Vec3, up: Vec3, out = new Quat()): Quat {
  return Quat.fromViewUp(out, from.clone().subtract(to).normalize(), up);
}

export function calcQuatSavg(rotations: readonly Quat[], out = new Quat()): Quat {
  rotations.forEach((rotation, i) => {
    if (i === 0) out.copy(rotation);
    else Quat.slerp(out, out, rotation, 1 / rotations.length);
  });
  return out;
}
