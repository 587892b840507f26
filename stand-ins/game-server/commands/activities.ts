import { weekIdxOf } from '../../../src/activities/schedule/scheduleRules';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import type { Call } from '../Call';
import type { Commands, Start } from '../Commands';

/** The client reads the last week only, so no earlier one is kept. */
function noteWeek(call: Call) {
  return Object.assign(call.record('mgrActivity', {}), { weekTrigIdxes: [weekIdxOf(call.nowS)] });
}

export const activityStart: Start = noteWeek;

export const activityCommands: Commands = {
  activity_list_info_sync_request(call) {
    call.push(SERVER_2_CLIENT_CMD.ACTIVITY_INFO_SYNC, noteWeek(call));
  },
};
