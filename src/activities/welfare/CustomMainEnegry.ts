/*
 * Shows whether the current energy gift has been taken and, if so, the time left until the next
 * one. A loop keeps the countdown moving, and a message refreshes the button as soon as a gift is
 * collected.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { formatTime } from '../../core/helpers/timeTexts';
import { mgrAccount } from '../../login/mgrAccount';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, FLAG, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrDailyEnegry } from './mgrDailyEnegry';

/** The main screen's button, which counts down to the next gift of energy. */
@view
export class CustomMainEnegry extends bound(CustomComponentBase, 'ui://main/CustomMainEnegry', {
  CC_labelTime: GTextField,
  CC_ctrlGet: pages(2),
  CC_ctrlBNoAd: FLAG,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.refresh();
    Timer.callLoop(1, () => this.refresh(), this.node);
    MsgHandler.registerListeners(this, { [MESSAGE.ON_GET_DAILY_ENEGRY]: this.refresh });
  }

  private refresh(): void {
    const bTaken = mgrDailyEnegry.isGetEnegryThisTime();
    // The time is blank while a gift is waiting, so an old countdown does not stay on the button.
    this.labelTime.text = bTaken ? formatTime(mgrDailyEnegry.getNextSignInTime(), '%H:%M:%S') : '';
    // Page 0 means the gift can be taken, page 1 that it has been.
    this.ctrlGet.selectedIndex = Number(bTaken);
    this.ctrlBNoAd.selectedPage = `${mgrAccount.isNoAd()}`;
  }
}
