/*
 * Shows the war order: level, experience, today's limit, time left, and the track of rewards.
 * Loading sets up the track, then draws once; after that the update message and the track's
 * callback lead to refresh, which reads the current record from mgrWarOrder. The time left also
 * has its own half-second loop, and unlocking the extra rewards opens the purchase panel.
 */
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { timeLeftText } from '../../core/helpers/timeTexts';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { GButton } from '../../platform/toolkit/GButton';
import { GImage } from '../../platform/toolkit/GImage';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { CustomWarOrderRewardItem } from './CustomWarOrderRewardItem';
import { mgrWarOrder } from './mgrWarOrder';
import { showTrack } from './trackList';
import { turnEndOf } from './trackRules';

@view
export class PanelWarOrder extends bound(PageBase, 'ui://warOrder/PanelWarOrder', {
  CC_list: listOf(() => CustomWarOrderRewardItem),
  CC_labelLv: GTextField,
  CC_labelExp: GTextField,
  CC_labelTodayLimit: GTextField,
  CC_labelTurnTime: GTextField,
  CC_spriteProgress: GImage,
  CC_ctrlBExtra: pages(2),
  CC_ctrlBMaxLv: pages(2),
  CC_buttonExtraUnlock: [GButton, 'onClickExtraUnlock'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '战令界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The list must be set up first, since refresh ends by refreshing it.
    showTrack(
      this.list,
      mgrWarOrder,
      () => this.refresh(),
      () => this.onClickExtraUnlock(),
    );
    this.refresh();
    Timer.callLoop(0.5, () => this.showTimeLeft(), this.node);
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_WAR_ORDER_UPDATE_UI]: this.refresh });
  }

  onClickExtraUnlock(): void {
    ViewManager.openPanel(Panels.PanelWarOrderBuy);
  }

  private refresh(): void {
    const record = mgrWarOrder.getWarOrderData();
    // Without a record the old contents stay as they are.
    if (!record) return;
    const { lv, exp, todayExp, bOpenedExtraReward } = record;
    const bMax = lv >= mgrWarOrder.getMaxWarOrderLevel();
    this.labelLv.text = String(lv);
    this.ctrlBMaxLv.selectedIndex = Number(bMax);
    // At the top level there is no next level to measure against, so the experience texts and bar
    // are left alone.
    if (!bMax) {
      const need = mgrWarOrder.getExpForNextLevel();
      this.labelExp.text = `${exp}/${need}`;
      // 150 of 200 fills the bar to 0.75, and more than needed stops at 1. A need of 0 shows a
      // full bar and avoids dividing by zero.
      this.spriteProgress.fillAmount = need ? Math.min(exp / need, 1) : 1;
      this.labelTodayLimit.text = `今日:${todayExp}/${mgrWarOrder.baseConfig.maxDayExp}`;
    }
    this.ctrlBExtra.selectedIndex = Number(bOpenedExtraReward);
    this.showTimeLeft();
    this.list.refresh();
  }

  private showTimeLeft(): void {
    const record = mgrWarOrder.getWarOrderData();
    const leftS = record ? turnEndOf(record) - mgrGameTimer.getRealWorldTime() : 0;
    // Once the turn is over, or without a record, the last text stays instead of showing a
    // negative time.
    if (leftS > 0) this.labelTurnTime.text = timeLeftText(leftS);
  }
}
