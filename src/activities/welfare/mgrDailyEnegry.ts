import { CHANNEL_ID } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { mgrAccount } from '../../login/mgrAccount';
import { claim } from '../../net/claim';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { endOfEnergySlot, energyDayOf, energySlotOf, startOfEnergyDay } from './energySlots';

declare module '../../net/Protocol' {
  interface Protocol {
    daily_energy_get(param: object): {
      record: typeof mgrDailyEnegry.dailyEnegryRecord;
      itemDatas: ItemStack[];
    };
  }
  interface RoleRecords {
    mgrDailyEnegry: RoleRecordOf<typeof mgrDailyEnegry>;
  }
}

/** The gift of energy that waits three times a day. */
export class mgrDailyEnegry extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrDailyEnegry';

  static dailyEnegryRecord = { lastGetTime: 0, timeSlotStatus: [false, false, false] };

  static override readonly recordFields = kept(this, { dailyEnegryRecord: 'serverRole' });

  static getCurrentTimeIndex(): number {
    return energySlotOf(mgrGameTimer.getRealWorldTime());
  }

  /** The first 06:00 after that time. */
  static getDailyResetTime(timeS: number): number {
    return startOfEnergyDay(energyDayOf(timeS) + 1);
  }

  static isNextSixHour(earlierS: number, laterS: number): boolean {
    return laterS > this.getDailyResetTime(earlierS);
  }

  /** The server does the same with its own record at the next claim. */
  static lazyCheckReset(): void {
    const { lastGetTime, timeSlotStatus } = this.dailyEnegryRecord;
    if (lastGetTime && this.isNextSixHour(lastGetTime, mgrGameTimer.getRealWorldTime()))
      timeSlotStatus.fill(false);
  }

  static isGetEnegryThisTime(): boolean {
    this.lazyCheckReset();
    const { lastGetTime, timeSlotStatus } = this.dailyEnegryRecord;
    return !!lastGetTime && !!timeSlotStatus[this.getCurrentTimeIndex()];
  }

  /** Whole seconds until the next gift. */
  static getNextSignInTime(): number {
    const nowS = mgrGameTimer.getRealWorldTime();
    return Math.floor(endOfEnergySlot(nowS) - nowS);
  }

  /** The count goes by the clock, so it is not cached. */
  static override getRedPointAmount(): number {
    return Number(mgrGameTimer.getRealWorldTime() > 0 && !this.isGetEnegryThisTime());
  }

  /** One channel withholds the gift on a role's first day. */
  static isCanShowEnergy(): boolean {
    const role = mgrAccount.getCurrentRole();
    return mgrAccount.channelId !== CHANNEL_ID.WECHAT || !role || mgrAccount.getRoleCreateDay(role) !== 0;
  }

  /** False when nothing has been sent. */
  static doGetEnegry(callback?: (ok: boolean) => void): boolean {
    if (this.isGetEnegryThisTime()) {
      // This tip comes before any that the callback shows.
      mgrTip.showMsgTip('当前时间段已领取，请稍后再来');
      callback?.(false);
      return false;
    }
    claim(
      CLIENT_2_SERVER_CMD.DAILY_ENERGY_GET,
      {},
      {
        failTip: '领取失败！',
        take: ({ record, itemDatas }) => {
          this.takeKept({ dailyEnegryRecord: record });
          MsgHandler.sendMsg(MESSAGE.ON_GET_DAILY_ENEGRY);
          return itemDatas;
        },
        onFail: (_, { data }) => this.takeKept({ dailyEnegryRecord: data?.record }),
      },
      callback,
    );
    return true;
  }
}
