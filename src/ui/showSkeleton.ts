import { loadPrefab, loadSkeleton } from '../core/scene/assets';
import { setLayer } from '../core/scene/nodes';
import { SceneNode } from '../platform/engine/SceneNode';
import { Skeleton } from '../platform/engine/Skeleton';
import { Transform2D } from '../platform/engine/Transform2D';
import type { GObject } from '../platform/toolkit/GObject';

/** Adds an empty skeleton at the holder's origin, in its layer. */
export function addSkeleton(holder: GObject): Skeleton {
  const node = new SceneNode('skeleton');
  node.layer = holder.node.layer;
  node.addComponent(Transform2D);
  holder.node.addChild(node);
  return node.addComponent(Skeleton);
}

/** Puts the prefab at the holder's origin, in its layer, unless the holder has gone meanwhile. */
export function placePrefab(path: string, holder: GObject, placed: (node: SceneNode) => void): void {
  loadPrefab(path, (node) => {
    if (!node) return;
    if (holder.isDisposed) {
      node.destroy();
      return;
    }
    holder.node.addChild(node);
    setLayer(node, holder.node.layer);
    placed(node);
  });
}

export function playSkeleton(
  skeleton: Skeleton,
  path: string,
  clip: string,
  loop: boolean,
  started?: () => void,
): void {
  loadSkeleton(skeleton, path, () => {
    skeleton.setAnimation(0, clip, loop);
    started?.();
  });
}
