/*
 * Offers to install a shortcut and shows the reward for it. The button only sends the request; the
 * dialog waits for the host's answer, and on success calls the opener's `fOnSuccess` and closes. A
 * failed answer leaves it open, so the player can try again.
 */
import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomItem } from '../../items/CustomItem';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, FLAG, own, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { ChannelModuleShortcut } from '../modules/ChannelModuleShortcut';
import { showFirstReward } from './moduleRewards';

declare module '../../ui/view' {
  // Merges with the `Contexts` interface of the view module, which gives this panel's context its
  // type.
  interface Contexts {
    PanelShortcut: { fOnSuccess?: () => void };
  }
}

@view
export class PanelShortcut extends bound(PopupBase, 'ui://channelPanel/PanelShortcut', {
  cc_ctrlBCanReward: FLAG,
  cc_nodeItem: own(() => CustomItem),
  cc_labeContent: GRichTextField,
  cc_buttonInstall: [GButton, 'onClickInstall'],
  cc_buttonCancel: [GButton, 'onClickCancel'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The controller's pages are named by text, hence no boolean here. Without a module instance
    // the page is 'false'.
    this.ctrlBCanReward.selectedPage = ChannelModuleShortcut.inst?.canRewardInstallShortcut()
      ? 'true'
      : 'false';
    showFirstReward(this.nodeItem, CHANNEL_MODULE_DB_ID.shortcut);
    MsgHandler.registerListeners(this, { [BaseMsg.SDK_INSTALL_SHORTCUT_RESULT]: this.onInstalled });
  }

  onClickInstall(): void {
    SdkBridgeQVSDKV7.installShortcut();
  }

  onClickCancel(): void {
    this.close();
  }

  /** After a double tap the host answers twice, and the second answer finds the dialog still closing. */
  private onInstalled({ bSuccessful }: { bSuccessful: boolean }): void {
    if (!bSuccessful) return;
    // Done before the callback, so that a second answer can't run `fOnSuccess` again.
    MsgHandler.removeAllListeners(this);
    this.context.fOnSuccess?.();
    this.close();
  }
}
