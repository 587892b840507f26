/*
 * Reads a wait from the actor's blackboard at entry and adds up ticks against it. A value changed
 * later does not touch a wait under way.
 */
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Waits as long as the actor's blackboard says, in seconds. */
export class DelayActionWithKey extends BTAction {
  private duration = 0;
  private used = 0;

  constructor(
    private readonly actor: Actor,
    private readonly key: string,
  ) {
    super();
  }

  override enter(): void {
    this.used = 0;
    // Without a value the wait is 0 and the first tick ends it.
    this.duration = this.actor.database?.getData<number>(this.key) ?? 0;
  }

  override execute(dt: number): BTResult {
    this.used += dt;
    return this.used < this.duration ? BTResult.Running : BTResult.Ended;
  }
}
