/*
 * Evaluation demands that all children qualify, and tick then advances them in list order. Each
 * child's last result is kept in its state, so one that has ended waits for the others without
 * being ticked again. The states are reset when the whole ends or is cleared, or the next round
 * would skip those children.
 */
import { type MemberOf, numbers } from '../../../config/enumerations';
import { BTLogicNode } from './BTLogicNode';
import type { BTPrecondition } from './BTPrecondition';
import { BTResult } from './BTResult';

export const ParallelFunction = numbers({ And: 1, Or: 2 });
export type ParallelFunction = MemberOf<typeof ParallelFunction>;

/** All children side by side, until all have ended (And) or the first has (Or). */
export class BTParallel extends BTLogicNode {
  constructor(
    name: string | number,
    priority: number,
    readonly _func: ParallelFunction,
    precondition?: BTPrecondition,
  ) {
    super(name, priority, precondition);
  }

  override doEvaluate(): boolean {
    for (const child of this.children) if (!child.evaluate()) return false;
    return true;
  }

  override tick(dt: number): BTResult {
    const firstEnds = this._func === ParallelFunction.Or;
    let allEnded = true;
    for (const child of this.children) {
      if (child.state !== BTResult.Ended) child.state = child.tick(dt);
      // With Or, the first child to end returns at once, so children after it are not ticked in
      // that update.
      if (child.state === BTResult.Running) allEnded = false;
      else if (firstEnds) return this.end();
    }
    return allEnded && !firstEnds ? this.end() : BTResult.Running;
  }

  override clear(): void {
    this.resetResults();
    for (const child of this.children) child.clear();
  }

  private end(): BTResult {
    this.resetResults();
    return BTResult.Ended;
  }

  private resetResults(): void {
    for (const child of this.children) child.state = BTResult.Running;
  }
}
