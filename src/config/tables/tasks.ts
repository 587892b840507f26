import type { Comparator, E_BASE_TASK_MESSEGE } from '../../activities/tasks/baseTaskTypes';
import { of, one, two } from '../fields';

export const tasksTables = {
  base_task_db: one({
    id: 'S',
    desc: 'S',
    exeMsg: of<E_BASE_TASK_MESSEGE>()('S'),
    param: 'S',
    symbol: of<Comparator>()('S'),
    exeValue: 'I',
  }),
  daily_task_db: one(),
  daily_task_reward_db: two(),
  logic_task_db: one(),
  series_task_db: one(),
  track_series_task_db: one(),
};
