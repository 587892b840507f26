/*
 * Evaluation chooses the active child and tick advances it, so a change of child takes effect
 * within one update.
 */
import { BTLogicNode } from './BTLogicNode';
import type { BTNode } from './BTNode';
import { BTResult } from './BTResult';

/** Runs its first child that qualifies; a child listed earlier pre-empts a running later one. */
export class BTPrioritySelector extends BTLogicNode {
  _activeChild: BTNode | undefined;

  override doEvaluate(): boolean {
    for (const child of this.children) {
      if (!child.evaluate()) continue;
      // The child being replaced is cleared before the new one is ticked, so its exit comes ahead
      // of the other's entry.
      if (this._activeChild !== child) this._activeChild?.clear();
      this._activeChild = child;
      return true;
    }
    this.clear();
    return false;
  }

  override tick(dt: number): BTResult {
    const active = this._activeChild;
    if (!active) return BTResult.Ended;
    const result = active.tick(dt);
    if (result !== BTResult.Running) {
      // Forgetting the ended child lets the next evaluation choose afresh.
      active.clear();
      this._activeChild = undefined;
    }
    return result;
  }

  override clear(): void {
    this._activeChild?.clear();
    this._activeChild = undefined;
  }
}
