import { GOD_CARD_LEVEL, ITEM_ID, PAY_CATEGORY } from '../../../src/config/Const';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { isToday } from '../../../src/shop/pay/payRules';
import { godCardLevelOf } from '../../../src/shop/privilegeSums';
import type { Call } from '../Call';
import type { Commands, Daily, Goods, Upkeep } from '../Commands';
import { rowOf } from '../params';
import { contentsOf, deliverWorth, grantPairs } from '../products';
import { Refusal } from '../Refusal';

const { GOD_CARD_1, GOD_CARD_2, AD_FREE, PAY_CURRENCY } = ITEM_ID;
/** As the prompt before the purchase promises. */
const CURRENCY_FOR_TICKET = 5;

function cardOf(call: Call) {
  return call.record('mgrGodCard', { todayAdCount: 0, lastObtainRewardTime: 0 });
}

function tell(call: Call): void {
  call.push(SERVER_2_CLIENT_CMD.GOD_CARD_UPDATE, cardOf(call));
}

/** For each ad that was seen to its end. */
export function countAdForCard(call: Call): void {
  cardOf(call).todayAdCount++;
  tell(call);
}

export const godCardDaily: Daily = (call) => {
  if (!call.role.record('mgrGodCard').todayAdCount) return;
  cardOf(call).todayAdCount = 0;
  tell(call);
};

/** Who goes from the first card to the second gets the price of the first back. */
export const godCardGoods: Goods = {
  sells: (payId) => payId === GOD_CARD_1 || payId === GOD_CARD_2,
  check(call) {
    if (call.amountOf(GOD_CARD_2)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
  },
  deliver(call, payId) {
    if (call.amountOf(payId)) return deliverWorth(call, payId);
    const bUpgrade = payId === GOD_CARD_2 && godCardLevelOf(call.role) === GOD_CARD_LEVEL.level1;
    const refund = bUpgrade ? rowOf('pay_db', GOD_CARD_1).price : 0;
    const itemDatas = grantPairs(call, [
      [payId, 1],
      [PAY_CURRENCY, refund],
    ]);
    tell(call);
    return { itemDatas };
  },
};

/** A holder of a card buys no tickets: he would get most of the price back, and it would count as spent. */
export const adTicketGoods: Goods = {
  sells: (_, category) => category === PAY_CATEGORY.BUY,
  check(call) {
    if (godCardLevelOf(call.role)) throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
  },
  deliver: (call, payId) => ({ itemDatas: grantPairs(call, contentsOf(payId)) }),
};

/** The holder of a card has no tickets: each turns into pay currency as it comes. */
export const adTicketUpkeep: Upkeep = (call) => {
  const tickets = godCardLevelOf(call.role) && call.amountOf(AD_FREE);
  if (!tickets) return;
  call.spend([[AD_FREE, tickets]]);
  const rewards = grantPairs(call, [[PAY_CURRENCY, tickets * CURRENCY_FOR_TICKET]]);
  call.push(SERVER_2_CLIENT_CMD.CONVERT_AD_TICKET_TO_CURRENCY, { rewards });
};

export const godCardCommands: Commands = {
  god_card_obtain_daily_reward(call) {
    const { dailyRewards } = rowOf('god_card_db', godCardLevelOf(call.role), SERVER_ERROR_CODE.LOCK);
    const card = cardOf(call);
    if (isToday(call.role, card.lastObtainRewardTime)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    card.lastObtainRewardTime = call.nowS;
    return { lastObtainRewardTime: call.nowS, itemDatas: grantPairs(call, dailyRewards) };
  },
  DEBUG_GOD_CARD_RESET_LEVEL(call) {
    call.spend([GOD_CARD_1, GOD_CARD_2].map((itemId) => [itemId, call.amountOf(itemId)]));
    tell(call);
  },
};
