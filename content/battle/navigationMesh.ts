import type { NavigationData } from '../../src/battle/collision/navmesh/NavigationData';

/**
 * A mesh of rectangles between the given columns and rows, each a convex polygon of two triangles.
 * The cells that `isObstacle` names by column and row cannot be walked on.
 */
export function navigationMesh(
  xs: readonly number[],
  ys: readonly number[],
  isObstacle: (column: number, row: number) => boolean = () => false,
): NavigationData {
  const mesh: NavigationData = {
    allPointDatas: ys.flatMap((y) => xs.map((x) => ({ x, y }))),
    allEdgeDatas: [],
    allTriangleDatas: [],
    allPolygonDatas: [],
  };
  const edgesByEnds = new Map<string, number>();
  /** The edge between two points, made on first use; the triangle lies on its left in its own direction. */
  const edgeOf = (start: number, end: number, triangle: number): number => {
    const known = edgesByEnds.get(`${end} ${start}`);
    if (known !== undefined) {
      mesh.allEdgeDatas[known].RIGHT_TRI = triangle;
      return known;
    }
    const edge = mesh.allEdgeDatas.push({ START: start, END: end, LEFT_TRI: triangle, RIGHT_TRI: -1 }) - 1;
    edgesByEnds.set(`${start} ${end}`, edge);
    return edge;
  };

  for (let row = 0; row + 1 < ys.length; row++) {
    for (let column = 0; column + 1 < xs.length; column++) {
      const a = row * xs.length + column;
      const [b, c, d] = [a + 1, a + 1 + xs.length, a + xs.length];
      const lower = mesh.allTriangleDatas.length;
      const edges = [
        edgeOf(a, b, lower),
        edgeOf(b, c, lower),
        edgeOf(c, d, lower + 1),
        edgeOf(d, a, lower + 1),
      ];
      const bObstacle = isObstacle(column, row);
      const middle = (...points: number[]) => ({
        x: points.reduce((sum, point) => sum + mesh.allPointDatas[point].x, 0) / points.length,
        y: points.reduce((sum, point) => sum + mesh.allPointDatas[point].y, 0) / points.length,
      });
      const triangle = (points: [number, number, number], sides: [number, number, number]) => ({
        pointA: points[0],
        pointB: points[1],
        pointC: points[2],
        edge1: sides[0],
        edge2: sides[1],
        edge3: sides[2],
        bObstacle,
        centerOfGravity: middle(...points),
      });
      mesh.allTriangleDatas.push(
        triangle([a, b, c], [edges[0], edges[1], -1]),
        triangle([a, c, d], [-1, edges[2], edges[3]]),
      );
      mesh.allPolygonDatas.push({
        triangles: [lower, lower + 1],
        points: [a, b, c, d],
        neighbours: [],
        edges,
        bObstacle,
        centerOfGravity: middle(a, b, c, d),
      });
    }
  }
  for (const polygon of mesh.allPolygonDatas) {
    polygon.neighbours = mesh.allPolygonDatas.flatMap(({ edges }, i) =>
      edges.some((edge) => polygon.edges.includes(edge)) ? [i] : [],
    );
  }
  return mesh;
}
