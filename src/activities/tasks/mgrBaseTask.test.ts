/*
 * Checks the client's copy of the base tasks in a booted game: how pushed entries are stored and
 * announced, what progress is shown, what the table's self-check reports, and where a task's kind
 * leads the player. The boot helper enters the game, loads the manager and lets a test add its own
 * table rows.
 */
import { expect, test } from 'vitest';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';
import type { Row } from '../../config/tables';

const entry = (taskId: string, state: number, curProgress = 0) => ({ taskId, state, curProgress }) as never;

async function boot(options: Parameters<typeof bootGame>[0]) {
  const game = await bootGame(options);
  game.enter();
  const { db } = await import('../../config/db');
  const addTask = (id: string, row: Partial<Record<keyof Row<'base_task_db'>, unknown>>) => {
    // Writes into the live table, so the manager finds the row at its next lookup. The defaults
    // make a counting task with a target of 5, and the given fields override them.
    db.get_base_task_db()[id] = { id, exeMsg: 'SIGN', symbol: 'ACCUMULATE', exeValue: 5, ...row } as never;
  };
  return { game, addTask, ...(await import('./mgrBaseTask')) };
}

test('each pushed entry is stored and then announced, and the comparator decides what progress shows', async () => {
  // Task 'over' comes twice, so the listener can tell whether each entry is announced before the
  // next one is stored.
  const pushed = [
    entry('over', 2, 1),
    entry('over', 2, 9),
    entry('claimed', 4, 2),
    entry('once', 3),
    entry('- 1', 4),
  ];
  const { game, addTask, mgrBaseTask } = await boot({
    role: RETURNING,
    commands: { verrify_end_calculate: (call) => call.push('base_task_change_response', pushed) },
  });
  const { MsgHandler } = await import('../../core/bus/MsgHandler');
  const { request } = await import('../../net/request');
  for (const id of ['over', 'claimed', 'unsent']) addTask(id, {});
  addTask('once', { symbol: 'EQUAL' });
  addTask('odd', { symbol: 'ABOUT' });
  const seen: number[] = [];
  MsgHandler.registerListeners(null, {
    MSG_BASE_TASK_UPDATE: () => seen.push(mgrBaseTask.getBaseTaskProgress('over')[0]),
  });
  game.answerOf((done) => request('verrify_end_calculate', {} as never, { done }));

  // One reading for each of the five entries: 1 after the first, then 9 from the second on.
  // Storing the whole batch before announcing would have made the first reading 9.
  expect(seen).toEqual([1, 9, 9, 9, 9]);
  const shown = ['over', 'claimed', 'unsent', 'once', 'odd', ''].map((id) =>
    mgrBaseTask.getBaseTaskProgress(id).join('/'),
  );
  // A running task may show more than its target (9/5), while a claimed one shows the full target
  // though only 2 were counted. 'once' has a comparator without a count, 'odd' an unknown one, and
  // the empty id no row.
  expect(shown).toEqual(['9/5', '5/5', '0/5', '1/1', '0/0', '0/1']);
  // '0' counts as done without any entry, and '- 1' never does, although its pushed state is 4.
  // 'once' is finished but not yet rewarded, so it is missing from the second list.
  const ids = ['0', '- 1', 'claimed', 'once', 'over'];
  expect(ids.filter((id) => mgrBaseTask.isBaseTaskFinised(id))).toEqual(['0', 'claimed', 'once']);
  expect(ids.filter((id) => mgrBaseTask.isBaseTaskReward(id))).toEqual(['0', 'claimed']);
});

test('the sample tasks pass the self-check, which names every problem of a bad row', async () => {
  const { game, addTask, mgrBaseTask } = await boot({ role: RETURNING });
  expect([mgrBaseTask._runInspection(), game.errors]).toEqual([true, []]);
  addTask('a', { exeMsg: 'DANCE', symbol: 'ABOUT' });
  addTask('b', { exeMsg: 'GET_ITEM', param: 'nothing' });
  expect(mgrBaseTask._runInspection()).toBe(false);
  // Cuts off the prefix shared by the messages. Row 'a' has two faults and both are reported, so
  // the check does not stop at a row's first.
  expect(game.errors.map((text) => text.split('基础任务id为')[1])).toEqual([
    'a的任务消息类型：DANCE在E_BASE_TASK_MESSEGE上不存在',
    'a的比较符不存在',
    'b所配置的param中，对应的物品id：nothing在物品表中不存在);',
  ]);
});

test('a task leads to the screen where it is done', async () => {
  const { game, mgrBaseTask } = await boot({ account: 'veteran' });
  const { ViewManager } = await import('../../ui/views/ViewManager');
  // Each row holds the expected top panel, then the kind and its param. The param can change the
  // goal: CONSUME_ITEM leads to three different panels here. For GET_ITEM nothing opens above
  // PanelMain, yet the call must not give false.
  const WAYS = [
    ['PanelSevenDaySignIn', 'SIGN'],
    ['PanelStage', 'CONSUME_ITEM', '3'],
    ['PanelSeekTreasure', 'CONSUME_ITEM', '41'],
    ['PanelMainRole', 'CONSUME_ITEM'],
    ['PanelStageChaos', 'JOIN_CHAOS_DUNGEONS'],
    ['PanelTeamStage', 'JOIN_TEAM_STAGE'],
    ['PanelMainShop', 'OPEN_PROP_BOX'],
    ['PanelMainShop', 'LOTTERY_BOX', 'CHILING'],
    ['PanelLottery', 'LOTTERY_SKIN2'],
    ['PanelMain', 'GET_ITEM', '1'],
  ];
  const reached = WAYS.map(([, kind, param]) => {
    const bLed = mgrBaseTask.gotoByMsg(kind, param);
    game.host.advance(1);
    const top = game.screen.panels().at(-1);
    // Closes all but the first panel, so that the next way starts from PanelMain again.
    for (const panel of [...ViewManager.getPanels()].slice(1)) panel.close();
    game.untilPanels('PanelMain');
    // A call that gives false puts false in the list instead of a panel name, so the comparison
    // fails.
    return bLed && top;
  });
  expect([reached, game.errors]).toEqual([WAYS.map(([panel]) => panel), []]);
});

test('a task whose feature is closed only shows a tip', async () => {
  // Takes the chaos and explore features away from a role that otherwise has its usual ones
  // unlocked.
  const OPEN = RETURNING.mgrPlayMethod.playedUnlockPlayMethodIds.filter((id) => !/CHAOS|EXPLORE/.test(id));
  const { game, mgrBaseTask } = await boot({
    role: { ...RETURNING, mgrPlayMethod: { playedUnlockPlayMethodIds: OPEN } },
  });
  const kinds = ['JOIN_CHAOS_DUNGEONS', 'TREASURE_HUNT_BLOCK', 'WATCH_AD_VIDEO'];
  expect(kinds.map((kind) => mgrBaseTask.gotoByMsg(kind))).toEqual([false, false, false]);
  expect(game.tips.slice(-3)).toEqual(['玩法尚未解锁', expect.stringContaining('解锁'), '请看任意视频']);
});
