/*
 * Tests how a player's deeds advance a task, by sending requests to a game server with a fixed
 * seed and a clock that the test moves. veteranWith writes one task into the config, starts it,
 * and hands back ask to send a command, told to read the last reported progress, and waitDays to
 * move the clock. The first table checks how much each kind of deed counts, the second how each
 * comparator finishes a task.
 */
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { TOWER_STAGES } from '../../../content/modeStages';
import { type E_BASE_TASK_MESSEGE, GAME_MODE } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { Row } from '../../../src/config/tables';
import { DAY_S } from '../../../src/core/helpers/calendar';
import { SERVER_VERSION } from '../../../src/net/SERVER_VERSION';
import { restartTasks } from '../baseTasks';
import type { Call } from '../Call';
import type { Commands } from '../Commands';
import { GameServer } from '../GameServer';
import { prepareSampleGame } from '../sampleGame';

type Step = readonly [cmd: string, param?: object];

beforeAll(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  prepareSampleGame();
});

/** The veteran with one more task, and the real handlers. */
function veteranWith(task: Partial<Row<'base_task_db'>>) {
  // Each test writes this same id anew. The target of 999 is far above the counts of the first
  // table, so the task is not finished early and goes on counting to the last step.
  db.get_base_task_db().tried = {
    id: 'tried',
    desc: '',
    exeMsg: 'SIGN',
    param: '',
    symbol: 'ACCUMULATE',
    exeValue: 999,
    ...task,
  };
  // At noon, moving by whole days stays far from the change of day.
  let now = Date.parse('2026-06-24T12:00+08:00');
  const server = new GameServer({
    seed: 1,
    now: () => now,
    commands: {
      start_task: (call: Call) => restartTasks(call, ['tried']),
      pay_coins: (call: Call, { coins }: any) => call.spend([['2', coins]]),
    } as Commands,
  });
  onTestFinished(() => server.close());
  const token = server.login('veteran');
  // Stands for a task that no push has mentioned, which the case with a count of 0 needs.
  let told = { state: 0, curProgress: 0 };
  const ask = (...[cmd, param = {}]: Step): number => {
    const body = JSON.stringify({ cmd, param, version: SERVER_VERSION });
    const { data: results } = JSON.parse(server.handle(`/game?userId=veteran&token=${token}`, body)!.text);
    for (const { cmd: push, data } of results)
      if (push === 'base_task_change_response')
        told = data.find(({ taskId }: any) => taskId === 'tried') ?? told;
    // The code of the last result is taken as the command's own; the pushes have been read above.
    return results.at(-1).code;
  };
  ask('start_task');
  return {
    ask,
    told: () => told,
    waitDays(days: number) {
      now += days * DAY_S * 1000;
    },
  };
}

const run = (mode: GAME_MODE, stageId: number, multiple = 1): Step => [
  'game_stage_start',
  { mode, stageId, multiple, screenWidth: 720, screenHeight: 1280 },
];
/**
 * Only ad_end counts as an ad watched, so the pair makes one.
 */
const ad = (adEventId: string): Step[] => ['ad_start', 'ad_end'].map((cmd) => [cmd, { adEventId }]);
const boxes = (size: string, category: string): Step => [`box_lottery_${size}`, { category }];
/**
 * One multiple draw and one single draw: 10 + 1. The free draw after an ad brings a wheel to 12.
 */
const spins = (stem: string): Step[] =>
  [true, false].map((bMultiple) => [`${stem}_lottery`, { round: 1, bMultiple }]);
const PUT_AWAY: Step = ['account_warehouse_put_item', { items: [{ itemId: '101', amount: 2 }] }];

// Many cases mix in steps that must not count. Energy for stage 1 at multiple 2 and stage 2 at
// multiple 1 makes 3 × 5 = 15, and the refused stage 9999 adds nothing. Of seven sign-ins on one
// day a single one succeeds, and a second tap on the same block is no second knock.
test.each<[kind: E_BASE_TASK_MESSEGE, param: string, count: number, steps: Step[]]>([
  ['CONSUME_ITEM', '3', 15, [run(GAME_MODE.MAIN, 1, 2), run(GAME_MODE.MAIN, 2), run(GAME_MODE.MAIN, 9999)]],
  ['CONSUME_ITEM', 'pay_currency_999', 30, [['use_pay_currency_to_buy', { payId: 'sprint_xuejing_gift_2' }]]],
  ['CONSUME_ITEM', '101', 0, [PUT_AWAY]],
  ['GET_ITEM', '3', 30, [['daily_energy_get'], ['daily_energy_get']]],
  [
    'WATCH_AD_VIDEO',
    '',
    2,
    [
      ...ad('reward_daily_physical_strength'),
      ['ad_use_ticket', { adEventId: 'reward_daily_physical_strength' }],
    ],
  ],
  ['SIGN', '', 1, [0, 1, 2, 3, 4, 5, 6].map((dayIndex) => ['sign_in', { dayIndex }])],
  ['SHARE_SIMPLE', '', 1, [['share_simple']]],
  ['SHARE_SUCCESS_AMOUNT', '', 1, [['share_simple']]],
  ['JOIN_MAIN_STAGE', '', 2, [run(GAME_MODE.MAIN, 1, 2), run(GAME_MODE.CHAOS_DUNGEONS, 20001)]],
  ['JOIN_CHAOS_DUNGEONS', '', 1, [run(GAME_MODE.MAIN, 1), run(GAME_MODE.CHAOS_DUNGEONS, 20001)]],
  ['JOIN_ELEMENT_DUNGEONS', '', 1, [run(GAME_MODE.ELEMENT_DUNGEONS, 10001)]],
  ['JOIN_TEAM_STAGE', '', 1, [run(GAME_MODE.TEAM_STAGE, TOWER_STAGES[0].id)]],
  ['LOTTERY_BOX', 'BOX', 11, [boxes('ten', 'GEMSTONE'), boxes('once', 'RUNE')]],
  ['OPEN_PROP_BOX', '', 1, [boxes('once', 'PROP'), boxes('once', 'GEMSTONE')]],
  ['LOTTERY_SOUL', '', 12, [...spins('wuhun_wheel'), ...spins('wheel'), ...ad('reward_wuhun_wheel_free')]],
  ['LOTTERY_SKIN1', '', 12, [...spins('wuhun_wheel'), ...spins('wheel'), ...ad('reward_wheel_free')]],
  ['LOTTERY_PET', '', 10, [0, 1, 2, 3].map((round) => ['pet_wheel_lottery', { round, bMultiple: true }])],
  ['LOTTERY_SKIN2', '', 1, [['skin2_wheel_lottery']]],
  ['TREASURE_HUNT_BLOCK', '', 1, [0, 1].map(() => ['treasure_hunt_click', { row: 0, col: 0 }])],
])('%s "%s" counts %i of what is carried out', (exeMsg, param, count, steps) => {
  const { ask, told } = veteranWith({ exeMsg, param });
  const codes = steps.map((step) => ask(...step));
  expect(told().curProgress, `The answers were ${codes}`).toBe(count);
  // A refused step would count 0 as well, so this case must also show that the step was carried
  // out.
  if (!count) expect(codes).toEqual([0]);
});

// Each deed is [days since the one before, coins spent]; the target is 3.
test.each([
  {
    symbol: 'ACCUMULATE',
    deeds: [
      [0, 1],
      [5, 1],
      [0, 1],
    ],
  },
  {
    symbol: 'CONTINUE_ACCUMULATE',
    deeds: [
      [0, 2],
      [2, 2],
      [1, 1],
    ],
  },
  {
    symbol: 'DAY_CONTINUE',
    deeds: [
      [0, 3],
      [1, 1],
      [2, 1],
      [1, 1],
      [0, 1],
      [1, 1],
    ],
  },
  {
    symbol: 'GREATOREQUAL',
    deeds: [
      [0, 2],
      [0, 2],
      [0, 3],
    ],
  },
  {
    symbol: 'EQUAL',
    deeds: [
      [0, 2],
      [0, 1],
      [0, 3],
    ],
  },
  {
    symbol: 'LESS',
    deeds: [
      [0, 3],
      [0, 2],
    ],
  },
] as const)('a task with $symbol is finished by the last of $deeds', ({ symbol, deeds }) => {
  // With target 3, CONTINUE_ACCUMULATE goes 2, then 2 again because the gap of two days drops the
  // old sum, then 3. DAY_CONTINUE ignores the amounts and goes 1, 2, 1, 2, 2, 3: the gap starts it
  // over, and a second deed on the same day adds nothing.
  const { ask, told, waitDays } = veteranWith({ exeMsg: 'CONSUME_ITEM', param: '2', symbol, exeValue: 3 });
  const states = deeds.map(([days, coins]) => {
    waitDays(days);
    ask('pay_coins', { coins });
    return told().state;
  });
  // Three deeds must give 2, 2, 3, so finishing too early fails the test as much as not finishing.
  expect(states).toEqual([...deeds.slice(1).map(() => 2), 3]);
});
