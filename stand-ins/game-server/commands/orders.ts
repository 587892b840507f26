import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { PAY_STATUS } from '../../../src/shop/pay/orders';
import type { Call } from '../Call';
import type { Commands, Upkeep } from '../Commands';
import { flag, idIn, text } from '../params';
import { deliverForMoney, sellerOf } from '../products';
import { billOf, listOrder, ordersOf } from '../till';
import { ownRolesOf } from './account';

/** So long after the client's report an order may wait for the till's word. Then it no longer holds up the role's next one. */
const PATIENCE_MS = 120_000;

/**
 * What the client reports only decides how long an order stays in its list. Whether it is delivered is decided
 * by the till's bill alone.
 */
export const orderCommands: Commands = {
  pay_commit_result: (call, { orderId, bSuccess }) =>
    report(call, text(orderId), PAY_STATUS.NEED_QUERY, flag(bSuccess) && PAY_STATUS.NEED_QUERY),

  pay_commit_query_result: (call, { orderId, bSuccess }) =>
    report(call, text(orderId), PAY_STATUS.NEED_DELIVER, flag(bSuccess) && PAY_STATUS.CHECK_DELIVER),

  pay_confirm(call, param) {
    const orderId = text(param.orderId);
    const bill = billOf(call, orderId);
    const curOrders = ordersOf(call);
    const fail = (code: SERVER_ERROR_CODE) => {
      call.code = code;
      return { orderId, curOrders };
    };
    if (!bill) return fail(SERVER_ERROR_CODE.ORDER_NOT_EXIST);
    if (bill.roleId !== call.account.curRoleId) return fail(SERVER_ERROR_CODE.NOT_TARGET_ROLE);
    if (bill.state === 'open' && call.now < (bill.reportTime ?? bill.time) + PATIENCE_MS)
      return fail(SERVER_ERROR_CODE.NO_UNCONFIRMED_ORDER);

    delete curOrders[orderId];
    if (bill.state !== 'paid') return fail(SERVER_ERROR_CODE.ORDER_STATUS_ERROR);
    const rewardsInfo = deliverForMoney(call, bill.payId);
    bill.state = 'delivered';
    return { orderId, curOrders, payId: bill.payId, rewardsInfo };
  },

  /** The client's list counts for nothing. */
  pay_commit_pay_data() {},

  debug_pay(call, param) {
    const payId = idIn('pay_currency_db', param.payId);
    sellerOf(payId).check?.(call, payId);
    return { rewardsInfo: deliverForMoney(call, payId) };
  },
};

/** What a deleted role has paid for goes to the player's own role that is left. */
export const orderUpkeep: Upkeep = (call) => {
  for (const [orderId, bill] of Object.entries(call.player.bills ?? {})) {
    if (call.player.roleStorages[bill.roleId]) continue;
    bill.roleId = ownRolesOf(call)[0].id;
    const listed = ordersOf(call)[orderId];
    if (listed) listOrder(call, orderId, listed.payStatus);
  }
};

/** An order that is not paid leaves the list, unless it has a state for that; a late payment brings it back. */
function report(call: Call, orderId: string, ifPaid: PAY_STATUS, ifOpen: PAY_STATUS | false) {
  const bill = billOf(call, orderId);
  if (bill) bill.reportTime = call.now;
  const state = bill?.state;
  const status = state === 'paid' ? ifPaid : state === 'open' && ifOpen;
  if (status) listOrder(call, orderId, status);
  else delete ordersOf(call)[orderId];
  if (!state) call.code = SERVER_ERROR_CODE.ORDER_NOT_EXIST;
  return ordersOf(call);
}
