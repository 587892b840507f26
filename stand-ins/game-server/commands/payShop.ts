/*
 * Defines what three kinds of paid goods do on delivery, and the commands that buy with pay
 * currency or claim what a purchase entitles to. The goods objects say which categories they sell
 * and write the purchase into the shop record; sellerOf finds the seller for a pay id. The claim
 * commands then read that record through the shared pay rules and stamp the time of the claim.
 */
import { ITEM_ID, PAY_CATEGORY } from '../../../src/config/Const';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { firstChargePieces } from '../../../src/shop/pay/firstChargePieces';
import * as rules from '../../../src/shop/pay/payRules';
import type { Call, Pairs } from '../Call';
import type { Commands, Goods } from '../Commands';
import { rowOf, text, whole } from '../params';
import { contentsOf, grantPairs, sellerOf } from '../products';
import { Refusal } from '../Refusal';

const FREE_GIFT: Pairs = [
  [ITEM_ID.PAY_CURRENCY, 5],
  [ITEM_ID.COIN, 300],
];

/**
 * Tells the client which card is missing when a claim comes without a valid one.
 */
const NOT_OPEN: Readonly<Record<rules.Card, SERVER_ERROR_CODE>> = {
  monthCard: SERVER_ERROR_CODE.MONTH_CARD_NOT_OPEN,
  monthCardPlus: SERVER_ERROR_CODE.MONTH_CARD_PLUS_NOT_OPEN,
  lifetimeCard: SERVER_ERROR_CODE.LIFETIME_CARD_NOT_OPEN,
};

function shopOf(call: Call) {
  return call.record('mgrPayShop', {
    buyedGifts: {},
    firstChargeGiftObtainDays: 0,
    lastFirstChargeGiftObtainTime: 0,
  });
}

function cardOf(category?: PAY_CATEGORY): rules.Card | undefined {
  return (Object.keys(rules.CARDS) as rules.Card[]).find((card) => rules.CARDS[card].category === category);
}

export const cardGoods: Goods = {
  sells: (_, category) => !!cardOf(category),
  deliver(call, payId) {
    // The assertion relies on sells() having accepted this row's category before deliver is
    // called.
    const card = cardOf(rowOf('pay_db', payId).category)!;
    // For monthCard this gives monthCardOpenTime and monthCardDuration. The lifetime card gets an
    // open time alone, as spreading false adds no key.
    const opened = {
      [`${card}OpenTime`]: call.nowS,
      ...(card !== 'lifetimeCard' && { [`${card}Duration`]: rules.MONTH_DAYS }),
    };
    Object.assign(shopOf(call), opened);
    return { ...opened, itemDatas: grantPairs(call, contentsOf(payId)) };
  },
};

/** The bundle counts as a purchase of each of its gifts. */
export const dailyGiftGoods: Goods = {
  sells: (_, category) => category === PAY_CATEGORY.GIFT_CHILD || category === PAY_CATEGORY.GIFT_MOTHOR,
  deliver(call, payId) {
    const bBundle = rowOf('pay_db', payId).category === PAY_CATEGORY.GIFT_MOTHOR;
    // A single gift gives a list of one. For a bundle with children a and b the list is [bundle,
    // a, b], so all three are marked as bought and the contents of all three are granted.
    const payIds = [payId, ...(bBundle ? rules.payRowsOf(PAY_CATEGORY.GIFT_CHILD).map(({ id }) => id) : [])];
    const { buyedGifts } = shopOf(call);
    for (const id of payIds) buyedGifts[id] = call.nowS;
    return { buyedGifts, itemDatas: grantPairs(call, payIds.flatMap(contentsOf)) };
  },
};

export const firstChargeGoods: Goods = {
  sells: (_, category) => category === PAY_CATEGORY.FIRST_CHARGE_GIFT,
  deliver(call) {
    // Object.assign returns the shop record itself, so the buying time is stored and the fields
    // read next are the current ones.
    const shop = Object.assign(shopOf(call), { firstChargeGiftBuyTime: call.nowS });
    const { firstChargeGiftBuyTime, firstChargeGiftObtainDays, lastFirstChargeGiftObtainTime } = shop;
    call.push(SERVER_2_CLIENT_CMD.FIRST_CHARGE_GIFT_UPDATE, {
      firstChargeGiftBuyTime,
      firstChargeGiftObtainDays,
      lastFirstChargeGiftObtainTime,
    });
    // Nothing is handed out at purchase. The rewards are claimed by day through
    // first_charge_gift_obtain_reward.
    return {};
  },
};

export const payShopCommands: Commands = {
  use_pay_currency_to_buy(call, param) {
    const { id, price } = rowOf('pay_db', text(param.payId));
    // Ownership and the seller's own check both come before the spending, so a refused purchase
    // costs nothing.
    if (rules.ownedTip(call.role, id)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    const seller = sellerOf(id);
    seller.check?.(call, id);
    call.spend([[ITEM_ID.PAY_CURRENCY, price]]);
    return { rewardsInfo: seller.deliver(call, id) };
  },

  pay_obtain_month_card: (call) => ({ ...claimCard(call, 'monthCard'), lastMonthCardObtainTime: call.nowS }),
  pay_obtain_month_card_plus: (call) => ({
    ...claimCard(call, 'monthCardPlus'),
    lastMonthCardPlusObtainTime: call.nowS,
  }),
  pay_obtain_lifetime_card: (call) => ({
    ...claimCard(call, 'lifetimeCard'),
    lastLifetimeCardObtainTime: call.nowS,
  }),

  pay_obtain_free_gift(call) {
    const shop = shopOf(call);
    // The stamp written below is what closes the gift for the rest of the day.
    if (rules.isToday(call.role, shop.lastFreeGiftObtainTime)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    shop.lastFreeGiftObtainTime = call.nowS;
    return { lastFreeGiftObtainTime: call.nowS, itemDatas: grantPairs(call, FREE_GIFT) };
  },

  first_charge_gift_obtain_reward(call, param) {
    // Days run from 1 to FIRST_CHARGE_DAYS; whether this day's turn has come is for the verdict to
    // say.
    const day = whole(param.day, 1, rules.FIRST_CHARGE_DAYS);
    const verdict = rules.firstChargeVerdict(call.role, day);
    if (verdict !== SERVER_ERROR_CODE.SUCCESS) throw new Refusal(verdict);
    const { rewards } = rowOf('first_charge_gift_db', day, SERVER_ERROR_CODE.CONFIG_NOT_FOUND);
    const pieces = firstChargePieces(day);
    // Each piece of equipment needs an identity of its own before it is granted.
    for (const piece of pieces) piece.param.uuid = call.players.nextNumber();
    const claimed = { firstChargeGiftObtainDays: day, lastFirstChargeGiftObtainTime: call.nowS };
    Object.assign(shopOf(call), claimed);
    return { ...claimed, itemDatas: grantPairs(call, rewards), equipmentDatas: call.grant(pieces) };
  },
};

function claimCard(call: Call, card: rules.Card) {
  const { category, lastClaim } = rules.CARDS[card];
  // Validity is tested before today's claim, so a role without the card hears that it is not open
  // rather than that it has already collected.
  if (!rules.isCardValid(call.role, card)) throw new Refusal(NOT_OPEN[card]);
  if (!rules.isCardObtainable(call.role, card)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
  shopOf(call)[lastClaim] = call.nowS;
  // The first pay row of the card's category sets the daily reward; with no such row or no rewards
  // in it, the claim grants an empty list.
  return { itemDatas: grantPairs(call, rules.payRowsOf(category)[0]?.continueRewards ?? []) };
}
