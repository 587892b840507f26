import type { XY } from '../../platform/math/points';
import type { Rect } from '../../platform/math/Rect';

/** What puts a shape on the map: a logic node, or the transform of a drawn one. */
export interface ShapePlace {
  convertToWorldSpaceAR(local: XY, out: XY): unknown;
  getWorldScale(out: XY): unknown;
}

/** The stretch that a shape covers on an axis. */
export interface Interval {
  min: number;
  max: number;
}

export interface PolygonShape {
  AABB: Rect;
  points: XY[];
  /** World vertices and axis slots of the last refresh; both grow with `points` and never shrink. */
  wPoints: XY[];
  axes: XY[];
}

export interface BoxShape extends PolygonShape {
  offset: XY;
  width: number;
  height: number;
}

export interface CircleShape {
  AABB: Rect;
  offset: XY;
  radius: number;
  wPos: XY;
  wRadius: number;
  axis: XY[];
}

export function point(x = 0, y = 0): XY {
  return { x, y };
}

/** A point as prefabs store it; only its place in the plane counts. */
export function readPoint(record: Partial<XY> | null | undefined): XY {
  return point(record?.x, record?.y);
}

const worldScale = point();

export function refreshBox(box: BoxShape, place: ShapePlace): void {
  place.getWorldScale(worldScale);
  const halfWidth = (box.width * worldScale.x) / 2;
  const halfHeight = (box.height * worldScale.y) / 2;
  const { x, y } = box.offset;
  putPoint(box.points, 0, x - halfWidth, y - halfHeight);
  putPoint(box.points, 1, x + halfWidth, y - halfHeight);
  putPoint(box.points, 2, x + halfWidth, y + halfHeight);
  putPoint(box.points, 3, x - halfWidth, y + halfHeight);
  refreshPolygon(box, place);
}

export function refreshCircle(circle: CircleShape, place: ShapePlace): void {
  place.convertToWorldSpaceAR(circle.offset, circle.wPos);
  place.getWorldScale(worldScale);
  const radius = circle.radius * Math.abs(worldScale.x);
  circle.wRadius = radius;
  setRect(circle.AABB, circle.wPos.x - radius, circle.wPos.y - radius, 2 * radius, 2 * radius);
}

export function refreshPolygon(polygon: PolygonShape, place: ShapePlace): void {
  const { points, wPoints, axes } = polygon;
  while (wPoints.length < points.length) {
    wPoints.push(point());
    axes.push(point());
  }
  if (!points.length) return;
  let xMin = Number.POSITIVE_INFINITY;
  let yMin = Number.POSITIVE_INFINITY;
  let xMax = Number.NEGATIVE_INFINITY;
  let yMax = Number.NEGATIVE_INFINITY;
  for (let i = 0; i < points.length; i++) {
    const world = wPoints[i];
    place.convertToWorldSpaceAR((points[i] ??= point()), world);
    xMin = Math.min(xMin, world.x);
    yMin = Math.min(yMin, world.y);
    xMax = Math.max(xMax, world.x);
    yMax = Math.max(yMax, world.y);
  }
  setRect(polygon.AABB, xMin, yMin, xMax - xMin, yMax - yMin);
}

/** The outline that every polygon collider starts with. */
export function squarePoints(): XY[] {
  return [point(-30, -30), point(30, -30), point(30, 30), point(-30, 30)];
}

/** What a bullet flies over in one step; short steps still cover some ground. */
export function sweptLength(speed: number, dt: number): number {
  return Math.max(20, speed * dt);
}

/** The hexagon from (x, y) along the unit vector (ux, uy), with pointed ends of depth `radius`. */
export function sweepHexagon(
  x: number,
  y: number,
  radius: number,
  ux: number,
  uy: number,
  length: number,
  out: XY[],
): void {
  const farX = x + ux * length;
  const farY = y + uy * length;
  putPoint(out, 0, x - ux * radius, y - uy * radius);
  putPoint(out, 1, x - uy * radius, y + ux * radius);
  putPoint(out, 2, farX - uy * radius, farY + ux * radius);
  putPoint(out, 3, farX + ux * radius, farY + uy * radius);
  putPoint(out, 4, farX + uy * radius, farY - ux * radius);
  putPoint(out, 5, x + uy * radius, y - ux * radius);
}

/** Writes one axis for each edge into `axes` from `count` on, and answers the new count. */
export function polygonAxes(polygon: PolygonShape, axes: XY[], count: number): number {
  const { wPoints } = polygon;
  const size = vertexCount(polygon);
  for (let i = 0; i < size; i++) {
    const start = wPoints[i];
    const end = wPoints[i + 1 < size ? i + 1 : 0];
    axes[count++] = setUnit(polygon.axes[i], end.y - start.y, -(end.x - start.x));
  }
  return count;
}

/** Writes the axes from the circle's centre to each vertex into `axes` from `count` on. */
export function circleAxes(circle: CircleShape, polygon: PolygonShape, axes: XY[], count: number): number {
  const { axis, wPos } = circle;
  const size = vertexCount(polygon);
  while (axis.length < size) axis.push(point());
  for (let i = 0; i < size; i++) {
    const vertex = polygon.wPoints[i];
    axes[count++] = setUnit(axis[i], vertex.x - wPos.x, vertex.y - wPos.y);
  }
  return count;
}

export function projectPolygon(polygon: PolygonShape, axis: XY, out: Interval): void {
  let min = Number.MAX_SAFE_INTEGER;
  let max = -Number.MAX_SAFE_INTEGER;
  const size = vertexCount(polygon);
  for (let i = 0; i < size; i++) {
    const vertex = polygon.wPoints[i];
    const at = vertex.x * axis.x + vertex.y * axis.y;
    min = Math.min(min, at);
    max = Math.max(max, at);
  }
  out.min = min;
  out.max = max;
}

export function projectCircle(circle: CircleShape, axis: XY, out: Interval): void {
  const at = circle.wPos.x * axis.x + circle.wPos.y * axis.y;
  out.min = at - circle.wRadius;
  out.max = at + circle.wRadius;
}

/** A bullet that has not flown yet has vertices, but no world outline. */
function vertexCount(polygon: PolygonShape): number {
  return Math.min(polygon.points.length, polygon.wPoints.length);
}

function putPoint(points: XY[], index: number, x: number, y: number): void {
  const target = (points[index] ??= point());
  target.x = x;
  target.y = y;
}

function setRect(rect: Rect, x: number, y: number, width: number, height: number): void {
  rect.x = x;
  rect.y = y;
  rect.width = width;
  rect.height = height;
}

function setUnit(out: XY, x: number, y: number): XY {
  const length = Math.sqrt(x * x + y * y);
  out.x = length ? x / length : 0;
  out.y = length ? y / length : 0;
  return out;
}
