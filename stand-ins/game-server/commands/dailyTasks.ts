/*
 * Runs the daily tasks and the activity points that they earn, which open reward tiers for the day
 * and for the week. Every command goes through `activityOf`, which first clears whatever belongs
 * to a past day or week, so claims are judged by current points alone.
 */
import {
  type ACTIVITY_REWARD_TYPE,
  type ActivityData,
  canClaimTier,
  claimedTiersOf,
  NO_ACTIVITY,
  TIERS,
  tierOf,
} from '../../../src/activities/tasks/daily/dailyTaskRules';
import { db } from '../../../src/config/db';
import { DAY_S } from '../../../src/core/helpers/calendar';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { claimTask, restartTasks } from '../baseTasks';
import { asStacks, type Call } from '../Call';
import type { Commands } from '../Commands';
import { dayOf } from '../days';
import { rowOf, text, whole } from '../params';
import { Refusal } from '../Refusal';

/** Day 0 was a Thursday. */
const daysSinceMonday = (timeS: number): number => (dayOf(timeS) + 3) % 7;

const baseTaskIds = () => Object.values(db.get_daily_task_db()).map(({ baseTaskId }) => baseTaskId);

/** The tasks start when a client asks, not with each day: a role whose client never asks has none running. */
function activityOf(call: Call): ActivityData {
  const { activityData } = call.record('mgrDailyTask', { activityData: NO_ACTIVITY });
  // This keeps the time of day: asked on a Wednesday at noon, it gives Monday at noon. That is why
  // the times are compared by their day and not directly.
  const monday = call.nowS - daysSinceMonday(call.nowS) * DAY_S;
  if (dayOf(activityData.weeklyStartTime) !== dayOf(monday))
    Object.assign(activityData, { weeklyStartTime: monday, weeklyActivity: 0, obtainedWeeklyRewardIdxs: [] });
  // A new day also restarts tasks that were finished but not claimed, so their points are lost.
  if (dayOf(activityData.dailyStartTime) !== dayOf(call.nowS)) {
    Object.assign(activityData, { dailyStartTime: call.nowS, dailyActivity: 0, obtainedDailyRewardIdxs: [] });
    restartTasks(call, baseTaskIds());
  }
  return activityData;
}

function claimTiers(call: Call, type: ACTIVITY_REWARD_TYPE, wanted: readonly number[]) {
  const activityData = activityOf(call);
  // Tiers that cannot be claimed are left out silently, and the command is refused only when none
  // remains.
  const open = wanted.filter((idx) => canClaimTier(activityData, type, idx));
  if (!open.length) throw new Refusal(SERVER_ERROR_CODE.PROGRESS_NOT_REACHED);
  claimedTiersOf(activityData, type).push(...open);
  return { activityData, itemDatas: call.grant(asStacks(open.map((idx) => tierOf(type, idx)!.item))) };
}

export const dailyTaskCommands: Commands = {
  daily_task_request_activity: activityOf,
  daily_task_obtain_activity(call, param) {
    const { baseTaskId, rewardItem } = rowOf('daily_task_db', text(param.taskId));
    // Comes before the claim, so that on a new day the tasks are restarted first and yesterday's
    // finished task no longer pays.
    const activityData = activityOf(call);
    claimTask(call, baseTaskId);
    // The same points count twice: a task worth 20 takes a day at 0 to 20 and a week at 60 to 80.
    activityData.dailyActivity += rewardItem[1];
    activityData.weeklyActivity += rewardItem[1];
    return activityData;
  },
  // The items are granted here as well, but the answer carries the activity data alone, unlike the
  // two commands that claim all tiers.
  daily_task_obtain_daily_activity_reward: (call, { idx }) =>
    claimTiers(call, 'DAILY', [whole(idx, 0)]).activityData,
  daily_task_obtain_weekly_activity_reward: (call, { idx }) =>
    claimTiers(call, 'WEEKLY', [whole(idx, 0)]).activityData,
  daily_task_obtain_all_daily_activity_reward: (call) => claimTiers(call, 'DAILY', TIERS),
  daily_task_obtain_all_weekly_activity_reward: (call) => claimTiers(call, 'WEEKLY', TIERS),
};
