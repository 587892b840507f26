import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Calls back, exits and ends in one tick. */
export class CallbackAction extends BTAction {
  constructor(private readonly callback: () => void) {
    super();
  }

  override enter(): void {
    this.callback();
  }

  override execute(): BTResult {
    return BTResult.Ended;
  }
}
