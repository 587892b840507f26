/*
 * Checks the story tables row by row and returns the problems as log texts, or an empty list if
 * there are none. Each table has a generator that yields only the end of a message, and problemsIn
 * puts the table name and row id in front. A row can therefore yield several problems.
 */
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import { TASK_CATEGORY } from './taskCategories';

/** What is wrong in the three tables of the story tasks, as the self-check logs it. */
export function storyProblems(): string[] {
  return [
    ...problemsIn('series_task', db.get_series_task_db(), ofSeries),
    ...problemsIn('logic_task', db.get_logic_task_db(), ofTask),
    ...problemsIn('track_series_task', db.get_track_series_task_db(), ofTrack),
  ];
}

function problemsIn<R>(
  table: string,
  rows: Record<string, R>,
  problemsOf: (row: R) => Generator<string>,
): string[] {
  return Object.entries(rows).flatMap(([id, row]) =>
    [...problemsOf(row)].map((tail) => `任务配置异常：在${table}表中，id为${id}${tail}`),
  );
}

const isSeries = (seriesId: string): boolean => !!db.get_from_series_task_db(seriesId, true);

/**
 * An empty category gets its own message and is not looked up as well.
 */
function* ofSeries({ category }: Row<'series_task_db'>): Generator<string> {
  if (!category) yield '的任务组的分类不存在';
  else if (!Object.hasOwn(TASK_CATEGORY, category))
    yield `的任务组的分类:${category}在TASK_CATEGORY没有设计该分类`;
}

function* ofTask(task: Row<'logic_task_db'>): Generator<string> {
  if (!isSeries(task.seriesId)) yield `的逻辑任务的任务组:${task.seriesId}在任务分组表中不存在`;
  if (!task.seriesName) yield '的逻辑任务的任务组名称为空字符';
  if (!task.name) yield '的逻辑任务的任务名称为空字符';
  if (!task.desc) yield '的逻辑任务的任务描述为空字符';
  for (const [i, [itemId, amount]] of task.rewardItems.entries()) {
    const reward = `的逻辑任务的第${i + 1}个奖励的物品`;
    if (!itemId || amount == null) {
      // Leaves the other checks out, as they need both values. An amount of 0 is not null and goes
      // on to the check below.
      yield `${reward}或数量为空`;
      continue;
    }
    if (!db.get_from_item_db(itemId, true)) yield `${reward}:${itemId}在物品表中不存在`;
    // Negative amounts get the same message as 0.
    if (amount <= 0) yield `${reward}的数量为0`;
  }
  if (!db.get_from_base_task_db(task.finishBaseTaskId, true))
    yield `的逻辑任务的完成的基础任务：${task.finishBaseTaskId}在基础任务表中不存在`;
  // Positions are counted from 1 in the message, so index 1 is reported as the second follower.
  for (const [i, nextId] of task.nextIds.entries()) {
    if (!db.get_from_logic_task_db(nextId, true))
      yield `的逻辑任务的第${i + 1}个下一主线任务：${nextId}在逻辑任务表中不存在`;
  }
}

function* ofTrack({ id, displayTask }: Row<'track_series_task_db'>): Generator<string> {
  if (!isSeries(id)) yield '的任务组在任务分组表中不存在';
  for (const [i, seriesId] of displayTask.entries())
    if (!isSeries(seriesId)) yield `的任务组的并行显示的第${i + 1}个任务组：${seriesId}任务分组表中不存在`;
}
