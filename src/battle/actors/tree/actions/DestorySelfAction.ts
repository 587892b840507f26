/*
 * Destroys the actor at entry; execute then ends the action without touching the actor again.
 */
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

export class DestorySelfAction extends BTAction {
  constructor(private readonly actor: Actor) {
    super();
  }

  override enter(): void {
    this.actor.destroy();
  }

  override execute(): BTResult {
    return BTResult.Ended;
  }
}
