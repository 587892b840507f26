/*
 * Draws a shadow prefab that ends with the actor it belongs to; `follow` stays the empty one of
 * its base.
 */
import { ACTOR_CATEGORY, ACTOR_CATEGORY_LAYER } from '../../../config/Const';
import type { Actor } from '../../actors/Actor';
import { FollowerActor } from './FollowerActor';

/** The shadow on the ground below somebody who flies. */
export class FlyShadow extends FollowerActor {
  constructor(
    followActor: Actor,
    parent: Actor['parent'],
    readonly params?: unknown,
  ) {
    super(followActor, parent);
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: 'game/flyShadow', components: [] };
    this.createResNode();
  }

  /**
   * Sorted within the level of back effects: the smaller `y` is, the higher the shadow lies among
   * its neighbours there.
   */
  override tryUpdateZIndex(): void {
    this.zIndex = (ACTOR_CATEGORY_LAYER[ACTOR_CATEGORY.EFFECT_BACK]! - this.y) * this.zIndexScale;
  }
}
