/*
 * Defines the stored form of a navigation mesh and turns linked mesh objects into it. Triangles
 * and edges refer to each other, so references are written as list positions instead of nested
 * objects. navigationDataOf first fixes the order of points, edges and triangles, then writes the
 * records by looking up objects in those lists. The lookup goes by identity, so two point objects
 * with equal coordinates count as two points.
 */
import type { XY } from '../../../platform/math/points';
import type { MeshPolygon } from './MeshPolygon';

/** Indices into the four lists of the data; -1 is none. */
export interface EdgeData {
  START: number;
  END: number;
  LEFT_TRI: number;
  RIGHT_TRI: number;
}

export interface TriangleData {
  pointA: number;
  pointB: number;
  pointC: number;
  edge1: number;
  edge2: number;
  edge3: number;
  bObstacle: boolean;
  centerOfGravity: XY;
}

export interface PolygonData {
  triangles: number[];
  points: number[];
  neighbours: number[];
  edges: number[];
  bObstacle: boolean;
  centerOfGravity: XY;
}

/** The `navigation` member of a room file. */
export interface NavigationData {
  allPointDatas: XY[];
  allEdgeDatas: EdgeData[];
  allTriangleDatas: TriangleData[];
  allPolygonDatas: PolygonData[];
}

/** Stores a mesh: points and edges in the order in which a walk over the polygons first meets them. */
export function navigationDataOf(polygons: readonly MeshPolygon[]): NavigationData {
  // A Set keeps the order of first insertion and drops repeats, so a corner shared by several
  // polygons gets one index.
  const points = [...new Set(polygons.flatMap((polygon) => polygon.points))];
  // Only edges listed by a polygon get an index; a triangle's edge that no polygon lists is stored
  // as -1.
  const edges = [...new Set(polygons.flatMap((polygon) => polygon.edges))];
  const triangles = polygons.flatMap((polygon) => polygon.triangles);
  return {
    allPointDatas: points.map(plain),
    allEdgeDatas: edges.map((edge) => ({
      START: indexIn(points, edge.START),
      END: indexIn(points, edge.END),
      LEFT_TRI: indexIn(triangles, edge.LEFT_TRI),
      RIGHT_TRI: indexIn(triangles, edge.RIGHT_TRI),
    })),
    allTriangleDatas: triangles.map((triangle) => ({
      pointA: indexIn(points, triangle.pointA),
      pointB: indexIn(points, triangle.pointB),
      pointC: indexIn(points, triangle.pointC),
      edge1: indexIn(edges, triangle.edge1),
      edge2: indexIn(edges, triangle.edge2),
      edge3: indexIn(edges, triangle.edge3),
      bObstacle: triangle.bObstacle,
      centerOfGravity: plain(triangle.centerOfGravity),
    })),
    allPolygonDatas: polygons.map((polygon) => ({
      triangles: polygon.triangles.map((triangle) => indexIn(triangles, triangle)),
      points: polygon.points.map((point) => indexIn(points, point)),
      neighbours: polygon.neighbours.map((neighbour) => indexIn(polygons, neighbour)),
      edges: polygon.edges.map((edge) => indexIn(edges, edge)),
      bObstacle: polygon.bObstacle,
      centerOfGravity: plain(polygon.centerOfGravity),
    })),
  };
}

/**
 * Makes a fresh record with just the coordinates, so the stored data does not share point objects
 * with the mesh.
 */
function plain({ x, y }: Readonly<XY>): XY {
  return { x, y };
}

/**
 * Gives -1 for an absent item as well as for one that is not in the list.
 */
function indexIn<T>(list: readonly T[], item: T | undefined): number {
  return item ? list.indexOf(item) : -1;
}
