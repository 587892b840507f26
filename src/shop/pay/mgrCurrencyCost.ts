/*
 * Holds the server's record of spent pay currency and reports its total. A push replaces the kept
 * field and then tells listeners, and the total is added up anew from the record at each call, so
 * there is no cached sum to keep in step.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { totalOf } from './payRules';

declare module '../../net/Protocol' {
  interface Pushes {
    currency_cost_update: RoleRecordOf<typeof mgrCurrencyCost>;
  }
  interface RoleRecords {
    mgrCurrencyCost: RoleRecordOf<typeof mgrCurrencyCost>;
  }
}

/** The pay currency that the role has spent. */
export class mgrCurrencyCost extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrCurrencyCost';

  /** The keys are the server's. */
  static historyCurrencyCost: Record<string, number> = {};

  static override readonly recordFields = kept(this, { historyCurrencyCost: 'serverRole' });

  protected static override readonly pushes: PushHandlers = {
    currency_cost_update: (data) => {
      // The record must be taken before the message goes out, because listeners that ask for the
      // total while handling it would otherwise read the old one.
      this.takeKept(data);
      MsgHandler.sendMsg(MESSAGE.MSG_CURRENCY_COST_UPDATE_UI);
    },
  };

  static getCurrencyCostTotal(): number {
    return totalOf(this.historyCurrencyCost);
  }
}
