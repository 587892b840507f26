/*
 * Keeps the account's VIP record and answers for the level, the ad counts, the benefits, the daily
 * reward and the gifts of the levels. The server leads: takeUpdate merges its push, raises the
 * dirty flag and sends MSG_VIP_REFRESH, while the daily reward and the gifts are written from the
 * replies to their own requests. Watching an ad therefore changes nothing until the server has
 * answered. The exception is the day's ad revenue, which the client turns over by itself when it
 * is read.
 */
import { type SHOP_CATEGORY, VIP_BENEFITS } from '../../config/Const';
import { db } from '../../config/db';
import { AD_EVENT_DB_ID } from '../../config/ids/AD_EVENT_DB_ID';
import { Panels } from '../../config/Panels';
import type { Row } from '../../config/tables';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { ChangeFlag } from '../../core/ChangeFlag';
import { links } from '../../core/links';
import { type AccountRecordOf, kept } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { mgrGame } from '../../login/mgrGame';
import { claim } from '../../net/claim';
import { refuseWithTip } from '../../net/operation';
import type { Pushes } from '../../net/Protocol';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import type { Attributes } from '../../role/attributeSums';
import { ownRole } from '../../role/ownRole';
import { mgrPanelQueue } from '../../ui/feedback/mgrPanelQueue';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { vipBenefits } from '../privilegeSums';
import { priceFactorOf } from '../store/shopRules';
import { type GiftState, hasNextVipLevel, maxVipLevel } from './vipRules';

declare module '../../net/Protocol' {
  interface Protocol {
    vip_obtain_reward(param: Empty): { lastObtainRewardTime: number; itemDatas: ItemStack[] };
    vip_gift_ad_count(param: { vipLevel: number }): {
      vipLevel: number;
      state: GiftState;
      itemDatas: ItemStack[];
    };
    debug_vip_add_level(): void;
    debug_vip_reset_level(): void;
  }
  // The push leaves out giftStates, which reportGiftAd writes from its own reply.
  interface Pushes {
    vip_update: Omit<AccountRecords['mgrVip'], 'giftStates'>;
  }
  interface AccountRecords {
    mgrVip: AccountRecordOf<typeof mgrVip>;
  }
}

type Done = (ok: boolean) => void;

/** The account's VIP level, which grows with the ads that it watches, and what that gives. */
export class mgrVip extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrVip';

  static vipLevel = 0;
  static bUnlocked = false;
  /** Towards the next level. */
  static adCount = 0;
  static unlockAdCount = 0;
  static lastObtainRewardTime = 0;
  /** By level. */
  static giftStates: Record<number, GiftState | undefined> = {};
  /** The higher it is, the less an ad pays in the phoenix shop's currency. It begins anew each day. */
  static adRevenueLevel = 0;
  static adRevenueCounter = 0;
  static lastAdRevenueTime = 0;
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, {
    vipLevel: 'serverAccount',
    bUnlocked: 'serverAccount',
    adCount: 'serverAccount',
    unlockAdCount: 'serverAccount',
    lastObtainRewardTime: 'serverAccount',
    giftStates: 'serverAccount',
    adRevenueLevel: 'serverAccount',
    adRevenueCounter: 'serverAccount',
    lastAdRevenueTime: 'serverAccount',
  });

  protected static override readonly pushes: PushHandlers = {
    vip_update: (data, { code }) => {
      // A failed push is dropped whole: no field changes, and neither the flag nor the message
      // goes out.
      if (code === SERVER_ERROR_CODE.SUCCESS) this.takeUpdate(data);
    },
  };

  static get baseConfig(): Row<'vip_base_config_db'> {
    // The settings sit in row 1, and callers use them without a check, so the table must hold that
    // row.
    return db.get_from_vip_base_config_db(1)!;
  }

  static override onLoad(): void {
    super.onLoad();
    // A freshly loaded record counts as a change, even before the first push.
    this.changed.raise();
  }

  static isVipDataDirty(): boolean {
    // Asking also clears the flag, so one change is reported to one caller only.
    return this.changed.take();
  }

  static setVipDataDirty(bDirty = true): void {
    if (bDirty) this.changed.raise();
    else this.changed.take();
  }

  // ---- the level ----

  static isUnlock(): boolean {
    return this.bUnlocked;
  }

  static getVipLevel(): number {
    // A locked account counts as level 0, whatever vipLevel holds. PanelVipUnlock relies on this
    // to tell progress from success.
    return this.bUnlocked ? this.vipLevel : 0;
  }

  static isHasNextLevel(level: number): boolean {
    return hasNextVipLevel(level);
  }

  static getMaxVipLevel(): number {
    return maxVipLevel();
  }

  static getAdCount(): number {
    return this.adCount;
  }

  static getUnlockAdCount(): number {
    return this.unlockAdCount;
  }

  /** The server counts the ad, and pushes what comes of it. */
  static tryUnlockVip(): void {
    mgrGame.watchAd(AD_EVENT_DB_ID.reward_vip_unlock);
  }

  /**
   * The day is turned on reading, so this getter may write to the record before it answers.
   */
  static getAdRevenueLevel(): number {
    this.turnAdRevenueDay();
    return this.adRevenueLevel;
  }

  static getAdRevenueCounter(): number {
    this.turnAdRevenueDay();
    return this.adRevenueCounter;
  }

  static debugAddVipLevel(callback?: Done): void {
    if (this.getVipLevel() === this.getMaxVipLevel()) return;
    request(CLIENT_2_SERVER_CMD.DEBUG_VIP_ADD_LEVEL, null, { done: (ok) => callback?.(ok) });
  }

  static debugResetVipLevel(callback?: Done): void {
    request(CLIENT_2_SERVER_CMD.DEBUG_VIP_RESET_LEVEL, null, { done: (ok) => callback?.(ok) });
  }

  // ---- benefits ----

  static getBenefits(level?: number): Attributes {
    // No level, or level 0, means the account's own vipLevel.
    return vipBenefits(ownRole, level || this.vipLevel);
  }

  static getEquipSocketingSuccessRateBonus(): number {
    return this.getBenefits()[VIP_BENEFITS.EQUIP_SOCKETING_SUCCESS_RATE] ?? 0;
  }

  static getAybssTicketFreeAmount(): number {
    return this.getBenefits()[VIP_BENEFITS.AYBSS_TICKET_FREE_AMOUNT] ?? 0;
  }

  /** What is left of a price, from 0 to 1. */
  static getShopGoodsDiscount(category: SHOP_CATEGORY): number {
    return priceFactorOf(ownRole, category);
  }

  static getEquipBreakDownRatio(): number {
    return this.getBenefits().EQUIP_BREAK_DOWN_RATIO ?? 0;
  }

  static getPetBreakDownRatio(): number {
    return this.getBenefits().PET_BREAK_DOWN_RATIO ?? 0;
  }

  static getStageRewardMaxMultiple(): number {
    // Without the benefit the multiple is 1, not 0, since a factor of 0 would wipe out what it
    // multiplies.
    return this.getBenefits().MAX_MULTIPLE ?? 1;
  }

  // ---- the daily reward ----

  static isObtainedReward(): boolean {
    return !mgrGameTimer.isNextDay(this.lastObtainRewardTime, mgrGameTimer.getRealWorldTime());
  }

  static canObtain(): boolean {
    return this.bUnlocked && !this.isObtainedReward();
  }

  static geObtaintLeftTime(): number {
    // An account that has not claimed yet has nothing to wait for. After a claim, the wait runs to
    // the reset that follows it, and stays at 0 once that has passed.
    if (!this.lastObtainRewardTime) return 0;
    return Math.max(
      0,
      mgrGameTimer.getDailyResetTime(this.lastObtainRewardTime) - mgrGameTimer.getRealWorldTime(),
    );
  }

  /**
   * True means only that the claim was sent; its outcome goes to the callback. Both refusals come
   * before the request, the locked one first.
   */
  static obtainReward(callback?: Done): boolean {
    if (this.getVipLevel() <= 0) return refuseWithTip('未解锁!', callback);
    if (this.isObtainedReward()) return refuseWithTip('今日已领取!', callback);
    claim(
      CLIENT_2_SERVER_CMD.VIP_OBTAIN_REWARD,
      {},
      {
        take: (reply) => {
          // This stores the new lastObtainRewardTime, from which isObtainedReward refuses a second
          // claim on the same day.
          this.takeKept(reply);
          return reply.itemDatas;
        },
      },
      callback,
    );
    return true;
  }

  // ---- the levels' gifts ----

  static getGiftAdCount(level: number): number {
    // Asking about a level without a state creates an empty one in giftStates, so the read also
    // writes.
    return (this.giftStates[level] ??= { adCount: 0, bObtained: false }).adCount;
  }

  static isGiftUnlock(level: number): boolean {
    return level <= this.vipLevel;
  }

  static isGiftCanObtain(level: number, bShowTip = false): boolean {
    // The gift counts as claimed once its ads are all counted: with 3 needed, 2 leaves it open and
    // 3 closes it. A level without a config row needs 0, so it is refused as claimed.
    const bDone = this.getGiftAdCount(level) >= (db.get_from_vip_db(level, true)?.giftAdCount ?? 0);
    // A locked level is named as such first, whatever its count. With no refusal this is false,
    // which lets the same value serve as tip and as answer.
    const refusal = this.isGiftUnlock(level) ? bDone && '已领取' : '尚未解锁';
    if (refusal && bShowTip) mgrTip.showMsgTip(refusal);
    return !refusal;
  }

  /** Plays one of the ads that the gift takes. */
  static tryObtainGift(level: number, callback?: Done): boolean {
    if (!this.isGiftCanObtain(level, true)) {
      callback?.(false);
      return false;
    }
    // The row must exist by now, because isGiftCanObtain refuses a level that has none. Only an ad
    // that ended well is reported; otherwise the callback gets false.
    mgrGame.watchAd(
      db.get_from_vip_db(level)!.giftAdEventId,
      (ok) => (ok ? this.reportGiftAd(level, callback) : callback?.(false)),
      '视频触发失败！',
    );
    return true;
  }

  private static reportGiftAd(level: number, callback?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.VIP_GIFT_AD_COUNT,
      { vipLevel: level },
      {
        exclusive: true,
        persistent: true,
        failTip: '领取失败！',
        // A reply without a level is about the level asked for, and one without items has only
        // counted an ad.
        onOk: ({ vipLevel = level, state, itemDatas = [] }) => {
          if (state) this.giftStates[vipLevel] = state;
          // The new state is already stored here, so an ad that brings no gift yet still moves the
          // count, without a tip.
          if (!itemDatas.length) return;
          mgrTip.addGotItemTips(itemDatas);
          mgrTip.showMsgTip('领取成功！');
        },
        done: (ok) => callback?.(ok),
      },
    );
  }

  private static takeUpdate(data: Partial<Pushes['vip_update']>): void {
    // Read before the merge, since afterwards there is no telling whether the push changed the
    // level.
    const before = this.vipLevel;
    // The four zeros stand in for fields that the push leaves out, and data, spread after them,
    // wins where it has a value. An absent vipLevel gets no such default.
    this.takeKept({
      adRevenueLevel: 0,
      adRevenueCounter: 0,
      lastAdRevenueTime: 0,
      unlockAdCount: 0,
      ...data,
    });
    // The flag goes up after the merge and before the message, so a listener that checks it finds
    // both the flag and the new values.
    this.changed.raise();
    // A reset to level 0 has nothing to celebrate, and no level below it to show.
    if (this.vipLevel !== before && this.vipLevel > 0)
      mgrPanelQueue.tryAddPanel('GOTITEM', Panels.PanelVipLevelUp);
    MsgHandler.sendMsg(MESSAGE.MSG_VIP_REFRESH);
  }

  /** The server does the same at the day's first ad. */
  private static turnAdRevenueDay(): void {
    const now = mgrGameTimer.getRealWorldTime();
    // On a new day the level restarts at 1 and the counter at 0. Storing now as the last time
    // keeps later reads of that day from resetting them again.
    if (mgrGameTimer.isNextDay(this.lastAdRevenueTime, now))
      this.takeKept({ adRevenueLevel: 1, adRevenueCounter: 0, lastAdRevenueTime: now });
  }
}

declare module '../../core/links' {
  interface Links {
    mgrVip: typeof mgrVip;
  }
}
// Runs as the module loads, so links.mgrVip is there only after something has imported this
// module.
links.mgrVip = mgrVip;
