/*
 * Evaluation marks in each child's state whether it qualifies, and tick runs those marked, so
 * evaluate must come before tick.
 */
import { BTLogicNode } from './BTLogicNode';
import { BTResult } from './BTResult';

/** Runs every child that qualifies, as long as one does. */
export class BTParallelFlexible extends BTLogicNode {
  override doEvaluate(): boolean {
    let anySelected = false;
    for (const child of this.children) {
      const selected = child.evaluate();
      // A child that ran but no longer qualifies is cleared here, before its mark is overwritten;
      // without the old mark, its work would not be abandoned.
      if (selected) anySelected = true;
      else if (child.state === true) child.clear();
      child.state = selected;
    }
    return anySelected;
  }

  override tick(dt: number): BTResult {
    let result: BTResult = BTResult.Ended;
    for (const child of this.children) {
      if (child.state === true && child.tick(dt) === BTResult.Running) result = BTResult.Running;
    }
    return result;
  }

  override clear(): void {
    for (const child of this.children) child.clear();
  }
}
