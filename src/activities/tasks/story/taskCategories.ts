/*
 * Lists the categories of story series, once as names and once with a number for each.
 */
import { type MemberOf, names, numbers } from '../../../config/enumerations';

export const TASK_CATEGORY = names('ALL', 'MAIN', 'MINI', 'POST_REWARD', 'ACTIVITY', 'MEMORY');
export type TASK_CATEGORY = MemberOf<typeof TASK_CATEGORY>;

export const TASK_CATEGORY_INDEX = numbers({
  ALL: 0,
  MAIN: 1,
  MINI: 2,
  POST_REWARD: 3,
  ACTIVITY: 4,
  MEMORY: 5,
});
