import { loadSpriteFrameKeepSize } from '../../core/scene/assets';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite, type SpriteType } from '../../platform/engine/Sprite';
import { Transform2D } from '../../platform/engine/Transform2D';
import { ContentPool } from './ContentPool';

const MAX_NODES = 4096;
/** How many free nodes each list keeps when there are too many in all. */
const KEPT_EACH = 10;

export interface SpriteRequest {
  type?: SpriteType;
  path: string;
  /** No mask is drawn; this only keeps the lists of free nodes apart. */
  maskPath?: string;
  width: number;
  height: number;
}

export class ActorSpritePool extends ContentPool {
  static readonly ins = new ActorSpritePool();
  /** How many nodes have been made and not yet destroyed. */
  totalAmount = 0;

  /** Delivers also when the picture cannot be loaded; the sprite is then empty. */
  get(request: SpriteRequest, deliver: (node: SceneNode) => void): void {
    const { type = 'simple', path, maskPath = '_default_', width, height } = request;
    const key = [type, path, maskPath].join('\n');
    const free = this.take(key);
    if (free) {
      free.transform2D!.setContentSize(width, height);
      deliver(free);
      return;
    }
    this.totalAmount++;
    const node = new SceneNode();
    node.addComponent(Transform2D).setContentSize(width, height);
    node.__content = { pool: this, key };
    const sprite = node.addComponent(Sprite);
    sprite.type = type;
    loadSpriteFrameKeepSize(sprite, path, () => deliver(node));
  }

  override put(node: SceneNode): void {
    super.put(node);
    if (this.totalAmount >= MAX_NODES) this.trim();
  }

  override releaseAll(): void {
    for (const list of this.free.values()) this.totalAmount -= list.length;
    super.releaseAll();
  }

  private trim(): void {
    for (const list of this.free.values()) {
      const spare = list.splice(KEPT_EACH);
      for (const node of spare) node.destroy();
      this.totalAmount -= spare.length;
    }
  }
}
