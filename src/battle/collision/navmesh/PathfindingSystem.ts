/*
 * Answers which polygon a point lies in and finds ways between two points of a room. Setting the
 * data rebuilds the mesh and files its polygons in a grid of square cells, so a lookup tests just
 * the polygons of one cell. A path search looks up both ends, lets the A* search find the polygons
 * between them and smooths the result into points. Until data is set, lookups find nothing and
 * paths are empty.
 */
import type { Point } from '../../../platform/math/points';
import { Rect } from '../../../platform/math/Rect';
import { Vec2 } from '../../../platform/math/Vec2';
import { MeshPathAStar } from './MeshPathAStar';
import type { MeshPolygon } from './MeshPolygon';
import type { NavigationData } from './NavigationData';

/** The walkable ground of one room. */
export class PathfindingSystem {
  bShowLog = false;
  astar = new MeshPathAStar();
  navigationData: NavigationData | undefined;
  /**
   * Side of a grid cell; filing and lookup must use the same value, so changing it calls for
   * setting the data again.
   */
  unitGap = 300;
  /** Polygons by row and column of the grid, each cell in the order of the mesh. */
  mapedPolygons = new Map<number, Map<number, MeshPolygon[]>>();

  constructor(
    readonly width: number,
    readonly height: number,
  ) {}

  /**
   * The room is centred on the origin: a width of 1920 reaches from -960 to 960.
   */
  getMapRect(): Rect {
    return new Rect(-this.width / 2, -this.height / 2, this.width, this.height);
  }

  getMapBox(): Rect {
    return new Rect(-this.width / 2 - 500, -this.height / 2 - 500, this.width + 1000, this.height + 1000);
  }

  setNavigationData(data: NavigationData): void {
    if (this.bShowLog) console.log('查看navigationData', data);
    this.navigationData = data;
    // Missing data is read as an empty record, which also clears the earlier grid.
    this.setPolygons(this.astar.reBuild(data ?? {}).allPolygons);
  }

  /** Finds obstacles, too. */
  findPolygon(point: Point): MeshPolygon | undefined {
    const cell = this.mapedPolygons
      .get(Math.floor(point.y / this.unitGap))
      ?.get(Math.floor(point.x / this.unitGap));
    if (!cell) return undefined;
    // Boundary points count as inside, so on a shared border the polygon filed first wins.
    for (let i = 0; i < cell.length; i++) if (cell[i].containsPoint(point)) return cell[i];
    return undefined;
  }

  findPath(start: Point, end: Point): Vec2[] {
    const from = this.findPolygon(start);
    const to = this.findPolygon(end);
    if (!this.navigationData || !from || !to) return [];
    const { bFind, path } = this.astar.findPath(from, to);
    // A failed search gives an empty path, just like an end outside the mesh.
    return bFind ? this.astar.smoothPath(new Vec2(start.x, start.y), new Vec2(end.x, end.y), path) : [];
  }

  private setPolygons(polygons: MeshPolygon[]): void {
    // Drops the polygons of the mesh set before, which lookups would otherwise still find.
    this.mapedPolygons.clear();
    let cells = 0;
    const { xMin, xMax, yMin, yMax } = this.getMapBox();
    // These cells are made ahead, at half the scale of the lookup; polygons elsewhere get theirs from `cell`.
    const index = (value: number) => Math.ceil(value / this.unitGap / 2);
    for (let row = index(yMin - 6000); row <= index(yMax + 6000); row++) {
      for (let column = index(xMin - 6000); column <= index(xMax + 6000); column++) {
        this.cell(row, column);
        cells++;
      }
    }
    if (cells > 1000000 && this.bShowLog) console.log('警告!警告! 地图尺寸过款可能导致真机内存溢出!');
    for (const polygon of polygons) this.file(polygon);
  }

  private file(polygon: MeshPolygon): void {
    const { xMin, xMax, yMin, yMax } = polygon.getRect();
    const { unitGap } = this;
    // Covers the whole bounding box. One that ends at 300 reaches row 1, where the lookup of y =
    // 300 goes; one from 0 to 100 enters rows 0 and 1, and the surplus entry just fails the point
    // test.
    for (let row = Math.floor(yMin / unitGap); row <= Math.ceil(yMax / unitGap); row++) {
      for (let column = Math.floor(xMin / unitGap); column <= Math.ceil(xMax / unitGap); column++) {
        this.cell(row, column).push(polygon);
      }
    }
  }

  /** Makes the cell if there is none yet, since big rooms reach beyond those made ahead. */
  private cell(row: number, column: number): MeshPolygon[] {
    let columns = this.mapedPolygons.get(row);
    if (!columns) this.mapedPolygons.set(row, (columns = new Map()));
    let polygons = columns.get(column);
    if (!polygons) columns.set(column, (polygons = []));
    return polygons;
  }
}
