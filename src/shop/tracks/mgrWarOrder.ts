/*
 * Keeps the battle pass record, replaces it when its day or turn has run out, and sells the
 * advanced version. The shared base does the claiming; added here are the test for an outdated
 * record and the request that fetches a new one. Claims, pushes and that request all end in the
 * same field, which the track's rules read.
 */
import { db } from '../../config/db';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import type { PushHandlers } from '../../core/managers/WillResetRecordManager';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrPayShop } from '../pay/mgrPayShop';
import { RewardTrackManager, type TrackClaims, type TrackUpdate } from './RewardTrackManager';
import { highestOf, turnEndOf, WAR_ORDER, type WarOrderRecord } from './trackRules';

declare module '../../net/Protocol' {
  interface Protocol extends TrackClaims<'war_order', { warOrderData1: WarOrderRecord }> {
    war_order_request_data(param: object): WarOrderRecord;
  }
  interface Pushes {
    war_order_update: { warOrderData1: WarOrderRecord; bBuy: boolean };
  }
  interface RoleRecords {
    mgrWarOrder: RoleRecordOf<typeof mgrWarOrder>;
  }
}

/** The battle pass. The server gives its experience and begins its turns; pay currency buys its advanced version. */
export class mgrWarOrder extends RewardTrackManager {
  static override readonly RECORD_KEY: string = 'mgrWarOrder';
  static override readonly track = WAR_ORDER;
  protected static override readonly commandPrefix = 'war_order';

  static warOrderData1: WarOrderRecord | null = null;

  static override readonly recordFields = kept(this, { warOrderData1: 'serverRole' });

  protected static override readonly pushes: PushHandlers = {
    war_order_update: (data) => this.onWarOrderUpdate(data),
  };

  /**
   * Looked up at each use, so the table need not be loaded when the class is.
   */
  static get baseConfig() {
    return db.get_from_war_order_base_config_db(1)!;
  }

  static onWarOrderUpdate(update: TrackUpdate): void {
    this.onTrackUpdate(update, '解锁战令奖励高级版', MESSAGE.MSG_WAR_ORDER_UPDATE_UI);
  }

  static getWarOrderData(): WarOrderRecord | null {
    return this.warOrderData1;
  }

  static setWarOrderData(record: WarOrderRecord): void {
    this.warOrderData1 = record;
  }

  static getMaxWarOrderLevel(): number {
    return highestOf(this.track.levels());
  }

  /**
   * The need stands in the row of the next level: at lv 3 it is read from row 4. Without a record
   * row 1 is used, and past the last row the result is 0.
   */
  static getExpForNextLevel(): number {
    return db.get_from_war_order_level_db((this.warOrderData1?.lv ?? 0) + 1, true)?.needExp ?? 0;
  }

  /**
   * The callback is empty because the bought state comes from the server, in a record with bBuy
   * set.
   */
  static buyWarOrder(payId: string): void {
    if (this.checkCanBuy()) mgrPayShop.usePayCurrencyToBuy(payId, () => {});
  }

  static checkWarOrderReset(): void {
    this.onTimerLoop();
  }

  /**
   * While the feature is locked, due rewards give no red point.
   */
  static override getRedPointAmount(): number {
    return mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.WAR_ORDER) ? super.getRedPointAmount() : 0;
  }

  /**
   * Outdated once the turn's end has passed or a new day has begun since todayRefreshTime. With no
   * record there is nothing to outdate, so the answer is false. Times are in seconds.
   */
  protected static override isStale(): boolean {
    const record = this.warOrderData1;
    const nowS = mgrGameTimer.getRealWorldTime();
    return !!record && (nowS > turnEndOf(record) || mgrGameTimer.isNextDay(record.todayRefreshTime, nowS));
  }

  /**
   * A failed request or an empty answer leaves the old record in place, so isStale goes on being
   * true and a later check can ask again. done is handed to the request itself.
   */
  protected static override sync(done: () => void): void {
    request(
      CLIENT_2_SERVER_CMD.WAR_ORDER_REQUEST_DATA,
      {},
      { onOk: (_, { data }) => data && this.setWarOrderData(data), done },
    );
  }
}
