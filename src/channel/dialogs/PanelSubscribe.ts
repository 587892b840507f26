/*
 * Shows one of four pages, chosen from two sources: the host says whether the player subscribes to
 * the feed, and mgrGame says whether the reward was obtained. Both buttons end in `refresh`, which
 * asks the host again instead of guessing the new page.
 */
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { mgrGame } from '../../login/mgrGame';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { FEED_SCENE } from '../modules/ChannelModuleChannelFeedSubscribe';

/** The server's reward, once for each account, for subscribing to the channel's feed. */
@view
export class PanelSubscribe extends bound(PopupBase, 'ui://channelPanel/PanelSubscribe', {
  CC_loaderIcon: GLoader,
  CC_labelAmount: GTextField,
  CC_stateSubscribeCtrl: pages('none', 'subscribe', 'reward', 'obtained'),
  CC_buttonSubscribe: [GButton, 'onClickSubscribe'],
  CC_buttonObtain: [GButton, 'onClickObtain'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.loaderIcon.url = db.get_from_item_db(ITEM_ID.DIAMOND)?.icon;
    // The amount is fixed text, while the icon comes from the item table.
    this.labelAmount.text = 'x300';
    this.refresh();
  }

  onClickSubscribe(): void {
    SdkBridgeQVSDKV7.requestChannelFeedSubscribe(FEED_SCENE, null, ({ code, msg }) => {
      mgrTip.showMsgTip(code === 1 ? '订阅成功！' : msg);
      this.refresh();
    });
  }

  onClickObtain(): void {
    mgrGame.obtainSubscribe(() => this.refresh());
  }

  private refresh(): void {
    // The answers of the host and the server can arrive after the popup is closed. The first test
    // spares a useless question, and the one in the callback keeps the answer from touching a
    // disposed view.
    if (this.isDisposed) return;
    SdkBridgeQVSDKV7.checkChannelFeedSubscribeStatus(FEED_SCENE, null, ({ code, status }) => {
      if (!this.isDisposed) this.stateSubscribeCtrl.selectedPage = code === 1 ? pageOf(status) : 'none';
    });
  }
}

/**
 * Status 0 means not yet subscribed; with another status the account's own record decides between
 * 'reward' and 'obtained'.
 */
function pageOf(status: number) {
  if (status === 0) return 'subscribe';
  return mgrGame.isObtainedSubscribe() ? 'obtained' : 'reward';
}
