import { MeshEdge } from '../../../battle/collision/navmesh/MeshEdge';
import type { MeshPolygon } from '../../../battle/collision/navmesh/MeshPolygon';
import { EXPORT_MAP_GAP } from '../../../config/Const';
import { fuzzyEquals } from '../../../core/helpers/geometry';
import type { XY } from '../../../platform/math/points';
import type { Rect } from '../../../platform/math/Rect';
import { Vec2 } from '../../../platform/math/Vec2';
import { DelaunayTriangulation } from './DelaunayTriangulation';
import { toConvexPolygon } from './toConvexPolygon';

/** Points that are no farther apart become one, and no segment is cut into shorter pieces. */
const GRAIN = 1;

/** A side of an obstacle. */
interface Segment extends MeshEdge {
  /** How often it has been halved. */
  _slice_count_?: number;
}

/** Builds a room's navigation mesh pass by pass, so that its caller can show each state. */
export class MeshBuilder {
  readonly delaunay = new DelaunayTriangulation();
  /** A build fails when a side cannot be halved any more and is still crossed, as where outlines cross each other. */
  state: 'refining' | 'done' | 'failed' = 'refining';
  passes = 0;
  /** The edge of a triangle and the side of an obstacle that crossed in the last pass. */
  intersectEdge: MeshEdge | undefined;
  intersectBound: Segment | undefined;
  /** Empty until the build is done. */
  polygons: MeshPolygon[] = [];
  private readonly outlines: Segment[][];

  /** @param area what is triangulated: the map, or a box around it */
  constructor(
    private readonly map: Rect,
    obstacles: readonly (readonly XY[])[],
    area = map,
  ) {
    const given = [...borderPoints(map), ...obstacles.flat()];
    const merged = mergeNearPoints(given);
    // The sides join the merged points: one that ended beside its point would be crossed for ever.
    this.outlines = obstacles.map((corners) =>
      corners
        .map((corner, i) => new MeshEdge(merged.get(corner)!, merged.get(corners[(i + 1) % corners.length])!))
        .filter(({ START, END }) => START !== END),
    );
    this.delaunay.init(area);
    this.insert([...new Set(merged.values())]);
  }

  /** Halves the first side that a triangle crosses, or ends the build. */
  refine(): void {
    if (this.state !== 'refining') return;
    this.passes++;
    const [edge, side] = this.delaunay.checkIntersect(this.outlines.flat());
    this.intersectEdge = edge;
    this.intersectBound = side;
    if (side) this.halve(side);
    else this.finish();
  }

  private halve(side: Segment): void {
    side._slice_count_ = (side._slice_count_ ?? 0) + 1;
    const pieces = 2 ** side._slice_count_;
    if (side.START.distance(side.END) / pieces < GRAIN) {
      this.state = 'failed';
      return;
    }
    const middleOf = (i: number) => Vec2.lerp(new Vec2(), side.START, side.END, (2 * i + 1) / pieces);
    this.insert(Array.from({ length: pieces / 2 }, (_, i) => middleOf(i)));
  }

  private insert(points: readonly Vec2[]): void {
    this.delaunay.triangulateBowyerWaston(points);
    this.delaunay.generateRelation();
    this.delaunay.generateObstacle(this.outlines);
  }

  private finish(): void {
    this.delaunay.deleteOutSidePoints();
    this.polygons = toConvexPolygon(this.delaunay.triangles);
    for (const polygon of this.polygons)
      polygon.bObstacle ||= !polygon.points.some((point) => this.map.contains(point));
    this.state = 'done';
  }
}

/** Clockwise from the top left, at whole gaps from the lower left corner. Some corners come twice. */
function borderPoints({ xMin, xMax, yMin, yMax, width, height }: Rect): XY[] {
  const marks = (from: number, length: number) =>
    Array.from({ length: Math.floor(length / EXPORT_MAP_GAP) + 1 }, (_, i) => from + i * EXPORT_MAP_GAP);
  const [xs, ys] = [marks(xMin, width), marks(yMin, height)];
  return [
    ...[...xs, xMax].map((x) => ({ x, y: yMax })),
    ...ys.map((y) => ({ x: xMax, y })).reverse(),
    ...xs.map((x) => ({ x, y: yMin })).reverse(),
    ...ys.map((y) => ({ x: xMin, y })),
  ];
}

/** For each point the one that stands for it in the mesh: that of an earlier point nearby, or else its own. */
function mergeNearPoints(points: readonly XY[]): Map<XY, Vec2> {
  const merged = new Map<XY, Vec2>();
  for (const point of points) {
    const first = points.find((other) => fuzzyEquals(other, point, GRAIN))!;
    merged.set(point, merged.get(first) ?? new Vec2(point.x, point.y));
  }
  return merged;
}
