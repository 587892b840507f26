/*
 * Moves the actor by one step in each tick towards a target that is read anew every time, so the
 * target may change on the way. Arriving or losing the target ends the walk, and the exit clears
 * the target from the blackboard.
 */
import type { XY } from '../../../../platform/math/points';
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

export interface Walker extends Actor {
  readonly moveAnim: string;
  readonly baseMoveSpeed: number;
}

/** Walks straight to the blackboard's "target". */
export class MoveWithStraight extends BTAction {
  constructor(private readonly actor: Walker) {
    super();
  }

  override execute(dt: number): BTResult {
    const { actor } = this;
    const { moveSpeed } = actor;
    // The clip's rate follows the speed: 240 against a base of 160 plays it at 1.5.
    actor.setAnimation(actor.moveAnim, false, moveSpeed / actor.baseMoveSpeed, true);
    const target = this.database?.getData<XY>('target');
    if (!target) return BTResult.Ended;
    const { x, y } = actor.position;
    const dx = target.x - x;
    const dy = target.y - y;
    const distance = Math.sqrt(dx * dx + dy * dy);
    const step = moveSpeed * dt;
    // A step that would pass the target lands on it instead.
    if (distance < step) {
      actor.setPosition(target.x, target.y);
      return BTResult.Ended;
    }
    // With no distance and a step of 0 this guard prevents a division by zero.
    if (distance > 0) actor.setPosition(x + (dx / distance) * step, y + (dy / distance) * step);
    actor.forward = actor.position.x - x;
    return BTResult.Running;
  }

  override exit(): void {
    this.database?.setData('target', undefined);
  }
}
