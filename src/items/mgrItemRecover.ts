import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Timer } from '../core/flow/Timer';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { mgrGameTimer } from '../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { mgrGodCard } from '../shop/pay/mgrGodCard';
import { RECOVER_MODE } from './itemTypes';
import { mgrItems } from './mgrItems';

declare module '../net/Protocol' {
  interface Protocol {
    item_recover_confirm(): RoleRecords['mgrItemRecover'];
  }
  interface RoleRecords {
    mgrItemRecover: RoleRecordOf<typeof mgrItemRecover>;
  }
}

type RecoverRow = Row<'item_recover_db'>;

/** Items that come back with time. The server refills them; this manager asks it to once a refill is due. */
export class mgrItemRecover extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrItemRecover';

  /** By item id, the second at which its period began; none or 0 while no period runs. */
  static recoverCostTimes: Record<string, number> = {};
  static syncCode: 'none' | 'needSync' | 'syncing' = 'none';
  private static timer: Timer | undefined;

  static override readonly recordFields = kept(this, { recoverCostTimes: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    this.syncCode = 'none';
    this.timer?.stop();
    this.timer = Timer.callLoop(1, () => this.tick(), true);
    // This does not wait for the next tick, before which the phone may fall asleep.
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        if (db.get_from_item_recover_db(itemId, true)) this.startOf(itemId);
      },
    });
  }

  static getRecoverMaxAmount(itemId: string): number {
    const row = db.get_from_item_recover_db(itemId, true);
    if (!row) return 0;
    return row.maxAmount + (itemId === ITEM_ID.ENERGY ? mgrGodCard.getEnergyUpLimitAddValue() : 0);
  }

  /** Seconds until the next step, or null while none is coming. */
  static getRecoverRemainTime(itemId: string): number | null {
    const row = db.get_from_item_recover_db(itemId, true);
    const now = mgrGameTimer.getRealWorldTime();
    if (row?.mode === RECOVER_MODE.daily)
      return this.isFull(itemId) ? null : mgrGameTimer.getDailyResetTime(now) - now;
    const start = this.recoverCostTimes[itemId];
    return row?.mode === RECOVER_MODE.timed && start > 0 ? Math.max(0, periodOf(row) - (now - start)) : null;
  }

  static trySync(): void {
    this.syncCode = 'syncing';
    request(CLIENT_2_SERVER_CMD.ITEM_RECOVER_CONFIRM, null, {
      onOk: ({ recoverCostTimes = {} }) => {
        this.recoverCostTimes = recoverCostTimes;
      },
      done: () => {
        this.syncCode = 'none';
      },
    });
  }

  private static tick(): void {
    if (this.syncCode === 'needSync') this.trySync();
    else if (
      this.syncCode === 'none' &&
      Object.values(db.get_item_recover_db()).some((row) => this.checkDue(row))
    ) {
      this.syncCode = 'needSync';
    }
  }

  /** A row of an unknown mode is never due. */
  private static checkDue(row: RecoverRow): boolean {
    const start = this.startOf(row.id);
    if (!start) return false;
    const now = mgrGameTimer.getRealWorldTime();
    if (row.mode === RECOVER_MODE.daily) return mgrGameTimer.isNextDay(start, now);
    return row.mode === RECOVER_MODE.timed && now - start >= periodOf(row);
  }

  /** Begins the item's period when it is no longer full, and ends it when it is again. 0 while none runs. */
  private static startOf(itemId: string): number {
    const { recoverCostTimes: starts } = this;
    if (this.isFull(itemId)) starts[itemId] = 0;
    else if (!(starts[itemId] > 0)) starts[itemId] = mgrGameTimer.getRealWorldTime();
    return starts[itemId];
  }

  private static isFull(itemId: string): boolean {
    return mgrItems.getItemAmount(itemId) >= this.getRecoverMaxAmount(itemId);
  }
}

function periodOf({ id, recoverTime }: RecoverRow): number {
  return recoverTime / (1 + (id === ITEM_ID.ENERGY ? mgrGodCard.getEnergyRecoverSpeedAddRatio() : 0));
}
