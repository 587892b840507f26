import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { COP_DB_ID } from '../../config/ids/COP_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { ChannelManager } from '../ChannelManager';
import { type ChannelModuleFollow, KUAISHOU, OFFICIAL } from '../modules/ChannelModuleFollow';

const THANKS = '已关注，谢谢';

@view
export class PanelFollow extends bound(PanelBase, 'ui://channelPanel/PanelFollow', {
  cc_labeContent: GRichTextField,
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
    this.follow(OFFICIAL);
  }

  onClickFollowKuaishou(): void {
    this.follow(KUAISHOU);
  }

  onClickCancel(): void {
    this.close();
  }

  private follow(type: number): void {
    if (this.module?.isFollowed(type)) mgrTip.showMsgTip(THANKS);
    else SdkBridgeQVSDKV7.followOfficialAccount(type);
  }

  private fill(): void {
    const { module } = this;
    this.buttonFollow.title = module?.isFollowed(OFFICIAL) ? '已关注' : '立即关注';
    this.buttonFollowKuaishou.visible = CopManager.getBooleanValue(COP_DB_ID.b_follow_kuaishou);
    this.buttonFollowKuaishou.title = module?.isFollowed(KUAISHOU) ? '已关注快手' : '关注快手';
  }
}
