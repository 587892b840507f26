import { PAY_CURRENCY } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { type Orders, PAY_STATUS } from '../../src/shop/pay/orders';
import type { TillRequest } from '../host-sdk/payments';
import { Call } from './Call';
import { beginDay } from './days';
import { allDailies } from './features';
import { idIn, text, type Unchecked } from './params';
import { sellerOf } from './products';

// What the host's own server would do: it keeps the bills, and tells the game server of each that is paid.
// No command of the game reaches this file, so a client cannot make a bill paid. No real money moves.

export interface Bill {
  payId: string;
  /** The role that was being played when the order was made. */
  roleId: number;
  /** In milliseconds. */
  time: number;
  /** When the client last told how the payment has ended. */
  reportTime?: number;
  state: 'open' | 'paid' | 'delivered';
}

function billsOf({ player }: Call): Record<string, Bill> {
  player.bills ??= {};
  return player.bills;
}

export function billOf(call: Call, orderId: string): Bill | undefined {
  return Object.hasOwn(billsOf(call), orderId) ? billsOf(call)[orderId] : undefined;
}

/** The orders that the client is to work on. */
export function ordersOf(call: Call): Orders {
  return call.accountRecord('mgrPay', { curOrders: {} }).curOrders;
}

export function listOrder(call: Call, orderId: string, payStatus: PAY_STATUS): void {
  const { payId, time, roleId } = billsOf(call)[orderId];
  ordersOf(call)[orderId] = { orderId, payId, time, payStatus, ext: JSON.stringify({ roleId }) };
}

/** Answers as the host's results are: code 1 for yes. A `Refusal` is a no. */
export function answerTill(call: Call, request: Unchecked<TillRequest>): object {
  if (request.ask === 'prices') return { code: 1, payInfo: prices() };
  if (request.ask === 'order') return openBill(call, idIn('pay_currency_db', request.payId));
  const orderId = text(request.orderId);
  const bill = billOf(call, orderId);
  if (request.ask === 'pay' && bill?.state === 'open') {
    bill.state = 'paid';
    // From now on the order is in every game save, whatever becomes of the client.
    listOrder(call, orderId, PAY_STATUS.NEED_QUERY);
  }
  return { code: Number(!!bill && bill.state !== 'open') };
}

function prices() {
  return Object.fromEntries(
    Object.values(db.get_pay_currency_db()).map(({ id, name, price }) => [
      id,
      { proName: name, price, payCode: id, currency: PAY_CURRENCY.CNY },
    ]),
  );
}

function openBill(call: Call, payId: string) {
  call.demandOwnRole();
  // The check works on a copy: the client would hear nothing of what a new day changes.
  const trial = new Call(structuredClone(call.player), call.players, call.referee, call.now);
  beginDay(trial, allDailies());
  sellerOf(payId).check?.(trial, payId);

  const orderId = `order_${call.players.nextNumber()}`;
  const roleId = call.account.curRoleId;
  billsOf(call)[orderId] = { payId, roleId, time: call.now, state: 'open' };
  return { code: 1, orderId, roleId };
}
