/*
 * Decides from a role's records and the config tables what is owned, bought today, claimable or
 * reached, without changing any record. Times are in seconds and are compared with the role's own
 * clock through `isToday` and `cardTimeLeft`. The card checks build on each other, from time left
 * to valid to obtainable, and `ownedTip` turns these and the gift checks into the words of a
 * refusal.
 */
import { ITEM_ID, PAY_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { DAY_S } from '../../core/helpers/calendar';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import type { RoleState } from '../../role/RoleState';

export const FIRST_CHARGE_DAYS = 3;
/** How many days one purchase of a month card lasts. */
export const MONTH_DAYS = 30;

/** Each card by the name that its fields in the record begin with. */
export const CARDS = {
  monthCard: { category: PAY_CATEGORY.MONTH_CARD, lastClaim: 'lastMonthCardObtainTime' },
  monthCardPlus: { category: PAY_CATEGORY.MONTH_CARD_PLUS, lastClaim: 'lastMonthCardPlusObtainTime' },
  lifetimeCard: { category: PAY_CATEGORY.LIFE_TIME_CARD, lastClaim: 'lastLifetimeCardObtainTime' },
} as const;
export type Card = keyof typeof CARDS;

/** In the table's order. */
export function payRowsOf(category: PAY_CATEGORY): Row<'pay_db'>[] {
  return Object.values(db.get_pay_db()).filter((row) => row.category === category);
}

/** Whether no daily reset has come since. */
export function isToday(role: RoleState, timeS = 0): boolean {
  // A time missing from the record becomes 0, the start of the epoch, so something never done
  // counts as done long ago and not today.
  return !mgrGameTimer.isNextDay(timeS, role.nowS());
}

/** In seconds, and below 0 once it has ended. */
export function cardTimeLeft(role: RoleState, card: Card): number {
  const record = role.record('mgrPayShop');
  // The infinite duration makes the result infinite even for a lifetime card never opened, so the
  // time left alone doesn't prove ownership; `isCardValid` tests the open time first.
  const days = card === 'lifetimeCard' ? Number.POSITIVE_INFINITY : (record[`${card}Duration`] ?? 0);
  return (record[`${card}OpenTime`] ?? 0) + days * DAY_S - role.nowS();
}

/**
 * The last second still counts: a 30-day card opened at T is valid up to and including T +
 * 2,592,000.
 */
export function isCardValid(role: RoleState, card: Card): boolean {
  return (role.record('mgrPayShop')[`${card}OpenTime`] ?? 0) > 0 && cardTimeLeft(role, card) >= 0;
}

export function isCardObtainable(role: RoleState, card: Card): boolean {
  return isCardValid(role, card) && !isToday(role, role.record('mgrPayShop')[CARDS[card].lastClaim]);
}

export function isGiftBought(role: RoleState, payId: string): boolean {
  return isToday(role, role.record('mgrPayShop').buyedGifts?.[payId]);
}

/**
 * One child gift bought today is enough to refuse the bundle, as is the bundle itself.
 */
export function canBuyBundle(role: RoleState, payId: string): boolean {
  const giftIds = payRowsOf(PAY_CATEGORY.GIFT_CHILD).map(({ id }) => id);
  return ![payId, ...giftIds].some((id) => isGiftBought(role, id));
}

/** Success when that day's share of the first-charge gift can be claimed now. */
export function firstChargeVerdict(role: RoleState, day: number): SERVER_ERROR_CODE {
  const record = role.record('mgrPayShop');
  const claimed = record.firstChargeGiftObtainDays ?? 0;
  if (!record.firstChargeGiftBuyTime) return SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_NOT_BUY;
  // Days must be claimed in order. With 1 claimed, day 1 is already obtained, day 3 fails because
  // 1 < 2, and day 2 goes on to the date check below.
  if (claimed >= day) return SERVER_ERROR_CODE.OBTAINED;
  if (claimed < day - 1) return SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_PREV_DAY_NOT_OBTAINED;
  if (day > 1 && isToday(role, record.lastFirstChargeGiftObtainTime))
    return SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_NOT_NEXT_DAY;
  return SERVER_ERROR_CODE.SUCCESS;
}

/** The words with which a good is refused to a role that has it already. */
export function ownedTip(role: RoleState, payId: string): string | false {
  switch (payId) {
    case 'pay_1':
      return isCardValid(role, 'lifetimeCard') && '终身卡已购买';
    case 'pay_2':
      return isCardValid(role, 'monthCard') && '超值月卡已购买';
    case 'pay_3':
      return isCardValid(role, 'monthCardPlus') && '至尊月卡已购买';
    // Both goods open the same extra reward of the war order, so owning either refuses the other.
    case 'pay_4':
    case 'pay_5':
      return !!role.record('mgrWarOrder').warOrderData1?.bOpenedExtraReward && '已购买';
    case 'pay_9':
      return !!role.record('mgrPayShop').firstChargeGiftBuyTime && '首充礼包已购买';
    case 'pay_10':
    case 'pay_11':
    case 'pay_12':
      return isGiftBought(role, payId) && '礼包已购买';
    case 'pay_13':
      return !canBuyBundle(role, payId) && '礼包已购买';
    case ITEM_ID.GOD_CARD_1:
      // The lower card is tested first, so a role holding both is told of level 1.
      if (role.amountOf(ITEM_ID.GOD_CARD_1) > 0) return '已购买1档';
      return role.amountOf(ITEM_ID.GOD_CARD_2) > 0 && '已购买2档';
    default:
      return false;
  }
}

/**
 * A missing record sums to 0, as an empty one does.
 */
export function totalOf(amounts: Readonly<Record<string, number>> = {}): number {
  return Object.values(amounts).reduce((sum, amount) => sum + amount, 0);
}

/** Either of its two targets is enough. */
export function isMilestoneReached(role: RoleState, { target, rechargeTarget }: Row<'spend_db'>): boolean {
  return (
    totalOf(role.record('mgrCurrencyCost').historyCurrencyCost) >= target ||
    totalOf(role.accountRecord('mgrRechargeRecord').totalRechargeAmount_1) >= rechargeTarget
  );
}
