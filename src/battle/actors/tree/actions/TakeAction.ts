/*
 * Counts an interaction down from the duration on the blackboard and shows what is left as a share
 * from 1 to 0. When the share reaches 0, the other actor is called once and the action ends; the
 * exit then hides the bar and clears the duration and the other actor.
 */
import { CTools_server } from '../../../runtime/CTools_server';
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

export interface Operator extends Actor {
  readonly roleStateShowing: {
    showOperationProgressBar(tag: unknown): void;
    updateOperationProgress(progress: number): void;
    hideOperationProgressBar(): void;
  };
}

/** A timed interaction with another actor, shown by a progress bar that runs down. */
export class TakeAction extends BTAction {
  private duration = 0;
  private left = 0;

  constructor(private readonly actor: Operator) {
    super();
  }

  override enter(): void {
    this.duration = this.left = this.database?.getData<number>('EachOtherDuration') ?? 0;
    this.actor.roleStateShowing.showOperationProgressBar(this.actor.database?.getData('EachOtherTag'));
  }

  override execute(dt: number): BTResult {
    this.left -= dt;
    // Without a duration the share is 0, so the first tick already completes the interaction.
    const progress = this.duration > 0 ? CTools_server.clamp(this.left / this.duration, 0, 1) : 0;
    this.actor.roleStateShowing.updateOperationProgress(progress);
    if (progress > 0) return BTResult.Running;
    // Runs before the exit, which removes this entry.
    this.database?.getData<{ eachOther(actor: Actor): void }>('EachOtherActor')?.eachOther(this.actor);
    return BTResult.Ended;
  }

  override exit(): void {
    this.actor.roleStateShowing.hideOperationProgressBar();
    this.database?.setData('EachOtherDuration', 0);
    this.database?.setData('EachOtherActor', undefined);
  }
}
