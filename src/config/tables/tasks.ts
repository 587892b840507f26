import { one, two } from '../fields';

export const tasksTables = {
  base_task_db: one({ id: 'S', desc: 'S', exeMsg: 'S', param: 'S', symbol: 'S', exeValue: 'I' }),
  daily_task_db: one(),
  daily_task_reward_db: two(),
  logic_task_db: one(),
  series_task_db: one(),
  track_series_task_db: one(),
};
