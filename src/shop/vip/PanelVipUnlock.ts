/*
 * Offers the rewards for unlocking VIP and counts the ads watched towards it. A click only starts
 * an ad through mgrVip. The count on screen moves when mgrVip has taken the server's push and
 * sends MSG_VIP_REFRESH, and the same message closes the popup once the level is above 0.
 */
import { AD_EVENT_DB_ID } from '../../config/ids/AD_EVENT_DB_ID';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomItem } from '../../items/CustomItem';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { AD_CHANNEL, adChannelPage } from '../adChannel';
import { mgrVip } from './mgrVip';

@view
export class PanelVipUnlock extends bound(PopupBase, 'ui://vip/PanelVipUnlock', {
  CC_buttonUnlock: [GButton, 'onClickUnlock'],
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelProgress: GTextField,
  CC_listRewards: listOf(() => CustomItem),
}) {
  override PANEL_NAME = 'vip解锁';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listRewards.fill(mgrVip.baseConfig.unlockRewards, (cell, [itemId, amount]) =>
      cell.fillData({ itemId, amount, fOnClick: () => cell.showDetail() }),
    );
    this.onAdUiShow(AD_EVENT_DB_ID.reward_vip_unlock);
    this.ctrlChannel.selectedPage = adChannelPage();
    this.showProgress();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_VIP_REFRESH]: () => this.onVipRefresh() });
  }

  onClickUnlock(): void {
    mgrVip.tryUnlockVip();
  }

  private onVipRefresh(): void {
    // While the level reads 0, the ad has only moved the count, say from 1/3 to 2/3.
    if (mgrVip.getVipLevel() === 0) this.showProgress();
    else if (!this.bClosing) {
      // The bClosing check keeps a second refresh during the closing from showing these rewards
      // twice.
      mgrTip.addGotItemTipsInArr(mgrVip.baseConfig.unlockRewards);
      this.close();
    }
  }

  private showProgress(): void {
    this.labelProgress.text = `${mgrVip.getUnlockAdCount()}/${mgrVip.baseConfig.unlockVipNeedAdCount}`;
  }
}
