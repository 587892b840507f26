/*
 * Asks for the looping idle clip in every tick, without force, and never ends by itself.
 */
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

export class PlayIdleAction extends BTAction {
  constructor(private readonly actor: Actor & { readonly idleAnim: string }) {
    super();
  }

  override execute(): BTResult {
    this.actor.setAnimation(this.actor.idleAnim, false, 1, true);
    return BTResult.Running;
  }
}
