import type { E_BASE_TASK_MESSEGE } from '../Const';
import { type ItemPair, of, one, two } from '../fields';

/** How a task's count is held against its `exeValue`. */
export type Comparator =
  | 'NONE'
  | 'LESS'
  | 'LESSEQUAL'
  | 'GREATOR'
  | 'GREATOREQUAL'
  | 'EQUAL'
  | 'ACCUMULATE'
  | 'CONTINUE_ACCUMULATE'
  | 'DAY_CONTINUE';

export const tasksTables = {
  base_task_db: one({
    id: 'S',
    desc: 'S',
    exeMsg: of<E_BASE_TASK_MESSEGE>()('S'),
    param: 'S',
    symbol: of<Comparator>()('S'),
    exeValue: 'I',
  }),
  /** The amount of `rewardItem` is the task's activity points. */
  daily_task_db: one({ id: 'S', name: 'S', baseTaskId: 'S', rewardItem: of<ItemPair>()('A') }),
  daily_task_reward_db: two({ type: 'S', idx: 'I', activityValue: 'I', item: of<ItemPair>()('A') }),
  logic_task_db: one({
    id: 'S',
    seriesId: 'S',
    /** The name of the task's chapter. */
    seriesName: 'S',
    name: 'S',
    /** "%c" stands for the progress and "%m" for the target. */
    desc: 'S',
    rewardItems: 'SIA',
    finishBaseTaskId: 'S',
    nextIds: 'SA',
  }),
  series_task_db: one({ id: 'S', category: 'S' }),
  track_series_task_db: one({ id: 'S', displayTask: 'SA' }),
};
