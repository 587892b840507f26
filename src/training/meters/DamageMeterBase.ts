import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { GTextField } from '../../platform/toolkit/GTextField';
import { withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

const REDRAW_S = 0.1;

/** Sums the hits that monsters take. The rate goes by the real clock, so it falls while the battle is paused. */
export abstract class DamageMeterBase extends withChildren(CustomComponentBase, {
  CC_labelDamageSecond: GTextField,
  CC_labelDamageTotal: GTextField,
}) {
  damageTotal = 0;
  comboCount = 0;
  /** In seconds of the real clock; both are 0 before the first hit. */
  firstDamageTime = 0;
  lastDamageTime = 0;

  get damagePerSecond(): number {
    const passedS = mgrGameTimer.getRealWorldTime() - this.firstDamageTime;
    return this.firstDamageTime && passedS > 0 ? this.damageTotal / passedS : 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ADD_ROLE_DAMAGE]: ({ value }: { value: number }) => this.addHit(value),
    });
    this.showFigures();
    Timer.callLoop(REDRAW_S, () => this.showFigures(), this.node);
  }

  protected reset(): void {
    this.damageTotal = this.comboCount = this.firstDamageTime = this.lastDamageTime = 0;
    this.showFigures();
  }

  protected showFigures(): void {
    this.labelDamageSecond.text = formatSigal2Chinese(this.damagePerSecond);
    this.labelDamageTotal.text = formatSigal2Chinese(this.damageTotal);
  }

  private addHit(value: number): void {
    this.damageTotal += value;
    this.comboCount++;
    this.lastDamageTime = mgrGameTimer.getRealWorldTime();
    this.showFigures();
    this.firstDamageTime ||= this.lastDamageTime;
  }
}
