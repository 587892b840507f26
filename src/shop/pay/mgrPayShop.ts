/*
 * Keeps a role's cards, daily gifts and first-charge gift, and lets the player buy with pay
 * currency and claim what is due. Whether something is owned, valid or claimable is asked of
 * payRules with ownRole; the class adds the tips, the requests and the red point. Purchases and
 * claims are checked here before anything is sent, so a plain refusal costs no request. Replies
 * and pushes both end in takeKept, which brings the record fields up to date, and screens are then
 * told by message where one is sent. Two flags outside the record remember what has happened in
 * this run.
 */
import { sprintManagerOfCategory } from '../../activities/sprint/sprintManagers';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { DAY_S } from '../../core/helpers/calendar';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { claim } from '../../net/claim';
import { refuseWithTip } from '../../net/operation';
import { isDropped, request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { StatisticalManager } from '../../net/StatisticalManager';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { ownRole } from '../../role/ownRole';
import { mgrPanelQueue } from '../../ui/feedback/mgrPanelQueue';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { mgrPayCurrency } from './mgrPayCurrency';
import type { RewardsInfo } from './orders';
import * as rules from './payRules';

/**
 * Gets false when an action is refused here or declined by the player, as well as when the request
 * fails.
 */
type Done = ((ok: boolean) => void) | null;
type ShopRecord = RoleRecordOf<typeof mgrPayShop>;
/**
 * The reply to a claim names its fields as the record does, so that it can be merged as it is. The
 * items gained come beside them.
 */
type Claimed<Field extends keyof ShopRecord> = Pick<ShopRecord, Field> & { itemDatas: ItemStack[] };

/**
 * Lies beneath each pay_card_update, so a card that the push leaves out is reset and does not keep
 * its old times. A push of monthCardOpenTime alone sets lifetimeCardOpenTime to 0.
 */
const NO_CARDS = {
  lifetimeCardOpenTime: 0,
  monthCardOpenTime: 0,
  monthCardDuration: 0,
  monthCardPlusOpenTime: 0,
  monthCardPlusDuration: 0,
};
/**
 * Lies beneath the first-charge push and the claim's reply; a counter missing from either becomes
 * 0.
 */
const NOTHING_CLAIMED = { firstChargeGiftObtainDays: 0, lastFirstChargeGiftObtainTime: 0 };

declare module '../../net/Protocol' {
  interface Protocol {
    use_pay_currency_to_buy(param: { payId: string }): { rewardsInfo: RewardsInfo };
    pay_obtain_month_card(): Claimed<'lastMonthCardObtainTime'>;
    pay_obtain_month_card_plus(): Claimed<'lastMonthCardPlusObtainTime'>;
    pay_obtain_lifetime_card(): Claimed<'lastLifetimeCardObtainTime'>;
    pay_obtain_free_gift(): Claimed<'lastFreeGiftObtainTime'>;
    first_charge_gift_obtain_reward(param: {
      day: number;
    }): Claimed<keyof typeof NOTHING_CLAIMED> & { equipmentDatas: ItemStack[] };
  }
  interface Pushes {
    pay_card_update: Partial<typeof NO_CARDS>;
    first_charge_gift_update: typeof NOTHING_CLAIMED & { firstChargeGiftBuyTime: number };
  }
  interface RoleRecords {
    mgrPayShop: ShopRecord;
  }
}

const PURCHASE_EVENT = 72012;

/**
 * For each card, its name for the tips and the command that claims it. The keys must match
 * rules.Card, because obtainCard looks them up by it.
 */
const CARD_CLAIMS = {
  monthCard: ['月卡', CLIENT_2_SERVER_CMD.PAY_OBTAIN_MONTH_CARD],
  monthCardPlus: ['至尊月卡', CLIENT_2_SERVER_CMD.PAY_OBTAIN_MONTH_CARD_PLUS],
  lifetimeCard: ['终身卡', CLIENT_2_SERVER_CMD.PAY_OBTAIN_LIFETIME_CARD],
} as const;

/**
 * Serves two sources of codes: the verdict reached here before a claim, and the server's answer
 * when a claim fails. For the verdict, a code without a text means that the day can be claimed, so
 * a new kind of refusal needs its entry here.
 */
const FIRST_CHARGE_REASONS: Readonly<Record<number, string | undefined>> = {
  [SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_NOT_BUY]: '首充礼包未购买',
  [SERVER_ERROR_CODE.OBTAINED]: '该天奖励已领取',
  [SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_PREV_DAY_NOT_OBTAINED]: '请先领取前一天的奖励',
  [SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_NOT_NEXT_DAY]: '请明天再来领取',
  [SERVER_ERROR_CODE.PARAM_ERROR]: '参数错误',
  [SERVER_ERROR_CODE.CONFIG_NOT_FOUND]: '配置未找到',
};

/** The role's cards and gifts, and the one way to buy a row of `pay_db`. */
export class mgrPayShop extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPayShop';

  static lifetimeCardOpenTime = 0;
  static monthCardOpenTime = 0;
  static monthCardPlusOpenTime = 0;
  /** In days, like the next. */
  static monthCardDuration = 0;
  static monthCardPlusDuration = 0;
  /** When each daily gift was last bought. */
  static buyedGifts: Record<string, number> = {};
  static lastLifetimeCardObtainTime = 0;
  static lastMonthCardObtainTime = 0;
  static lastMonthCardPlusObtainTime = 0;
  static lastFreeGiftObtainTime = 0;
  static firstChargeGiftBuyTime = 0;
  static firstChargeGiftObtainDays = 0;
  static lastFirstChargeGiftObtainTime = 0;
  /** Stays set for the run, also through a change of roles. */
  private static bFirstChargeGiftOpened = false;
  /**
   * The answer from the last call of isMonthCardDataDirty. It starts as false, so a role whose
   * card is already valid counts as changed at the first call.
   */
  private static bHadMonthCard = false;

  /**
   * What is listed here belongs to the role's record. The two private flags are left out, as they
   * concern the run and not the role.
   */
  static override readonly recordFields = kept(this, {
    lifetimeCardOpenTime: 'serverRole',
    monthCardOpenTime: 'serverRole',
    monthCardDuration: 'serverRole',
    monthCardPlusOpenTime: 'serverRole',
    monthCardPlusDuration: 'serverRole',
    buyedGifts: 'serverRole',
    lastLifetimeCardObtainTime: 'serverRole',
    lastMonthCardObtainTime: 'serverRole',
    lastMonthCardPlusObtainTime: 'serverRole',
    lastFreeGiftObtainTime: 'serverRole',
    firstChargeGiftBuyTime: 'serverRole',
    firstChargeGiftObtainDays: 'serverRole',
    lastFirstChargeGiftObtainTime: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    // The order of the spreads matters: what the push says must lie over the zeros.
    pay_card_update: (data) => this.takeKept({ ...NO_CARDS, ...data }),
    first_charge_gift_update: (data) => {
      // Merged before the message goes out, so that listeners read the new days and times.
      this.takeKept({ ...NOTHING_CLAIMED, firstChargeGiftBuyTime: 0, ...data });
      MsgHandler.sendMsg(MESSAGE.ON_FIRST_CHARGE_GIFT_UPDATE);
    },
  };

  /** It changes with the clock, so it is not cached. */
  static override getRedPointAmount(): number {
    // Gives 0 or 1, however many of the three are waiting.
    return Number(
      !this.isFreeGiftObtained() || this.isMonthCardObtainable() || this.isMonthCardPlusObtainable(),
    );
  }

  // ---- purchases ----

  static usePayCurrencyToBuy(payId: string, callback?: Done): void {
    // The checks run from the most basic to the last, and the first that applies ends the attempt.
    // A sprint is looked for only when the row exists, because its category comes from the row.
    const row = db.get_from_pay_db(payId, true);
    const ownedTip = rules.ownedTip(ownRole, payId);
    const sprint = row && sprintManagerOfCategory(row.category);
    if (!row) {
      refuseWithTip('配置不存在', callback);
    } else if (ownedTip) {
      refuseWithTip(ownedTip, callback);
    } else if (sprint && sprint.isCanObtainGift(payId, true) !== SERVER_ERROR_CODE.SUCCESS) {
      // The caller is told of the refusal, but this branch adds no tip of its own.
      callback?.(false);
    } else if (mgrPayCurrency.getCurrencyCount() < row.price) {
      // Reached when the balance is below the price; an equal balance is enough. With 50 in hand
      // and a price of 60, the player sees the tip and is offered the currency panel once the
      // prices have come. The purchase itself ends here and is not resumed after he has paid.
      mgrPayCurrency.showCurrencyNotEnoughTip();
      mgrPayCurrency.tryShowCurrencyPanel();
      callback?.(false);
    } else {
      const question = `是否确定花费【${row.price}】${mgrPayCurrency.getCurrencyName()}购买【${row.name}】 ? `;
      // Declining also answers the callback, so a caller that waits for the outcome is not left
      // hanging.
      const decline = (): void => void callback?.(false);
      mgrTip.alertPrompt2('提示', question, '确定', '算了', () => this.buy(payId, callback), decline);
    }
  }

  /**
   * Merges what a purchase has changed and then tells the screens; the other order would make them
   * draw the old state.
   */
  static doTakePayReward(rewardsInfo: RewardsInfo): void {
    this.takeKept(rewardsInfo);
    MsgHandler.sendMsg(MESSAGE.ON_PAY_CARD_REFRESH);
  }

  private static buy(payId: string, callback?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.USE_PAY_CURRENCY_TO_BUY,
      { payId },
      {
        exclusive: true,
        failTip: '购买失败',
        onOk: ({ rewardsInfo }) => {
          // A reply without rewardsInfo still counts as a purchase: the record stays as it is, and
          // the list of gained items is empty.
          if (rewardsInfo) this.doTakePayReward(rewardsInfo);
          mgrTip.addGotItemTips(rewardsInfo?.itemDatas ?? []);
          // Nothing here lowers the balance. It is set by the push in mgrPayCurrency, so the event
          // carries whichever count is known at this moment.
          StatisticalManager.commonEvent(PURCHASE_EVENT, payId, mgrPayCurrency.getCurrencyCount());
          mgrTip.showMsgTip('购买成功');
        },
        done: (ok) => callback?.(ok),
      },
    );
  }

  // ---- cards ----

  static isMonthCardVaild(): boolean {
    return rules.isCardValid(ownRole, 'monthCard');
  }
  static isMonthCardPlusVaild(): boolean {
    return rules.isCardValid(ownRole, 'monthCardPlus');
  }
  static isLifetimeCardVaild(): boolean {
    return rules.isCardValid(ownRole, 'lifetimeCard');
  }

  static isMonthCardObtainable(): boolean {
    return rules.isCardObtainable(ownRole, 'monthCard');
  }
  static isMonthCardPlusObtainable(): boolean {
    return rules.isCardObtainable(ownRole, 'monthCardPlus');
  }
  static isLifetimeCardObtainable(): boolean {
    return rules.isCardObtainable(ownRole, 'lifetimeCard');
  }

  static getMonthCardLeftDays(): number {
    return this.getCardLeftDays('monthCard');
  }
  static getMonthCardPlusLeftDays(): number {
    return this.getCardLeftDays('monthCardPlus');
  }
  /**
   * Rounds up, so a card that has half a day left shows 1 and one with a day and a half shows 2.
   * It shows 0 when no time is left.
   */
  static getCardLeftDays(card: rules.Card): number {
    return Math.ceil(rules.cardTimeLeft(ownRole, card) / DAY_S);
  }

  static obtainMonthCard(callback?: Done): void {
    this.obtainCard('monthCard', callback);
  }
  static obtainMonthCardPlus(callback?: Done): void {
    this.obtainCard('monthCardPlus', callback);
  }
  static obtainLifetimeCard(callback?: Done): void {
    this.obtainCard('lifetimeCard', callback);
  }
  /**
   * The three public claims meet here. Validity is checked before the day's claim, so that a card
   * which is not open is reported as such and not as already claimed.
   */
  static obtainCard(card: rules.Card, callback?: Done): void {
    const [name, cmd] = CARD_CLAIMS[card];
    if (!rules.isCardValid(ownRole, card)) refuseWithTip(`${name}未开通`, callback);
    else if (!rules.isCardObtainable(ownRole, card)) refuseWithTip('已领取', callback);
    else claim(cmd, null, { failTip: `${name}领取失败`, take: (reply) => this.takeClaim(reply) }, callback);
  }

  /** Whether the month card, which adds to the role's attributes, has begun or ended since the last asking. */
  static isMonthCardDataDirty(): boolean {
    // Asking uses up the change: the old answer is read, overwritten, and then compared. When the
    // card has just begun, the first call gives true and the second false, so a second caller
    // would miss the change.
    const bHad = this.bHadMonthCard;
    this.bHadMonthCard = this.isMonthCardVaild();
    return bHad !== this.bHadMonthCard;
  }

  // ---- daily gifts ----

  static isGiftBuyed(payId: string): boolean {
    return rules.isGiftBought(ownRole, payId);
  }

  static isCanBuyMotherGift(payId: string): boolean {
    return rules.canBuyBundle(ownRole, payId);
  }

  /**
   * Just the time of the last claim is kept, so the gift becomes free again when that time is no
   * longer today, without any reset.
   */
  static isFreeGiftObtained(): boolean {
    return rules.isToday(ownRole, this.lastFreeGiftObtainTime);
  }

  static obtainFreeGift(callback?: Done): void {
    if (this.isFreeGiftObtained()) refuseWithTip('已领取', callback);
    else
      claim(
        CLIENT_2_SERVER_CMD.PAY_OBTAIN_FREE_GIFT,
        null,
        { failTip: '免费礼包领取失败', take: (reply) => this.takeClaim(reply) },
        callback,
      );
  }

  /**
   * The common end of the claims for cards, the free gift and the first-charge gift. It merges the
   * new claim times and hands the items back to claim, as an empty list when the reply has none.
   */
  private static takeClaim(reply: Partial<Claimed<keyof ShopRecord>>): ItemStack[] {
    this.takeKept(reply);
    return reply.itemDatas ?? [];
  }

  // ---- the first-charge gift ----

  static isFirstChargeGiftPurchased(): boolean {
    // The time of purchase doubles as the flag; 0 stands for not bought.
    return this.firstChargeGiftBuyTime > 0;
  }

  /**
   * Turns the verdict into a text, and the lack of a text into a yes. OBTAINED gives [false,
   * '该天奖励已领取'], while a code that is not in the table gives [true, ''].
   */
  static checkFirstChargeGiftCondition(day: number): [bClaimable: boolean, reason: string] {
    const reason = FIRST_CHARGE_REASONS[rules.firstChargeVerdict(ownRole, day)] ?? '';
    return [!reason, reason];
  }

  static isFirstChargeGiftObtainable(day: number): boolean {
    return this.checkFirstChargeGiftCondition(day)[0];
  }

  static obtainFirstChargeGift(day: number, callback?: Done): void {
    const [bClaimable, reason] = this.checkFirstChargeGiftCondition(day);
    if (!bClaimable) {
      refuseWithTip(reason, callback);
      return;
    }
    claim(
      CLIENT_2_SERVER_CMD.FIRST_CHARGE_GIFT_OBTAIN_REWARD,
      { day },
      {
        // Equipment comes in a list of its own and is appended to the items, so that both are
        // handed back as one list.
        take: (reply) => [
          ...this.takeClaim({ ...NOTHING_CLAIMED, ...reply }),
          ...(reply.equipmentDatas ?? []),
        ],
        // Dropped requests stay without a tip here. Other failures use the same texts as the check
        // before the claim, with a general one for codes that have none.
        onFail: (code) => isDropped(code) || mgrTip.showMsgTip(FIRST_CHARGE_REASONS[code] ?? '领取失败'),
      },
      (ok) => {
        // Sent before the callback, and only after success, when the record already holds the new
        // day.
        if (ok) MsgHandler.sendMsg(MESSAGE.ON_FIRST_CHARGE_GIFT_UPDATE);
        callback?.(ok);
      },
    );
  }

  /** By day: whether it has been claimed. */
  static getFirstChargeGiftState(): Record<number, boolean> {
    // One counter is enough because the days are claimed in order. With 2 claimed, this gives true
    // for days 1 and 2 and false for day 3.
    const days = this.firstChargeGiftObtainDays;
    return { 1: days >= 1, 2: days >= 2, 3: days >= 3 };
  }

  static isFirstChargeGiftAllObtained(): boolean {
    return this.isFirstChargeGiftPurchased() && this.firstChargeGiftObtainDays >= rules.FIRST_CHARGE_DAYS;
  }

  static getFirstChargeGiftObtainDays(): number {
    return this.firstChargeGiftObtainDays;
  }

  static getFirstChargeGiftBuyTime(): number {
    return this.firstChargeGiftBuyTime;
  }

  /** True also after the last day has been claimed. */
  static isCanFirstChargeGiftGetToday(): boolean {
    return this.isFirstChargeGiftPurchased() && !rules.isToday(ownRole, this.lastFirstChargeGiftObtainTime);
  }

  static setFirstChargeGiftOpened(): void {
    this.bFirstChargeGiftOpened = true;
  }

  static isFirstChargeGiftOpened(): boolean {
    return this.bFirstChargeGiftOpened;
  }

  /** Offers the gift once in a run. */
  static tryOpenFirstChargeGiftPanel(): void {
    // Nothing to offer when it has been shown in this run, or when the last day has been claimed.
    if (this.bFirstChargeGiftOpened || this.firstChargeGiftObtainDays >= rules.FIRST_CHARGE_DAYS) return;
    // A buyer is reminded when he has not claimed today; anyone else sees the offer once the
    // feature is unlocked for him.
    const bDue = this.isFirstChargeGiftPurchased()
      ? this.isCanFirstChargeGiftGetToday()
      : mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.FIRST_CHARGE_GIFT);
    // Leaves the flag unset, so a later call in the same run can still make the offer when it
    // becomes due.
    if (!bDue) return;
    mgrPanelQueue.tryAddPanel('FUNCTION', Panels.PanelFirstChargeGift);
    this.setFirstChargeGiftOpened();
  }
}
