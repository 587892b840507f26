/*
 * Counts a role's online minutes for the day and pays rewards for reaching set numbers of them.
 * Both commands get the day's record through recordOf, which refuses roles that isWithoutAds turns
 * down before any record is made.
 */
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { asStacks, type Call } from '../Call';
import type { Commands, Daily } from '../Commands';
import { rowOf, whole } from '../params';
import { Refusal } from '../Refusal';
import { isWithoutAds } from './account';

/** A report that was slow on its way is followed sooner by the next. */
const LEAST_MINUTE_S = 45;

export const onlineRewardDaily: Daily = (call) => {
  // The time of the last report lies outside this record, so the spacing between reports still
  // holds across the daily reset.
  delete call.roleStorage.mgrOnlineReward;
};

export const onlineRewardCommands: Commands = {
  add_online_minute(call) {
    const record = recordOf(call);
    const { lastOnlineMinuteTime = 0 } = call.roleStorage;
    // After a report at second 1000, one at 1044 is refused and one at 1045 counts. The absolute
    // value keeps a clock that was set far back from blocking reports until it catches up.
    if (Math.abs(call.nowS - lastOnlineMinuteTime) < LEAST_MINUTE_S)
      throw new Refusal(SERVER_ERROR_CODE.FAILED);
    call.roleStorage.lastOnlineMinuteTime = call.nowS;
    return { todayOnlineMinute: ++record.todayOnlineMinute };
  },
  obtain_online_reward(call, param) {
    const { id, needOnlineTime, rewards } = rowOf('online_reward_db', whole(param.id, 1));
    const { todayOnlineMinute, todayObtainRewardIds } = recordOf(call);
    if (todayOnlineMinute < needOnlineTime) throw new Refusal(SERVER_ERROR_CODE.LOCK);
    return { todayObtainRewardIds, itemDatas: call.claimOnce(todayObtainRewardIds, id, asStacks(rewards)) };
  },
};

function recordOf(call: Call) {
  if (!isWithoutAds(call)) throw new Refusal(SERVER_ERROR_CODE.LOCK);
  return call.record('mgrOnlineReward', { todayOnlineMinute: 0, todayObtainRewardIds: [] });
}
