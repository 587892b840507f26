/*
 * Checks both ways in which a prefab view gets its nodes: by loading the prefab, and by taking
 * over an instance that already stands in another view. One helper builds the same small tree for
 * both, once as the asset on the stage and once as a child of the bench.
 */
import { expect, test } from 'vitest';
import { startViews } from '../../../tests/support/testViews';
import { assets } from '../../platform/engine/assets';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { Transform2D } from '../../platform/engine/Transform2D';
import { bound, view } from '../view';
import { ManualNodeBase } from './ManualNodeBase';
import { PrefabBase } from './PrefabBase';
import { ViewManager } from './ViewManager';

@view
class PrefabGem extends bound(PrefabBase, 'PrefabGem', { CC_shine: SceneNode }) {}
@view
class NodeBench extends bound(ManualNodeBase, 'NodeBench', { CC_gem: PrefabGem }) {
  override manualCreateNodeResource(callback: (root: SceneNode) => void) {
    const root = new SceneNode('bench');
    const gem = gemNode('CC_gem');
    // A position other than zero, so that the test can tell that the view takes it over.
    gem.setPosition(30, 40);
    root.addChild(gem);
    callback(root);
  }
}
function gemNode(name: string): SceneNode {
  const node = new SceneNode(name);
  node.prefabPath = 'view/PrefabGem';
  node.addComponent(Transform2D).setContentSize(64, 48);
  node.addChild(new SceneNode('CC_shine'));
  return node;
}

test('a view of a prefab loads it, or takes the place of an instance inside another view', () => {
  const stage = startViews({ assets: { 'view/PrefabGem': gemNode('gem') } });
  ViewManager.registerPrefabViewClass(PrefabGem);
  const alone = ViewManager.createPrefab<PrefabGem>('PrefabGem')!;
  scenes.current.addChild(alone);
  stage.host.advance(0.05);
  expect([alone.shine.name, alone.transform2D?.width]).toEqual(['CC_shine', 64]);
  const closedEarly = ViewManager.createPrefab<PrefabGem>('PrefabGem')!;
  scenes.current.addChild(closedEarly);
  // Destroyed before the stage moves on. A node that arrives for a view no longer valid is
  // destroyed too, so the one reference counted below is that of the first view.
  closedEarly.destroy();
  stage.host.advance(0.05);
  expect(assets.get('view/PrefabGem', 'prefab')!.refCount).toBe(1);

  const bench = new NodeBench();
  scenes.current.addChild(bench);
  const { gem } = bench;
  expect(gem).toBeInstanceOf(PrefabGem);
  // The view now bears the instance's name and position, and the instance hangs below it under a
  // new name.
  expect([gem.name, gem.x, gem.y, gem.children.map(({ name }) => name)]).toEqual([
    'CC_gem',
    30,
    40,
    ['prefab'],
  ]);
  expect(gem.shine.parent?.name).toBe('prefab');
});
