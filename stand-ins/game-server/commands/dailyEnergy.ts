/*
 * Gives out the free energy gift once for each time slot of an energy day, and remembers in the
 * role's record which slots were taken.
 */
import { energyDayOf, energySlotOf } from '../../../src/activities/welfare/energySlots';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { asStacks } from '../Call';
import type { Commands } from '../Commands';
import { rowOf } from '../params';

export const dailyEnergyCommands: Commands = {
  /** The answer holds the record even when the gift has been taken. */
  daily_energy_get(call) {
    const { dailyEnegryRecord: record } = call.record('mgrDailyEnegry', {
      dailyEnegryRecord: { lastGetTime: 0, timeSlotStatus: [false, false, false] },
    });
    // Has to run before the slot is looked at, or a flag from an earlier day would withhold
    // today's gift.
    if (energyDayOf(record.lastGetTime) !== energyDayOf(call.nowS)) record.timeSlotStatus.fill(false);
    const slot = energySlotOf(call.nowS);
    if (record.timeSlotStatus[slot]) {
      call.code = SERVER_ERROR_CODE.OBTAINED;
      return { record, itemDatas: [] };
    }
    record.timeSlotStatus[slot] = true;
    // Moves only with a gift, so it tells which day the flags belong to.
    record.lastGetTime = call.nowS;
    return { record, itemDatas: call.grant(asStacks(rowOf('game_base_config_db', 1).freeEnergyGiftItems)) };
  },
};
