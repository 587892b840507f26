import type { FightActor } from '../../fight/FightActor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Moves along the actor's direction for as long as it has one. */
export class MoveWithDirection extends BTAction {
  constructor(private readonly actor: FightActor) {
    super();
  }

  override execute(dt: number): BTResult {
    const { actor } = this;
    const { dir } = actor;
    if (!dir) return BTResult.Ended;
    actor.playMovAnim();
    const step = actor.SPEED * dt;
    const { x, y } = actor.position;
    actor.setPosition(x + dir.x * step, y + dir.y * step);
    return BTResult.Running;
  }
}
