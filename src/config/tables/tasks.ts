import { list, one, two } from '../fields';

export const tasksTables = {
  base_task_db: one(),
  daily_task_db: one(),
  daily_task_reward_db: two(),
  guide_db: list(),
  logic_task_db: one(),
  series_task_db: one(),
  track_series_task_db: one(),
};
