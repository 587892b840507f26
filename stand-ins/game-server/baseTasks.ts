import { type BaseTaskInfo, E_BASE_TASK_STATE } from '../../src/activities/tasks/baseTaskTypes';
import { SERVER_2_CLIENT_CMD } from '../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import type { Call } from './Call';
import { Refusal } from './Refusal';

// A feature starts its base tasks in its `…Start` or `…Daily`, and claims them. `commands/taskCounting.ts` does the rest.

export interface StoredTask extends BaseTaskInfo {
  /** The game day on which it last counted, for the tasks that ask for days in a row. */
  lastDay?: number;
}

export function storedTasksOf(call: Call): Record<string, StoredTask> {
  return call.record('mgrBaseTask', { baseTaskInfos: {} }).baseTaskInfos;
}

/** The tasks count from nothing, whatever they were before. */
export function restartTasks(call: Call, taskIds: readonly string[]): void {
  putTasks(
    call,
    taskIds.map((taskId) => ({ taskId, state: E_BASE_TASK_STATE.Executing, curProgress: 0 })),
  );
}

/** The tasks count no more. */
export function lockTasks(call: Call, taskIds: readonly string[]): void {
  const open = taskIds.filter((taskId) => taskStateOf(call, taskId) !== E_BASE_TASK_STATE.locked);
  putTasks(
    call,
    open.map((taskId) => ({ taskId, state: E_BASE_TASK_STATE.locked, curProgress: 0 })),
  );
}

export function taskStateOf(call: Call, taskId: string): E_BASE_TASK_STATE {
  return storedTasksOf(call)[taskId]?.state ?? E_BASE_TASK_STATE.locked;
}

/** Also when it has been claimed. */
export function isTaskFinished(call: Call, taskId: string): boolean {
  return taskStateOf(call, taskId) >= E_BASE_TASK_STATE.Finished;
}

/** Refuses a task that is not finished or has been claimed. The caller pays the reward. */
export function claimTask(call: Call, taskId: string): void {
  if (!isTaskFinished(call, taskId)) throw new Refusal(SERVER_ERROR_CODE.PROGRESS_NOT_REACHED);
  const task = storedTasksOf(call)[taskId];
  if (task.state === E_BASE_TASK_STATE.GetedReward) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
  putTasks(call, [{ ...task, state: E_BASE_TASK_STATE.GetedReward }]);
}

/** Stores them and tells the client. */
export function putTasks(call: Call, tasks: StoredTask[]): void {
  for (const task of tasks) storedTasksOf(call)[task.taskId] = task;
  if (tasks.length) call.push(SERVER_2_CLIENT_CMD.BASE_TASK_CHANGE_RESPONSE, tasks);
}
