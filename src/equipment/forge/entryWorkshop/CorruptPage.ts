/*
 * Drives the corruption tab: it sends the request and, once the server has answered, plays a
 * roulette that ends on the given outcome. On success control passes from `operate` to `spin`,
 * whose ticks lead after a rest to `reveal`, and from there to the result view. One flag is set
 * from the start of the spin until the reveal, and `holdsBack` uses it to turn down a second
 * operation or the closing of the screen.
 */
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { Timer } from '../../../core/flow/Timer';
import { random } from '../../../core/helpers/random';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import type { EquipmentData, EquipmentRef } from '../../EquipmentData';
import { CORRUPTION_OUTCOME } from '../../EquipmentData';
import { qualityRowOf } from '../../equipmentAttributes';
import { mgrEquipment } from '../../mgrEquipment';
import { isNamedBy, pieceOf } from '../references';
import { EntryPage } from './EntryPage';

const OUTCOMES = Object.keys(CORRUPTION_OUTCOME).length;
const STEP_S = 0.1;
const REST_S = 1.5;

/** Corrupts a piece for good. A roulette lands on the outcome that the server has chosen. */
export class CorruptPage extends EntryPage {
  readonly lock = PLAY_METHOD.CORRUPTION;
  protected override readonly corruptedTip = '已腐化';
  private bInCorruptAnim = false;

  get tab() {
    return this.screen.buttonCorruptPage;
  }

  /** Asks the player to wait while the roulette runs. */
  holdsBack(): boolean {
    if (this.bInCorruptAnim) mgrTip.showMsgTip('腐化中，请稍后');
    return this.bInCorruptAnim;
  }

  /**
   * The check sits in front of the inherited handler, so a tap during the spin never gets as far
   * as `operate`.
   */
  override onClickOperate(): void {
    if (!this.holdsBack()) super.onClickOperate();
  }

  protected lists(piece: EquipmentData): boolean {
    return !!qualityRowOf(piece)?.bCorruption;
  }

  protected showNoPiece(): void {
    this.screen.ctrlCorruptType.selectedIndex = 0;
    this.showLowestQuality(this.screen.labelCorruptEquipTip, 'corruptUnlcokQuality');
  }

  protected show(piece: EquipmentData): void {
    const { screen } = this;
    screen.ctrlCorruptType.selectedIndex = 1;
    screen.nodeCorruptCost.fillData(mgrEquipment.getCorruptCost(piece.itemId, piece.param.uuid));
    this.showInCell(screen.nodeCorruptEquipment, piece);
  }

  protected operate(ref: EquipmentRef): void {
    // The callback gets the outcome as a third argument. The answer table is therefore built
    // inside it, where `spin` can be given that value.
    mgrEquipment.corrupt(ref.equipmentId, ref.uuid, (ok, code, changeType) =>
      this.answering({
        [ERROR_CODE.SUCCESS]: () => this.spin(changeType, ref),
        [ERROR_CODE.NOT_FOUND]: '请先选择装备',
        [ERROR_CODE.NOT_SUPPORT]: '装备不支持腐化',
        [ERROR_CODE.ALREADY_CORRUPTED]: '装备已经腐化',
      })(ok, code),
    );
  }

  /** The roulette makes two or three whole turns, and stops on the outcome, which counts from 1. */
  private spin(outcome: number, ref: EquipmentRef): void {
    const { screen } = this;
    // Steps count from 0 and the outcome from 1, hence the −1. With 4 outcomes, 2 turns and
    // outcome 3, the last step is 8 + 3 − 1 = 10, and 10 % 4 = 2 is the third page.
    const lastStep = OUTCOMES * random(2, 3) + outcome - 1;
    let step = 0;
    this.bInCorruptAnim = true;
    mgrTip.setRevealing(screen, true);
    screen.ctrlShowCorrupt.selectedIndex = 1;
    screen.ctrlShowCorruptNum.selectedIndex = 0;
    const tick = (): void => {
      screen.ctrlShowCorruptNum.selectedIndex = step % OUTCOMES;
      // The page is set before this test, so the last step is shown too before the loop stops. For
      // a last step of 10 that makes 11 ticks, from 0 to 10.
      if (step++ < lastStep) return;
      roulette.stop();
      screen.transCorruptShine.play();
      Timer.callLater(REST_S, () => this.reveal(ref), screen.node);
    };
    const roulette = Timer.callLoop(STEP_S, tick, screen.node);
  }

  private reveal(ref: EquipmentRef): void {
    const { screen } = this;
    // The flag and the tip state set by `spin` are undone before the result opens, so the screen
    // can be used again from here on.
    this.bInCorruptAnim = false;
    mgrTip.setRevealing(screen, false);
    screen.ctrlShowCorrupt.selectedIndex = 0;
    mgrTip.showMsgTip('腐化成功');
    // The piece is taken off only when the result view closes.
    screen.showResult(ref, () => {
      const shown = pieceOf(this.shown);
      // The player may have chosen another piece meanwhile.
      if (!screen.bClosing && shown && isNamedBy(ref, shown)) this.takeOff();
    });
  }
}
