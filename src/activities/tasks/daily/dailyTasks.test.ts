/*
 * Plays the daily tasks through a booted game with a scripted clock and server: taps go in, and
 * panels, tips, sent commands and the manager's record are checked. The helpers boot a role, build
 * saved records, count the sync requests and find a task's row on the panel. The game does not
 * start the manager by itself, so a test that needs it calls onLoad after the boot.
 */
import { expect, test, vi } from 'vitest';
import { tapBeside, tapThrough } from '../../../../tests/support/accountTaps';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../../../tests/support/bootGame';
import { openPanel } from '../../../../tests/support/openPanel';
import { closeGotItems, sleepUntil } from '../../../../tests/support/rewards';
import { NO_ACTIVITY } from './dailyTaskRules';

/** The 4th and the 11th are Mondays. */
const at = (time: string): number => Date.parse(`2024-03-${time}+08:00`);
const ROLE = { ...RETURNING, mgrGameStage: { ...RETURNING.mgrGameStage, curStageId: 3 } };
const SYNC = 'daily_task_request_activity';

/**
 * Options are spread last, so a test can put its own role or time in place of these defaults.
 */
async function start(options: GameOptions = {}) {
  const game = await bootGame({ role: ROLE, now: at('07T10:00:00'), ...options });
  game.enter();
  return { game, daily: (await import('./mgrDailyTask')).mgrDailyTask };
}

const withRecord = (record: object) => ({
  ...ROLE,
  mgrDailyTask: { activityData: { ...NO_ACTIVITY, ...record } },
});
/**
 * Counts every request sent since the boot, so later checks include the earlier syncs.
 */
const syncsOf = (game: Game): number => game.sent.filter((cmd) => cmd === SYNC).length;
const listed = (game: Game): string[] => (game.screen.objectAt('PanelDailyTask') as any).taskIds;

/**
 * Finds the row by task id at the time of the call, because a claimed task moves to the end of the
 * list.
 */
function rowOf(game: Game, taskId: string): string {
  const rows: { taskId: string }[] = (game.screen.objectAt('PanelDailyTask.listTasks') as any).children;
  return `PanelDailyTask.listTasks.children.${rows.findIndex((row) => row.taskId === taskId)}`;
}

test('while nothing starts the feature, a player sends nothing for it and has none of its tasks running', async () => {
  const { game } = await start();
  // The wait passes several day changes and a Monday, when a started manager would have asked for
  // a new record.
  sleepUntil(game, at('11T06:00:00'));
  const { mgrBaseTask } = await import('../mgrBaseTask');
  expect(Object.keys(mgrBaseTask.baseTaskInfos).filter((id) => /^(daily|story|invite)_/.test(id))).toEqual(
    [],
  );
  await openPanel(game, 'PanelDailyTask');
  expect(game.screen.textsOf('PanelDailyTask.labelDailyActivity')).toEqual(['0']);
  expect([syncsOf(game), game.errors]).toEqual([0, []]);
});

test('a player goes to a task, claims its points and a tier, and begins anew the next day', async () => {
  const { game, daily } = await start();
  const flights = vi.spyOn((await import('../../../ui/feedback/mgrTip')).mgrTip, 'itemFlyTo');
  daily.onLoad();
  game.host.advance(3);
  await openPanel(game, 'PanelDailyTask');
  expect([daily.obtainTaskActivity('1'), daily.getRedPointAmount()]).toEqual([false, 0]);
  // Task 4 only shows a tip and leaves the panel open, so the second tap can still reach task 1,
  // which leads to the sign-in panel.
  tapThrough(game, `${rowOf(game, '4')}.buttonGo`, `${rowOf(game, '1')}.buttonGo`);
  expect([game.tips, game.screen.panels()]).toEqual([['请看任意视频'], ['PanelMain', 'PanelSevenDaySignIn']]);
  tapThrough(game, 'PanelSevenDaySignIn.nodeDay1.buttonNormal');
  closeGotItems(game);
  tapThrough(game, 'PanelSevenDaySignIn.buttonBack');
  expect(daily.getRedPointAmount()).toBe(1);

  await openPanel(game, 'PanelDailyTask');
  game.server.troubles.set('daily_task_obtain_activity', { refuse: true, times: 1 });
  // Both paths are worked out before the first tap. That tap is refused and the row stays in
  // place, so the second tap meets the same button and succeeds.
  tapThrough(game, `${rowOf(game, '1')}.buttonObtain`, `${rowOf(game, '1')}.buttonObtain`);
  expect(listed(game)).toEqual(['2', '3', '4', '5', '1']);
  expect(flights.mock.calls.map((call) => call[3])).toEqual(['20', '20']);
  tapThrough(game, 'PanelDailyTask.buttonDailyReward1');
  expect(closeGotItems(game)).toEqual({ 2: 1000 });
  // The tier is already claimed, so this tap shows the item's details instead of paying again.
  tapThrough(game, 'PanelDailyTask.buttonDailyReward1');
  expect(game.screen.panels()).toContain('PanelItemDetail');
  tapBeside(game);
  expect([!!game.screen.placeOf('PanelDailyTask.imageDailyObtained1'), daily.getRedPointAmount()]).toEqual([
    true,
    0,
  ]);

  sleepUntil(game, at('08T05:00:00'));
  // The game day turns at 05:00, so a few seconds later almost 24 hours remain.
  expect(game.screen.textsOf('PanelDailyTask.labelResetTime')[0]).toMatch(/^23:59:5\d后重置$/);
  // Only the daily half begins anew: the 8th is still in the week of Monday the 4th, so the 20
  // weekly points stay.
  expect(daily.getActivityData()).toMatchObject({
    dailyActivity: 0,
    weeklyActivity: 20,
    obtainedDailyRewardIdxs: [],
  });
  // The two syncs are the one for the empty record after onLoad and the one at the day change.
  expect([daily.getDailyTaskState('1'), syncsOf(game), game.errors]).toEqual([2, 2, []]);
});

test('a tap on one tier claims all that are open of its type, and a refusal keeps the record', async () => {
  // The record holds seconds while Date.parse gives milliseconds, hence the division.
  const now = at('07T09:00:00') / 1000;
  const record = {
    dailyStartTime: now,
    weeklyStartTime: at('04T05:00:00') / 1000,
    dailyActivity: 40,
    weeklyActivity: 360,
  };
  const { game, daily } = await start({ role: withRecord(record) });
  daily.onLoad();
  // Claimed singly, tier 3 is still closed at 360 points, while tier 1 is open and pays at once.
  expect([daily.obtainWeeklyActivityReward(3), daily.obtainWeeklyActivityReward(1)]).toEqual([false, true]);
  expect(closeGotItems(game)).toEqual({ 13: 5 });
  await openPanel(game, 'PanelDailyTask');
  game.server.troubles.set('daily_task_obtain_all_weekly_activity_reward', { refuse: true, times: 1 });
  // The first tap is refused and must lose nothing. The second, though on the closed tier 3,
  // claims the weekly tiers that are open, without tier 1's items, which were paid above.
  tapThrough(game, 'PanelDailyTask.buttonWeeklyReward3', 'PanelDailyTask.buttonWeeklyReward3');
  expect([closeGotItems(game), game.tips.at(-1)]).toEqual([{ 2: 5000, 17: 3 }, '已领取完毕！']);
  expect(game.answerOf((done) => daily.obtainAllWeeklyActivityReward(done))).toEqual([false]);
  expect([daily.isDailyRewardCanObtain(1), syncsOf(game), game.errors]).toEqual([true, 0, []]);
});

// 03:00 on the 4th still belongs to the game day that began on the 3rd, so that week ends one day
// sooner than the one begun at 10:00.
test.each([
  { began: '04T10:00:00', ends: '11T05:00:00' },
  { began: '04T03:00:00', ends: '10T05:00:00' },
])('a week begun at $began is asked for anew after $ends, again after a failure', async ({ began, ends }) => {
  // A daily start in the future keeps the day check quiet, so only the end of the week can cause a
  // sync.
  const record = { dailyStartTime: at('20T10:00:00') / 1000, weeklyStartTime: at(began) / 1000 };
  const { game, daily } = await start({ role: withRecord(record) });
  daily.onLoad();
  sleepUntil(game, at(ends) - 20_000);
  expect(syncsOf(game)).toBe(0);
  game.server.troubles.set(SYNC, { refuse: true, times: 1 });
  sleepUntil(game, at(ends));
  // At the start of a week every manager syncs, and each try waits for its turn.
  game.host.advance(20);
  expect(syncsOf(game)).toBe(2);
});
