import type { Component } from '../../src/platform/engine/Component';
import { SceneNode } from '../../src/platform/engine/SceneNode';
import { Skeleton } from '../../src/platform/engine/Skeleton';
import { SkeletonData } from '../../src/platform/engine/SkeletonData';
import { scenes } from '../../src/platform/engine/scenes';
import { Transform2D } from '../../src/platform/engine/Transform2D';

/** A flat node of 100 × 100, in the running scene unless another parent is given. */
export function nodeAt(x = 0, y = 0, parent: SceneNode = scenes.current): SceneNode {
  const node = new SceneNode('node');
  node.addComponent(Transform2D);
  node.setPosition(x, y);
  parent.addChild(node);
  return node;
}

/** The component has its values before it loads, as one from a prefab has. */
export function put<T extends Component>(type: new () => T, values: Partial<T> = {}, node = nodeAt()): T {
  const { active } = node;
  node.active = false;
  const component = Object.assign(node.addComponent(type), values);
  node.active = active;
  return component;
}

/** A skeleton that plays "run", which takes two seconds, and has a bone to aim with. */
export function runningSkeleton(node = nodeAt()): Skeleton {
  const skeletonData = new SkeletonData({
    id: 'runner',
    bones: [{ name: 'xuanzhuan' }],
    slots: [],
    skins: [],
    animations: [
      { name: 'idle', duration: 1 },
      { name: 'run', duration: 2 },
    ],
  });
  return put(Skeleton, { skeletonData, animation: 'run' }, node);
}
