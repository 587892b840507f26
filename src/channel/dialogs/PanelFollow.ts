import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { COP_DB_ID } from '../../config/ids/COP_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { ChannelManager } from '../ChannelManager';
import type { ChannelModuleFollow } from '../modules/ChannelModuleFollow';
import { rewardText } from './moduleRewards';

/** The host's types of official account. */
const OFFICIAL = 1;
const KUAISHOU = 2;
const THANKS = '已关注，谢谢';

@view
export class PanelFollow extends bound(PanelBase, 'ui://channelPanel/PanelFollow', {
  cc_labeContent: GTextField,
  cc_buttonFollow: [GButton, 'onClickFollow'],
  cc_buttonFollowKuaishou: [GButton, 'onClickFollowKuaishou'],
  cc_buttonCancel: [GButton, 'onClickCancel'],
}) {
  private readonly module = ChannelManager.getModule<ChannelModuleFollow>(CHANNEL_MODULE_DB_ID.follow);

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { [BaseMsg.FOLLOW_STATE_CHANGED]: this.fill });
    this.fill();
  }

  onClickFollow(): void {
    const { module } = this;
    if (!module?.isFollowed(OFFICIAL)) SdkBridgeQVSDKV7.followOfficialAccount(OFFICIAL);
    else if (module.isRewardReceived()) mgrTip.showMsgTip(THANKS);
    else {
      module.recieveReward();
      this.fill();
    }
  }

  onClickFollowKuaishou(): void {
    if (this.module?.isFollowed(KUAISHOU)) mgrTip.showMsgTip(THANKS);
    else SdkBridgeQVSDKV7.followOfficialAccount(KUAISHOU);
  }

  onClickCancel(): void {
    this.close();
  }

  private fill(): void {
    const { module } = this;
    this.labeContent.text = rewardText('成功关注可获得以下奖励：', CHANNEL_MODULE_DB_ID.follow);
    if (!module?.isFollowed(OFFICIAL)) this.buttonFollow.title = '关注领取';
    else this.buttonFollow.title = module.isRewardReceived() ? '已领取' : '领取奖励';
    this.buttonFollowKuaishou.visible = CopManager.getBooleanValue(COP_DB_ID.b_follow_kuaishou);
    this.buttonFollowKuaishou.title = module?.isFollowed(KUAISHOU) ? '已关注快手' : '关注快手';
  }
}
