/*
 * Invites the player to follow the official account and, if a config switch allows it, the one on
 * Kuaishou. A tap on either asks the host, and the buttons are redrawn when `FOLLOW_STATE_CHANGED`
 * arrives. Once the official account is followed, the same button hands out a promised reward that
 * is still to be taken.
 */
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
import { rewardText } from './moduleRewards';

const THANKS = '已关注，谢谢';

@view
export class PanelFollow extends bound(PanelBase, 'ui://channelPanel/PanelFollow', {
  cc_labeContent: GRichTextField,
  cc_buttonFollow: [GButton, 'onClickFollow'],
  cc_buttonFollowKuaishou: [GButton, 'onClickFollowKuaishou'],
  cc_buttonCancel: [GButton, 'onClickCancel'],
}) {
  private readonly module = ChannelManager.getModule<ChannelModuleFollow>(CHANNEL_MODULE_DB_ID.follow);
  /**
   * If this is empty, `fill` uses the wording without a reward and `hasRewardLeft` is false.
   */
  private readonly promise = rewardText('成功关注可获得以下奖励：', CHANNEL_MODULE_DB_ID.follow);

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    if (this.promise) this.labeContent.text = this.promise;
    MsgHandler.registerListeners(this, { [BaseMsg.FOLLOW_STATE_CHANGED]: this.fill });
    this.fill();
  }

  onClickFollow(): void {
    if (!this.hasRewardLeft()) {
      this.follow(OFFICIAL);
      return;
    }
    // The assertion holds because `hasRewardLeft` is true only with a module.
    this.module!.recieveReward();
    this.fill();
  }

  onClickFollowKuaishou(): void {
    this.follow(KUAISHOU);
  }

  onClickCancel(): void {
    this.close();
  }

  /** One who follows already, since he did so in the host, has yet to take the reward. */
  private hasRewardLeft(): boolean {
    const { module } = this;
    return !!this.promise && !!module?.isFollowed(OFFICIAL) && !module.isRewardReceived();
  }

  private follow(type: number): void {
    if (this.module?.isFollowed(type)) mgrTip.showMsgTip(THANKS);
    else SdkBridgeQVSDKV7.followOfficialAccount(type);
  }

  private fill(): void {
    const { module } = this;
    // With a promise the official button goes from 关注领取 through 领取奖励, while the reward waits, to
    // 已领取; without one, from 立即关注 to 已关注.
    const [follow, followed] = this.promise ? ['关注领取', '已领取'] : ['立即关注', '已关注'];
    this.buttonFollow.title = module?.isFollowed(OFFICIAL) ? followed : follow;
    // Has to come after the line above, since whoever has a reward left is also a follower and
    // would read 已领取.
    if (this.hasRewardLeft()) this.buttonFollow.title = '领取奖励';
    this.buttonFollowKuaishou.visible = CopManager.getBooleanValue(COP_DB_ID.b_follow_kuaishou);
    this.buttonFollowKuaishou.title = module?.isFollowed(KUAISHOU) ? '已关注快手' : '关注快手';
  }
}
