/*
 * Tests the item store without a booted game: real tables are read, a role's stacks are put in by
 * `hold`, and changes come in through `push` or `addItemAmount`. Most tests then compare the
 * stacks left with the messages that the listener collected in `heard`. Because the store is
 * static, `hold` has to run before each use; its load also drops the hooks of an earlier test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { sampleTables } from '../../content/tables/packTables';
import { _AutoExportDb_init, db } from '../config/db';
import { readTables } from '../config/tableStore';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GameManager } from '../core/managers/GameManager';
import { ServerProxy } from '../net/ServerProxy';
import { StatisticalManager } from '../net/StatisticalManager';
import { ITEM_EXTENSIONS } from './itemExtensions';
import { ITEM_DEDUCTION_TYPE, mgrItems } from './mgrItems';

type Held = readonly (readonly [amount: number, param: object | null])[];

const ORE = '22';
/**
 * Alike but for the uuid, so a test can tell which stack was touched.
 */
const [A, B] = [
  { uuid: 1, star: 0 },
  { uuid: 2, star: 0 },
];
let heard: unknown[] = [];
const listener = { bCallerValid: true };
// Registered once for all tests. It looks up `heard` at each message, so the fresh array that
// `beforeEach` assigns is the one it fills.
MsgHandler.registerListeners(listener, {
  [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId, amount }) => void heard.push([itemId, amount]),
});

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  // Each load writes into the item table, so each test starts from tables read anew.
  readTables(sampleTables());
  _AutoExportDb_init();
  // The registrations outlive a test, so from the second test on each one is a repetition and
  // warns; the console is silenced above.
  for (const [key, combine] of Object.entries(ITEM_EXTENSIONS))
    mgrItems.registerCombineConfigFunc(key, {}, combine);
  heard = [];
});
afterEach(() => vi.restoreAllMocks());

function hold(held: Held, itemId = ORE): void {
  // Cloned because the store changes its stacks in place, and the cases share A and B.
  const stacks = structuredClone(held).map(([amount, param]) => ({ itemId, amount, param }));
  GameManager.serverRoleStorage = { mgrItems: { itemDatas: { [itemId]: stacks } } };
  mgrItems.onLoad();
}
const stacks = (): Held => mgrItems.itemDatas[ORE].map(({ amount, param }) => [amount, param]);
/**
 * Calls the handler of a server command directly, as a successful push would.
 */
const push = (cmd: string, data: unknown) => ServerProxy.gameLogics.get(cmd)!({ cmd, code: 0, data });

// biome-ignore format: one case a line
test.each<{ name: string; held: Held; change: { amount: number; param?: object; uuid?: number }; left: Held }>([
  { name: 'an addition pays a debt', held: [[-1, null]], change: { amount: 1 }, left: [[0, null]] },
  { name: 'and counts once among two debts', held: [[-1, null], [-1, null]], change: { amount: 1 }, left: [[0, null], [-1, null]] },
  { name: 'an equal param merges', held: [[1, A]], change: { amount: 1, param: { ...A } }, left: [[2, A]] },
  { name: 'another order of keys does not', held: [[1, A]], change: { amount: 1, param: { star: 0, uuid: 1 } }, left: [[1, A], [1, A]] },
  { name: 'the newest stack goes first', held: [[2, A], [2, B]], change: { amount: -3 }, left: [[1, A]] },
  { name: 'the oldest takes the debt', held: [[2, A], [2, B]], change: { amount: -5 }, left: [[-1, A]] },
  { name: 'an instance goes', held: [[1, A], [1, B]], change: { amount: -1, uuid: 2 }, left: [[1, A]] },
  { name: 'the first instance stays at 0', held: [[1, A], [1, B]], change: { amount: -1, uuid: 1 }, left: [[0, A], [1, B]] },
  { name: 'what is not held becomes a debt', held: [[1, A]], change: { amount: -1, uuid: 9 }, left: [[1, A], [-1, null]] },
])('pushes: $name', ({ held, change, left }) => {
  hold(held);
  // The sign picks the command. Both handlers end in `addItemAmount` with the default way of
  // deducting.
  push(change.amount > 0 ? 'item_add_response' : 'item_del_response', [{ itemId: ORE, ...change }]);
  expect(stacks()).toEqual(left);
  // One message carries the whole change, however many stacks it touched: -3 empties the newest
  // stack and takes one unit from the older.
  expect(heard).toEqual([[ORE, change.amount]]);
});

test('queries pass over empty stacks and count debts with their sign', () => {
  hold([
    [0, A],
    [3, B],
    [-1, null],
  ]);
  // 0 + 3 - 1 = 2 for all stacks; only the middle one has the param B.
  expect([mgrItems.getItemAmount(ORE), mgrItems.getItemAmount(ORE, B)]).toEqual([2, 3]);
  // The stack with uuid 1 stands at 0 and does not count as held.
  expect(mgrItems.getItemByItemIdUUID(ORE, 1)).toBeNull();
  // Two stacks are not at 0: the one of 3 and the debt.
  expect(mgrItems.getItemAmountByFliter(() => true)).toBe(2);
  // Every object inherits a `constructor`; only the store's own keys may count.
  expect(mgrItems.getItemAmount('constructor')).toBe(0);
});

test('a cap cuts an addition, and an unknown item spoils no other of its push', () => {
  hold([[1, A]], 'prop_1');
  const added = ['nothing', 'prop_1', 'prop_2'].map((itemId) => ({ itemId, amount: 5 }));
  push('item_add_response', added);
  // `prop_1` is at its maximum of 1, so nothing is added and no message goes out. `prop_2` is cut
  // from 5 to 1.
  expect(heard).toEqual([['prop_2', 1]]);
  expect(console.error).toHaveBeenCalledWith('添加物品失败!', 'nothing');
});

test('a definite deduction touches one stack, or none', () => {
  hold([
    [1, A],
    [1, B],
  ]);
  // Uuid 1 takes the first stack away altogether, where the other way of deducting would leave it
  // at 0. Uuid 9 matches nothing and makes no debt. The calls are silent, so `heard` stays empty.
  for (const uuid of [1, 9])
    mgrItems.addItemAmount(ORE, -1, '', true, { uuid }, ITEM_DEDUCTION_TYPE.DIFINITE_PARMA);
  expect([stacks(), heard]).toEqual([[[1, B]], []]);
});

test('a param changes by its path, but never an object that all share', () => {
  hold([[1, { uuid: 1, entrys: [{ state: 0 }] }]]);
  // The first two paths would end in the prototype of all objects and are skipped. The third
  // changes a nested field, and the last creates a new one.
  const kvs = ['__proto__.spoilt', 'constructor.prototype.spoilt', 'entrys.0.state', 'star'];
  push('item_param_change_response', { itemId: ORE, uuid: 1, kvs: kvs.map((key) => ({ key, value: 3 })) });
  expect(stacks()).toEqual([[1, { uuid: 1, entrys: [{ state: 3 }], star: 3 }]]);
  expect({}).not.toHaveProperty('spoilt');
});

test('hooks change the amount and hand out params, until the next load', () => {
  hold([]);
  // The first hook turns 2 into 4; the 0 of the second keeps that 4.
  mgrItems.registerAddItemAmountHook(ORE, (amount) => 2 * amount);
  mgrItems.registerAddItemAmountHook(ORE, () => 0);
  // The first unit has no param yet, so it becomes a stack of its own with uuid 1. The next check
  // sees that param and declines, so the other three units share uuid 2.
  mgrItems.registerAddItemParamHook(ORE, {
    sliceCheck: (_, param) => !param,
    func: (_, param) => ({ uuid: (param?.uuid ?? 0) + 1 }),
  });
  mgrItems.addItemAmount(ORE, 2);
  expect(stacks()).toEqual([
    [1, { uuid: 1 }],
    [3, { uuid: 2 }],
  ]);
  // Loading again clears both kinds of hooks: 2 stay 2, without a param.
  hold([]);
  mgrItems.addItemAmount(ORE, 2);
  expect(stacks()).toEqual([[2, null]]);
});

test('the statistics hear of coins and diamonds that change for a reason', () => {
  hold([]);
  const post = vi.spyOn(StatisticalManager, 'onSubItemAmount').mockImplementation(() => {});
  mgrItems.addItemAmount('2', -5, '2009');
  mgrItems.addItemAmount('2', -5);
  mgrItems.addItemAmount(ORE, -5, '2009');
  // Only the first call has both a listed item and a reason. The loss is reported as a positive 5.
  expect(post.mock.calls).toEqual([['2', 5, '2009']]);
});

test('the things of other managers are items, also after a second load', () => {
  hold([]);
  // The second load combines into a table that already holds the combined rows, and the result has
  // to be the same.
  hold([]);
  expect(db.get_item_db()).toMatchObject({
    [ORE]: { bHaveUUID: false },
    equip_ring_1: { id: 'equip_ring_1', category: 'EQUIPMENT', name: '行者戒指', bHaveUUID: true },
    pet_1: { category: 'PET', name: 'pet_1', bHaveUUID: true },
    rune_HongLei_2: { category: 'RUNE', quality: 2, bHaveUUID: false },
    touxiang_999: { category: 'HEAD_SPR', maxAmount: 1 },
  });
});
