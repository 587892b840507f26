/*
 * Starts one tween for position and opacity at entry and then only polls a flag, which the tween's
 * closing callback sets. The goal is read once, so a later change on the blackboard does not
 * redirect the move.
 */
import type { XY } from '../../../../platform/math/points';
import type { Easing } from '../../../runtime/ueasing';
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Tweens the actor to the blackboard's "moveTo". Clearing the action does not stop the tween. */
export class MoveToAction extends BTAction {
  private bFinished = false;

  constructor(
    private readonly actor: Actor,
    private readonly easing: Easing,
  ) {
    super();
  }

  override enter(): void {
    // A second entry must not see the flag of the run before.
    this.bFinished = false;
    const goal = this.database?.getData<{ pos: XY; opacity: number; duration: number }>('moveTo');
    if (!goal) {
      // No tween will set the flag in this case; without this line the action would run forever.
      this.bFinished = true;
      return;
    }
    const { pos, opacity, duration } = goal;
    this.actor.gameContext.tweenSystem
      .create(this.actor)
      .to(duration, { x: pos.x, y: pos.y, opacity }, { easing: this.easing })
      .call(() => {
        this.bFinished = true;
      })
      .start();
  }

  override execute(): BTResult {
    return this.bFinished ? BTResult.Ended : BTResult.Running;
  }
}
