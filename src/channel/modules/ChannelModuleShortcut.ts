/*
 * Offers to put a shortcut of the game on the device and claims its single reward from the server.
 * The constructor restores the saved fields, registers its listeners and then asks the host for
 * the state, which the slot checks and the trigger read. A successful install first claims the
 * reward and then marks the shortcut as added.
 */
import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { time } from '../../core/helpers/clock';
import { isDropped, request } from '../../net/request';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { ChannelManager } from '../ChannelManager';
import { ChannelModuleBase } from './ChannelModuleBase';
import { firstReason, type SlotCheck, supports } from './slotChecks';
import { isToday } from './today';

declare module '../../net/Protocol' {
  interface Protocol {
    obtain_add_desktop_reward(param: { module_id: string }): void;
  }
}

/** The shortcut's state, as the host reports it. */
export const SHORTCUT_STATE = { CAN_ADD: 1, CANNOT_ADD: 2, ADDED: 3 } as const;

export class ChannelModuleShortcut extends ChannelModuleBase {
  /**
   * Not saved: it is assumed to be addable until the host answers the question from the
   * constructor.
   */
  state: number = SHORTCUT_STATE.CAN_ADD;
  /** The host asks the player by itself before it adds the shortcut. */
  bSdkHasPrompt = false;
  bRewardReceived = false;
  /**
   * Saved with the record, so the limit of one offer a day also holds after a restart.
   */
  lastTriggerTime = 0;

  protected override readonly slotChecks: SlotCheck[] = [
    supports('isSupportInstallShortcut'),
    [() => this.state !== SHORTCUT_STATE.CANNOT_ADD, '不可添加'],
    [() => this.state !== SHORTCUT_STATE.ADDED, '已添加'],
  ];

  constructor(moduleId: string) {
    super(moduleId);
    this.keep('ChannelModuleShortcut', 'bRewardReceived', 'lastTriggerTime');
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_GET_SHORTCUT_STATE_RESULT]: ({ state, bHasPrompt }) => {
        this.state = state;
        this.bSdkHasPrompt = !!bHasPrompt;
      },
      [BaseMsg.SDK_INSTALL_SHORTCUT_RESULT]: ({ bSuccessful }) => {
        if (!bSuccessful) return;
        this.claimReward();
        this.state = SHORTCUT_STATE.ADDED;
      },
    });
    // Asked last, when the listener for the answer is in place.
    SdkBridgeQVSDKV7.getShortcutState();
  }

  static get inst() {
    return ChannelManager.getModule<ChannelModuleShortcut>(CHANNEL_MODULE_DB_ID.shortcut);
  }

  isCanInstallShortcut(): boolean {
    return !!ChannelManager.channelInfo.isSupportInstallShortcut && this.state === SHORTCUT_STATE.CAN_ADD;
  }

  canRewardInstallShortcut(): boolean {
    // A row without rewards gives false, even where the shortcut itself can be added.
    return !firstReason(this.slotChecks) && !this.bRewardReceived && !!this.row?.rewards.length;
  }

  /**
   * The host's own prompt replaces the game's panel unless `bForcePanel` is set.
   */
  installShortcut(bForcePanel = false): void {
    if (this.bSdkHasPrompt && !bForcePanel) SdkBridgeQVSDKV7.installShortcut();
    else this.openOwnPanel('桌面面板未配置！');
  }

  override isTriggerEnabled(index: number): boolean {
    return this.isCanInstallShortcut() && !isToday(this.lastTriggerTime) && super.isTriggerEnabled(index);
  }

  override onTrigger(): void {
    this.installShortcut();
    this.lastTriggerTime = time();
    this.saveRecord();
  }

  /** A claim that the server has not judged does not use the reward up. */
  private claimReward(): void {
    // Two install results in a row send one claim, because the flag is set before the request goes
    // out.
    if (this.bRewardReceived) return;
    this.setRewardReceived(true);
    request(
      CLIENT_2_SERVER_CMD.OBTAIN_ADD_DESKTOP_REWARD,
      { module_id: this.moduleId },
      {
        persistent: true,
        onOk: () => FrameworkAdapter.TipManager_addGotItemTips(this.row?.rewards ?? []),
        onFail: (code) => {
          // Only a dropped claim takes the flag back. With another failure code the flag stays set
          // and the player is told that the reward has been taken.
          if (isDropped(code)) this.setRewardReceived(false);
          else FrameworkAdapter.TipManager_showMsgTip('已领取奖励!');
        },
      },
    );
  }

  private setRewardReceived(flag: boolean): void {
    this.bRewardReceived = flag;
    this.saveRecord();
  }
}
