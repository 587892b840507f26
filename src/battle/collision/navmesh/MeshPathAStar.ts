/*
 * Turns stored mesh data into linked objects and finds ways across them with A*. `findPath`
 * searches from polygon to polygon and follows the parents back; `smoothPath` then turns such a
 * polygon path into points by way of the funnel. Costs and parents are written into the polygons,
 * so a new search over the same mesh overwrites those of the last.
 */
import { Vec2 } from '../../../platform/math/Vec2';
import { Funnel } from './Funnel';
import { MeshEdge } from './MeshEdge';
import { MeshPolygon } from './MeshPolygon';
import { MeshTriangle } from './MeshTriangle';
import type { NavigationData } from './NavigationData';

interface Mesh {
  allPoints: Vec2[];
  allEdges: MeshEdge[];
  allTriangles: MeshTriangle[];
  allPolygons: MeshPolygon[];
}

interface SearchResult {
  bFind: boolean;
  /** From the start polygon to the end polygon; empty when there is no way. */
  path: MeshPolygon[];
}

/** Searches over the polygons of a mesh; the search state lives in the polygons themselves. */
export class MeshPathAStar {
  openList: MeshPolygon[] = [];
  closeList: MeshPolygon[] = [];
  start: MeshPolygon | undefined;
  end: MeshPolygon | undefined;

  /** Makes the objects of a stored mesh. */
  reBuild(data: Partial<NavigationData>): Mesh {
    const { allPointDatas = [], allEdgeDatas = [], allTriangleDatas = [], allPolygonDatas = [] } = data;
    const allPoints = allPointDatas.map(({ x, y }) => new Vec2(x, y));
    // Stored references are list indices, so points must exist before edges, and edges before
    // triangles. Sharing these objects matters, since later comparisons go by identity.
    const allEdges = allEdgeDatas.map(({ START, END }) => new MeshEdge(allPoints[START], allPoints[END]));
    const allTriangles = allTriangleDatas.map(
      (one) =>
        new MeshTriangle(allPoints[one.pointA], allPoints[one.pointB], allPoints[one.pointC], {
          edges: [allEdges[one.edge1], allEdges[one.edge2], allEdges[one.edge3]],
          bObstacle: one.bObstacle,
          centerOfGravity: new Vec2(one.centerOfGravity.x, one.centerOfGravity.y),
        }),
    );
    // Edges and triangles refer to each other, hence this second pass. An index outside the list,
    // such as -1, leaves that side undefined.
    allEdgeDatas.forEach(({ LEFT_TRI, RIGHT_TRI }, i) => {
      allEdges[i].LEFT_TRI = allTriangles[LEFT_TRI];
      allEdges[i].RIGHT_TRI = allTriangles[RIGHT_TRI];
    });
    // All polygons are made empty first, because a neighbour may come later in the list.
    const allPolygons = allPolygonDatas.map(() => new MeshPolygon());
    allPolygonDatas.forEach((one, i) => {
      const polygon = allPolygons[i];
      polygon.triangles = one.triangles.map((index) => allTriangles[index]);
      polygon.points = one.points.map((index) => allPoints[index]);
      polygon.edges = one.edges.map((index) => allEdges[index]);
      polygon.neighbours = one.neighbours.map((index) => allPolygons[index]);
      polygon.bObstacle = one.bObstacle;
      polygon.centerOfGravity = new Vec2(one.centerOfGravity.x, one.centerOfGravity.y);
    });
    return { allPoints, allEdges, allTriangles, allPolygons };
  }

  findPath(start: MeshPolygon, end: MeshPolygon): SearchResult {
    const startTime = performance.now(); // border: performance.now, for the log line below only
    const bFind = this.search(start, end);
    const passed = performance.now() - startTime; // border: performance.now
    if (passed > 1) console.error(`寻路耗时: ${passed}`);
    if (!bFind) console.error('查询路劲失败!');
    return { bFind, path: bFind ? this.trace() : [] };
  }

  /** The points of a walk through the polygons, clear of the corners it goes round. */
  smoothPath(start: Vec2, end: Vec2, polygons: MeshPolygon[]): Vec2[] {
    // `i` counts from the shortened list, so `polygons[i]` is the one before `next`: four polygons
    // give three portals, a single one gives none. Consecutive polygons must share an edge.
    const portals = polygons.slice(1).map((next, i) => this.getLinkEdge(polygons[i], next)!);
    return new Funnel(start, end, polygons, portals).run();
  }

  /**
   * Compares edge objects, not their end points; two separate edges between the same points do not
   * match.
   */
  getLinkEdge(a: MeshPolygon, b: MeshPolygon): MeshEdge | undefined {
    return a.edges.find((edge) => b.edges.includes(edge));
  }

  private search(start: MeshPolygon, end: MeshPolygon): boolean {
    this.start = start;
    this.end = end;
    this.closeList = [];
    this.openList = [start];
    start.G = 0;
    start.H = start.centerOfGravity.distance(end.centerOfGravity);
    // Obstacles are never opened, so without this check the search would go through everything
    // reachable before it failed.
    if (end.bObstacle) {
      console.error('终点在障碍物上!');
      return false;
    }
    while (this.openList.length) {
      // On a tie the polygon earlier in the list wins.
      const current = this.openList.reduce((best, one) => (one.F < best.F ? one : best));
      if (current === end) return true;
      this.openList.splice(this.openList.indexOf(current), 1);
      this.closeList.push(current);
      for (const next of current.neighbours) this.open(next, current, end);
    }
    return false;
  }

  private open(next: MeshPolygon | undefined, current: MeshPolygon, end: MeshPolygon): void {
    if (!next || next.bObstacle || this.closeList.includes(next)) return;
    // Costs run between centres of gravity, not along the final walk. With 100 so far and 50 to
    // the neighbour, G is 150, and an open neighbour that already has 150 or less keeps its
    // parent.
    const G = current.G + current.centerOfGravity.distance(next.centerOfGravity);
    const index = this.openList.indexOf(next);
    if (index >= 0) {
      if (G >= next.G) return;
      this.openList.splice(index, 1);
    } else {
      // Depends only on the end, so it is set once, on entry, and replaces what an earlier search
      // left.
      next.H = end.centerOfGravity.distance(next.centerOfGravity);
    }
    next.G = G;
    next.parent = current;
    this.openList.push(next);
  }

  private trace(): MeshPolygon[] {
    const path = [this.end!];
    // Stops at the start, whose own parent may be left from an earlier search.
    while (path[0] !== this.start) path.unshift(path[0].parent!);
    return path;
  }
}
