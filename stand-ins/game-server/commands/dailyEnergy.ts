import { energyDayOf, energySlotOf } from '../../../src/activities/welfare/energySlots';
import { ITEM_ID } from '../../../src/config/Const';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Commands } from '../Commands';

const GIFT = [{ itemId: ITEM_ID.ENERGY, amount: 20 }];

export const dailyEnergyCommands: Commands = {
  /** The answer holds the record even when the gift has been taken. */
  daily_energy_get(call) {
    const { dailyEnegryRecord: record } = call.record('mgrDailyEnegry', {
      dailyEnegryRecord: { lastGetTime: 0, timeSlotStatus: [false, false, false] },
    });
    if (energyDayOf(record.lastGetTime) !== energyDayOf(call.nowS)) record.timeSlotStatus.fill(false);
    const slot = energySlotOf(call.nowS);
    if (record.timeSlotStatus[slot]) {
      call.code = SERVER_ERROR_CODE.OBTAINED;
      return { record, itemDatas: [] };
    }
    record.timeSlotStatus[slot] = true;
    record.lastGetTime = call.nowS;
    return { record, itemDatas: call.grant(GIFT) };
  },
};
