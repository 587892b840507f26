import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { mgrGameTimer } from '../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';

declare module '../net/Protocol' {
  interface RoleRecords {
    mgrDailyEnegry: RoleRecordOf<typeof mgrDailyEnegry>;
  }
}

const DAY_S = 86400;
const SLOT_S = 6 * 3600;
/** Its days begin at 06:00 in UTC+8, two hours before those of UTC. */
const TO_ENERGY_DAY_S = 2 * 3600;

/** The gift of energy that waits three times a day. */
export class mgrDailyEnegry extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrDailyEnegry';

  static dailyEnegryRecord = { lastGetTime: 0, timeSlotStatus: [false, false, false] };

  static override readonly recordFields = kept(this, { dailyEnegryRecord: 'serverRole' });

  /** From 06:00, from 12:00, and from 18:00 through the night. */
  static getCurrentTimeIndex(): number {
    const sinceMorning = (mgrGameTimer.getRealWorldTime() + TO_ENERGY_DAY_S) % DAY_S;
    return Math.min(Math.floor(sinceMorning / SLOT_S), 2);
  }

  /** The first 06:00 after that time. */
  static getDailyResetTime(timeS: number): number {
    return (Math.floor((timeS + TO_ENERGY_DAY_S) / DAY_S) + 1) * DAY_S - TO_ENERGY_DAY_S;
  }

  static isGetEnegryThisTime(): boolean {
    const { lastGetTime, timeSlotStatus } = this.dailyEnegryRecord;
    if (!lastGetTime || mgrGameTimer.getRealWorldTime() > this.getDailyResetTime(lastGetTime)) return false;
    return !!timeSlotStatus[this.getCurrentTimeIndex()];
  }
}
