import { _GameContext } from '../../battle/runtime/_GameContext';
import { Timer } from '../../core/flow/Timer';
import { type AccountRecordOf, kept } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrAccount } from '../../login/mgrAccount';
import type { ServerResult } from '../../net/Protocol';
import { request } from '../../net/request';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import type { SdkCallback } from '../../net/SdkProtocol';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { flags } from '../../platform/engine/flags';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { type Order, type Orders, PAY_STATUS, type RewardsInfo } from './orders';

export { PAY_STATUS };

type Outcome = { orderId: string; bSuccess: boolean };

declare module '../../net/Protocol' {
  interface Protocol {
    pay_commit_result(param: Outcome): Orders;
    pay_commit_query_result(param: Outcome): Orders;
    pay_confirm(param: { orderId: string }): {
      curOrders: Orders;
      orderId: string;
      payId?: string;
      rewardsInfo?: RewardsInfo;
    };
    pay_commit_pay_data(param: { orders: Orders }): void;
    debug_pay(param: { payId: string }): { rewardsInfo: RewardsInfo };
  }
  interface AccountRecords {
    mgrPay: AccountRecordOf<typeof mgrPay>;
  }
}

const LOOP_S = 0.1;
const RETRY_S = 1;
/** After so long an answer of the host may have got lost. */
const PATIENCE_S = 15;
/**
 * After so many of these waits the host is asked more and more rarely about an order that nobody has paid, and the player
 * may order the same again.
 */
const ASKS_AT_FIRST = 8;
/** The codes of the host's results; to a query, any other means that it does not know yet. */
const HOST_YES = 1;
const HOST_NO = 0;

/** Takes each order for real money from the host's till to the game server's delivery, one at a time. */
export class mgrPay extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPay';

  static curOrders: Orders = {};
  /** The number of the last payment that this device has started. */
  static SERIAL_ID = 0;
  private static curOrderId: string | undefined;
  /** What the player has asked for last, until the host has made an order of it. */
  private static wantedPayId: string | undefined;
  /** While it runs he cannot ask again. */
  private static preOrdering: Timer | undefined;
  /** Products whose payment may still be open at the host: ordered again, they would be paid twice. */
  private static readonly openPayIds = new Set<string>();
  private static bQuerying = false;
  private static bConfirming = false;
  private static loop: Timer | undefined;

  static override readonly recordFields = kept(this, {
    curOrders: 'serverAccount',
    SERIAL_ID: 'localAccount',
  });

  static override onLoad(): void {
    super.onLoad();
    const roleId = mgrAccount.getCurRoleId();
    this.loop?.stop();
    this.wantedPayId = undefined;
    // While roles change, the goods of the new one would be booked on what the managers hold of the old.
    this.loop = Timer.callLoop(LOOP_S, () => roleId === mgrAccount.getCurRoleId() && this.work(), true);
  }

  static get curOrder(): Order | undefined {
    const ids = Object.keys(this.curOrders);
    const remembered = ids.filter((id) => id === this.curOrderId);
    const orderId = [...remembered, ...ids].find((id) => this.isCanHandleOrder(id));
    if (orderId === undefined) return undefined;
    this.curOrderId = orderId;
    return this.curOrders[orderId];
  }

  static isCanHandleOrder(orderId: string): boolean {
    return [0, mgrAccount.getCurRoleId()].includes(this.getOrderTargetRoleId(orderId));
  }

  /** 0 for an order that any role may handle. */
  static getOrderTargetRoleId(orderId: string): number {
    const ext = this.curOrders[orderId]?.ext;
    if (!ext) return 0;
    try {
      return Number(JSON.parse(ext)?.roleId) || 0;
    } catch {
      console.error(`解析透传字段失败: ${ext}`);
      return 0;
    }
  }

  /** The player hears of the outcome by tips, and the managers by the server's pushes. */
  static pay(payId: string): void {
    if (this.curOrder || this.openPayIds.has(payId)) mgrTip.showMsgTip('有尚未处理完毕的订单，请稍后再试');
    else if (mgrAccount.getIsTestEnvironment() && flags.DEBUG) this.debugPay(payId);
    else if (this.preOrdering?.isRunning()) mgrTip.showMsgTip('正在预下单，请稍后再试');
    else this.preOrder(payId);
  }

  static commitPayData(orders: Orders): void {
    const done = (): void => {
      this.curOrders = orders;
    };
    request(CLIENT_2_SERVER_CMD.PAY_COMMIT_PAY_DATA, { orders }, { done });
  }

  private static preOrder(payId: string): void {
    const stage = _GameContext.curStageData;
    const fail = (): void => {
      if (!patience.isRunning()) return;
      patience.stop();
      mgrTip.showMsgTip('预下单失败!');
    };
    const patience = Timer.callLater(PATIENCE_S, fail);
    this.preOrdering = patience;
    this.wantedPayId = payId;
    SdkBridgeQVSDKV7.onlinePreOrder(payId, '', ({ code, orderId, userData }) => {
      const bInNewFight = _GameContext.curStageData && _GameContext.curStageData !== stage;
      if (code !== HOST_YES || bInNewFight) {
        fail();
        return;
      }
      // A late order counts, unless he has had another one of it made since, or wants something else.
      if (this.wantedPayId !== payId) return;
      this.wantedPayId = undefined;
      this.preOrdering?.stop();
      const order = { orderId, payId, time: Date.now(), payStatus: PAY_STATUS.NEED_PAY, ext: userData };
      this.curOrders = { ...this.curOrders, [orderId]: order };
      this.payAtHost(order);
    });
  }

  private static payAtHost({ orderId, payId }: Order): void {
    this.SERIAL_ID++;
    this.saveRecord();
    this.openPayIds.add(payId);
    const end = (code: number): void => {
      if (!watch.isRunning()) return;
      watch.stop();
      this.openPayIds.delete(payId);
      if (code !== HOST_YES) mgrTip.showMsgTip('支付失败!');
      this.commitPayment({ orderId, bSuccess: code === HOST_YES });
    };
    // The player may take his time, so that only a payment that was made ends the wait. If he has cancelled, and the host
    // has not told, he may buy other things meanwhile.
    const ask = ({ count }: Timer): void => {
      if (count === ASKS_AT_FIRST) this.openPayIds.delete(payId);
      if (count > ASKS_AT_FIRST && !Number.isInteger(Math.log2(count))) return;
      SdkBridgeQVSDKV7.onlineQueryOrder(orderId, undefined, ({ code }) => {
        if (code === HOST_YES) end(code);
        else if (code === HOST_NO) delete this.curOrders[orderId];
      });
    };
    const watch = Timer.callLoop(PATIENCE_S, ask, true);
    SdkBridgeQVSDKV7.onlinePay(String(this.SERIAL_ID), orderId, payId, undefined, ({ code }) => end(code));
  }

  /** Nothing else moves the order on, so the outcome is sent until the server has answered with its list. */
  private static commitPayment(outcome: Outcome): void {
    this.commit(
      CLIENT_2_SERVER_CMD.PAY_COMMIT_PAY_RESULT,
      outcome,
      '提交支付结果失败![GAME SERVER]',
      (bListed) => {
        if (!bListed) this.commitPayment(outcome);
      },
    );
  }

  private static work(): void {
    const order = this.curOrder;
    if (order?.payStatus === PAY_STATUS.NEED_QUERY) this.query(order);
    else if (order?.payStatus === PAY_STATUS.NEED_DELIVER || order?.payStatus === PAY_STATUS.CHECK_DELIVER)
      this.confirm(order);
  }

  private static query({ orderId }: Order): void {
    if (this.bQuerying) return;
    this.bQuerying = true;
    const release = (): void => {
      this.bQuerying = false;
    };
    const take: SdkCallback = ({ code }) => {
      if (!repeat.isRunning()) return;
      repeat.stop();
      const outcome = { orderId, bSuccess: code === HOST_YES };
      const failTip = '提交查询支付状态结果失败![GAME SERVER]';
      if (code !== HOST_YES && code !== HOST_NO) Timer.callLater(RETRY_S, release);
      else this.commit(CLIENT_2_SERVER_CMD.PAY_COMMIT_QUERY_RESULT, outcome, failTip, release);
    };
    const ask = (): void => SdkBridgeQVSDKV7.onlineQueryOrder(orderId, undefined, take);
    const repeat = Timer.callLoop(PATIENCE_S, ask, true);
    ask();
  }

  /** @param next runs at once when the reply has brought the list, and else after a pause */
  private static commit(
    cmd: 'pay_commit_result' | 'pay_commit_query_result',
    outcome: Outcome,
    failTip: string,
    next: (bListed: boolean) => void,
  ): void {
    const take = (_: unknown, { data }: ServerResult<Orders>): void => this.takeOrders(data, next);
    request(cmd, outcome, { failTip, onOk: take, onFail: take });
  }

  private static confirm({ orderId }: Order): void {
    if (this.bConfirming) return;
    this.bConfirming = true;
    const release = (): void => {
      this.bConfirming = false;
    };
    request(
      CLIENT_2_SERVER_CMD.PAY_CONFIRM,
      { orderId },
      {
        onOk: ({ curOrders, rewardsInfo }) => {
          this.takeOrders(curOrders, release);
          mgrTip.addGotItemTips(rewardsInfo?.itemDatas ?? []);
          mgrTip.showMsgTip('订单确认成功！');
        },
        onFail: (code, { data }) => {
          const bUnknown = code === SERVER_ERROR_CODE.NO_UNCONFIRMED_ORDER;
          this.takeOrders(bUnknown ? null : data?.curOrders, release);
          if (bUnknown) console.error('没有未确认订单, 可能服务器还没有收到支付通知！');
          else console.error('确认支付失败, code:', code);
        },
      },
    );
  }

  /** Without a list nothing has changed, and asking again at once would use up the link's share of commands. */
  private static takeOrders(orders: Orders | null | undefined, next: (bListed: boolean) => void): void {
    if (!orders) {
      Timer.callLater(RETRY_S, () => next(false));
      return;
    }
    this.curOrders = orders;
    next(true);
  }

  private static debugPay(payId: string): void {
    request(
      CLIENT_2_SERVER_CMD.DEBUG_PAY,
      { payId },
      {
        onOk: ({ rewardsInfo }) => {
          mgrTip.showMsgTip('调试支付成功！');
          mgrTip.addGotItemTips(rewardsInfo?.itemDatas ?? []);
        },
        onFail: (code) => mgrTip.showMsgTip(`调试支付失败: ${code}`),
      },
    );
  }
}
