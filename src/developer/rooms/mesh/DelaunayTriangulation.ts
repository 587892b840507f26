import type { MeshCircle } from '../../../battle/collision/navmesh/MeshCircle';
import type { MeshEdge } from '../../../battle/collision/navmesh/MeshEdge';
import { MeshTriangle } from '../../../battle/collision/navmesh/MeshTriangle';
import { isSegmentIntersect } from '../../../core/helpers/geometry';
import type { XY } from '../../../platform/math/points';
import { Rect } from '../../../platform/math/Rect';
import { Vec2 } from '../../../platform/math/Vec2';

const OUTER_MARGIN = 500;
/** The corners of a rectangle lie on one circle, and rounding must not put one of them inside it. */
const ON_CIRCLE = 1e-7;

/** Triangles between points that are inserted one by one. Points and edges are shared by identity. */
export class DelaunayTriangulation {
  triangles: MeshTriangle[] = [];
  /** Includes points that could not be inserted. */
  points: Vec2[] = [];
  box = new Rect();
  /** The corners of the outer rectangle: top left, bottom left, bottom right, top right. */
  extraPoints: Vec2[] = [];
  private readonly _tempEdges_ = new Set<MeshEdge>();
  private readonly circles = new WeakMap<MeshTriangle, MeshCircle>();

  init(rect: Readonly<Rect>): void {
    const { x, y, width, height } = rect;
    this.points = [];
    this.box = rect.clone();
    this.triangles = [];
    this.extraPoints = this.generateBoxTriangle(
      new Rect(x - OUTER_MARGIN, y - OUTER_MARGIN, width + 2 * OUTER_MARGIN, height + 2 * OUTER_MARGIN),
    );
  }

  /** A point that is not inside the outer rectangle would fold the triangles over. */
  canHold({ x, y }: XY): boolean {
    const [topLeft, , bottomRight] = this.extraPoints;
    return x > topLeft.x && x < bottomRight.x && y > bottomRight.y && y < topLeft.y;
  }

  triangulateBowyerWaston(points: readonly Vec2[]): void {
    for (const point of points) {
      this.points.push(point);
      this.insertOnePoint(point);
    }
  }

  generateRelation(): void {
    for (const triangle of this.triangles) triangle.generateRelation();
  }

  generateObstacle(outlines: readonly (readonly MeshEdge[])[]): void {
    for (const triangle of this.triangles)
      triangle.bObstacle ||= outlines.some((outline) => encloses(outline, triangle.centerOfGravity));
  }

  /** The first edge of a triangle that crosses one of the segments, with that segment. */
  checkIntersect<Segment extends MeshEdge>(segments: readonly Segment[]): [MeshEdge, Segment] | [] {
    const edges = this._tempEdges_;
    edges.clear();
    for (const triangle of this.triangles) for (const edge of triangle.edges) edges.add(edge!);
    for (const edge of edges) {
      const crossed = segments.find(({ START, END }) => isSegmentIntersect(edge.START, edge.END, START, END));
      if (crossed) return [edge, crossed];
    }
    return [];
  }

  /** The edges go on naming the removed triangles as their sides. */
  deleteOutSidePoints(): void {
    this.triangles = this.triangles.filter(
      (triangle) => !this.extraPoints.some((corner) => triangle.isHavePoint(corner)),
    );
  }

  private generateBoxTriangle({ xMin, xMax, yMin, yMax }: Rect): Vec2[] {
    const corners = [new Vec2(xMin, yMax), new Vec2(xMin, yMin), new Vec2(xMax, yMin), new Vec2(xMax, yMax)];
    const [topLeft, bottomLeft, bottomRight, topRight] = corners;
    this.triangles.push(
      new MeshTriangle(topLeft, bottomLeft, bottomRight),
      new MeshTriangle(topLeft, bottomRight, topRight),
    );
    return corners;
  }

  /** The triangles whose circumcircles hold the point give way to a fan around it. */
  private insertOnePoint(point: Vec2): void {
    const cavity = new Set(this.triangles.filter((triangle) => this.circleHolds(triangle, point)).reverse());
    const vertices = new Set([...cavity].flatMap(({ pointA, pointB, pointC }) => [pointA, pointB, pointC]));
    const ring = this.generateStarPolygon([...vertices], point);
    this.triangles = this.triangles.filter((triangle) => !cavity.has(triangle));
    for (const [i, vertex] of ring.entries())
      this.triangles.push(new MeshTriangle(vertex, ring[(i + 1) % ring.length], point));
  }

  /**
   * Counter-clockwise from the right. The battle's tables are too coarse for this: they give one angle to directions
   * that are half a degree apart, and the fan would then fold over.
   */
  private generateStarPolygon(points: Vec2[], centre: Vec2): Vec2[] {
    const angleOf = ({ x, y }: Vec2): number => {
      const angle = Math.atan2(y - centre.y, x - centre.x);
      return angle < 0 ? angle + 2 * Math.PI : angle;
    };
    return points.sort((a, b) => angleOf(a) - angleOf(b));
  }

  private circleHolds(triangle: MeshTriangle, point: Vec2): boolean {
    let circle = this.circles.get(triangle);
    if (!circle) this.circles.set(triangle, (circle = triangle.getOutsideCircle()));
    return circle.center.distance(point) < circle.R - ON_CIRCLE;
  }
}

/** Counts the crossings of a ray to the right. A vertex on the ray counts as lying below it. */
function encloses(outline: readonly MeshEdge[], { x, y }: Vec2): boolean {
  const crossed = outline.filter(
    ({ START: a, END: b }) => a.y > y !== b.y > y && a.x + ((b.x - a.x) * (y - a.y)) / (b.y - a.y) > x,
  );
  return crossed.length % 2 === 1;
}
