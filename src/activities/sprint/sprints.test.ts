/*
 * Plays the sprints through a booted game, mostly the xuejing one: taps on the screen, direct
 * requests and clock changes, checked against texts, tips, amounts and sent commands. Each test
 * but the schedule one boots its own game through boot, and those that need the panel reach it
 * with openSprint. Server troubles are set just before the step they should hit. Rows are found by
 * their text, because sorting moves them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { rowWith } from '../../../tests/support/accountTaps';
import { bootGame, type Game } from '../../../tests/support/bootGame';
import { closeGotItems } from '../../../tests/support/rewards';
import { ACTIVITY_ID } from '../../config/Const';
import { DAY_S } from '../../core/helpers/calendar';
import type { GList } from '../../platform/toolkit/GList';
import { activityInfoOf, isInProgress } from '../schedule/scheduleRules';
import { SPRINTS } from './sprints';

/** Noon of the device on a Wednesday in the middle of the blood-essence sprint, whatever its zone. */
const MIDWEEK = '2026-06-24T12:00:00';
/**
 * Serves both as the expected panel name and as the start of the paths to its children.
 */
const PANEL = 'PanelSprintXuejing';

// Takes back the time zone that the round-change test sets, so that it does not leak into later
// tests.
afterEach(() => vi.unstubAllEnvs());

/**
 * Starts the veteran account at the given time and returns the game together with the managers,
 * which are imported only after the boot.
 */
async function boot(now = MIDWEEK) {
  const game = await bootGame({ account: 'veteran', now });
  game.enter();
  return {
    game,
    ...(await import('../../items/mgrItems')),
    ...(await import('../../ui/views/ViewManager')),
    ...(await import('../../shop/pay/mgrPayCurrency')),
    ...(await import('../schedule/mgrActivity')),
    ...(await import('./members/mgrSprintXuejing')),
  };
}

/**
 * Goes the player's way, from the main panel through the activity list, and waits until the
 * sprint's panel lies on top of both.
 */
function openSprint(game: Game): void {
  game.tap('PanelMain.buttonActivity');
  game.tap(`${rowWith(game, 'PanelActivity.list', '血晶冲刺')}.buttonItem`);
  game.untilPanels('PanelMain', 'PanelActivity', PANEL);
}

// Needs no game: the schedule is computed from the launch day, the epoch and the moment asked
// about.
test('on every day since the launch, at least three sprints of the sample schedule are open', () => {
  // Both days begin at 05:00 in UTC+8; the division turns milliseconds into the seconds that DAY_S
  // counts in.
  const [launchDay, epoch] = ['2024-01-01', '2026-06-17'].map(
    (day) => Date.parse(`${day}T05:00+08:00`) / 1000,
  );
  // Checks one moment a day, from two weeks after the launch up to 400 days past the epoch.
  for (let now = launchDay + 14 * DAY_S; now < epoch + 400 * DAY_S; now += DAY_S) {
    const open = Object.values(SPRINTS).filter(({ activityId }) =>
      isInProgress(activityInfoOf(activityId, { now, launchDay, epoch })),
    );
    expect(open.length).toBeGreaterThanOrEqual(3);
  }
});

test('a player finishes a task, claims it once, and finds it claimed and last after a restart', async () => {
  const { game, mgrItems } = await boot();
  const { request } = await import('../../net/request');
  openSprint(game);
  expect(game.screen.textsOf(`${PANEL}.labelTime`)).toEqual(['6.22-6.28']);

  const row = rowWith(game, `${PANEL}.listTask`, '挑战主线关卡12次');
  game.tap(`${row}.buttonItem`);
  // With 6 of 12 done, the tap still reaches the claim, which answers with a tip instead of a
  // reward.
  expect([game.screen.textsOf(`${row}.labelCur`), game.tips.at(-1)]).toEqual([['6'], '任务未完成！']);
  const run = {
    stageId: 1,
    mode: 0,
    multiple: 2,
    bFirstGame: false,
    screenWidth: 720,
    screenHeight: 1280,
  } as const;
  // Three runs with a multiple of 2 bring the count from 6 to 12, which makes the task claimable.
  for (let runs = 0; runs < 3; runs++) game.answerOf((done) => request('game_stage_start', run, { done }));
  expect(game.screen.textsOf(row)).toEqual(expect.arrayContaining(['12', '/12)', '领取']));

  const before = mgrItems.getItemAmount('1');
  // The late answer keeps the first claim pending when the second tap comes 0.6 seconds later; the
  // reward of 40 and the single sent command show that the second one did nothing.
  game.server.troubles.set('sprint_xuejing_obtain_task_reward', { late: 1500, times: 1 });
  game.tap(`${row}.buttonItem`);
  game.host.advance(0.6);
  game.tap(`${row}.buttonItem`);
  closeGotItems(game);
  expect(mgrItems.getItemAmount('1') - before).toBe(40);
  expect(game.sent.filter((cmd) => cmd === 'sprint_xuejing_obtain_task_reward')).toHaveLength(1);
  expect(game.screen.textsOf(row)).toEqual(expect.arrayContaining(['挑战主线关卡12次', '已领取']));

  await game.restart();
  game.enter();
  openSprint(game);
  // The row is looked up again because a claimed task sinks to the end of the list, so its old
  // path no longer fits.
  const last = rowWith(game, `${PANEL}.listTask`, '挑战主线关卡12次');
  expect(last).toContain('row6_7');
  // A claimed row still takes taps and says that it was claimed already.
  game.tap(`${last}.buttonItem`);
  expect([game.tips.at(-1), game.errors]).toEqual(['已领取过！', []]);
});

test('gifts for nothing, for pay currency and for money are delivered and sell out; the page is remembered', async () => {
  const { game, mgrItems, mgrPayCurrency, mgrSprintXuejing } = await boot();
  const { request } = await import('../../net/request');
  // Reads both balances afresh at each call, so the start and the end can be compared.
  const held = () => [mgrItems.getItemAmount('1'), mgrPayCurrency.getCurrencyCount()];
  const [diamonds, seals] = held();
  openSprint(game);
  game.tap(`${PANEL}.buttonPageGift`);

  const free = rowWith(game, `${PANEL}.listGift`, '血晶每日赠礼');
  // One free claim uses up the daily limit of 1, so the row reads 0 left and sold out.
  game.tap(`${free}.buttonFree`);
  closeGotItems(game);
  expect(game.screen.textsOf(free)).toEqual(expect.arrayContaining(['每日限购：0/1', '已售罄']));

  const daily = rowWith(game, `${PANEL}.listGift`, '血晶特惠礼包');
  // Each of the two purchases must be confirmed in a prompt that names the gift; together they use
  // up its limit.
  for (let bought = 0; bought < 2; bought++) {
    game.tap(`${daily}.buttonPayCurrency`);
    expect(game.readPrompt()[0]).toContain('血晶特惠礼包');
    game.tap('PanelPrompt.button1');
    closeGotItems(game);
  }
  const payId = 'sprint_xuejing_gift_2';
  // Sent past the screen, a third purchase must be refused by the server itself.
  expect(game.answerOf((done) => request('use_pay_currency_to_buy', { payId }, { done }))[0]).toBe(false);

  const forMoney = rowWith(game, `${PANEL}.listGift`, '血晶超值礼包');
  expect(game.screen.textsOf(`${forMoney}.buttonPayCurrency`)).toEqual(['6']);
  game.tap(`${forMoney}.buttonPayCurrency`);
  closeGotItems(game);
  expect(game.screen.textsOf(forMoney)).toContain('每轮限购：0/1');
  // The gain is 20 × 15 = 300: 1 share from the free gift, 3 from each of the two daily purchases
  // and 8 from the last one.
  expect(held()).toEqual([diamonds + 20 * (1 + 2 * 3 + 8), seals - 60]);
  expect(mgrSprintXuejing.isHaveFreeGift()).toBe(false);

  await game.restart();
  game.enter();
  openSprint(game);
  // The gift page is not tapped after the restart, so finding a gift row here shows that the page
  // was remembered. The sold-out gifts no longer stand first.
  expect(rowWith(game, `${PANEL}.listGift`, '血晶进阶礼包')).toContain('row0_');
  expect(game.errors).toEqual([]);
});

// Uses the wuhun sprint, which begins only days after the booted date.
test('a sprint that is not running only tells its dates, and neither side lets anything be claimed', async () => {
  const { game, mgrActivity } = await boot();
  const { request } = await import('../../net/request');
  const { mgrSprintWuhun } = await import('./members/mgrSprintWuhun');
  game.tap('PanelMain.buttonActivity');
  const row = rowWith(game, 'PanelActivity.list', '武魂冲刺');
  game.tap(`${row}.buttonItem`);
  expect(game.screen.textsOf('PanelActivity.labelCurTime')).toEqual(['6/29(05:00)-7/6(05:00)']);
  // The tip with the dates stands level with the tapped row, and a second tap on that row hides it
  // again.
  expect(game.screen.placeOf('PanelActivity.nodeCurTip')!.y).toBeCloseTo(game.screen.placeOf(row)!.y);
  game.host.advance(1);
  game.tap(`${row}.buttonItem`);
  expect(game.screen.placeOf('PanelActivity.nodeCurTip')).toBeNull();

  const giftId = 'sprint_wuhun_gift_1';
  // The manager refuses by itself with a tip; the request further down goes around it to test the
  // server's own refusal.
  expect(game.answerOf((done) => mgrSprintWuhun.doGetGift(giftId, done))).toEqual([false]);
  expect([game.tips.at(-1), mgrActivity.getActivityRedPoint(ACTIVITY_ID.SPRINT_WUHUN)]).toEqual([
    '活动未开启！',
    0,
  ]);
  expect(game.answerOf((done) => request('sprint_wuhun_obtain_gift', { giftId }, { done }))[0]).toBe(false);
});

test('the red point goes with the last thing that can be claimed, and a failed claim loses nothing', async () => {
  const { game, mgrSprintXuejing: sprint } = await boot();
  const { mgrPetSprint } = await import('./members/mgrPetSprint');
  // The refusal holds for one request only, so the same gift can be claimed successfully later in
  // the test.
  game.server.troubles.set('sprint_xuejing_obtain_gift', { refuse: true, times: 1 });
  expect(game.answerOf((done) => sprint.doGetGift('sprint_xuejing_gift_1', done))).toEqual([false]);
  for (const taskId of ['sprint_xuejing_task_1', 'sprint_xuejing_task_2'])
    expect(game.answerOf((done) => sprint.doGetTaskReward(taskId, done))).toEqual([true]);
  // Both tasks are claimed, but the gift whose claim failed is still there to take and keeps the
  // red point up.
  expect(sprint.hasBoxRedPoint()).toBe(true);
  game.answerOf((done) => sprint.doGetGift('sprint_xuejing_gift_1', done));
  // Claims in one sprint leave the others alone: the pet sprint keeps its red point and has no
  // claimed tasks.
  expect([sprint.hasBoxRedPoint(), mgrPetSprint.hasBoxRedPoint(), mgrPetSprint.bTaskTakedIds]).toEqual([
    false,
    true,
    [],
  ]);
});

test('a round that ends under the open screen begins anew, also when the first answer of its day gets lost', async () => {
  // Puts the device in the same zone as the +08:00 of the start time, so that both agree on the
  // day.
  vi.stubEnv('TZ', 'Asia/Shanghai');
  // Two minutes before the 05:00 at which the round ends.
  const { game, mgrSprintXuejing: sprint } = await boot('2026-06-29T04:58:00+08:00');
  openSprint(game);
  const row = rowWith(game, `${PANEL}.listTask`, '挑战主线关卡3次');
  expect(game.screen.textsOf(row)).toContain('领取');

  // The star matches whichever command comes next, and its answer is lost once.
  game.server.troubles.set('*', { drop: true, times: 1 });
  // The clock jumps 120,000 ms, from 04:58 to 05:00; the 40 seconds after it leave time to recover
  // from the lost answer.
  game.host.clock.pass(120_000);
  game.host.advance(40);
  expect(game.screen.textsOf(`${PANEL}.labelTime`)).toEqual(['6.29-7.5']);
  // The same row now shows the new round: no progress, and nothing left to claim.
  expect(game.screen.textsOf(row)).toEqual(expect.arrayContaining(['0', '未完成']));
  expect(sprint.isHaveCanTake()).toBe(false);
});

test('a slow tap on a reward opens the details of a gift only, and a drag from one scrolls the list', async () => {
  const { game } = await boot();
  // Holds a finger on the row's first reward for five steps of 0.05 seconds, a quarter of a second
  // in all, and returns the panel that is on top afterwards. With a rise of 200 the finger moves
  // 40 further at each step.
  const press = (row: string, rise = 0) => {
    // The cell gets a name so that a path can point to it.
    (game.screen.objectAt(`${row}.list`) as GList).rowOf(0)!.name = 'first';
    const { x, y } = game.screen.placeOf(`${row}.list.first`)!;
    game.host.touch('start', x, y);
    for (let step = 1; step <= 5; step++) {
      game.host.advance(0.05);
      if (rise) game.host.touch('move', x, y + (rise * step) / 5);
    }
    game.host.touch('end', x, y + rise);
    game.host.advance(1);
    return game.screen.panels().at(-1);
  };
  openSprint(game);
  const task = rowWith(game, `${PANEL}.listTask`, '挑战主线关卡3次');
  expect(press(task)).toBe(PANEL);
  // A drag that starts on a reward must reach the list around it, which the scroll position below
  // confirms.
  expect(press(task, 200)).toBe(PANEL);
  expect((game.screen.objectAt(`${PANEL}.listTask`) as GList).scrollPane!.posY).toBeGreaterThan(100);
  game.tap(`${PANEL}.buttonPageGift`);
  expect(press(rowWith(game, `${PANEL}.listGift`, '血晶特惠礼包'))).toBe('PanelItemDetail');
});
