/*
 * Adds up the damage that arrives as messages and shows the total and the rate per second. addHit
 * updates the sums and times, the getters derive the elapsed time and the rate from them, and
 * showFigures writes the labels. A subclass can extend showFigures for labels of its own, and call
 * reset to start over.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { GTextField } from '../../platform/toolkit/GTextField';
import { withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

const REDRAW_S = 0.1;

/** Sums the hits that monsters take. Its times are those of the battle's clock, which stands in a pause. */
export abstract class DamageMeterBase extends withChildren(CustomComponentBase, {
  CC_labelDamageSecond: GTextField,
  CC_labelDamageTotal: GTextField,
}) {
  declare readonly context: { gameController: GameController };
  damageTotal = 0;
  comboCount = 0;
  /** Both are 0 before the first hit. */
  firstDamageTime = 0;
  lastDamageTime = 0;

  /** Seconds since the first hit. */
  get passTime(): number {
    // Gives 0 until a hit has come, as the clock's full time would otherwise count as passed. With
    // the first hit at 12 and the clock at 20 it gives 8.
    return this.firstDamageTime && this.battleTime - this.firstDamageTime;
  }

  get damagePerSecond(): number {
    // At the moment of the first hit no time has passed, and the rate is 0 instead of infinite.
    // Later, 1200 damage in 8 seconds gives 150.
    return this.passTime > 0 ? this.damageTotal / this.passTime : 0;
  }

  protected get battleTime(): number {
    return this.context.gameController._curTime_;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ADD_ROLE_DAMAGE]: ({ value }: { value: number }) => this.addHit(value),
    });
    this.showFigures();
    // The rate falls as time passes without a hit, so redrawing on hits alone would leave an old
    // figure standing.
    Timer.callLoop(REDRAW_S, () => this.showFigures(), this.node);
  }

  protected reset(): void {
    // With firstDamageTime back at 0, the next hit starts a new measurement.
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
    this.lastDamageTime = this.battleTime;
    this.showFigures();
    // Only the first hit after a start or a reset sets this; later ones leave it alone.
    this.firstDamageTime ||= this.lastDamageTime;
  }
}
