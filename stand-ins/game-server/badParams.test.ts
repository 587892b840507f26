import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { db } from '../../src/config/db';
import type { ItemStack } from '../../src/items/itemTypes';
import { SERVER_VERSION } from '../../src/net/SERVER_VERSION';
import { type Call, MOST_AMOUNT } from './Call';
import { allCommands } from './features';
import { GameServer } from './GameServer';
import { VETERAN } from './newRole';
import { prepareSampleGame } from './sampleGame';

// Every registered command gets bad and half-good parameters here, so a new handler is covered by being there.

const TRIES = 200;
const NOW = Date.parse('2024-03-07T12:00:00+08:00');
/** A command that was carried out has come further than any that was refused. */
const PASSED = Number.POSITIVE_INFINITY;
const BAD: unknown[] = [
  null,
  -1000,
  -1,
  0,
  1.5,
  1e7,
  1e300,
  '',
  '1',
  '__proto__',
  'constructor',
  [],
  [1],
  [null],
  {},
  { toString: 1 },
];
const NUMBERS = [0, 1, 1, 1, 1, 2, 3];

type Picker = <T>(list: readonly T[]) => T;
type Handler = (call: Call, param: object) => unknown;

beforeAll(prepareSampleGame);
afterEach(() => vi.restoreAllMocks());

/** Picks at random, and the same in every run. */
function picker(): Picker {
  let seed = 1;
  return (list) => {
    seed = (seed * 48271) % 2147483647;
    return list[seed % list.length];
  };
}

/** A value for a field: a bad one, or one that may be good, such as a key of these tables or what the player holds. */
function deal(pick: Picker, tables: readonly string[], { roleStorage }: Call): unknown {
  const held = () => pick(Object.values<ItemStack[]>(roleStorage.mgrItems.itemDatas).flat());
  const key = () => {
    const found = pick(Object.keys(db.getDataBase(pick(tables) ?? 'item_db')?.datas ?? {}));
    return pick([found, Number(found)]);
  };
  const stack = () =>
    pick([
      { ...held(), amount: pick([1, 1, -1, pick(BAD)]) },
      { itemId: pick(BAD), amount: 1 },
    ]);
  return pick<() => unknown>([
    () => pick(BAD),
    () => pick(BAD),
    () => pick(NUMBERS),
    () => pick([true, false]),
    key,
    () => pick([held().itemId, held().param?.uuid]),
    () => pick([[stack()], [stack(), stack()], [key()]]),
  ])();
}

/** The paths of numbers that are not finite, and of amounts that are not whole, or out of bounds. */
function spoilt(value: unknown, path: string): string[] {
  if (path.endsWith('.amount'))
    return Number.isInteger(value) && Number(value) >= 0 && Number(value) <= MOST_AMOUNT ? [] : [path];
  if (typeof value === 'number') return Number.isFinite(value) ? [] : [path];
  if (typeof value !== 'object' || !value) return [];
  return Object.entries(value).flatMap(([key, inner]) => spoilt(inner, `${path}.${key}`));
}

const CASES = Object.entries(allCommands() as Record<string, Handler>).flatMap(([cmd, handler]) =>
  ['player', VETERAN].map((account) => ({ cmd, handler, account })),
);

test.each(CASES)(
  '$cmd from a $account fails by refusing only, changes nothing then, and spoils no amount',
  ({ cmd, handler, account }) => {
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
    // The handler itself shows which fields it reads, and where it looks them up.
    const lookups = vi.spyOn(db, 'getDataBase');
    let fields = new Set<string>();
    let last!: Call;
    let before = '';
    let bRefused = false;
    const watched: Handler = (call, param) => {
      // A refusal has left him as he was.
      if (!bRefused) before = JSON.stringify(call.player);
      [last, bRefused, fields] = [call, true, new Set()];
      lookups.mockClear();
      const get = (target: any, field: string) => fields.add(field) && target[field];
      const data = handler(call, new Proxy(param, { get }));
      bRefused = false;
      return data;
    };
    const server = new GameServer({
      commands: { [cmd]: watched },
      seed: 1,
      now: () => NOW,
      isDeveloper: () => true,
    });
    const address = `/game?userId=${account}&token=${server.login(account)}`;
    const pick = picker();
    const tables = new Set<string>();

    // Each try changes one field of the one that has come furthest, so that bad values reach the handler's depths too.
    let best = { param: {}, fields: [] as string[], reach: -1 };
    for (let i = 0; i < (best.fields.length ? TRIES : 3); i++) {
      const field = best.reach < PASSED && pick([true, true, false]) ? best.fields.at(-1) : pick(best.fields);
      const param = field ? { ...best.param, [field]: deal(pick, [...tables], last) } : {};
      const body = JSON.stringify({ cmd, param, version: SERVER_VERSION });
      const { data } = JSON.parse(server.handle(address, body)!.text);
      const player = last.players.find(account);
      expect(errors.mock.calls, body).toEqual([]);
      if (bRefused) expect([JSON.stringify(player), data.length], body).toEqual([before, 2]);
      else expect(spoilt(player, 'player'), body).toEqual([]);
      // A refusal would also take back the new day that a moved clock begins.
      delete player!.clockOffsetS;

      for (const [table] of lookups.mock.calls) tables.add(table);
      const reach = bRefused ? fields.size : PASSED;
      if (reach >= best.reach) best = { param, fields: [...fields], reach };
    }
    server.close();
  },
);
