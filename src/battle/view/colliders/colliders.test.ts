/*
 * Checks the collider components in a small running scene: that the system finds overlaps between
 * them, and that outlines come and go with the debug flag. The bare imports register the classes
 * by name, which is how the tests create them; the bullet variant brings its polygon base along.
 */
import { afterEach, expect, test } from 'vitest';
import { Const, DETECTION_GROUP } from '../../../config/Const';
import { Graphics } from '../../../platform/engine/Graphics';
import { SceneNode } from '../../../platform/engine/SceneNode';
import type { SparkCollider2D } from './SparkCollider2D';
import { SparkCollisionDetectionSystem } from './SparkCollisionDetectionSystem';
import './SparkBoxCollider2D';
import './SparkCircleCollider2D';
import './SparkPolygonCollider2DVariantForBullet';

afterEach(() => {
  // The flag is global, so a test that fails halfway must not leave it on for the next.
  Const.DETECTION_DEBUG = false;
});

/**
 * Nodes added to this scene count as running, so the onLoad of their components is called.
 */
const scene = new (class extends SceneNode {
  protected override _isRoot(): boolean {
    return true;
  }
})();
scene._followParent();

/** A collider component on a node of its own in a running scene. */
function component(kind: string, x = 0): SparkCollider2D {
  const node = new SceneNode();
  node.setPosition(x, 0);
  const collider = node.addComponent<SparkCollider2D>(kind)!;
  scene.addChild(node);
  return collider;
}

test('components overlap like their logic twins', () => {
  const system = new SparkCollisionDetectionSystem();
  // The circle of radius 10 at 14 reaches down to x = 4, which lies within the 10 wide box at 0.
  // The polygon at 90 is far away from it.
  const colliders = [component('SparkCircleCollider2D', 14), component('SparkPolygonCollider2D', 90)];
  for (const collider of colliders) {
    collider.system = system;
    collider.setGroup(DETECTION_GROUP.ENEMY);
  }
  const query = component('SparkBoxCollider2D');
  expect(system.detectionWithGroup(query, DETECTION_GROUP.ENEMY, [])).toEqual([colliders[0]]);
});

test.each([
  { kind: 'SparkBoxCollider2D', calls: ['rect', 'stroke'] },
  { kind: 'SparkCircleCollider2D', calls: ['circle', 'stroke'] },
  {
    kind: 'SparkPolygonCollider2D',
    calls: [
      'move',
      'line',
      'line',
      'line',
      'line',
      'close',
      'stroke',
      'circle',
      'circle',
      'circle',
      'circle',
      'fill',
    ],
  },
])('$kind draws its outline while debugging, and only then', ({ kind, calls }) => {
  // The flag has to be on before the component is created, since onLoad decides whether there is
  // an outline at all.
  Const.DETECTION_DEBUG = true;
  const collider = component(kind);
  const drawing = collider.node.getComponentInChildren(Graphics)!;
  // Outside the editor update does not refresh the shape, and a box has no corner to draw until
  // this has run.
  collider.updateDectection(0);
  collider.update(0);
  expect(drawing.calls.map(([name]) => name)).toEqual(calls);
  Const.DETECTION_DEBUG = false;
  // Running onLoad again with the flag off removes the outline node.
  collider.onLoad();
  expect(collider.node.childCount).toBe(0);
});
