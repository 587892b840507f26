import { Asset } from './Asset';
import type { SceneNode } from './SceneNode';

/** Where one record speaks of another one: its place in the list. */
export interface RecordRef {
  readonly __id__: number;
}
/** Where a record speaks of an asset. */
export interface AssetRef {
  readonly __uuid__?: string;
  readonly __path__: string;
  readonly __kind__: string;
}

/**
 * A node or component in its stored form. Nodes have the type "Node", and `_name`, `_parent` (null at the root),
 * `_children`, `_components`, `_active`, `_lpos`, `_lrot`, `_euler`, `_lscale`, `_layer`, `_prefabPath`. Components have
 * the name under which they are registered ("Transform2D", "Sprite", "Skeleton" …), `node`, `_enabled` and their members.
 */
export interface PrefabRecord {
  readonly __type__: string;
  readonly [member: string]: any;
}

/** A tree of nodes to be made as often as needed: as records, or as a ready node that is copied. */
export class Prefab extends Asset {
  /** The assets that its records speak of, by path and kind; a missing one could not be loaded. */
  readonly assets = new Map<string, Asset>();

  constructor(public data: readonly PrefabRecord[] | SceneNode | null) {
    super();
  }

  static assetKey(ref: AssetRef): string {
    return `${ref.__kind__}:${ref.__path__}`;
  }

  /** All assets that the records speak of, each once. */
  get references(): AssetRef[] {
    const found = new Map<string, AssetRef>();
    const look = (value: unknown): void => {
      if (typeof value !== 'object' || value === null) return;
      const ref = value as AssetRef;
      if (typeof ref.__path__ === 'string') found.set(Prefab.assetKey(ref), ref);
      else for (const part of Object.values(value)) look(part);
    };
    if (Array.isArray(this.data)) look(this.data);
    return [...found.values()];
  }
}
