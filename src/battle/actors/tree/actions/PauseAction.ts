import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Runs until the blackboard's key is true; without a key it never ends by itself. */
export class PauseAction extends BTAction {
  constructor(
    readonly actor: Actor,
    private readonly key?: string,
  ) {
    super();
  }

  override execute(): BTResult {
    return this.key && this.database?.getData(this.key) ? BTResult.Ended : BTResult.Running;
  }
}
