import { loadPrefab, loadSkeleton } from '../../core/scene/assets';
import { setLayer } from '../../core/scene/nodes';
import { ParticleSystem } from '../../platform/engine/ParticleSystem';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import type { GObject } from '../../platform/toolkit/GObject';

/** A skeleton on the pivot of a widget's child, switched off until it is wanted. */
export function hostSkeleton(host: GObject, path: string, bLoop: boolean): Skeleton {
  const node = new SceneNode('skeleton');
  node.layer = host.node.layer;
  node.active = false;
  const skeleton = node.addComponent(Skeleton);
  skeleton.loop = bLoop;
  host.node.addChild(node);
  loadSkeleton(skeleton, path);
  return skeleton;
}

/** A prefab on the pivot of a widget's child; the child is hidden until the effect is wanted. */
export function hostPrefab(host: GObject, path: string): void {
  host.visible = false;
  loadPrefab(path, (effect) => {
    if (!effect) return;
    if (host.isDisposed) {
      effect.destroy();
      return;
    }
    setLayer(effect, host.node.layer);
    effect.setPosition(0, 0);
    host.node.addChild(effect);
  });
}

export function particlesOf(host: GObject): ParticleSystem[] {
  return host.node.getComponentsInChildren(ParticleSystem);
}
