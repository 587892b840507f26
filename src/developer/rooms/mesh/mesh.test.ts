/*
 * Checks the navigation mesh from single triangles up to a path search through the finished
 * polygons. Most cases hand outlines to a builder, run its passes to the end and then compare
 * areas: obstacles against the outlines they came from, and obstacles plus ground against the
 * whole room. That way the expectations do not depend on how the room happens to be cut up. The
 * remaining cases look at the order of a fan, at merged points and at builds that have to fail.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { navigationDataOf } from '../../../battle/collision/navmesh/NavigationData';
import { PathfindingSystem } from '../../../battle/collision/navmesh/PathfindingSystem';
import type { XY } from '../../../platform/math/points';
import { Rect } from '../../../platform/math/Rect';
import { Vec2 } from '../../../platform/math/Vec2';
import { DelaunayTriangulation } from './DelaunayTriangulation';
import { MeshBuilder } from './MeshBuilder';

const MAP = new Rect(-1000, -850, 2000, 1700);

/**
 * Takes x and y by turns, so that outline(0, 90, 100, 190) is the two points (0, 90) and (100,
 * 190).
 */
const outline = (...numbers: number[]): XY[] =>
  numbers.flatMap((x, i) => (i % 2 ? [] : [{ x, y: numbers[i + 1] }]));

function build(obstacles: XY[][]): MeshBuilder {
  // The area reaches 500 beyond the map on each side and the triangulation adds 500 more, so
  // corners are accepted up to 2000 across and 1850 up or down.
  const builder = new MeshBuilder(MAP, obstacles, new Rect(-1500, -1350, 3000, 2700));
  while (builder.state === 'refining') builder.refine();
  return builder;
}

/**
 * Half the sum of the cross products of neighbouring corners: (0, 0), (4, 0), (4, 3) gives (0 + 12
 * + 0) / 2 = 6. Clockwise rings come out negative, and an empty ring gives 0.
 */
const areaOf = (ring: readonly XY[]): number =>
  ring.reduce(
    (sum, a, i) => sum + a.x * ring[(i + 1) % ring.length].y - a.y * ring[(i + 1) % ring.length].x,
    0,
  ) / 2;

/** The mesh lies in the room, its polygons are convex, and its obstacles are as large as the outlines. */
function expectSound({ state, polygons }: MeshBuilder, obstacles: XY[][], within = 0.01): void {
  // The areas keep their sign, so a polygon wound clockwise would lower the total and fail the
  // comparison with the room.
  const total = (bObstacle: boolean) =>
    polygons.reduce((sum, one) => sum + (one.bObstacle === bObstacle ? areaOf(one.points) : 0), 0);
  expect(state).toBe('done');
  expect(polygons.every((one) => one.isConvex() && one.neighbours.includes(one))).toBe(true);
  expect(polygons.flatMap(({ points }) => points).filter((point) => !MAP.contains(point))).toEqual([]);
  expect(total(true) + total(false)).toBeCloseTo(MAP.width * MAP.height, 2);
  // Outlines may be drawn either way round, hence the absolute value. Ground under two outlines
  // would count twice here, so the obstacles of a case must not overlap.
  const wanted = obstacles.reduce((sum, ring) => sum + Math.abs(areaOf(ring)), 0);
  expect(Math.abs(total(true) - wanted)).toBeLessThan(within);
}

// The path search logs how long it took.
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => void vi.restoreAllMocks());

test('a point gets a fan counter-clockwise from the right, and its twin gets none', () => {
  const delaunay = new DelaunayTriangulation();
  delaunay.init(new Rect(-960, -840, 1920, 1680));
  const [tl, bl, br, tr] = delaunay.extraPoints;
  const origin = new Vec2();
  expect([tl, br]).toEqual([new Vec2(-1460, 1340), new Vec2(1460, -1340)]);
  // The second point lies on the circumcircles of the whole fan, not inside them. No triangle
  // gives way to it, yet it is still listed among the points.
  delaunay.triangulateBowyerWaston([origin, new Vec2()]);
  expect(delaunay.triangles.map(({ pointA, pointB, pointC }) => [pointA, pointB, pointC])).toEqual([
    [tr, tl, origin],
    [tl, bl, origin],
    [bl, br, origin],
    [br, tr, origin],
  ]);
  delaunay.deleteOutSidePoints();
  expect([delaunay.triangles, delaunay.points.length]).toEqual([[], 2]);
});

test.each([
  { name: 'an empty room', obstacles: [] },
  {
    name: 'a cup drawn clockwise',
    obstacles: [outline(0, 300, 400, 300, 400, -300, 0, -300, 0, -280, 380, -280, 380, 280, 0, 280)],
  },
  {
    name: 'two long walls side by side',
    obstacles: [outline(-600, 0, 600, 4, 600, 12, -600, 8), outline(-500, 30, 300, 30, 300, 40, -500, 40)],
  },
  {
    name: 'a corner on a level with the centre of a triangle',
    obstacles: [outline(0, -90, 90, 0, 0, 90), outline(300, -300, 400, 0, 300, 300, 200, 0)],
  },
  { name: 'a rock just inside the border', obstacles: [outline(-723, 633, -576, 633, -576, 833, -723, 833)] },
  {
    name: 'rocks that share a side and a corner',
    obstacles: [
      outline(0, 0, 700, 300, 600, -200),
      outline(70, 30, 350, 150, 0, 500),
      outline(0, 0, -90, 9, -9, -90),
    ],
  },
  { name: 'outlines without an area', obstacles: [[], outline(5, 5), outline(0, 90, 100, 190, 300, 390)] },
])('the mesh of $name covers the room and no more', ({ obstacles }) => {
  expectSound(build(obstacles), obstacles);
});

test('so do the meshes of rooms full of jagged rocks', () => {
  // A fixed seed makes the same rooms in each run, so a failure can be repeated. The products stay
  // far below 2 ** 53 and are therefore exact.
  let seed = 1;
  const random = () => (seed = (seed * 48271) % 2147483647) / 2147483647;
  for (let room = 0; room < 60; room++) {
    const rocks = [-560, 0, 560].flatMap((x) =>
      [-280, 280].map((y) =>
        Array.from({ length: 8 }, (_, i) => {
          // Corner i turns between i and i + 0.8 eighths of a circle, which keeps neighbours at
          // least 9 degrees apart and in order. Radii stay below 270 while centres are 560 apart,
          // so rocks neither overlap nor reach the border.
          const [angle, radius] = [((i + 0.8 * random()) * Math.PI) / 4, 20 + 250 * random()];
          const snap = room % 2 ? Math.round : Number;
          return { x: snap(x + radius * Math.cos(angle)), y: snap(y + radius * Math.sin(angle)) };
        }),
      ),
    );
    expectSound(build(rocks), rocks);
  }
});

test('corners that are half a unit apart become one point', () => {
  const obstacles = [outline(0, 0, 300, 0, 300.3, 0.4, 300, 200, 0, 200)];
  const builder = build(obstacles);
  // Dropping (300.3, 0.4) costs a sliver of 0.3 * 200 / 2 = 30, far more than the usual tolerance
  // allows.
  expectSound(builder, obstacles, 100);
  expect(builder.delaunay.points.filter((point) => point.distance(new Vec2(300, 0)) < 1)).toHaveLength(1);
});

// What is lost is the part of the rock inside the map. The first rock is 321 wide and reaches from
// 650 up to the border at 850, hence 321 * 200. The third has its upper corners snapped to 850,
// which leaves a triangle of 1500 * 100 / 2.
test.each([
  { name: 'across the border', ring: outline(-477, 650, -156, 650, -156, 950, -477, 950), lost: 321 * 200 },
  { name: 'over a corner', ring: outline(900, 700, 1200, 700, 1200, 990, 900, 990), lost: 100 * 150 },
  { name: 'along the border', ring: outline(-800, 850.05, 700, 849.8, 0, 750), lost: 1500 * 50 },
  { name: 'that grazes the border', ring: outline(-682, 852, 298, 848, 0, 699), lost: 73124.9 },
  { name: 'outside the room', ring: outline(1100, 0, 1300, 0, 1300, 200), lost: 0 },
])('beside a rock $name, the rest of the room is walkable and nothing else', ({ ring, lost }) => {
  const ground = build([ring]).polygons.filter(({ bObstacle }) => !bObstacle);
  const area = ground.reduce((sum, { points }) => sum + areaOf(points), 0);
  expect(Math.abs(MAP.width * MAP.height - lost - area)).toBeLessThan(1);
});

// The first pair crosses in the middle of the room, where halving cannot help. The other two have
// a corner that the outer rectangle cannot hold; NaN fails each of its comparisons.
test.each([
  { fault: '相交', obstacles: [outline(-701, -13, 707, 3, 700, 90), outline(11, -603, 37, 611, 90, 600)] },
  { fault: '太远: (9000, 0)', obstacles: [outline(0, 0, 9000, 0, 0, 200)] },
  { fault: '太远: (NaN, 5)', obstacles: [outline(0, 0, Number.NaN, 5, 100, 100)] },
])('outlines that make no mesh fail the build: $fault', ({ obstacles, fault }) => {
  const builder = build(obstacles);
  expect([builder.state, builder.polygons]).toEqual(['failed', []]);
  expect(builder.fault.replace('，无法生成寻路网格', '')).toContain(fault);
});

test('a path leaves a cup by its opening', () => {
  const cup = outline(0, 280, 380, 280, 380, -280, 0, -280, 0, -300, 400, -300, 400, 300, 0, 300);
  const paths = new PathfindingSystem(MAP.width, MAP.height);
  paths.setNavigationData(navigationDataOf(build([cup]).polygons));
  const way = paths.findPath({ x: 300, y: 0 }, { x: 600, y: 0 });
  expect(way.at(-1)).toMatchObject({ x: 600, y: 0 });
  // The cup is open to the left, where its walls end at x = 0, so a way that stayed to the right
  // of 0 would have gone through a wall.
  expect(Math.min(...way.map(({ x }) => x))).toBeLessThanOrEqual(0);
});
