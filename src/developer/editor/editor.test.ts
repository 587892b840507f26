/*
 * Checks the editor components on a headless host, both as parts of a loaded prefab and placed on
 * loose nodes. The prefab test shows which of them survive in a running game; the others call a
 * tool's methods or let frames run and look at the result.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { recordsOf } from '../../../content/scenes';
import { nodeAt, put, runningSkeleton } from '../../../tests/support/looseNodes';
import { SparkPolygonCollider2D } from '../../battle/view/colliders/SparkPolygonCollider2D';
import { loadPrefab } from '../../core/scene/assets';
import { componentName } from '../../platform/engine/componentRegistry';
import { SceneNode } from '../../platform/engine/SceneNode';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import { PolygonCollider2D } from '../../platform/physics/PolygonCollider2D';
import './EDITOR_COLLIDER_BOX';
import './EDITOR_COLLIDER_CIRCLE';
import { EDITOR_COLLIDER_POLLYGON } from './EDITOR_COLLIDER_POLLYGON';
import { EDITOR_SPINE_PREVIEW } from './EDITOR_SPINE_PREVIEW';
import { EDITOR_SPINE_SOCKET_POS } from './EDITOR_SPINE_SOCKET_POS';

/**
 * The box helper stands before its collider and the circle helper after its own, so removal is
 * tried in both orders.
 */
const AUTHORED = recordsOf({
  name: 'authored',
  components: {
    Transform2D: {},
    EDITOR_COLLIDER_BOX: {},
    BoxCollider2D: {},
    CircleCollider2D: {},
    EDITOR_COLLIDER_CIRCLE: {},
    EDITOR_COLLIDER_POLLYGON: {},
    PolygonCollider2D: {},
    SparkPolygonCollider2D: {},
    EDITOR_SPINE_PREVIEW: {},
    EDITOR_SPINE_SOCKET_POS: {},
  },
});

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless({ assets: { authored: AUTHORED } });
});
afterEach(() => {
  host.stop();
  vi.restoreAllMocks();
});

test('a running game keeps only the polygons and the follower of an authored prefab', () => {
  const error = vi.spyOn(console, 'error');
  const parent = nodeAt();
  loadPrefab('authored', (node) => parent.addChild(node!));
  // The collider helpers go in `onLoad` but the preview only in `start`, so frames must run before
  // the list is final.
  host.frames(2);
  expect(parent.children[0].components.map((one) => componentName(one.constructor))).toEqual([
    'Transform2D',
    'PolygonCollider2D',
    'SparkPolygonCollider2D',
    'EDITOR_SPINE_SOCKET_POS',
  ]);
  expect(error).not.toHaveBeenCalled();
});

test('a polygon is mirrored once, until the mirror is cleaned away', () => {
  const node = new SceneNode();
  const own = put(SparkPolygonCollider2D, { points: [{ x: 1, y: 2 }] }, node);
  const tool = put(EDITOR_COLLIDER_POLLYGON, {}, node);
  // Returns the points of every polygon collider on the node, so a second mirror would show up as
  // a second entry.
  const mirrored = () => {
    tool.tryGeneratePolygonCollider();
    return node.getComponents(PolygonCollider2D).map(({ points }) => points);
  };
  mirrored();
  // The mirror holds copies of the points, and a repeated call returns early, so this change stays
  // unseen until the mirror is cleaned away.
  own.points[0].x = 5;
  expect(mirrored()).toEqual([[{ x: 1, y: 2 }]]);
  tool.cleanPolygonCollider();
  expect(mirrored()).toEqual([[{ x: 5, y: 2 }]]);
});

test('a preview plays the skeleton at its own speed, but never in a running game', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const preview = put(EDITOR_SPINE_PREVIEW, { timeScale: 5, bLog: true }, runningSkeleton().node);
  // Called by hand before the host runs a frame: 0.5 * 5 moves the track to 2.5 seconds. The
  // frames that follow must add no second log entry.
  preview.update(0.5);
  host.frames(2);
  expect(log.mock.calls).toEqual([['animation progress:', 0.25, 'passTime:', 0.5]]);
});

test('a follower sits beside its socket', () => {
  const updateNode = nodeAt();
  put(EDITOR_SPINE_SOCKET_POS, {
    socketNode: nodeAt(30, 40),
    updateNode,
    offsetX: 10,
    offsetY: -5,
    scale: 0.5,
  });
  host.frames();
  // The socket's place plus the offset: 30 + 10 = 40 and 40 - 5 = 35.
  expect([updateNode.x, updateNode.y, updateNode.scaleY]).toEqual([40, 35, 0.5]);
});
