/*
 * Shows the milestone rewards with two progress readings, one for spending and one for recharge.
 * showProgress computes both shares and sets progressType to the leading one, and the rows are
 * drawn by that type. Loading does this before it fills the list, and each of the three update
 * messages repeats it before refreshing the rows. Claims are handed on to mgrSpend.
 */
import { E_BASE_TASK_STATE } from '../../activities/tasks/baseTaskTypes';
import { flooredPercentText } from '../../config/attributes';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { bound, FLAG, listOf, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomPaySpend, PROGRESS_TYPE } from './CustomPaySpend';
import { mgrSpend } from './mgrSpend';

/** What can be claimed comes first, and what has been claimed last. */
const RANKS: Readonly<Record<number, number | undefined>> = {
  [E_BASE_TASK_STATE.Finished]: 0,
  [E_BASE_TASK_STATE.GetedReward]: 2,
};

/** The milestones. They are shown by spending or by recharge, whichever the player has come further in. */
@view
export class CustomPayPage5 extends bound(CustomComponentBase, 'ui://pay/CustomPayPage5', {
  CC_buttonTip: [GButton, 'onClickTip'],
  CC_controllerShowTip: FLAG,
  CC_ctrlProgressType: pages('cost', 'recharge'),
  CC_labelCost: GTextField,
  CC_labelRecharge: GTextField,
  CC_labelProgressCost: GTextField,
  CC_labelProgressRecharge: GTextField,
  CC_list: listOf(() => CustomPaySpend),
  CC_progressCost1: GProgressBar,
  CC_progressCost2: GProgressBar,
  CC_progressCharge1: GProgressBar,
  CC_progressCharge2: GProgressBar,
}) {
  private progressType: PROGRESS_TYPE = PROGRESS_TYPE.cost;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Must come before the list is filled, or the first rows would be drawn by the default type.
    this.showProgress();
    // The order is made once, so that no row moves away under the finger.
    const rankOf = (id: string): number => RANKS[mgrSpend.getTaskState(id)] ?? 1;
    // Claimable ids rank 0, claimed ones 2 and all the others 1. The sort is stable, so ids of
    // equal rank keep the order of the table's keys.
    const ids = Object.keys(db.get_spend_db()).sort((a, b) => rankOf(a) - rankOf(b));
    this.list.setVirtual();
    // The callback reads progressType when it draws a row, so a refresh after a change of type
    // shows the new one without another fill.
    this.list.fill(ids, (row, id) => row.fillData(id, this.progressType, () => mgrSpend.doGetTaskReward(id)));
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_SPEND_UPDATE_UI]: this.refresh,
      [MESSAGE.MSG_RECHARGE_RECORD_UPDATE_UI]: this.refresh,
      [MESSAGE.MSG_CURRENCY_COST_UPDATE_UI]: this.refresh,
    });
  }

  onClickTip(): void {
    // The page name is the text 'true' or 'false', so the toggle compares text and writes the
    // opposite.
    this.controllerShowTip.selectedPage = `${this.controllerShowTip.selectedPage !== 'true'}`;
  }

  /**
   * Draws the same ids again in their first order, even if a claim has changed their rank since.
   */
  private refresh(): void {
    this.showProgress();
    this.list.refresh();
  }

  private showProgress(): void {
    const cost = this.showShare('Cost', mgrSpend.getSpendCurNum(), mgrSpend.getMaxCostTarget());
    const recharge = this.showShare(
      'Recharge',
      mgrSpend.getRechargeCurNum(),
      mgrSpend.getMaxRechargeTarget(),
    );
    this.progressCost1.value = this.progressCost2.value = 100 * cost;
    this.progressCharge1.value = this.progressCharge2.value = 100 * recharge;
    // Recharge wins a tie, which includes a player who has done neither.
    const leading = cost > recharge ? 'cost' : 'recharge';
    this.ctrlProgressType.selectedPage = leading;
    this.progressType = PROGRESS_TYPE[leading];
  }

  private showShare(kind: 'Cost' | 'Recharge', reached: number, most: number): number {
    // Without a target the share is 0 instead of a division by zero.
    const share = most ? reached / most : 0;
    this[`label${kind}`].text = `${Math.min(reached, most)}/${most}`;
    this[`labelProgress${kind}`].text = flooredPercentText(Math.min(share, 1));
    // The texts are capped but the answer is not: 150 of 100 reads 100/100 and 100%, yet gives
    // 1.5. Two readings past their targets can thus still be compared.
    return share;
  }
}
