/*
 * Paints a room's navigation mesh at two stages, as triangles and as polygons, with red for
 * obstacles and green for the rest. `drawPass` and `drawPolygons` clear the graphics first, so
 * each call replaces the picture. `drawDot` adds to what is there and leaves its fill colour set.
 */
import type { MeshEdge } from '../../battle/collision/navmesh/MeshEdge';
import type { MeshPolygon } from '../../battle/collision/navmesh/MeshPolygon';
import type { Graphics } from '../../platform/engine/Graphics';
import { Color } from '../../platform/math/Color';
import type { XY } from '../../platform/math/points';
import { drawLine, paint } from '../drawLine';
import type { MeshBuilder } from './mesh/MeshBuilder';

export const GREEN = new Color(0, 255, 0, 255);
export const BLUE = new Color(0, 0, 255, 255);
export const YELLOW = new Color(255, 255, 0, 255);
export const MAGENTA = new Color(255, 0, 255, 255);
const RED = new Color(255, 0, 0, 255);
/**
 * An alpha of 60 out of 255, about a quarter, keeps what lies under a fill visible.
 */
const THIN_RED = new Color(255, 0, 0, 60);
const THIN_GREEN = new Color(0, 255, 0, 60);
const DOT_RADIUS = 10;

export function drawDot(graphics: Graphics, { x, y }: XY, color: Color): void {
  graphics.fillColor = color;
  graphics.circle(x, y, DOT_RADIUS);
  graphics.fill();
}

/** The triangles with their circumcircles, the points, and the two edges that cross. */
export function drawPass(graphics: Graphics, builder: MeshBuilder, crossingWidth: number): void {
  const { delaunay, intersectBound, intersectEdge } = builder;
  graphics.clear();
  for (const triangle of delaunay.triangles) {
    const { pointA, pointB, pointC, bObstacle } = triangle;
    const fill = bObstacle ? THIN_RED : THIN_GREEN;
    // The outline is green even for an obstacle; only the fill tells them apart.
    drawLine(graphics, [pointA, pointB, pointC], { color: GREEN, bClosed: true, fill });
    const { center, R } = triangle.getOutsideCircle();
    graphics.circle(center.x, center.y, R);
    paint(graphics, { color: RED });
  }
  // Drawn after the loop, so that no triangle's fill covers a dot.
  for (const point of delaunay.points) drawDot(graphics, point, RED);
  // A missing edge becomes an empty list of points.
  const drawEdge = (edge: MeshEdge | undefined, color: Color) =>
    drawLine(graphics, edge ? [edge.START, edge.END] : [], { color, width: crossingWidth });
  drawEdge(intersectBound, YELLOW);
  drawEdge(intersectEdge, BLUE);
}

export function drawPolygons(graphics: Graphics, polygons: readonly MeshPolygon[]): void {
  graphics.clear();
  for (const { points, bObstacle } of polygons) {
    // Obstacles get a thin outline and a fill, the others a thick outline alone.
    const pen = bObstacle ? { color: RED, width: 6, fill: THIN_RED } : { color: GREEN, width: 15 };
    drawLine(graphics, points, { ...pen, bClosed: true });
  }
}
