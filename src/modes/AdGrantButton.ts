import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { type ICaller, MsgHandler } from '../core/bus/MsgHandler';
import { mgrItemRecover } from '../items/mgrItemRecover';
import { mgrItems } from '../items/mgrItems';
import { mgrGame } from '../login/mgrGame';
import { AdManager } from '../net/AdManager';
import type { Command, Empty, ParamOf } from '../net/Protocol';
import { request } from '../net/request';
import { ccIsValid } from '../platform/engine/validity';
import type { GButton } from '../platform/toolkit/GButton';
import { mgrTip } from '../ui/feedback/mgrTip';

type PlainCommand = { [C in Command]: ParamOf<C> extends Empty ? C : never }[Command];

export interface AdGrant {
  adEventId: string;
  /** Asks the server for the items, once the ad has been seen. */
  command: PlainCommand;
  itemId: string;
  amount: number;
  /** The tip when the ad has failed, if it is not the common one. */
  failTip?: string;
  /**
   * Called after a grant, or after a tap that came too late, for a screen that shows more than the button.
   */
  onChange?(): void;
}

/** Works a button that gives items for an ad, so many times a day. Its view passes the button's taps to `onClick`. */
export class AdGrantButton implements ICaller {
  constructor(
    private readonly button: GButton,
    private readonly grant: AdGrant,
  ) {
    // A new day's ads come by themselves.
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => itemId === this.counterId && this.showChange(),
    });
  }

  get bCallerValid(): boolean {
    return ccIsValid(this.button);
  }

  /** The item whose amount is the number of ads left today. */
  private get counterId(): string {
    return db.get_from_ad_event_db(this.grant.adEventId)?.remainCountItemId ?? '';
  }

  refresh(): void {
    const { adEventId } = this.grant;
    this.button.visible = AdManager.checkCanOpen(adEventId);
    if (!this.button.visible) return;
    AdManager.onAdUiShow(adEventId);
    const [left, most] = [
      mgrItems.getItemAmount(this.counterId),
      mgrItemRecover.getRecoverMaxAmount(this.counterId),
    ];
    this.button.title = `(${left}/${most})`;
  }

  onClick(): void {
    const { adEventId, failTip } = this.grant;
    if (!AdManager.checkCanOpen(adEventId)) {
      this.showChange();
      return;
    }
    mgrGame.watchAd(adEventId, (ok) => ok && this.fetch(), failTip);
  }

  private fetch(): void {
    const { command, itemId, amount } = this.grant;
    const onOk = (): void => {
      mgrTip.addGotItemTip(itemId, amount);
      this.showChange();
    };
    // The player would have to watch another ad to ask again.
    request(command, {}, { exclusive: true, persistent: true, failTip: '领取失败！', onOk });
  }

  private showChange(): void {
    if (!ccIsValid(this.button)) return;
    this.refresh();
    this.grant.onChange?.();
  }
}
