/*
 * Holds the account's recharge amounts as the server pushes them and gives their total, which
 * mgrSpend shows as progress.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { type AccountRecordOf, kept } from '../../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { totalOf } from './payRules';

declare module '../../net/Protocol' {
  interface Pushes {
    recharge_record_update: AccountRecordOf<typeof mgrRechargeRecord>;
  }
  interface AccountRecords {
    mgrRechargeRecord: AccountRecordOf<typeof mgrRechargeRecord>;
  }
}

/** The real money that the account has paid in. */
export class mgrRechargeRecord extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrRechargeRecord';

  /** The keys are the server's. */
  static totalRechargeAmount_1: Record<string, number> = {};

  static override readonly recordFields = kept(this, { totalRechargeAmount_1: 'serverAccount' });

  protected static override readonly pushes: PushHandlers = {
    recharge_record_update: (data) => {
      // The record is updated before the message, on which mgrSpend marks its red point as dirty.
      // A listener that asks for the total at once must get the new one.
      this.takeKept(data);
      MsgHandler.sendMsg(MESSAGE.MSG_RECHARGE_RECORD_UPDATE_UI);
    },
  };

  /**
   * Adds up across the keys, so callers do not depend on how the server divides the amounts.
   */
  static getTotalRechargeAmountTotal(): number {
    return totalOf(this.totalRechargeAmount_1);
  }
}
