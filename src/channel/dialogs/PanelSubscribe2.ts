/*
 * Promises the rewards of the `subscribe2` module and passes the player's wish to subscribe on to
 * that module. The click does not close the panel: it stays until the SDK reports success or the
 * player cancels, so a failed attempt can be repeated.
 */
import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { ChannelManager } from '../ChannelManager';
import type { ChannelModuleSubscribe } from '../modules/ChannelModuleSubscribe';
import { rewardText } from './moduleRewards';

@view
export class PanelSubscribe2 extends bound(PanelBase, 'ui://channelPanel/PanelSubscribe2', {
  cc_labeContent: GRichTextField,
  cc_buttonSubscribe: [GButton, 'onClickSubscribe'],
  cc_buttonCancel: [GButton, 'onClickCancel'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const promise = rewardText('成功订阅可获得以下奖励：', CHANNEL_MODULE_DB_ID.subscribe2);
    // `rewardText` gives undefined when the module has no rewards, and the label then keeps the
    // text it already has.
    if (promise) this.labeContent.text = promise;
    MsgHandler.registerListeners(this, { [BaseMsg.SDK_SUBSCRIBE_SUCCESS]: () => this.close() });
  }

  onClickSubscribe(): void {
    ChannelManager.getModule<ChannelModuleSubscribe>(CHANNEL_MODULE_DB_ID.subscribe2)?.subscribe();
  }

  onClickCancel(): void {
    this.close();
  }
}
