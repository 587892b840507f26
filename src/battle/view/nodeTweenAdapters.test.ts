/*
 * Checks that battle tweens reach a scene node through the registered adapters.
 */
import { expect, test } from 'vitest';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { UTweenSystem } from '../runtime/UTweenSystem';
import { registerNodeTweenAdapters } from './nodeTweenAdapters';

test('battle tweens move a drawn node and redden its picture', () => {
  registerNodeTweenAdapters();
  const node = new SceneNode('drawn');
  const sprite = node.addComponent(Sprite);
  node.setScale(1, 2, 3);
  const system = new UTweenSystem();
  system.create(node).to(1, { scale: 3, scaleZ: 5, colorR: 55, x: 8 }).start();
  system.update(0.5);
  // Halfway, x scale goes from 1 to 2, z from 3 to 4, position from 0 to 4 and red from 255 to
  // 155; the y scale keeps its 2.
  expect([node.scale.x, node.scale.y, node.scale.z, node.x, sprite.color.r]).toEqual([2, 2, 4, 4, 155]);
  expect(sprite.color.g).toBe(255);
});
