import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { COP_DB_ID } from '../../config/ids/COP_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { calcTimeInDay, DAY_S } from '../../core/helpers/calendar';
import { time } from '../../core/helpers/clock';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { ChannelModuleBase } from './ChannelModuleBase';
import { firstReason, type SlotCheck, supports } from './slotChecks';

const RECORD_KEY = 'ChannelModuleSubscribe';

/** A subscription is good for one message, which the host sends on the next day. */
export class ChannelModuleSubscribe extends ChannelModuleBase {
  readonly configSubscribeId = this.param(0) ?? 1;
  /** The second of the next day at which the subscription ends. */
  readonly configExpirationSecond = this.param(1) ?? 64800;
  lastPopTime = 0;
  expirationTime = 0;

  protected override readonly slotChecks: SlotCheck[] = [
    supports('isSupportSubscribe'),
    [() => this.expirationTime < time(), '已订阅'],
  ];

  constructor(moduleId: string) {
    super(moduleId);
    const recordKey = moduleId === CHANNEL_MODULE_DB_ID.subscribe ? RECORD_KEY : `${RECORD_KEY}_${moduleId}`;
    this.keep(recordKey, 'lastPopTime', 'expirationTime');
    MsgHandler.registerListeners(this, { [BaseMsg.SDK_SUBSCRIBE_SUCCESS]: this.onSubscribed });
    // The follow module hears the answer.
    SdkBridgeQVSDKV7.getFollowOfficialAccountState();
  }

  getSubscribeId(): number {
    return this.configSubscribeId;
  }

  subscribe(): void {
    SdkBridgeQVSDKV7.addSubscribe(this.getSubscribeId());
  }

  /** Why the player cannot subscribe; null when he can. */
  checkSubscribe(): string | null {
    return firstReason(this.slotChecks);
  }

  canPop(): boolean {
    if (this.checkSubscribe()) return false;
    const cooldownS = CopManager.getNumberValue(COP_DB_ID.i_subscribe_pop_cd);
    return !cooldownS || time() - this.lastPopTime > cooldownS;
  }

  override isTriggerEnabled(index: number): boolean {
    return this.canPop() && super.isTriggerEnabled(index);
  }

  override onTrigger(): void {
    this.lastPopTime = time();
    this.openOwnPanel('订阅面板未配置！');
  }

  private param(index: number): number | undefined {
    const params = this.row?.params;
    return (Array.isArray(params) && Number(params[index])) || undefined;
  }

  /** The id may come back as a text, or as the list of one that was sent. */
  private onSubscribed({ subscribeId }: { subscribeId: unknown }): void {
    if (Number(subscribeId) !== this.configSubscribeId) return;
    const now = time();
    this.expirationTime = now - calcTimeInDay(now) + DAY_S + this.configExpirationSecond;
    this.saveRecord();
    this.giveRewards(FrameworkAdapter.ITEM_CHANGE_REASON_SUBSCRIBE);
  }
}
