/*
 * Tests the wheel commands by calling them directly on a made-up player with a fixed clock. Long
 * series of draws are checked against the rates in the game's own dialogs, the guaranteed hits,
 * the prices and the resets at a new day or period. Calls made by later share the storage of the
 * call they come from, so a test can move time forward and see what is left of the record.
 */
import { expect, test } from 'vitest';
import { db } from '../../../../src/config/db';
import type { ItemStack } from '../../../../src/items/itemTypes';
import { MIRACLE_WHEEL, SOUL_WHEEL, slotOf } from '../../../../src/shop/lottery/twins/twinWheels';
import { bootGame, RETURNING } from '../../../../tests/support/bootGame';
import { openPanel } from '../../../../tests/support/openPanel';
import { asStacks, Call, type Pairs } from '../../Call';
import { allCommands } from '../../features';
import { type Player, Players } from '../../Players';
import { Refusal } from '../../Refusal';
import { petWheelRecordOf } from './pet';
import { skin2RecordOf } from './skin2';
import { twinRecordOf } from './twins';

const NOW = Date.parse('2027-03-03T12:00:00+08:00');
const DAY_MS = 86_400_000;
const UP_ITEM = '323';
const TICKETS: Pairs = ['520', '521', '522', '523'].map((itemId) => [itemId, 1000]);
const players = new Players(undefined, 1);
const commands = allCommands() as Record<string, (call: Call, param?: object) => any>;

/**
 * The player has one role with empty storage, so each record starts from its defaults. The items
 * go through grant, as rewards do.
 */
function holding(items: Pairs = TICKETS): Call {
  const player = {
    accountStorage: { mgrAccount: { curRoleId: 1, roleList: [{ id: 1, type: 0 }] } },
    roleStorages: { 1: {} },
  } as unknown as Player;
  const call = new Call(player, players, undefined as never, NOW);
  call.grant(asStacks(items));
  return call;
}
/**
 * Keeps the player and moves only the clock; negative days go back in time.
 */
const later = ({ player }: Call, days: number) =>
  new Call(player, players, undefined as never, NOW + days * DAY_MS);

/**
 * The tests that hatch pets choose the up item first, through the command itself.
 */
function withUpItem(call = holding()): Call {
  commands.pet_wheel_set_up_item(call, { itemId: UP_ITEM });
  return call;
}
const spin = (call: Call, stem: string, bMultiple = false) =>
  commands[`${stem}_lottery`](call, { round: 1, bMultiple });
/**
 * The round is read from the record at each call, so the request names the round that the record
 * holds.
 */
const hatch = (call: Call): ItemStack =>
  commands.pet_wheel_lottery(call, { round: petWheelRecordOf(call).round, bMultiple: false }).results[0];

const lineOf = ({ itemId, amount }: ItemStack) =>
  db.get_from_item_db(itemId)!.name + (amount > 1 ? ` x${amount}` : '');
/**
 * One item id can stand in several rows that differ in quality, so the quality decides when the
 * stack has a param. Without a param the item id alone picks the row.
 */
function petLineOf({ itemId, amount, param }: ItemStack): string {
  const prize = Object.values(db.get_pet_wheel_reward_db()).find(
    (row) => row.itemId === itemId && (!param || row.quality === param.quality),
  );
  return prize!.detailDesc + (amount > 1 ? `x${amount}` : '');
}

/** Each is the first draw of a fresh role, named as the dialog names it. */
const FIRST_DRAWS = {
  PanelShopWheelDetail: () => lineOf(spin(holding(), 'wheel').results[0].rewards[0]),
  PanelWuHunLotteryRateDetail: () => lineOf(spin(holding(), 'wuhun_wheel').results[0].rewards[0]),
  PanelPetWheelDetail: () => petLineOf(hatch(withUpItem())),
  PanelSkin2WheelDetail: () => lineOf(commands.skin2_wheel_lottery(holding()).results[0].rewards[0]),
};

test('each wheel draws by the rates that its dialog shows', async () => {
  const DRAWS = 10_000;
  // The game gets a wheel record with the up item already set, so that its dialog and the draws
  // below start from the same choice.
  const mgrPetWheel = petWheelRecordOf(withUpItem());
  const game = await bootGame({ now: NOW, role: { ...RETURNING, mgrPetWheel } });
  game.enter();
  for (const [dialog, draw] of Object.entries(FIRST_DRAWS)) {
    await openPanel(game, dialog as 'PanelPetWheelDetail', { round: 1 });
    game.tap(`${dialog}.buttonRatio`);
    game.host.frames(2);
    // The list's texts come in pairs, a prize line and then its rate in percent. Even places are
    // kept as lines, and the text after each is divided by 100, so "2.5%" becomes 0.025.
    const texts = game.screen.textsOf(`${dialog}.list`);
    const shown = texts.flatMap((text, i) =>
      i % 2 ? [] : [[text, Number.parseFloat(texts[i + 1]) / 100] as const],
    );
    const drawn = Array.from({ length: DRAWS }, draw);
    // The sets must match both ways: a prize drawn but not shown fails, and so does one shown but
    // never drawn.
    expect(new Set(drawn), dialog).toEqual(new Set(shown.map(([line]) => line)));
    for (const [line, rate] of shown) {
      const off = drawn.filter((one) => one === line).length - rate * DRAWS;
      // Allows four standard deviations of a binomial count. At a rate of 0.01, 100 hits are
      // expected in 10,000 draws, the deviation is about 9.95, and a count from 61 to 139 passes.
      expect(Math.abs(off), `${dialog}: ${line}`).toBeLessThan(4 * Math.sqrt(DRAWS * rate * (1 - rate)));
    }
  }
});

/** The most draws from one hit to the next. */
function longestWait(hits: readonly boolean[]): number {
  // The hits become a string of digits that is cut at each 1, and one is added to a run of misses
  // for the hit that ends it. Miss, hit, miss, miss gives "0100", runs of 1 and 2, and so 3. The
  // misses after the last hit count as if the next draw would hit.
  return Math.max(
    ...hits
      .map(Number)
      .join('')
      .split('1')
      .map(({ length }) => length + 1),
  );
}

test.each([
  { wheel: SOUL_WHEEL, owned: [], sure: ['wuhun_2'], within: 80, never: '' },
  { wheel: MIRACLE_WHEEL, owned: ['skin_5'], sure: ['skin_2', 'skin_4'], within: 60, never: 'skin_5' },
])(
  '$sure come within $within draws, and nothing unique comes twice',
  ({ wheel, owned, sure, within, never }) => {
    const call = holding([...TICKETS, ...owned.map((itemId) => [itemId, 1] as const)]);
    const results = Array.from({ length: 100 }, () => spin(call, wheel.stem, true).results).flat();
    // The item is looked up by the slot that was drawn, not read from the reward.
    const itemIds = results.map(({ turnId }) => slotOf(wheel, 1, turnId)!.itemId);
    // An exact match proves two things: no wait is longer than the limit, and the limit was really
    // reached in this series.
    expect(longestWait(itemIds.map((itemId) => sure.includes(itemId)))).toBe(within);
    expect(
      db.get_from_wheel_base_config_db(1)!.ruleDesc + db.get_from_wuhun_wheel_base_config_db(1)!.ruleDesc,
    ).toContain(`达到${within}时`);
    expect(itemIds).not.toContain(never);
    // Further hits on a sure item leave the amount owned at one.
    expect(sure.map((itemId) => call.amountOf(itemId))).toEqual(sure.map(() => 1));
    // The last hit on the first sure item is a repeat: its reward still names the item, but
    // carries one entry for what it was converted into.
    const repeated = results.findLast(({ rewards }) => rewards[0].itemId === sure[0]);
    expect(repeated.rewards[0].param.convertItemDatas).toHaveLength(1);
  },
);

test('every tenth point of luck hatches an epic pet or a better one, and the sixtieth the up item', () => {
  const call = withUpItem();
  const hits = Array.from({ length: 1000 }, () => {
    // The luck that this hatch will reach, read before the draw because a hit changes the count.
    const luck = petWheelRecordOf(call).baodiCount + 1;
    const { itemId, param } = hatch(call);
    // The pet is taken back by its uuid, so the role does not pile up pets over the thousand
    // draws.
    if (param) call.take(itemId, param.uuid);
    // Covers 10, 20, 30, 40 and 50; the sixtieth point is left to the wait measured below.
    if (luck % 10 === 0 && luck < 60) expect(param.quality).toBeGreaterThanOrEqual(4);
    return itemId === UP_ITEM;
  });
  expect(longestWait(hits)).toBe(60);
});

test.each([
  { owned: 0, draws: 10, price: 60 },
  { owned: 1, draws: 9, price: 46 },
])(
  'the skin-2 wheel gives each prize once in $draws draws, and all again in the next period',
  ({ owned, draws, price }) => {
    // With skin_6 owned from the start one prize is already gone, which leaves nine draws and a
    // total price of 46. The tickets then end at 954 instead of 940, and skin_6 is held once in
    // both cases.
    const call = holding([...TICKETS, ['skin_6', owned]]);
    for (let i = 0; i < draws; i++) commands.skin2_wheel_lottery(call);
    expect(() => commands.skin2_wheel_lottery(call)).toThrow(Refusal);
    expect([
      new Set(skin2RecordOf(call).takedRewardIds).size,
      call.amountOf('skin_6'),
      call.amountOf('523'),
    ]).toEqual([draws, 1, 1000 - price]);
    expect(skin2RecordOf(later(call, 14))).toMatchObject({ lotteryCount: 0, takedRewardIds: [] });
  },
);

test('the skin-2 wheel is open on every day of three years', () => {
  const call = holding();
  // The days run from 400 before the fixed date to 699 after it.
  const stages = Array.from(
    { length: 1100 },
    (_, day) => skin2RecordOf(later(call, day - 400)).activityStageNew,
  );
  expect(new Set(stages)).toEqual(new Set(['IN_PROGRESS']));
});

test('tickets pay while they last, then the pay currency; five claims begin the next turn', () => {
  const call = holding([
    ['521', 9],
    ['pay_currency_999', 10_000],
  ]);
  spin(call, 'wuhun_wheel', true);
  expect(call.amountOf('pay_currency_999')).toBe(10_000 - 180);
  // Sets the count directly, so that the claims can be tested without making the draws.
  Object.assign(twinRecordOf(call, SOUL_WHEEL), { lotteryCount: 57 });
  const claim = (addId: number) => commands.wuhun_wheel_take_add_reward(call, { round: 1, addId });
  // The claims are made out of order on purpose: the turn ends when all five are taken, whichever
  // comes last.
  for (const addId of [5, 1, 2, 3]) claim(addId);
  expect(() => claim(5)).toThrow(Refusal);
  expect(claim(4)).toMatchObject({ takedAddRewardIds: [], takedTurnCount: 1 });
  // The list is empty again, so this refusal cannot come from an earlier claim; the draws of the
  // finished turn no longer count.
  expect(() => claim(1)).toThrow(Refusal);
});

test.each([
  { days: 1, curUpItemId: UP_ITEM },
  { days: 5, curUpItemId: '' },
  { days: 42, curUpItemId: '' },
])(
  'after $days days the daily offers are back and the up item is "$curUpItemId"',
  ({ days, curUpItemId }) => {
    const call = withUpItem(holding([['1', 1000]]));
    // Two purchases use up the day's offer, and the third is refused.
    for (const _ of [1, 2]) commands.pet_wheel_buy_daily_reward(call);
    expect(() => commands.pet_wheel_buy_daily_reward(call)).toThrow(Refusal);
    expect(() => commands.pet_wheel_set_up_item(call, { itemId: '321' })).toThrow(Refusal);
    // The purchases are back after any of these spans, while the up item outlasts one day but not
    // five.
    expect(petWheelRecordOf(later(call, days))).toMatchObject({ curUpItemId, taskInfos: { buyCount: 0 } });
  },
);
