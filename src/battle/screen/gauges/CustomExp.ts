import { tween } from '../../../platform/engine/Tween';
import type { GObject } from '../../../platform/toolkit/GObject';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';

const START_Y = 23;
const RISE = 30;
const RISE_S = 1;
const LINE = 26;

/** Rises in real time, so it ends also while the battle stands still. */
@view
export class CustomExp extends bound(CustomComponentBase, 'ui://game/CustomExp', {
  CC_labelExp: GTextField,
}) {
  private amount = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(amount: number, onDone: () => void): void {
    this.amount = amount;
    this.labelExp.text = `+${amount}e`;
    this.labelExp.y = START_Y;
    tween<GObject>(this.labelExp)
      .to(RISE_S, { y: START_Y - RISE }, { easing: 'sineOut' })
      .call(onDone)
      .start();
  }

  /** Adds to this number while a new one would cover it. False once there is room for a new one. */
  tryAdd(amount: number): boolean {
    if (!this.isResourceLoaded() || this.labelExp.y < START_Y - LINE) return false;
    this.amount += amount;
    this.labelExp.text = `+${this.amount}e`;
    return true;
  }
}
