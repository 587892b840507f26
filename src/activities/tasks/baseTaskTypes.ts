import { type MemberOf, names, numbers } from '../../config/enumerations';

/** The values are ordered: a claimed task is finished too. */
export const E_BASE_TASK_STATE = numbers({ locked: 1, Executing: 2, Finished: 3, GetedReward: 4 });
export type E_BASE_TASK_STATE = MemberOf<typeof E_BASE_TASK_STATE>;

/** What a task counts. */
export const E_BASE_TASK_MESSEGE = names(
  'GET_ITEM',
  'CONSUME_ITEM',
  'WATCH_AD_VIDEO',
  'SIGN',
  'SHARE_SUCCESS_AMOUNT',
  'JOIN_MAIN_STAGE',
  'JOIN_CHAOS_DUNGEONS',
  'JOIN_ELEMENT_DUNGEONS',
  'OPEN_WEAPON_BOX',
  'OPEN_PROP_BOX',
  'DO_ONCE_PET_FEED',
  'SHARE_SIMPLE',
  'LOTTERY_PET',
  'JOIN_TEAM_STAGE',
  'TREASURE_HUNT_BLOCK',
  'LOTTERY_BOX',
  'LOTTERY_SOUL',
  'LOTTERY_SKIN1',
  'LOTTERY_SKIN2',
);
export type E_BASE_TASK_MESSEGE = MemberOf<typeof E_BASE_TASK_MESSEGE>;

/** The comparators, each with whether the player sees its count or only whether it is met. */
export const SHOWS_COUNT = {
  NONE: false,
  LESS: false,
  LESSEQUAL: false,
  GREATOR: false,
  GREATOREQUAL: true,
  EQUAL: false,
  ACCUMULATE: true,
  CONTINUE_ACCUMULATE: true,
  DAY_CONTINUE: true,
} as const;
export type Comparator = keyof typeof SHOWS_COUNT;

export interface BaseTaskInfo {
  taskId: string;
  state: E_BASE_TASK_STATE;
  curProgress: number;
}

/** The page of a task row's controller: 0 not finished, 1 to be claimed, 2 claimed. */
export function lookOfState(state: E_BASE_TASK_STATE): number {
  return Math.max(0, state - E_BASE_TASK_STATE.Executing);
}
