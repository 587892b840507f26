/*
 * Tests lookup and path search on small hand-made rooms, and the storing of a mesh. meshOf builds
 * navigation data straight from polygon corners, without triangles, and the system under test
 * reads it as it would a room's data. The last test takes a generated mesh instead and checks that
 * reading and storing it gives the same data.
 */
import { expect, test, vi } from 'vitest';
import { navigationMesh } from '../../../../content/battle/navigationMesh';
import { MeshPathAStar } from './MeshPathAStar';
import { type NavigationData, navigationDataOf, type PolygonData } from './NavigationData';
import { PathfindingSystem } from './PathfindingSystem';

type Corner = [x: number, y: number];

/** A mesh of convex polygons; equal corners and sides are shared, as an exported room has them. */
function meshOf(...polygons: { corners: Corner[]; bObstacle?: boolean }[]): NavigationData {
  // Points and edges are kept as text keys, so equal ones are found by comparing strings; they are
  // parsed back into numbers at the end.
  const points: string[] = [];
  const edges: string[] = [];
  const indexIn = (list: string[], key: string) => {
    if (!list.includes(key)) list.push(key);
    return list.indexOf(key);
  };
  const allPolygonDatas: PolygonData[] = polygons.map(({ corners, bObstacle = false }) => {
    const own = corners.map((corner) => indexIn(points, corner.join()));
    // Sorting the two point indices gives a side the same key in both directions: 1 to 2 and 2 to
    // 1 are both "1,2".
    const sides = own.map((point, i) => [point, own[(i + 1) % own.length]].sort((a, b) => a - b).join());
    const mean = (axis: 0 | 1) => corners.reduce((sum, corner) => sum + corner[axis], 0) / corners.length;
    return {
      triangles: [],
      points: own,
      neighbours: [],
      edges: sides.map((side) => indexIn(edges, side)),
      bObstacle,
      centerOfGravity: { x: mean(0), y: mean(1) },
    };
  });
  // Needs a second pass, since the edges of all polygons must be known. A polygon shares its edges
  // with itself and so lists itself too.
  for (const one of allPolygonDatas) {
    one.neighbours = allPolygonDatas.flatMap((other, i) =>
      other.edges.some((edge) => one.edges.includes(edge)) ? [i] : [],
    );
  }
  return {
    allPointDatas: points.map((key) => key.split(',').map(Number)).map(([x, y]) => ({ x, y })),
    allEdgeDatas: edges
      .map((key) => key.split(',').map(Number))
      .map(([START, END]) => ({ START, END, LEFT_TRI: -1, RIGHT_TRI: -1 })),
    allTriangleDatas: [],
    allPolygonDatas,
  };
}

const rectangle = (x: number, y: number, width: number, height: number): Corner[] => [
  [x, y],
  [x + width, y],
  [x + width, y + height],
  [x, y + height],
];

/** A square room below a hall; the way between them leads through the stretch from x to 100. */
function squareBelowHall(x: number): PathfindingSystem {
  // Sides match only as a whole, so for a narrower door the room's top side is split at x. At x =
  // 0 the extra corner would repeat [0, 100].
  const top: Corner[] = x ? [[x, 100]] : [];
  const system = new PathfindingSystem(1920, 1680);
  system.setNavigationData(
    meshOf(
      { corners: [[0, 0], [100, 0], [100, 100], ...top, [0, 100]] },
      {
        corners: [
          [x, 100],
          [100, 100],
          [300, 100],
          [300, 200],
          [x, 200],
        ],
      },
    ),
  );
  return system;
}

// The ways start at (50, 50). The shared stretch ends at the corner (100, 100), so 50 off it means
// x = 50. With the door from 70 to 100 that would lie in the wall, and the way passes at x = 75.
test.each([
  {
    name: 'straight on',
    to: [60, 150],
    path: [
      [50, 50],
      [60, 150],
    ],
  },
  {
    name: 'round a corner, 50 off it',
    to: [250, 150],
    path: [
      [50, 50],
      [50, 100],
      [50, 100],
      [250, 150],
    ],
  },
  {
    name: 'through a narrow door',
    door: 70,
    to: [250, 150],
    path: [
      [50, 50],
      [75, 100],
      [75, 100],
      [250, 150],
    ],
  },
  {
    name: 'in one polygon',
    to: [90, 10],
    path: [
      [50, 50],
      [90, 10],
    ],
  },
  { name: 'to nowhere', to: [900, 10], path: [] },
])('a way $name', ({ door = 0, to, path }) => {
  // Keeps messages of a failed search out of the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const found = squareBelowHall(door).findPath({ x: 50, y: 50 }, { x: to[0], y: to[1] });
  expect(found.map(({ x, y }) => [x, y])).toEqual(path);
});

test('the way goes round an obstacle, and no way leads into one', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const system = new PathfindingSystem(1000, 1000);
  // Nine squares in three rows; the middle one is an obstacle in the rows 0 and 1, so the sides
  // connect only through row 2, from y = 200 up.
  const ground = [0, 1, 2].flatMap((row) =>
    [0, 1, 2].map((column) => ({
      corners: rectangle(column * 100, row * 100, 100, 100),
      bObstacle: row < 2 && column === 1,
    })),
  );
  system.setNavigationData(meshOf(...ground));
  const way = system.findPath({ x: 50, y: 50 }, { x: 250, y: 50 });
  expect(way.length).toBeGreaterThan(2);
  // Start and end lie at y = 50 and are left out of the check.
  expect(way.slice(1, -1).every(({ y }) => y >= 200)).toBe(true);
  expect(system.findPolygon({ x: 150, y: 50 })?.bObstacle).toBe(true);
  // The obstacle is found as a polygon, so it is the search that turns it down as an end.
  expect(system.findPath({ x: 50, y: 50 }, { x: 150, y: 50 })).toEqual([]);
  expect(log).toHaveBeenCalledWith('终点在障碍物上!');
});

test('a shared border belongs to the first polygon; ground beyond the grid is found all the same', () => {
  const system = new PathfindingSystem(1920, 1680);
  // No cells exist before a mesh is set.
  expect(system.findPolygon({ x: 0, y: 0 })).toBeUndefined();
  system.setNavigationData(
    meshOf({ corners: rectangle(0, 0, 100, 100) }, { corners: rectangle(100, 0, 30000, 100) }),
  );
  // The point at x = 100 lies on both polygons. The one at 25000 falls into column 83, while the
  // cells made ahead stop at column 13.
  const [near, wide] = [system.findPolygon({ x: 100, y: 50 }), system.findPolygon({ x: 25000, y: 50 })];
  expect([near?.centerOfGravity.x, wide?.centerOfGravity.x]).toEqual([50, 15100]);
  // NaN gives a column that no cell has, so the lookup finds nothing.
  expect(system.findPolygon({ x: Number.NaN, y: 0 })).toBeUndefined();
});

test('a mesh is stored with its outer edges once each, and is the same when read and stored again', () => {
  // Two squares side by side, the right one an obstacle. They share edge 1, which makes seven
  // edges instead of eight.
  const stored = navigationMesh([0, 100, 200], [0, 100], (column) => column === 1);
  const [left, right] = stored.allPolygonDatas;
  expect([left.edges, right.edges, right.neighbours]).toEqual([
    [0, 1, 2, 3],
    [4, 5, 6, 1],
    [0, 1],
  ]);
  expect(stored.allEdgeDatas[1]).toEqual({ START: 1, END: 2, LEFT_TRI: 0, RIGHT_TRI: 3 });
  // The third edge is the diagonal inside the square, which no polygon lists.
  expect(stored.allTriangleDatas[0]).toMatchObject({ edge1: 0, edge2: 1, edge3: -1 });
  expect(navigationDataOf(new MeshPathAStar().reBuild(stored).allPolygons)).toEqual(stored);
});
