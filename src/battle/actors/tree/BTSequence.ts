/*
 * The active child and its index are the memory between updates. Evaluation asks only the active
 * child, or the first one when nothing has started, and tick moves on when that child ends.
 */
import { BTLogicNode } from './BTLogicNode';
import type { BTNode } from './BTNode';
import { BTResult } from './BTResult';

/** Runs its children one after another; each is first ticked in the update after the one before it ended. */
export class BTSequence extends BTLogicNode {
  _activeChild: BTNode | undefined;
  _activeIndex = -1;

  override doEvaluate(): boolean {
    const active = this._activeChild;
    if (!active) return this.children[0]?.evaluate() ?? false;
    if (active.evaluate()) return true;
    // A step that no longer qualifies abandons the whole sequence, which then starts again from
    // its first child.
    this.leave(active);
    return false;
  }

  override tick(dt: number): BTResult {
    if (!this._activeChild) {
      this._activeChild = this.children[0];
      this._activeIndex = 0;
    }
    const active = this._activeChild;
    if (!active) return BTResult.Ended;
    const result = active.tick(dt);
    if (result !== BTResult.Ended) return result;
    this._activeIndex++;
    if (this._activeIndex >= this.children.length) {
      this.leave(active);
      return BTResult.Ended;
    }
    active.clear();
    this._activeChild = this.children[this._activeIndex];
    // The next child is only chosen here, not ticked, because it must first pass its own
    // evaluation in the next update.
    return BTResult.Running;
  }

  override clear(): void {
    this._activeChild = undefined;
    this._activeIndex = -1;
    for (const child of this.children) child.clear();
  }

  private leave(child: BTNode): void {
    child.clear();
    this._activeChild = undefined;
    this._activeIndex = -1;
  }
}
