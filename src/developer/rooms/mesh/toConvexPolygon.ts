import { MeshPolygon } from '../../../battle/collision/navmesh/MeshPolygon';
import type { MeshTriangle } from '../../../battle/collision/navmesh/MeshTriangle';

/** Merges the triangles into convex polygons that know their neighbours; the walkable ones come first. */
export function toConvexPolygon(triangles: readonly MeshTriangle[]): MeshPolygon[] {
  const polygons: MeshPolygon[] = [];
  for (const bObstacle of [false, true]) {
    const unused = new Set(triangles.filter((triangle) => triangle.bObstacle === bObstacle));
    for (const seed of unused) polygons.push(findNeighbourConvexPolygon(seed, unused));
  }
  for (const polygon of polygons) polygon.autoCalc();
  for (const polygon of polygons) for (const other of polygons) polygon.addNeighbour(other);
  return polygons;
}

/**
 * Grows a polygon breadth first, and takes its triangles out of `unused`. No others may join it:
 * the edges also name triangles that have been removed, and those lie outside the room.
 */
function findNeighbourConvexPolygon(seed: MeshTriangle, unused: Set<MeshTriangle>): MeshPolygon {
  const polygon = new MeshPolygon([seed]);
  polygon.bObstacle = seed.bObstacle;
  const queue = [seed];
  const tried = new Set(queue);
  for (const triangle of queue) {
    unused.delete(triangle);
    for (const next of triangle.getAllAdjoinTriangle()) {
      if (tried.has(next) || !unused.has(next)) continue;
      tried.add(next);
      polygon.addNewTriangle(next);
      if (polygon.isConvex()) queue.push(next);
      else polygon.removeTriangle(next);
    }
  }
  return polygon;
}
