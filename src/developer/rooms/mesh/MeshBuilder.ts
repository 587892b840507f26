import { MeshEdge } from '../../../battle/collision/navmesh/MeshEdge';
import type { MeshPolygon } from '../../../battle/collision/navmesh/MeshPolygon';
import { EXPORT_MAP_GAP } from '../../../config/Const';
import { fuzzyEquals, pDistance } from '../../../core/helpers/geometry';
import type { XY } from '../../../platform/math/points';
import type { Rect } from '../../../platform/math/Rect';
import { Vec2 } from '../../../platform/math/Vec2';
import { DelaunayTriangulation } from './DelaunayTriangulation';
import { toConvexPolygon } from './toConvexPolygon';

/** Points that are no farther apart become one, and no segment is cut into shorter pieces. */
const GRAIN = 1;

/** A side of an obstacle, or a piece of the map's border. */
interface Segment extends MeshEdge {
  /** How often it has been halved. */
  _slice_count_?: number;
}

/** Builds a room's navigation mesh pass by pass, so that its caller can show each state. */
export class MeshBuilder {
  readonly delaunay = new DelaunayTriangulation();
  state: 'refining' | 'done' | 'failed' = 'refining';
  /** Why it has failed, for the room's author. */
  fault = '';
  passes = 0;
  /** The edge of a triangle and the segment that crossed in the last pass. */
  intersectEdge: MeshEdge | undefined;
  intersectBound: Segment | undefined;
  /** Empty until the build is done. */
  polygons: MeshPolygon[] = [];
  private readonly outlines: Segment[][];
  /** No triangle may cross the border either, or it would cost ground inside the map or add some outside. */
  private segments: Segment[];

  /** @param area what is triangulated: the map, or a box around it */
  constructor(
    private readonly map: Rect,
    obstacles: readonly (readonly XY[])[],
    area = map,
  ) {
    MeshEdge.clearEdges();
    const border = borderPoints(map);
    const snapped = obstacles.map((ring) => ring.map((corner) => snapToBorder(map, corner)));
    const corners = snapped.flat();
    const rings = snapped.map((ring) =>
      ring.flatMap((corner, i) => [corner, ...borderCrossings(map, corner, ring[(i + 1) % ring.length])]),
    );
    const crossings = rings.flat().filter((point) => !corners.includes(point));
    const merged = mergeNearPoints([...border, ...crossings, ...corners]);
    // The sides join the merged points: one that ended beside its point would be crossed for ever.
    const sidesOf = (ring: readonly XY[]) =>
      ring
        .map((corner, i) => new MeshEdge(merged.get(corner)!, merged.get(ring[(i + 1) % ring.length])!))
        .filter(({ START, END }) => START !== END);
    this.outlines = rings.map(sidesOf);
    this.segments = [...this.outlines.flat(), ...sidesOf(border)];
    this.delaunay.init(area);
    const stray = corners.find((corner) => !this.delaunay.canHold(corner));
    if (stray) this.fail('碰撞体离地图太远', stray);
    else this.insert([...new Set(merged.values())]);
  }

  /** Halves the first side that a triangle crosses, or ends the build. */
  refine(): void {
    if (this.state !== 'refining') return;
    this.passes++;
    const [edge, side] = this.delaunay.checkIntersect(this.segments);
    this.intersectEdge = edge;
    this.intersectBound = side;
    if (!edge || !side) this.finish();
    else if (canHalve(side)) this.halve(side);
    // The side meets the border at a tiny angle: by now the mesh is off by less than the grain there.
    else if (this.reachesBorder(edge) || this.liesOnBorder(side))
      this.segments = this.segments.filter((other) => other !== side);
    else this.fail('碰撞体轮廓相交', side.START, side.END);
  }

  private reachesBorder({ START, END }: MeshEdge): boolean {
    return isOnBorder(this.map, START) || isOnBorder(this.map, END);
  }

  private liesOnBorder({ START, END }: MeshEdge): boolean {
    return isOnBorder(this.map, Vec2.lerp(new Vec2(), START, END, 0.5));
  }

  private halve(side: Segment): void {
    side._slice_count_ = (side._slice_count_ ?? 0) + 1;
    const pieces = 2 ** side._slice_count_;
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
    const { triangles } = this.delaunay;
    for (const triangle of triangles) triangle.bObstacle ||= !this.map.contains(triangle.centerOfGravity);
    this.polygons = toConvexPolygon(triangles);
    this.state = 'done';
  }

  private fail(why: string, ...places: XY[]): void {
    this.state = 'failed';
    this.fault = `${why}，无法生成寻路网格: ${places.map(({ x, y }) => `(${x}, ${y})`).join(' - ')}`;
  }
}

function canHalve({ START, END, _slice_count_ = 0 }: Segment): boolean {
  return START.distance(END) / 2 ** (_slice_count_ + 1) >= GRAIN;
}

function isOnBorder(map: Rect, point: XY): boolean {
  const { x, y } = point;
  return map.contains(point) && (x === map.xMin || x === map.xMax || y === map.yMin || y === map.yMax);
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

/** A wall that is drawn along the border leaves no gap there that is too thin to be refined. */
function snapToBorder({ xMin, xMax, yMin, yMax }: Rect, { x, y }: XY): XY {
  const snap = (value: number, ...lines: number[]) =>
    lines.find((line) => Math.abs(line - value) <= GRAIN) ?? value;
  return { x: snap(x, xMin, xMax), y: snap(y, yMin, yMax) };
}

/** Where the way from a to b enters and leaves the map, in that order. */
function borderCrossings(map: Rect, a: XY, b: XY): XY[] {
  const isBetween = (value: number, from: number, to: number) => (value - from) * (value - to) < 0;
  const upright = [map.xMin, map.xMax]
    .filter((x) => isBetween(x, a.x, b.x))
    .map((x) => ({ x, y: a.y + ((b.y - a.y) * (x - a.x)) / (b.x - a.x) }));
  const level = [map.yMin, map.yMax]
    .filter((y) => isBetween(y, a.y, b.y))
    .map((y) => ({ x: a.x + ((b.x - a.x) * (y - a.y)) / (b.y - a.y), y }));
  return [...upright, ...level]
    .filter((point) => map.contains(point))
    .sort((p, q) => pDistance(a, p) - pDistance(a, q));
}

/** Gives each point its place in the mesh. Points that lie close together share one. */
function mergeNearPoints(points: readonly XY[]): Map<XY, Vec2> {
  const merged = new Map<XY, Vec2>();
  for (const point of points) {
    const first = points.find((other) => fuzzyEquals(other, point, GRAIN)) ?? point;
    merged.set(point, merged.get(first) ?? new Vec2(point.x, point.y));
  }
  return merged;
}
