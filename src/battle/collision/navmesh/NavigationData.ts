import type { XY } from '../../../platform/math/points';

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
