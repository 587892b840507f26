/*
 * Opens the host's share dialog from a tap or a trigger and pays a reward, limited per day, when
 * the host reports a successful share. The result comes back as a message on the bus, not as an
 * answer to the call, so `openShare` itself pays nothing.
 */
import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { COP_DB_ID } from '../../config/ids/COP_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { ChannelManager } from '../ChannelManager';
import { DailyRewardModule } from './DailyRewardModule';
import { supports } from './slotChecks';

const MOST_A_DAY = 3;

/** Every share of the game counts, whichever screen has opened it. */
export class ChannelModuleLinkShare extends DailyRewardModule {
  protected override readonly slotChecks = [supports('isShareEnabled')];

  constructor(moduleId: string) {
    super(moduleId);
    // `DailyRewardModule` adds the count and its date to the record, so no field is named here.
    this.keep('ChannelModuleLinkShare');
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_SHARE_RESULT]: this.onShared,
      [BaseMsg.SDK_APP_SHARE_RESULT]: this.onShared,
    });
  }

  static get inst() {
    return ChannelManager.getModule<ChannelModuleLinkShare>(CHANNEL_MODULE_DB_ID.link_share);
  }

  isShareEnabled(): boolean {
    // Both the channel and the configured switch must agree, whereas `slotChecks` and
    // `isTriggerEnabled` look at the channel alone.
    return (
      !!ChannelManager.channelInfo.isShareEnabled && CopManager.getBooleanValue(COP_DB_ID.b_share_enabled)
    );
  }

  openShare(): void {
    SdkBridgeQVSDKV7.openShare();
  }

  override isTriggerEnabled(index: number): boolean {
    return !!ChannelManager.channelInfo.isShareEnabled && super.isTriggerEnabled(index);
  }

  override onTrigger(): void {
    this.openShare();
  }

  private onShared({ bSuccessful }: { bSuccessful: boolean }): void {
    // A failed or cancelled share leaves the day's count untouched.
    if (bSuccessful) this.giveDailyRewards(MOST_A_DAY, FrameworkAdapter.ITEM_CHANGE_REASON_LINK_SHARE);
  }
}
