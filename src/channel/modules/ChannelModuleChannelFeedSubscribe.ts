/*
 * Subscribes the player to the host's feed and marks the one-time reward as received. The
 * constructor loads the record and asks the host for the present status; slots and
 * `requestSubscribe` then share the same checks. The host's answer ends in `onSubscribed` or
 * `onRefused`, and both save.
 */
import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { time } from '../../core/helpers/clock';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { guard } from '../../platform/engine/guard';
import { ChannelManager } from '../ChannelManager';
import { ChannelModuleBase } from './ChannelModuleBase';
import { firstReason, type SlotCheck, supports } from './slotChecks';
import { isToday } from './today';

/** The host's number for the feed that reminds players of the game. */
export const FEED_SCENE = 3;

export class ChannelModuleChannelFeedSubscribe extends ChannelModuleBase {
  /**
   * Not kept in the record: the host is asked at each start, and it stays false until the host
   * says otherwise.
   */
  bSubscribed = false;
  bReceived = false;
  lastSubscribeFailTime = 0;

  /**
   * The order decides which reason is told: `firstReason` stops at the first check that fails.
   */
  protected override readonly slotChecks: SlotCheck[] = [
    supports('isSupportChannelFeedSubscribe'),
    [() => !this.bSubscribed, '已订阅'],
    [() => !isToday(this.lastSubscribeFailTime), '今日订阅失败'],
  ];

  constructor(moduleId: string) {
    super(moduleId);
    // This must come after `super`, since the field initialisers of this class run between the two
    // and would wipe out loaded values.
    this.keep('ChannelModuleChannelFeedSubscribe', 'bReceived', 'lastSubscribeFailTime');
    console.log('查询抖音推流订阅状态');
    SdkBridgeQVSDKV7.checkChannelFeedSubscribeStatus(FEED_SCENE, null, ({ code, status }) => {
      if (code === 1) this.bSubscribed = status === 1;
    });
  }

  static get inst() {
    return ChannelManager.getModule<ChannelModuleChannelFeedSubscribe>(
      CHANNEL_MODULE_DB_ID.channel_feed_subscribe,
    );
  }

  /** Why the player cannot subscribe; null when he can. */
  checkSubscribe(): string | null {
    return firstReason(this.slotChecks);
  }

  requestSubscribe(): void {
    if (this.checkSubscribe()) return;
    SdkBridgeQVSDKV7.requestChannelFeedSubscribe(FEED_SCENE, null, ({ code, msg }) => {
      if (code === 1) this.onSubscribed();
      else this.onRefused(msg);
    });
  }

  private onSubscribed(): void {
    // Read before the next line sets `bReceived`. A player who leaves the feed and subscribes
    // again gets no second reward.
    const bFirstTime = !this.bReceived;
    this.bSubscribed = this.bReceived = true;
    this.saveRecord();
    if (bFirstTime) guard(() => this.giveRewards(FrameworkAdapter.ITEM_CHANGE_REASON_JUMP_GAME_REWARD));
  }

  private onRefused(msg: string): void {
    // A refusal closes the slot and blocks new requests for the rest of the day, also after a
    // restart, as the time is saved.
    this.lastSubscribeFailTime = time();
    this.saveRecord();
    FrameworkAdapter.TipManager_showMsgTip(msg);
  }
}
