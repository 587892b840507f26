import type { Point } from '../../../platform/math/points';
import { Rect } from '../../../platform/math/Rect';
import { Vec2 } from '../../../platform/math/Vec2';
import { MeshEdge } from './MeshEdge';
import { isLeft, type MeshTriangle } from './MeshTriangle';

/** A convex piece of ground with counter-clockwise points. */
export class MeshPolygon {
  triangles: MeshTriangle[] = [];
  points: Vec2[] = [];
  /** Polygons that share an edge object with this one; mesh generation lists the polygon itself, too. */
  neighbours: MeshPolygon[] = [];
  /** Edge i joins points i and i + 1, in either direction. */
  edges: MeshEdge[] = [];
  bObstacle = false;
  centerOfGravity = new Vec2();
  rect: Rect | undefined;

  /** The state of the last path search. */
  parent: MeshPolygon | undefined;
  G = 0;
  H = 0;

  constructor(triangles: readonly MeshTriangle[] = []) {
    for (const triangle of triangles) this.addNewTriangle(triangle);
  }

  get F(): number {
    return this.G + this.H;
  }

  addNewTriangle(triangle: MeshTriangle): void {
    const { pointA: a, pointB: b, pointC: c } = triangle;
    const { points } = this;
    this.triangles.push(triangle);
    if (this.triangles.length === 1) {
      points.push(a, b, c);
      return;
    }
    for (let i = 0; i < points.length; i++) {
      const start = points[i];
      const end = points[(i + 1) % points.length];
      const third =
        start === b && end === a
          ? c
          : start === c && end === b
            ? a
            : start === a && end === c
              ? b
              : undefined;
      if (!third) continue;
      points.splice(i + 1, 0, third);
      return;
    }
  }

  rebuild(): void {
    const triangles = this.triangles;
    this.points = [];
    this.triangles = [];
    for (const triangle of triangles) this.addNewTriangle(triangle);
  }

  removeTriangle(triangle: MeshTriangle): void {
    this.triangles = this.triangles.filter((one) => one !== triangle);
    this.rebuild();
  }

  isConvex(): boolean {
    return this.points.every((point) => this.containsPoint(point));
  }

  /** Points on the boundary are inside. */
  containsPoint(point: Point): boolean {
    const { points } = this;
    for (let i = 0; i < points.length; i++) {
      if (!isLeft(points[i], points[i + 1 < points.length ? i + 1 : 0], point)) return false;
    }
    return true;
  }

  /** Works out the centre of gravity and enters the boundary edges. */
  autoCalc(): void {
    let area = 0;
    const center = new Vec2();
    for (const { arena, centerOfGravity } of this.triangles) {
      area += arena;
      center.x += centerOfGravity.x * arena;
      center.y += centerOfGravity.y * arena;
    }
    this.centerOfGravity = new Vec2(center.x / area, center.y / area);
    this.points.forEach((point, i) => {
      this.edges.push(MeshEdge.createEdge(point, this.points[(i + 1) % this.points.length]));
    });
  }

  addNeighbour(polygon: MeshPolygon): void {
    if (this.neighbours.includes(polygon)) return;
    if (this.edges.some((edge) => polygon.edges.includes(edge))) this.neighbours.push(polygon);
  }

  /** Whether b follows a in the boundary's order. */
  isOrdered(a: Vec2, b: Vec2): boolean {
    const { points } = this;
    return points.some((point, i) => point === a && points[(i + 1) % points.length] === b);
  }

  getRect(): Rect {
    const xs = this.points.map((point) => point.x);
    const ys = this.points.map((point) => point.y);
    const x = Math.min(...xs);
    const y = Math.min(...ys);
    this.rect = new Rect(x, y, Math.max(...xs) - x, Math.max(...ys) - y);
    return this.rect;
  }
}
