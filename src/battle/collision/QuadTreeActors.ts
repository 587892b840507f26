import type { Rect } from '../../platform/math/Rect';
import type { Actor } from '../actors/Actor';
import { type Area, encloses, meets, QuadTree, removeAt } from './QuadTree';

/**
 * The actors of one room and one update kind by position, so that a step touches only those near the play
 * area. Lists are walked from their end: taking out the current actor does not disturb the walk.
 */
export class QuadTreeActors extends QuadTree<Actor> {
  private bSplit = false;

  protected get capacity(): number {
    return 6;
  }

  protected get maxDepth(): number {
    return 12;
  }

  protected placeOf(actor: Actor): Area {
    return actor.rect;
  }

  protected holds(rect: Rect, area: Area): boolean {
    return encloses(rect, area);
  }

  override split(): void {
    super.split();
    this.bSplit = true;
  }

  /** Loads what comes near; each actor loads once. */
  tryLoadRes(cacheRect: Area): void {
    for (const node of this.nodes) {
      if (node.concerns(cacheRect)) node.tryLoadRes(cacheRect);
    }
    for (const actor of this.objects) {
      if (!actor.bLoadingRes && meets(actor.rect, cacheRect)) actor.tryLoadRes();
    }
  }

  /** Updates what lies in the update area and notes who of them is in view. */
  tryUpdate(updateRect: Area, visibleRect: Area, time: number, lazyIndex: number): void {
    const { objects } = this;
    for (let i = objects.length - 1; i >= 0; i--) {
      const actor = objects[i];
      if (isGone(actor)) {
        this.removeActor(actor);
        continue;
      }
      const rect = actor.runTimeRect;
      if (!meets(rect, updateRect)) continue;
      actor.bVisited = true;
      actor.active = actor.bInView = meets(rect, visibleRect);
      if (!actor.tryUpdate(time, lazyIndex, actor.controller.timeScale)) continue;
      if (this.bSplit) {
        // The update split this node, so the list has changed: start over, nobody updates twice.
        this.bSplit = false;
        i = objects.length;
      } else {
        this.remap(actor, i);
      }
    }
    for (const node of this.nodes) {
      if (node.concerns(updateRect)) node.tryUpdate(updateRect, visibleRect, time, lazyIndex);
    }
    this.noteEmptiness();
  }

  /** Updates hidden actors, each in its own slot of the lazy cycle. */
  tryUpdateLazy(lazyRect: Area, time: number, lazyIndex: number): void {
    const { objects } = this;
    for (let i = objects.length - 1; i >= 0; i--) {
      const actor = objects[i];
      if (actor.active) continue;
      if (isGone(actor)) {
        this.removeActor(actor);
        continue;
      }
      if (!actor.bGlobalUpdate && !meets(actor.runTimeRect, lazyRect)) continue;
      const { bLeaf } = this;
      if (!actor.tryUpdateLazy(time, lazyIndex)) continue;
      // Here, too, a split has changed the list.
      if (bLeaf === this.bLeaf) this.remap(actor, i);
      else i = objects.length;
    }
    for (const node of this.nodes) {
      if (node.concerns(lazyRect)) node.tryUpdateLazy(lazyRect, time, lazyIndex);
    }
  }

  /** Appends the active actors that meet the rectangle: the quarters' first, then this node's own. */
  retrieve(rect: Area, out: Actor[], filter?: (actor: Actor) => boolean): void {
    for (const node of this.nodes) {
      if (node.concerns(rect)) node.retrieve(rect, out, filter);
    }
    for (const actor of this.objects) {
      if (actor._bDestoryed || !actor.active || !meets(actor.runTimeRect, rect)) continue;
      if (!filter || filter(actor)) out.push(actor);
    }
  }

  removeActor(actor: Actor): void {
    this.unlist(actor);
    actor.controller.unmapActor(actor);
    actor.quadTreeNode = undefined;
  }

  /** Moves an actor to the node where it lies now; `index` is its place in this node's list. */
  remap(actor: Actor, index: number): void {
    if (!actor.isRectChanged()) return;
    if (!encloses(this.rect, actor.runTimeRect)) {
      removeAt(this.objects, index);
      this.root.insert(actor);
      return;
    }
    const quadrant = this.findQuadrant(actor);
    if (quadrant >= 0) this.nodes[quadrant].insert(removeAt(this.objects, index));
  }

  reInsert(actor: Actor): void {
    this.unlist(actor);
    this.root.insert(actor);
  }

  /** The deepest node that holds the rectangle wholly. */
  findBestNode(rect: Area): QuadTreeActors | undefined {
    for (const node of this.nodes) {
      const best = meets(node.rect, rect) ? node.findBestNode(rect) : undefined;
      if (best) return best;
    }
    return encloses(this.rect, rect) ? this : undefined;
  }

  protected override findQuadrant(actor: Actor): number {
    return actor.bGlobalUpdate ? -1 : super.findQuadrant(actor);
  }

  protected override list(actor: Actor): void {
    super.list(actor);
    actor.quadTreeNode = this;
  }

  private unlist(actor: Actor): void {
    const index = this.objects.indexOf(actor);
    if (index >= 0) removeAt(this.objects, index);
  }
}

/** A pooled effect that was given back counts as destroyed until it is used again. */
function isGone(actor: Actor): boolean {
  return actor._bDestoryed || actor.distroyCount > 0;
}
