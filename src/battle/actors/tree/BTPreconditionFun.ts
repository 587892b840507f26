/*
 * Leaves the decision to a callback, asked anew at each check.
 */
import { BTPrecondition } from './BTPrecondition';

export class BTPreconditionFun extends BTPrecondition {
  constructor(readonly func: () => boolean) {
    super();
  }

  override check(): boolean {
    return this.func();
  }
}
