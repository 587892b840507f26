/*
 * Runs the story manager inside a booted game, covering unlocking, restarts, mending of old
 * records and the two views that show a task. Each test gets its own game from start(), loads the
 * manager by hand and claims tasks by setting base task states directly. The tests compare whole
 * lists, so order counts as well as content.
 */
import { expect, test } from 'vitest';
import { tapThrough } from '../../../../tests/support/accountTaps';
import { bootGame, RETURNING } from '../../../../tests/support/bootGame';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { E_BASE_TASK_STATE } from '../baseTaskTypes';

// The sample story: 1 leads to 2 and 3, and both of those to 4, which opens the second chapter.
const MAIN = 'Main_01';

async function start() {
  const game = await bootGame({ role: RETURNING });
  game.enter();
  // A static import would evaluate the manager before bootGame had run.
  const { mgrTask } = await import('./mgrTask');
  const { mgrBaseTask } = await import('../mgrBaseTask');
  const { db } = await import('../../../config/db');
  mgrTask.onLoad();
  // Claims base task n, loads again because that is when followers start, and returns the last
  // digit of each listed id, so 'main_4' reads as 4.
  const claimAndLoad = (n: number) => {
    mgrBaseTask.setLocalState(`story_${n}`, E_BASE_TASK_STATE.GetedReward);
    mgrTask.onLoad();
    return mgrTask.getSeriesExecutingTaskIds(MAIN).map((id) => Number(id.at(-1)));
  };
  // Editing these rows changes what the manager reads at its next load.
  return { game, mgrTask, claimAndLoad, tasks: db.get_logic_task_db() };
}

test('followers start at a load once all that lead to them are claimed, and each chapter is announced once', async () => {
  const { game, mgrTask, claimAndLoad } = await start();
  // Renamed so that it does not hide JavaScript's built-in Proxy.
  const { Proxy: Scripts } = await import('./Proxy');
  const commands = [[], ['SKIP_TIME_TO'], ['SKIP_HOUR', 1.5], ['ACCEPT_LOGIC_TASK', MAIN]];
  const { PARAM_ERROR, SUCCESS } = ERROR_CODE;
  expect(commands.map((command) => Scripts.use(command))).toEqual([
    PARAM_ERROR,
    PARAM_ERROR,
    SUCCESS,
    SUCCESS,
  ]);
  expect([mgrTask.getTrackSeriesId(), mgrTask.getSeriesIdsByCategory('MAIN')]).toEqual([MAIN, [MAIN]]);
  // Claiming 3 changes nothing because 4 also waits for 2. Once 2 is claimed, 4 goes in front of
  // 3, the entry that triggers it first.
  expect([1, 3, 2].map(claimAndLoad)).toEqual([
    [2, 3, 1],
    [2, 3, 1],
    [2, 4, 3, 1],
  ]);
  // Tasks 2 and 3 are not announced, as they belong to the chapter of task 1.
  expect(mgrTask.newTaskIds).toEqual(['main_1', 'main_4']);
  claimAndLoad(4);
  expect([mgrTask.isSerialTaskFinished(MAIN), mgrTask.getTrackSeriesId(), game.errors]).toEqual([
    true,
    null,
    [],
  ]);
});

test('a restart keeps the record, and does not list a task twice whose base task is locked again', async () => {
  const { game, mgrTask: before } = await start();
  before.unlockSeriesTask(MAIN);
  game.host.advance(1);
  await game.restart();
  game.enter();
  // Imported again after the restart; the manager from before it is kept apart under another name.
  const { mgrTask } = await import('./mgrTask');
  mgrTask.onLoad();
  expect([mgrTask.isSerialTaskStart(MAIN), mgrTask.isTaskExecuting('main_1')]).toEqual([true, false]);
  // The series is on record but its task is locked, so this second unlock has to restore the state
  // and leave the list at one entry.
  mgrTask.unlockSeriesTask(MAIN);
  expect([mgrTask.getSeriesExecutingTaskIds(MAIN), mgrTask.isTaskExecuting('main_1')]).toEqual([
    ['main_1'],
    true,
  ]);
});

test('a record that is older than the tables is mended, and broken tables are reported', async () => {
  const { game, mgrTask, tasks } = await start();
  expect(mgrTask._runInspection()).toBe(true);
  const stale = { executingTaskIds: ['main_1', 'gone'], taskStartTime: 0 };
  mgrTask.taskInfos = { [MAIN]: stale, Gone: { ...stale } };
  mgrTask.saveRecord();
  // Closes a circle from 4 back to 2 and adds a follower that has no row.
  tasks.main_4.nextIds = ['main_2', 'gone'];
  tasks.main_4.rewardItems = [['1', 0]];
  mgrTask.onLoad();
  // The unknown id 'gone' resets the list to the end task, found by walking 1, 2, 4 and stopping
  // at 2. The series Gone has no start and disappears.
  expect(mgrTask.taskInfos).toEqual({ [MAIN]: { executingTaskIds: ['main_4'], taskStartTime: 0 } });
  expect([mgrTask._runInspection(), game.errors]).toEqual([
    false,
    [
      '任务出现循环: main_2',
      '任务配置异常：在logic_task表中，id为main_4的逻辑任务的第1个奖励的物品的数量为0',
      '任务配置异常：在logic_task表中，id为main_4的逻辑任务的第2个下一主线任务：gone在逻辑任务表中不存在',
    ],
  ]);
});

test('the strip starts the story and hides without a task; the dialog follows its task', async () => {
  const { game, mgrTask, tasks } = await start();
  const { showView } = await import('../../../../stand-ins/showroom/showView');
  const { CustomMainTask } = await import('./CustomMainTask');
  const strip = new CustomMainTask();
  (game.screen.objectAt('PanelMain') as any).addChild(strip);
  game.host.advance(1);
  expect([strip.labelTitle.text, strip.progressBar.max, strip.state.selectedPage]).toEqual([
    '挑战主线关卡（0/2）',
    2,
    'executing',
  ]);

  // The repeated %c shows that only the first one is filled in.
  tasks.main_1.desc = '%c/%m %c';
  showView('PanelTask');
  game.host.advance(1);
  expect(game.screen.textsOf('PanelTask.labelContent')).toEqual(['0/2 %c']);
  mgrTask._setCurTaskFinished();
  tapThrough(game, 'PanelTask.buttonObtain');
  expect([game.screen.panels(), strip.state.selectedPage]).toEqual([['PanelMain'], 'finished']);

  // With no series on record the strip has nothing to show and must hide without logging an error.
  mgrTask.taskInfos = {};
  game.host.frames();
  expect([strip.visible, game.errors]).toEqual([false, []]);
});
