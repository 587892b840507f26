import type { Row } from '../../src/config/tables';

type Task = Row<'base_task_db'>;

/** A row of `base_task_db`: do this so many times. `param` is the item, for tasks that count one. */
export const baseTask = (
  desc: string,
  exeMsg: Task['exeMsg'],
  exeValue: number,
  param = '',
): Partial<Task> => ({
  desc,
  exeMsg,
  param,
  symbol: 'ACCUMULATE',
  exeValue,
});
