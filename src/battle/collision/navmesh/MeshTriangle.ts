/*
 * Holds a mesh triangle and answers questions of position by the sign of cross products. A new
 * triangle gets its edges from MeshEdge and works out its centre and area, while a stored one
 * takes over what it is given. Triangles meet through their edges: generateRelation enters a
 * triangle there, and getAllAdjoinTriangle reads the others back, so the relations have to be in
 * place first.
 */
import { Vec2 } from '../../../platform/math/Vec2';
import { CTools_server } from '../../runtime/CTools_server';
import { MeshCircle } from './MeshCircle';
import { MeshEdge } from './MeshEdge';

interface StoredTriangle {
  /** None for an edge inside the triangle's polygon. */
  edges: [MeshEdge | undefined, MeshEdge | undefined, MeshEdge | undefined];
  bObstacle: boolean;
  centerOfGravity: Vec2;
}

/** Whether p lies on the left of a → b, or on the line. */
export function isLeft(
  a: Readonly<Vec2>,
  b: Readonly<Vec2>,
  p: { readonly x: number; readonly y: number },
): boolean {
  // For a = (0, 0) and b = (2, 0), the point (1, 1) gives 2 and is left; (1, -1) gives -2 and is
  // right.
  return (b.x - a.x) * (p.y - a.y) - (p.x - a.x) * (b.y - a.y) >= 0;
}

export class MeshTriangle {
  /** A–B, B–C and C–A. */
  edge1: MeshEdge | undefined;
  edge2: MeshEdge | undefined;
  edge3: MeshEdge | undefined;
  bObstacle = false;
  centerOfGravity: Vec2;
  /** The signed area, positive for counter-clockwise vertices; a stored triangle has none. */
  arena = 0;
  neighbours: MeshTriangle[] = [];

  constructor(
    readonly pointA: Vec2,
    readonly pointB: Vec2,
    readonly pointC: Vec2,
    stored?: StoredTriangle,
  ) {
    // The area stays 0 on this way, so a polygon of stored triangles needs its centre from the
    // data too: autoCalc divides by the sum of the areas.
    if (stored) {
      [this.edge1, this.edge2, this.edge3] = stored.edges;
      this.bObstacle = stored.bObstacle;
      this.centerOfGravity = stored.centerOfGravity;
      return;
    }
    this.edge1 = MeshEdge.createEdge(pointA, pointB);
    this.edge2 = MeshEdge.createEdge(pointB, pointC);
    this.edge3 = MeshEdge.createEdge(pointC, pointA);
    this.centerOfGravity = new Vec2(
      (pointA.x + pointB.x + pointC.x) / 3,
      (pointA.y + pointB.y + pointC.y) / 3,
    );
    this.arena =
      ((pointB.x - pointA.x) * (pointC.y - pointA.y) - (pointC.x - pointA.x) * (pointB.y - pointA.y)) / 2;
  }

  get edges(): (MeshEdge | undefined)[] {
    return [this.edge1, this.edge2, this.edge3];
  }

  /**
   * The centre is where the perpendicular bisectors of A–B and A–C cross; the solver writes it
   * into `center`.
   */
  getOutsideCircle(): MeshCircle {
    const { pointA, pointB, pointC } = this;
    const [a1, b1, c1] = perpendicularBisector(pointA, pointB);
    const [a2, b2, c2] = perpendicularBisector(pointA, pointC);
    const center = new Vec2();
    CTools_server.soluteBinaryLinerEquationGroup(a1, b1, c1, a2, b2, c2, center);
    return new MeshCircle(center, center.distance(pointA));
  }

  isHavePoint(point: Vec2): boolean {
    return point === this.pointA || point === this.pointB || point === this.pointC;
  }

  /** Notes this triangle in each of its edges, on the side where it lies. */
  generateRelation(): void {
    // Entry i is the vertex that is not on edge i + 1, so its side is the triangle's side.
    const opposite = [this.pointC, this.pointA, this.pointB];
    this.edges.forEach((edge, i) => {
      if (!edge) return;
      // An edge object may run against the triangle's own order, so the side is taken from START
      // and END.
      if (isLeft(edge.START, edge.END, opposite[i])) edge.LEFT_TRI = this;
      else edge.RIGHT_TRI = this;
    });
  }

  isLeft(a: Vec2, b: Vec2, p: Vec2): boolean {
    return isLeft(a, b, p);
  }

  containsPoint(point: Vec2): boolean {
    const { pointA, pointB, pointC } = this;
    return isLeft(pointA, pointB, point) && isLeft(pointB, pointC, point) && isLeft(pointC, pointA, point);
  }

  /** The triangles across the edges, worked out once. */
  getAllAdjoinTriangle(): MeshTriangle[] {
    // An empty result is worked out again on the next call, but a list with entries stays as it
    // is, even if edges gain triangles later.
    if (!this.neighbours.length) {
      const sides = this.edges.flatMap((edge) => [edge?.LEFT_TRI, edge?.RIGHT_TRI]);
      this.neighbours = sides.filter((side): side is MeshTriangle => !!side && side !== this);
    }
    return this.neighbours;
  }
}

function perpendicularBisector(a: Vec2, b: Vec2): number[] {
  const middle = new Vec2((a.x + b.x) / 2, (a.y + b.y) / 2);
  // The second point is the middle plus a → b turned by 90 degrees: for (0, 0) and (2, 0) the line
  // runs through (1, 0) and (1, 2).
  return CTools_server.calcLineEquation(middle, new Vec2(middle.x - (b.y - a.y), middle.y + (b.x - a.x)));
}
