/*
 * Brings the opening tasks of each sprint to set shares of their goals, and stores them all in one
 * go.
 */
import { tasksOf } from '../../../src/activities/sprint/sprintRules';
import { SPRINTS } from '../../../src/activities/sprint/sprints';
import { E_BASE_TASK_STATE } from '../../../src/activities/tasks/baseTaskTypes';
import { putTasks, taskStateOf } from '../baseTasks';
import type { Start } from '../Commands';
import { rowOf } from '../params';

/** How far he has come with the first tasks of each sprint that is open. */
const SHARES = [1, 1, 0.6, 0.5];

export const sprintVeteran: Start = (call) => {
  // Shares go by place among the tasks still executing, since the filter runs before the second
  // map. A goal of 25 at share 0.5 gives a progress of 12.
  const begun = Object.values(SPRINTS).flatMap((sprint) =>
    tasksOf(sprint)
      .slice(0, SHARES.length)
      .filter(({ baseTaskId }) => taskStateOf(call, baseTaskId) === E_BASE_TASK_STATE.Executing)
      .map(({ baseTaskId: taskId }, i) => ({
        taskId,
        state: SHARES[i] < 1 ? E_BASE_TASK_STATE.Executing : E_BASE_TASK_STATE.Finished,
        curProgress: Math.floor(SHARES[i] * rowOf('base_task_db', taskId).exeValue),
      })),
  );
  putTasks(call, begun);
};
