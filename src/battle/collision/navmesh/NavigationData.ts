export interface PointData {
  x: number;
  y: number;
}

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
  centerOfGravity: PointData;
}

export interface PolygonData {
  triangles: number[];
  points: number[];
  neighbours: number[];
  edges: number[];
  bObstacle: boolean;
  centerOfGravity: PointData;
}

/** The `navigation` member of a room file. */
export interface NavigationData {
  allPointDatas: PointData[];
  allEdgeDatas: EdgeData[];
  allTriangleDatas: TriangleData[];
  allPolygonDatas: PolygonData[];
}
