/*
 * Lets the player join a QQ group through the host. The constructor asks for the group number, and
 * until a number above 0 comes back the slot stays closed. That the player has joined is kept on
 * the device, but it does not close the slot.
 */
import { COP_DB_ID } from '../../config/ids/COP_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { ChannelModuleBase } from './ChannelModuleBase';
import { firstReason, type SlotCheck } from './slotChecks';

export class ChannelModuleJoinQQGroup extends ChannelModuleBase {
  numQQGroup = 0;
  isJoinQQGroup = false;

  protected override readonly slotChecks: SlotCheck[] = [
    [() => CopManager.getBooleanValue(COP_DB_ID.b_join_qq_group_enabled), 'COP未开启'],
    [() => this.numQQGroup > 0, '后台没有配置QQ群'],
  ];

  constructor(moduleId: string) {
    super(moduleId);
    this.keep('ChannelModuleJoinQQGroup', 'isJoinQQGroup');
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_GET_QQ_GROUP_NUM_RESULT]: ({ numQQGroup }) => {
        this.numQQGroup = numQQGroup;
      },
      [BaseMsg.SDK_JOIN_QQ_GROUP_RESULT]: () => {
        this.isJoinQQGroup = true;
        this.saveRecord();
      },
    });
    // Asked after the listeners are in place, so that even an immediate answer is heard.
    SdkBridgeQVSDKV7.getQqGroupNum();
  }

  /**
   * Uses the slot's own checks without the slot's table row or its random draw.
   */
  isJoinQQGroupEnabled(): boolean {
    return !firstReason(this.slotChecks);
  }

  joinQQGroup(groupIndex = 1): void {
    SdkBridgeQVSDKV7.joinQqGroup(groupIndex);
  }

  override onTrigger(): void {
    this.joinQQGroup();
  }
}
