import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import { mgrTip } from '../../ui/feedback/mgrTip';

/** A refused draw has no results. */
export type DrawDone<Result> = (ok: boolean, results: Result[]) => void;

/** What the four wheels share: a red point that follows the purse, and the way to refuse a draw. */
export class WheelManagerBase extends SyncedRecordManager {
  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: (change) => this.onItemAmountChanged(change),
      [MESSAGE.MSG_PAY_CURRENCY_UPDATE_UI]: () => this.onMsgPayCurrencyUpdateUI(),
    });
  }

  static onItemAmountChanged({ itemId }: { itemId: string }): void {
    if (this.getWatchedItemIds().includes(itemId)) this.setRedPointDirty();
  }

  static onMsgPayCurrencyUpdateUI(): void {
    this.setRedPointDirty();
  }

  /** The items on whose amounts the red point depends. */
  protected static getWatchedItemIds(): (string | undefined)[] {
    return [];
  }

  /** Tells the player and the caller of an objection, if there is one. An empty objection shows no tip. */
  protected static refuses(objection: string | undefined, tell: () => void): boolean {
    if (objection === undefined) return false;
    if (objection) mgrTip.showMsgTip(objection);
    tell();
    return true;
  }
}
