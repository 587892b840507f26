import { type MemberOf, numbers } from '../../config/enumerations';
import type { Comparator } from '../../config/tables/tasks';

/** The values are ordered: a claimed task is finished too. */
export const E_BASE_TASK_STATE = numbers({ locked: 1, Executing: 2, Finished: 3, GetedReward: 4 });
export type E_BASE_TASK_STATE = MemberOf<typeof E_BASE_TASK_STATE>;

/** Whether the player sees a task's count or only whether it is met, by its comparator. */
export const SHOWS_COUNT: Readonly<Record<Comparator, boolean>> = {
  NONE: false,
  LESS: false,
  LESSEQUAL: false,
  GREATOR: false,
  GREATOREQUAL: true,
  EQUAL: false,
  ACCUMULATE: true,
  CONTINUE_ACCUMULATE: true,
  DAY_CONTINUE: true,
};

export interface BaseTaskInfo {
  taskId: string;
  state: E_BASE_TASK_STATE;
  curProgress: number;
}

/** The page of a task row's controller: 0 not finished, 1 to be claimed, 2 claimed. */
export function lookOfState(state: E_BASE_TASK_STATE): number {
  return Math.max(0, state - E_BASE_TASK_STATE.Executing);
}
