import { ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { SERVER_2_CLIENT_CMD } from '../../src/net/SERVER_CMDS';
import type { RewardsInfo } from '../../src/shop/pay/orders';
import { asStacks, type Call, type Pairs } from './Call';
import type { Goods } from './Commands';
import { makeItems } from './drops';
import { allGoods } from './features';
import { rowOf } from './params';

/** What no feature sells gives what its row says, as often as it is paid for. */
const PLAIN: Goods = {
  sells: () => true,
  deliver: (call, payId) => ({ itemDatas: grantPairs(call, contentsOf(payId)) }),
};

/** What a row of `pay_db` or of `pay_currency_db` promises, with its bonus. */
export function contentsOf(payId: string): Pairs {
  const good = db.get_from_pay_db(payId, true);
  if (good) return [...good.rewards, ...good.extraRewards];
  const { amount, extraAmount } = rowOf('pay_currency_db', payId);
  return [[ITEM_ID.PAY_CURRENCY, amount + extraAmount]];
}

export function grantPairs(call: Call, pairs: Pairs) {
  return call.grant(makeItems(call, asStacks(pairs)));
}

/**
 * For a good that can be had only once and was paid for twice: a payment that had seemed to fail can still go through.
 * The second brings its worth; a yuan is ten of the pay currency.
 */
export function deliverWorth(call: Call, payId: string): RewardsInfo {
  return {
    itemDatas: grantPairs(call, [[ITEM_ID.PAY_CURRENCY, rowOf('pay_currency_db', payId).price / 10]]),
  };
}

export function sellerOf(payId: string): Goods {
  const category = db.get_from_pay_db(payId, true)?.category;
  return allGoods().find((goods) => goods.sells(payId, category)) ?? PLAIN;
}

/** Books the money that a product has cost, in yuan, and hands the product over. */
export function deliverForMoney(call: Call, payId: string): RewardsInfo {
  const { totalRechargeAmount_1 } = call.accountRecord('mgrRechargeRecord', { totalRechargeAmount_1: {} });
  totalRechargeAmount_1[payId] =
    (totalRechargeAmount_1[payId] ?? 0) + rowOf('pay_currency_db', payId).price / 100;
  call.push(SERVER_2_CLIENT_CMD.RECHARGE_RECORD_UPDATE, { totalRechargeAmount_1 });
  return sellerOf(payId).deliver(call, payId);
}
