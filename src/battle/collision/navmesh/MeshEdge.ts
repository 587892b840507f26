import { Vec2 } from '../../../platform/math/Vec2';
import type { MeshTriangle } from './MeshTriangle';

/** Triangles that meet along an edge share one object, so it follows the boundary of only one of them. */
export class MeshEdge {
  /** Every edge made through `createEdge`. */
  static readonly edges: MeshEdge[] = [];
  private static readonly known = new Map<Vec2, MeshEdge[]>();

  /** The triangle on the left of START → END. */
  LEFT_TRI: MeshTriangle | undefined;
  RIGHT_TRI: MeshTriangle | undefined;

  constructor(
    public START: Vec2,
    public END: Vec2,
  ) {}

  /** The one edge that joins two point objects, in either direction. */
  static createEdge(a: Vec2, b: Vec2): MeshEdge {
    const found = MeshEdge.known.get(a)?.find((edge) => edge.getOtherPoint(a) === b);
    if (found) return found;
    const edge = new MeshEdge(a, b);
    MeshEdge.edges.push(edge);
    for (const point of [a, b]) {
      const edges = MeshEdge.known.get(point);
      if (edges) edges.push(edge);
      else MeshEdge.known.set(point, [edge]);
    }
    return edge;
  }

  /** Forgets the registered edges, so that a new mesh starts from none. */
  static clearEdges(): void {
    MeshEdge.edges.length = 0;
    MeshEdge.known.clear();
  }

  get dir(): Vec2 {
    return this.dirUnnormalize.normalize();
  }

  get dirUnnormalize(): Vec2 {
    return Vec2.subtract(new Vec2(), this.END, this.START);
  }

  /** The triangles stay on the sides where they lie. */
  reverse(): void {
    [this.START, this.END] = [this.END, this.START];
    [this.LEFT_TRI, this.RIGHT_TRI] = [this.RIGHT_TRI, this.LEFT_TRI];
  }

  equal(edge: MeshEdge): boolean {
    return (
      (edge.START === this.START && edge.END === this.END) ||
      (edge.START === this.END && edge.END === this.START)
    );
  }

  getOtherPoint(point: Vec2): Vec2 {
    return point === this.START ? this.END : this.START;
  }
}
