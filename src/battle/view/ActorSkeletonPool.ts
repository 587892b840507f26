import { getSkeletonSkins, loadSkeleton } from '../../core/scene/assets';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import { Transform2D } from '../../platform/engine/Transform2D';
import { ContentPool } from './ContentPool';

export interface SkeletonRequest {
  parent: SceneNode;
  path: string;
  /** Default: 1, since the first skin of a skeleton mostly wears nothing. */
  skinIndex?: number;
  animation: string;
}

export class ActorSkeletonPool extends ContentPool {
  static readonly ins = new ActorSkeletonPool();

  /** Delivers also when the skeleton cannot be loaded; it is then empty. */
  get({ parent, path, skinIndex = 1, animation }: SkeletonRequest, deliver: (node: SceneNode) => void): void {
    const free = this.take(path);
    if (free) {
      parent.addChild(free);
      dress(free.getComponent(Skeleton)!, skinIndex, animation);
      deliver(free);
      return;
    }
    const node = new SceneNode();
    node.addComponent(Transform2D);
    parent.addChild(node);
    loadSkeleton(node.addComponent(Skeleton), path, (skeleton) => {
      // Tagged only now: until then its parent must not give it back, or the pool would hold it twice.
      node.__content = { pool: this, key: path };
      skeleton.loop = true;
      skeleton.premultipliedAlpha = false;
      dress(skeleton, skinIndex, animation);
      deliver(node);
    });
  }
}

function dress(skeleton: Skeleton, skinIndex: number, animation: string): void {
  const skins = getSkeletonSkins(skeleton);
  const skin = skins[skinIndex] ?? skins.at(-1);
  if (skin) skeleton.setSkin(skin.name);
  skeleton.animation = animation;
}
