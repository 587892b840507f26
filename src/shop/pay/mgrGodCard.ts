/*
 * Answers what the role's privilege cards grant and handles their daily reward. The level comes
 * from the role's own data on each call, while the day's ad count and the time of the last claim
 * are kept here from server pushes and claim replies. Most benefit getters read one key of
 * getBenefits and fall back to a neutral value. Changes in the amount of either card raise a dirty
 * flag, which its reader clears, and messages tell the panels when to redraw.
 */
import { GOD_CARD_LEVEL, ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { claim } from '../../net/claim';
import { refuseWithTip } from '../../net/operation';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import type { Attributes } from '../../role/attributeSums';
import { ownRole } from '../../role/ownRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { godCardBenefits, godCardLevelOf, isFreeOfAds } from '../privilegeSums';
import { isToday } from './payRules';

declare module '../../net/Protocol' {
  interface Protocol {
    god_card_obtain_daily_reward(): { lastObtainRewardTime: number; itemDatas: ItemStack[] };
    DEBUG_GOD_CARD_RESET_LEVEL(): void;
  }
  interface Pushes {
    god_card_update: RoleRecordOf<typeof mgrGodCard>;
    convert_ad_ticket_to_currency: { rewards: ItemStack[] };
  }
  interface RoleRecords {
    mgrGodCard: RoleRecordOf<typeof mgrGodCard>;
  }
}

/** The privilege cards: a player has the level of the best one that he owns. */
export class mgrGodCard extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrGodCard';

  /** As the server counts them. */
  static todayAdCount = 0;
  static lastObtainRewardTime = 0;
  private static bDataDirty = true;

  static override readonly recordFields = kept(this, {
    todayAdCount: 'serverRole',
    lastObtainRewardTime: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    // A field that the push leaves out is stored as 0 and does not keep its former value.
    god_card_update: ({ lastObtainRewardTime = 0, todayAdCount = 0 }) => {
      // This has to be read before the new data is taken. Comparing it with the state afterwards
      // shows the tip just when ads become free, and not again with later pushes.
      const bWasFree = this.isFreeAd();
      this.takeKept({ lastObtainRewardTime, todayAdCount });
      if (!bWasFree && this.isFreeAd()) mgrTip.showMsgTip('当日免广告权益已激活');
      MsgHandler.sendMsg(MESSAGE.MSG_GOD_CARD_UPDATE_UI);
    },
    convert_ad_ticket_to_currency: ({ rewards }) => mgrTip.addGotItemTips(rewards ?? []),
  };

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        if (itemId === ITEM_ID.GOD_CARD_1 || itemId === ITEM_ID.GOD_CARD_2) this.setGodCardDataDirty(true);
      },
    });
    // The flag also starts out raised after a load, so that the first reader works from the new
    // role's cards.
    this.setGodCardDataDirty(true);
  }

  /**
   * Asking is not free of effect: the flag is lowered by the read. After one change the first
   * caller gets true and a second one gets false, so two independent readers would take the signal
   * from each other.
   */
  static isGodCardDataDirty(): boolean {
    const bDirty = this.bDataDirty;
    this.bDataDirty = false;
    return bDirty;
  }

  static setGodCardDataDirty(bDirty: boolean): void {
    this.bDataDirty = bDirty;
  }

  static get baseConfig(): Row<'gad_card_base_config_db'> {
    // The configuration is the single row with id 1. Callers get it as always present, so the
    // table has to contain it.
    return db.get_from_gad_card_base_config_db(1)!;
  }

  static getGodCardLevel(): GOD_CARD_LEVEL {
    return godCardLevelOf(ownRole);
  }

  static isHaveCard1(): boolean {
    return ownRole.amountOf(ITEM_ID.GOD_CARD_1) > 0;
  }

  static isHaveCard2(): boolean {
    return ownRole.amountOf(ITEM_ID.GOD_CARD_2) > 0;
  }

  static isFreeAd(): boolean {
    return isFreeOfAds(ownRole);
  }

  static getTodayAdCount(): number {
    return this.todayAdCount;
  }

  static debugResetGodCardLevel(callback?: (ok: boolean) => void): void {
    request(CLIENT_2_SERVER_CMD.DEBUG_GOD_CARD_RESET_LEVEL, null, { done: (ok) => callback?.(ok) });
  }

  // ---- the daily reward ----

  static getGodCardDailyRewardInfo(level?: GOD_CARD_LEVEL): [string, number][] | undefined {
    return this.rowOf(level)?.dailyRewards;
  }

  static isObtainedReward(): boolean {
    return isToday(ownRole, this.lastObtainRewardTime);
  }

  static canObtain(): boolean {
    // Without a card nothing is due, even if no reward has been claimed today.
    return this.getGodCardLevel() !== GOD_CARD_LEVEL.none && !this.isObtainedReward();
  }

  /** Seconds until the next claim. */
  static getObtaintLeftTime(): number {
    // The wait runs from the last claim to the daily reset that belongs to it. A reset at 1000
    // seen at 940 leaves 60 seconds, and one that has passed gives 0, not a negative number.
    return Math.max(0, mgrGameTimer.getDailyResetTime(this.lastObtainRewardTime) - ownRole.nowS());
  }

  static obtainReward(callback?: (ok: boolean) => void): void {
    // A second claim on the same day is refused here with a tip, and no request is sent.
    if (this.isObtainedReward()) {
      refuseWithTip('今日已领取!', callback);
      return;
    }
    claim(
      CLIENT_2_SERVER_CMD.GOD_CARD_OBTAIN_DAILY_REWARD,
      null,
      {
        // The claim time is stored while the reply is being taken, so isObtainedReward has what it
        // needs from the reply itself, without a separate push. The returned items are what the
        // claim hands out.
        take: (reply) => {
          this.takeKept(reply);
          return reply.itemDatas;
        },
      },
      (ok) => {
        // The caller's callback runs before the message, and it hears of failure as well. The red
        // points are refreshed after a success alone.
        callback?.(ok);
        if (ok) MsgHandler.sendMsg(MESSAGE.MSG_GOD_CARD_RED_POINT_UPDATE);
      },
    );
  }

  // ---- benefits; without a level, those of the role's own ----

  static getShowBenefits(level?: GOD_CARD_LEVEL): Attributes {
    // The table's pairs become an object, so of two pairs with the same key the later one counts.
    // A level without a row gives an empty object.
    return Object.fromEntries(this.rowOf(level)?.showBenefits ?? []);
  }

  static getBenefits(level?: GOD_CARD_LEVEL): Attributes {
    // A level of 0 is treated like a missing one, so the benefits are then those of the role's own
    // level.
    return godCardBenefits(ownRole, level || undefined);
  }

  /** The highest speed level of a battle that the player may choose. */
  static getMainGameSpeed(): number {
    return this.getBenefits().MAIN_GAME_SPEED ?? 0;
  }

  static getEnergyUpLimitAddValue(): number {
    return this.getBenefits().ENERGY_UP_LIMIT_ADD_VALUE ?? 0;
  }

  static getEnergyRecoverSpeedAddRatio(): number {
    return this.getBenefits().ENERGY_RECOVER_SPEED_ADD_RATIO ?? 0;
  }

  static getStageRewardMaxMultiple(): number {
    // A multiple falls back to 1, which leaves a reward unchanged, whereas the added values and
    // ratios around it fall back to 0.
    return this.getBenefits().MAX_MULTIPLE ?? 1;
  }

  static getMainKillDropAddRatio(): number {
    return this.getBenefits().MAIN_KILL_DROP_ADD_RATIO ?? 0;
  }

  static getMonthCardAddRatio(): number {
    return this.getBenefits().MONTH_CARD_ADD_RATIO ?? 0;
  }

  static getWorldBossPointAddRatio(): number {
    return this.getBenefits().WORLD_BOSS_POINT_ADD_RATIO ?? 0;
  }

  static getDailyGiftAddRatio(): number {
    return this.getBenefits().DAILY_GIFT_ADD_RATIO ?? 0;
  }

  static getVipExpAddRatio(): number {
    return this.getBenefits().VIP_EXP_ADD_RATIO ?? 0;
  }

  private static rowOf(level?: GOD_CARD_LEVEL) {
    // As in getBenefits, a level that is missing or 0 means the role's own. The result may be
    // undefined, which is why the callers use optional access.
    return db.get_from_god_card_db(level || this.getGodCardLevel(), true);
  }
}
