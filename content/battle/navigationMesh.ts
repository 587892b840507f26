import { MeshPolygon } from '../../src/battle/collision/navmesh/MeshPolygon';
import { MeshTriangle } from '../../src/battle/collision/navmesh/MeshTriangle';
import { type NavigationData, navigationDataOf } from '../../src/battle/collision/navmesh/NavigationData';
import { Vec2 } from '../../src/platform/math/Vec2';

/**
 * A mesh of rectangles between the given columns and rows, each a convex polygon of two triangles.
 * The cells that `isObstacle` names by column and row cannot be walked on.
 */
export function navigationMesh(
  xs: readonly number[],
  ys: readonly number[],
  isObstacle: (column: number, row: number) => boolean = () => false,
): NavigationData {
  const points = ys.map((y) => xs.map((x) => new Vec2(x, y)));
  const polygons: MeshPolygon[] = [];
  for (let row = 0; row + 1 < ys.length; row++) {
    for (let column = 0; column + 1 < xs.length; column++) {
      const [a, b] = points[row].slice(column);
      const [d, c] = points[row + 1].slice(column);
      const polygon = new MeshPolygon([new MeshTriangle(a, b, c), new MeshTriangle(a, c, d)]);
      polygon.bObstacle = isObstacle(column, row);
      for (const triangle of polygon.triangles) {
        triangle.bObstacle = polygon.bObstacle;
        triangle.generateRelation();
      }
      polygon.autoCalc();
      polygons.push(polygon);
    }
  }
  for (const polygon of polygons) for (const other of polygons) polygon.addNeighbour(other);
  return navigationDataOf(polygons);
}
