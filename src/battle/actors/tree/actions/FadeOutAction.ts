/*
 * Lowers the actor's opacity from its present value, at the rate that takes 255 to 0 within the
 * duration.
 */
import { CTools_server } from '../../../runtime/CTools_server';
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

export class FadeOutAction extends BTAction {
  private readonly duration: number;

  constructor(
    private readonly actor: Actor,
    duration = 0.5,
  ) {
    super();
    // The lower limit keeps the division in execute finite.
    this.duration = CTools_server.clamp(duration, 0.001, 100);
  }

  override execute(dt: number): BTResult {
    this.actor.opacity -= (255 / this.duration) * dt;
    return this.actor.opacity > 0 ? BTResult.Running : BTResult.Ended;
  }
}
