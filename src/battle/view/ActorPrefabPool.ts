/*
 * Hands out instances of prefabs by path, taking a free one before it loads and instantiates
 * another. New nodes are tagged with pool and path, which lets their user give them back without
 * knowing where they came from.
 */
import { loadRes } from '../../core/scene/assets';
import { ccInstantiate } from '../../platform/engine/instantiate';
import type { Prefab } from '../../platform/engine/Prefab';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { ContentPool } from './ContentPool';

export class ActorPrefabPool extends ContentPool {
  static readonly ins = new ActorPrefabPool();
  private readonly kept: Prefab[] = [];

  /** Delivers null when the prefab cannot be loaded. `bKeep` holds its asset until the battle's end. */
  get(path: string, deliver: (node: SceneNode | null) => void, bKeep = false): void {
    const node = this.take(path);
    if (node) {
      deliver(node);
      return;
    }
    loadRes(path, 'prefab', (_error, prefab) => {
      if (!prefab) {
        deliver(null);
        return;
      }
      // Counted per instance made; a node taken from the free list adds no reference.
      if (bKeep) this.kept.push(prefab.addRef());
      const made = ccInstantiate(prefab);
      made.__content = { pool: this, key: path };
      deliver(made);
    });
  }

  override releaseAll(): void {
    super.releaseAll();
    // The splice empties the list, so a second call drops no reference twice.
    for (const prefab of this.kept.splice(0)) prefab.decRef();
  }
}
