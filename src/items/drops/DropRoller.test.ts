/*
 * Checks how drop rows turn into items while the test fixes the tables, the role and the draws.
 * `rollerOf` loads a small set of tables and builds a roller on them. `told` rolls the drop `top`
 * and puts the result into one line: the index of the last row that dropped, or −1, and then the
 * items in the order of their picks. The table of cases covers single rolls, and the tests after
 * it cover the record kept between rolls and references that lead nowhere.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { _AutoExportDb_init } from '../../config/db';
import { tableDocument } from '../../config/tableDocument';
import { readTables } from '../../config/tableStore';
import { type DropChoice, DropRoller, type DropRow } from './DropRoller';
import type { DropInfo } from './dropTypes';

type Source = Partial<DropRow>;

// Puts `console.error` back after the test that mocks it.
afterEach(() => vi.restoreAllMocks());

/** A row that drops one of these items, all with the same weight. */
const row = (itemIds: string, more: Source = {}): Source => ({
  type: 'NORMAL',
  dropProbability: 1,
  dropAmount: 1,
  dropItems: itemIds.split(' ').map((id) => [id, 1, 1, 1]),
  ...more,
});

/** The role holds "held", the condition "no" fails, and the draws come in this order, the last one for good. */
function rollerOf(drops: Record<string, Source[]>, draws = [0.5], dropInfo: DropInfo = {}): DropRoller {
  // A row's `dropIndex` is its place in the list unless the row brings its own.
  const lists = Object.entries(drops).map(([id, rows]) => [
    id,
    rows.map((one, dropIndex) => ({ dropIndex, ...one })),
  ]);
  // `sword` is the one item with `bHaveUUID`, so an amount of 2 comes out as two entries of 1.
  const item_db = { a: {}, b: {}, c: {}, held: {}, sword: { bHaveUUID: true } };
  readTables(tableDocument({ item_db, drop_db: Object.fromEntries(lists) }));
  _AutoExportDb_init();
  const role = {
    holds: (condition: unknown) => condition !== 'no',
    amountOf: (id: string) => Number(id === 'held'),
  };
  return new DropRoller(role, dropInfo, () => (draws.length > 1 ? draws.shift()! : draws[0]));
}

const told = (roller: DropRoller, choice?: DropChoice): string => {
  const { dropIndex, items } = roller.roll('top', choice);
  return [dropIndex, ...items.map(({ itemId, amount }) => `${itemId}×${amount}`)].join(' ');
};

/**
 * The two chances add up to 0.5, so the table comes up on a whole per cent of 50 or less.
 */
const ratio = [0.2, 0.3].map((dropProbability, i) => row('ab'[i], { type: 'RATIOTABLE', dropProbability }));

// A draw d becomes the whole per cent floor(100d + 1): 0.285 gives 29 and passes 0.29, 0.251 gives
// 26 and fails 25.5, and 0.495 and 0.505 give 50 and 51 on either side of the ratio sum. The
// chances 0.2, 0.7 and 0.1 add up to just under 1 in floating point, so a draw of 100 passes only
// because `comesUp` rounds. By weight, 0.26 lies just past the first row's quarter. An amount from
// 2 to 4 at 0.99 gives floor(0.99 × 3 + 2) = 4.
test.each<{ name: string; rows: Source[]; draws?: number[]; choice?: DropChoice; result: string }>([
  {
    name: 'every row of a normal list drops for itself',
    rows: [row('a'), row('b'), row('c', { dropProbability: 0.5 })],
    result: '1 a×1 b×1',
  },
  {
    name: 'a chance of 0.29 drops on a 29',
    rows: [row('a', { dropProbability: 0.29 })],
    draws: [0.285],
    result: '0 a×1',
  },
  {
    name: 'a chance of 0.255 does not drop on a 26',
    rows: [row('a', { dropProbability: 0.255 })],
    draws: [0.251],
    result: '-1',
  },
  {
    name: 'a table picks one row by weight',
    rows: [row('a', { type: 'TABLE' }), row('b', { dropProbability: 3 })],
    draws: [0.26],
    result: '1 b×1',
  },
  {
    name: 'a table without weights drops nothing',
    rows: [row('a', { type: 'TABLE', dropProbability: 0 })],
    result: '-1',
  },
  {
    name: 'a ratio table picks by weight once its sum has come up',
    rows: ratio,
    draws: [0.495, 0.39],
    result: '0 a×1',
  },
  { name: 'a ratio table drops nothing above its sum', rows: ratio, draws: [0.505], result: '-1' },
  {
    name: 'a ratio table of tenths that add up to one always drops',
    rows: [0.2, 0.7, 0.1].map((dropProbability) => row('a', { type: 'RATIOTABLE', dropProbability })),
    draws: [0.999],
    result: '2 a×1',
  },
  { name: 'a limited table is not rolled', rows: [row('a', { type: 'LIMITTABLE', count: 1 })], result: '-1' },
  {
    name: 'rule G leaves out what is held or just picked',
    rows: [row('held a b', { noneRepeatMode: 'G', dropAmount: 3 })],
    result: '0 a×1 b×1',
  },
  { name: 'picks are never merged', rows: [row('a', { dropAmount: 2 })], result: '0 a×1 a×1' },
  {
    name: 'things of their own come one by one',
    rows: [row('', { dropItems: [['sword', 2, 2, 1]] }), row('', { dropItems: [['a', 2, 4, 1]] })],
    draws: [0.99],
    result: '1 sword×1 sword×1 a×4',
  },
  {
    name: 'rows and entries whose conditions fail take no part',
    rows: [
      row('a', { condition: 'no' }),
      row('', {
        dropItems: [
          ['b', 1, 1, 9, 'no'],
          ['c', 1, 1, 1],
        ],
      }),
    ],
    result: '1 c×1',
  },
  {
    name: 'a filter judges a row by its first entry',
    rows: [row('a b'), row('b a')],
    draws: [0.9],
    choice: { filter: (id) => id === 'a' },
    result: '0 b×1',
  },
  {
    name: 'picked drop ids are rolled in turn, without the rewriter',
    rows: [row('', { output_type: 'DROP', dropProbability: 0, dropItems: [['inner', 2, 2, 1]] })],
    choice: { rewrite: (one) => ({ ...one, dropProbability: 1 }) },
    result: '0 b×1 b×1',
  },
])('$name', ({ rows, draws, choice, result }) => {
  // The first row has no chance of its own, so `a` would drop only if the outer roll's rewriter
  // reached the nested one. The outer pick has an amount of 2, so `inner` is rolled twice.
  const inner = [row('a', { dropProbability: 0 }), row('b')];
  expect(told(rollerOf({ top: rows, inner }, draws), choice)).toBe(result);
});

test('rule L gives each item of a row once, and a limited row takes part until its count is reached', () => {
  const dropInfo: DropInfo = {};
  // All three rolls share one `dropInfo`, which is how the second one knows what the first one
  // gave.
  const roller = rollerOf({ top: [row('a b', { noneRepeatMode: 'L', count: 2 })] }, [0.5], dropInfo);
  // The third roll finds both items recorded. The row still comes up, so its index is told, but it
  // has nothing left to give.
  expect([told(roller), told(roller), told(roller)]).toEqual(['0 a×1', '0 b×1', '0']);
  // The roller notes the items and leaves `count` at 0. Raising it is up to the caller, as the
  // test does below.
  expect(dropInfo.top?.record).toEqual({ 0: { count: 0, itemIds: ['a', 'b'] } });
  expect(roller.select('top', 'LIMITTABLE')).toHaveLength(1);
  // A row takes part while its count is below the limit, so 2 of 2 shuts it out.
  dropInfo.top!.record[0]!.count = 2;
  expect(roller.select('top', 'LIMITTABLE')).toEqual([]);
});

test('a drop that leads back to itself or does not exist is reported and yields nothing', () => {
  // Keeps the expected reports out of the output and records them for the comparison below.
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const nested = (id: string) => row(id, { output_type: 'DROP' });
  const roller = rollerOf({
    top: [nested('loop'), nested('missing'), nested('plain')],
    loop: [nested('top')],
    plain: [row('a')],
  });
  // All three rows of `top` come up, so the index is 2, the last one. `loop` leads back to `top`
  // while that is still being rolled and `missing` has no rows, so only `plain` yields an item.
  expect([told(roller), roller.roll('').items]).toEqual(['2 a×1', []]);
  expect(errors.mock.calls.flat()).toEqual([
    expect.stringContaining('top > loop > top'),
    '掉落配置异常：在drop表中，id为missing的掉落物，序号为0的掉落物不存在',
  ]);
});
