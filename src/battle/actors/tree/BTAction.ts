/*
 * A leaf that does work over several ticks, framed by enter and exit. The first tick enters and
 * executes at once; later ticks only execute, until a result other than Running leads to exit and
 * back to Ready. Subclasses supply the three steps, while tick and clear keep them paired.
 */
import { type MemberOf, numbers } from '../../../config/enumerations';
import { BTNode } from './BTNode';
import { BTResult } from './BTResult';

export const BTActionStatus = numbers({ Ready: 1, Running: 2 });
export type BTActionStatus = MemberOf<typeof BTActionStatus>;

export class BTAction extends BTNode {
  override type = 'ACTION';
  _status: BTActionStatus = BTActionStatus.Ready;

  enter(): void {}

  /**
   * Without an override the action never ends by itself and stops only when cleared.
   */
  execute(_dt: number): BTResult {
    return BTResult.Running;
  }

  exit(): void {}

  override tick(dt: number): BTResult {
    if (this._status === BTActionStatus.Ready) {
      this.enter();
      this._status = BTActionStatus.Running;
    }
    const result = this.execute(dt);
    if (result !== BTResult.Running) {
      this.exit();
      this._status = BTActionStatus.Ready;
    }
    return result;
  }

  /**
   * Parents also clear children that have just ended. Those are Ready again, so exit is not run a
   * second time.
   */
  override clear(): void {
    if (this._status === BTActionStatus.Ready) return;
    this.exit();
    this._status = BTActionStatus.Ready;
  }

  override addChild(_node: BTNode): this {
    console.warn('BTAction : Cannot add node into BTAction');
    return this;
  }

  override removeChild(_node: BTNode): this {
    console.warn('BTAction : Cannot remove node into BTAction');
    return this;
  }
}
