import { BUFF_REWARD, isInProgress, weekIdxOf } from '../../../src/activities/schedule/scheduleRules';
import { ACTIVITY_ID, GAME_MODE } from '../../../src/config/Const';
import type { ItemStack } from '../../../src/items/itemTypes';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { type Battle, isWon } from '../Battle';
import type { Call } from '../Call';
import type { Commands, Start } from '../Commands';
import { combine } from '../modeRuns';
import { activityOf } from '../schedule';

/** The client reads the last week only, so no earlier one is kept. */
function noteWeek(call: Call) {
  return Object.assign(call.record('mgrActivity', {}), { weekTrigIdxes: [weekIdxOf(call.nowS)] });
}

/** What the weekend's buff adds to the loot of a battle. */
export function buffLootOf(call: Call, battle: Battle): ItemStack[] {
  const bEarned = isWon(battle) && battle.snap.mode === GAME_MODE.MAIN;
  return bEarned && isInProgress(activityOf(call, ACTIVITY_ID.BUFF1_CL))
    ? combine([BUFF_REWARD], battle.snap.multiple)
    : [];
}

export const activityStart: Start = noteWeek;

export const activityCommands: Commands = {
  activity_list_info_sync_request(call) {
    call.push(SERVER_2_CLIENT_CMD.ACTIVITY_INFO_SYNC, noteWeek(call));
  },
};
