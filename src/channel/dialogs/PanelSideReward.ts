/*
 * Draws one popup from the state that ChannelModuleLaunchReward keeps; the popup holds no progress
 * of its own. Loading fills in the parts that stay fixed, then `refresh` picks the page, and a
 * launch result from the SDK runs `refresh` again while the popup is open. The buttons lead to the
 * host's scene, to the module's claim, or just close the popup.
 */
import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomItem } from '../../items/CustomItem';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, own, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { ChannelManager } from '../ChannelManager';
import { ChannelModuleLaunchReward } from '../modules/ChannelModuleLaunchReward';
import { showFirstReward } from './moduleRewards';

const GAME_ICON = '_qvsdk_ui/game_icon';

/** Shows the way to the host's side bar, and hands out the reward once the player has come through it. */
@view
export class PanelSideReward extends bound(PopupBase, 'ui://channelPanel/PanelSideReward', {
  CC_ctrlSideRewardChannel: pages('douyin', 'kuaishou', 'bilibili'),
  CC_ctrlSideRewardPage: pages('needFinish', 'canReward', 'obtained'),
  CC_labelGameName: GTextField,
  CC_loaderIcon: GLoader,
  CC_nodeItem: own(() => CustomItem),
  CC_buttonGo: [GButton, 'onClickGo'],
  CC_buttonReward: [GButton, 'onClickReward'],
  CC_buttonFinished: [GButton, 'onClickFinished'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.ctrlSideRewardChannel.selectedPage = channelPage();
    this.labelGameName.text = ChannelManager.baseChannelInfo.gameName;
    this.loaderIcon.url = GAME_ICON;
    showFirstReward(this.nodeItem, CHANNEL_MODULE_DB_ID.launch_reward);
    MsgHandler.registerListeners(this, { [BaseMsg.SDK_LAUNCH_REWARD_RESULT]: this.refresh });
    this.refresh();
  }

  onClickGo(): void {
    SdkBridgeQVSDKV7.navigateLaunchRewardScene();
  }

  /** A second tap would be told to come through the side bar. */
  onClickReward(): void {
    this.buttonReward.touchable = false;
    // `recieveReward` runs the callback at once when it refuses the claim, and when the request is
    // done otherwise, so the popup closes either way.
    ChannelModuleLaunchReward.inst?.recieveReward(() => this.close());
  }

  onClickFinished(): void {
    this.close();
  }

  /**
   * The claimable state is tested first. Without a module both tests give undefined, and the page
   * falls back to 'needFinish'.
   */
  private refresh(): void {
    const module = ChannelModuleLaunchReward.inst;
    if (module?.canLaunchReward) this.ctrlSideRewardPage.selectedPage = 'canReward';
    else this.ctrlSideRewardPage.selectedPage = module?.isLaunchReward ? 'obtained' : 'needFinish';
  }
}

/**
 * Douyin is the fallback: a channel that is neither BiliBili nor KuaiShou gets its page.
 */
function channelPage() {
  if (ChannelManager.isChannelBiliBili()) return 'bilibili';
  return ChannelManager.isChannelKuaiShou() ? 'kuaishou' : 'douyin';
}
