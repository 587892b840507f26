/*
 * Runs the detection system on real nodes and components, without mocked geometry. The first table
 * compares pairs of shapes directly; the later tests store colliders in groups and query them
 * before and after `update`. Together they pin down which contacts count, the order of hits, when
 * a move or a switch takes effect, and when contact callbacks fire.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { DETECTION_GROUP, DETECTION_MAP } from '../../config/Const';
import { LogicNode } from '../runtime/LogicNode';
import type { LogicSparkCollider2D } from './LogicSparkCollider2D';
import { LogicSparkCollisionDetectionSystem } from './LogicSparkCollisionDetectionSystem';
import type { LogicSparkPolygonCollider2DVariantForBullet } from './LogicSparkPolygonCollider2DVariantForBullet';

const { ENEMY, ROLE_FLYER } = DETECTION_GROUP;

/**
 * `shape` hands this to each collider it builds, so colliders have to be made inside a running
 * test; the table below holds functions for that reason.
 */
let system: LogicSparkCollisionDetectionSystem;
beforeEach(() => {
  system = new LogicSparkCollisionDetectionSystem();
});

/** A collider of the kind at (x, y); its fields come from a prefab record. */
function shape(kind: string, x: number, y: number, record: object = {}, scaleX = 1): LogicSparkCollider2D {
  const node = new LogicNode(0, kind);
  node.setPosition(x, y);
  node.setScale(scaleX, 1);
  const collider = node.addComponentByName(`Spark${kind}`) as LogicSparkCollider2D;
  // Reading an empty record would overwrite the field defaults with undefined, so it is skipped.
  if (Object.keys(record).length) collider.initializeFromJSON(record);
  collider.system = system;
  return collider;
}

/**
 * The box is centred on its node: at (0, 0) with the default size it spans -5 to 5 on both axes.
 */
const box = (x: number, y: number, width = 10, height = 10) =>
  shape('BoxCollider2D', x, y, { offset: { x: 0, y: 0, z: 0 }, width, height });
const circle = (x: number, y: number, radius = 10, scaleX = 1) =>
  shape('CircleCollider2D', x, y, { offset: { x: 0, y: 0, z: 0 }, radius }, scaleX);
const polygon = (x: number, y: number, ...points: [number, number][]) =>
  shape('PolygonCollider2D', x, y, { points: points.map(([px, py]) => ({ x: px, y: py, z: 0 })) });
const bullet = () =>
  shape('PolygonCollider2DVariantForBullet', 0, 0) as LogicSparkPolygonCollider2DVariantForBullet;
const triangle = (x: number, y: number) => polygon(x, y, [0, 0], [100, 0], [0, 100]);

/**
 * Storing also refreshes the outline, so the collider can be queried without an `update`.
 */
function stored(collider: LogicSparkCollider2D, group: DETECTION_GROUP = ENEMY): LogicSparkCollider2D {
  collider.setGroup(group);
  return collider;
}

// Several misses have overlapping bounding boxes, so only the exact test can reject them. The
// triangle's long side is x + y = 100: the box at 60 has its near corner at (55, 55), sum 110,
// outside; the one at 52 has it at (47, 47), sum 94, inside. The circle at 12.5 is about 10.6 from
// the corner (5, 5), beyond its radius of 10.
test.each([
  { name: 'boxes that share an edge', a: () => box(0, 0), b: () => box(10, 0), hit: false },
  { name: 'boxes that overlap', a: () => box(0, 0), b: () => box(9, 9), hit: true },
  { name: 'box off the long side of a triangle', a: () => triangle(0, 0), b: () => box(60, 60), hit: false },
  { name: 'box across that side', a: () => triangle(0, 0), b: () => box(52, 52), hit: true },
  { name: 'circles that touch', a: () => circle(0, 0), b: () => circle(20, 0), hit: true },
  { name: 'circles apart', a: () => circle(0, 0), b: () => circle(20.001, 0), hit: false },
  { name: 'big circles, radii unscaled', a: () => circle(0, 0, 10, 3), b: () => circle(21, 0), hit: false },
  { name: 'circle off a corner', a: () => circle(12.5, 12.5), b: () => box(0, 0), hit: false },
  { name: 'mirrored circle beside a box', a: () => circle(14, 0, 10, -1), b: () => box(0, 0), hit: true },
  { name: 'circle centred on a corner', a: () => circle(5, 5), b: () => box(0, 0), hit: true },
  {
    name: 'polygon with a repeated vertex',
    // The repeated vertex makes an edge without length, whose axis must be skipped rather than
    // decide the result.
    a: () => polygon(0, 0, [0, 0], [100, 0], [100, 0], [0, 100]),
    b: () => box(20, 20),
    hit: true,
  },
  { name: 'a shape of no kind', a: () => shape('Collider2D', 0, 0), b: () => box(0, 0), hit: false },
])('$name: $hit, whoever asks', ({ a, b, hit }) => {
  // These are not stored, so nobody else refreshes their outlines.
  const [first, second] = [a(), b()];
  first.updateDectection(0);
  second.updateDectection(0);
  expect([
    system.sophisticatedDetection(first, second),
    system.sophisticatedDetection(second, first),
  ]).toEqual([hit, hit]);
});

test('a bullet covers the ground of its last step, and none before the first', () => {
  const swept = bullet();
  swept.radius = 10;
  swept.setBulletParam({ x: 1, y: 0 }, 100);
  stored(swept, ROLE_FLYER);
  // Storing refreshed the bullet with 0 seconds, which builds no outline.
  expect(system.detectionWithGroup(circle(0, 0), ROLE_FLYER, [])).toEqual([]);

  system.update(0.016667);
  // The front tip lies at 10, the flat sides run from 0 back to -20 and the rear tip is at -30.
  // Adding 0 turns -0 into 0, which `toEqual` tells apart.
  expect(swept.points.map(({ x, y }) => [x + 0, y + 0])).toEqual([
    [10, 0],
    [0, -10],
    [-20, -10],
    [-30, 0],
    [-20, 10],
    [0, 10],
  ]);
  // This circle reaches from -45 to -25, so only the rear of the sweep can touch it.
  expect(system.detectionWithGroup(circle(-35, 0), ROLE_FLYER, [])).toEqual([swept]);
});

test('five bullets born in one step share an empty rectangle and are all kept', () => {
  // Five is one more than a tree node's capacity.
  const bullets = Array.from({ length: 5 }, () => stored(bullet()));
  const found = system.findColliderWithGroup({ x: -1, y: -1, width: 2, height: 2 }, ENEMY, []);
  expect(new Set(found)).toEqual(new Set(bullets));
});

test('hits come by quarter, then those across the middle; without a split as they were stored', () => {
  const everywhere = box(0, 0, 4000, 4000);
  const middle = stored(box(0, 0));
  const southEast = stored(box(500, -500));
  const northWest = stored(box(-500, 500));
  expect(system.detectionWithGroup(everywhere, ENEMY, [])).toEqual([middle, southEast, northWest]);
  // The fifth collider exceeds the capacity of 4 and splits the node. The quarters then answer
  // first, and the box across the centre, which fits in none, comes last.
  const northEast = stored(box(500, 500));
  const southWest = stored(box(-500, -500));
  expect(system.detectionWithGroup(everywhere, ENEMY, [])).toEqual([
    northEast,
    northWest,
    southWest,
    southEast,
    middle,
  ]);
});

test('a collider is found where it moved, and leaves its tree when it is switched off', () => {
  const crowd = [1, 2, 3, 4, 5].map((i) => stored(box(100 * i, 100 * i)));
  const mover = crowd[2];
  mover.node!.setPosition(-3000, -3000);
  const there = box(-3000, -3000);
  // The tree still goes by the box of the last refresh, so the move stays unseen until `update`.
  expect(system.detectionWithGroup(there, ENEMY, [])).toEqual([]);
  system.update(0.1);
  expect(system.detectionWithGroup(there, ENEMY, [])).toEqual([mover]);

  // Switching off hides the collider from queries at once, but only the next `update` takes it out
  // of the tree. Switching it on again does not bring it back; `setGroup` has to store it anew.
  mover.node!.active = false;
  expect(system.detectionWithGroup(there, ENEMY, [])).toEqual([]);
  system.update(0.1);
  mover.node!.active = true;
  expect([system.detectionWithGroup(there, ENEMY, []), mover.bInQudeTree]).toEqual([[], false]);
  mover.setGroup(ENEMY);
  expect(system.detectionWithGroup(there, ENEMY, [])).toEqual([mover]);
  crowd[0].node!.destroy();
  system.update(0.1);
  expect(system.detectionWithGroup(box(100, 100), ENEMY, [])).toEqual([]);
});

test('a stored collider keeps its group, and the group NONE stores nothing', () => {
  const one = stored(box(0, 0));
  one.setGroup(ROLE_FLYER);
  expect(one.D_GROUP).toBe(ENEMY);
  expect(stored(box(0, 0), DETECTION_GROUP.NONE).bInQudeTree).toBe(false);
});

test('a watched pair hears of the first step of each contact', () => {
  // This has to come before the colliders are stored: `addCollider` lists them for watching only
  // while the map has entries.
  DETECTION_MAP.push([ENEMY, ROLE_FLYER]);
  try {
    const enemy = stored(box(0, 0));
    const flyer = stored(box(50, 0), ROLE_FLYER);
    const heard = vi.spyOn(enemy, 'onColliderDectected');
    const step = (x: number) => {
      flyer.node!.setPosition(x, 0);
      system.update(0.1);
      return heard.mock.calls.length;
    };
    // The counts are running totals: 5 starts a contact, 4 continues it, 50 ends it, and the
    // second 5 starts a new one.
    expect([step(50), step(5), step(4), step(50), step(5)]).toEqual([0, 1, 1, 1, 2]);
    expect(heard).toHaveBeenCalledWith(enemy, flyer);
  } finally {
    // The map is shared by the whole module, so a leftover pair would reach other tests.
    DETECTION_MAP.length = 0;
  }
});
