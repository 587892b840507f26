import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { energyDayOf, energySlotOf, startOfEnergyDay } from './energySlots';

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

  static isGetEnegryThisTime(): boolean {
    const { lastGetTime, timeSlotStatus } = this.dailyEnegryRecord;
    if (!lastGetTime || mgrGameTimer.getRealWorldTime() > this.getDailyResetTime(lastGetTime)) return false;
    return !!timeSlotStatus[this.getCurrentTimeIndex()];
  }

  /** False when nothing has been sent. */
  static doGetEnegry(callback?: (ok: boolean) => void): boolean {
    if (this.isGetEnegryThisTime()) {
      mgrTip.showMsgTip('当前时间段已领取，请稍后再来');
      callback?.(false);
      return false;
    }
    request(
      CLIENT_2_SERVER_CMD.DAILY_ENERGY_GET,
      {},
      {
        exclusive: true,
        failTip: '领取失败！',
        onOk: ({ record, itemDatas = [] }) => {
          this.takeKept({ dailyEnegryRecord: record });
          mgrTip.addGotItemTips(itemDatas);
          MsgHandler.sendMsg(MESSAGE.ON_GET_DAILY_ENEGRY);
        },
        onFail: (_, { data }) => this.takeKept({ dailyEnegryRecord: data?.record }),
        done: (ok) => callback?.(ok),
      },
    );
    return true;
  }
}
