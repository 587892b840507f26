/*
 * Prepares the task managers and then opens the task views on them. Most of what is shown comes
 * from that manager state, so the entries return few parameters or none.
 */
import { NO_ACTIVITY } from '../../../src/activities/tasks/daily/dailyTaskRules';
import { mgrDailyTask } from '../../../src/activities/tasks/daily/mgrDailyTask';
import { E_BASE_TASK_STATE, mgrBaseTask } from '../../../src/activities/tasks/mgrBaseTask';
import { mgrTask } from '../../../src/activities/tasks/story/mgrTask';
import type { Samples } from '../Samples';

const { Executing, Finished, GetedReward } = E_BASE_TASK_STATE;

/**
 * Loads the story manager first and then unlocks its main series. Both story entries call it, so
 * it can run more than once in a session.
 */
function startStory(): void {
  mgrTask.onLoad();
  mgrTask.unlockSeriesTask('Main_01');
}

/** The game does not start these managers, so what the views show is made up on the client. */
export const tasksSamples: Samples = {
  PanelDailyTask() {
    // Task ids count from 1: daily_1 has its reward taken, daily_2 is finished, and daily_3 to
    // daily_5 are still running.
    for (const [i, state] of [GetedReward, Finished, Executing, Executing, Executing].entries())
      mgrBaseTask.setLocalState(`daily_${i + 1}`, state);
    // The spread supplies the remaining fields, and the values after it replace its own.
    mgrDailyTask.activityData = {
      ...NO_ACTIVITY,
      dailyActivity: 20,
      weeklyActivity: 300,
      obtainedWeeklyRewardIdxs: [0],
    };
    return {};
  },
  PanelInviteReward() {
    mgrBaseTask.setLocalState('invite_1', GetedReward);
    return {};
  },
  PanelTask() {
    startStory();
    return { taskId: 'main_1' };
  },
  // Leaves the widget it could receive unused, since the state of the manager is all it sets.
  CustomMainTask() {
    startStory();
  },
};
