import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { TABLES } from '../../src/config/tables';
import { SERVER_VERSION } from '../../src/net/SERVER_VERSION';
import { type Call, MOST_AMOUNT } from './Call';
import { allCommands } from './features';
import { GameServer } from './GameServer';
import { prepareSampleGame } from './sampleGame';

// Every registered command gets bad and half-good parameters here, so a new handler is covered by being there.

const TRIES = 300;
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

type Handler = (call: Call, param: object) => unknown;

beforeAll(prepareSampleGame);
afterEach(() => vi.restoreAllMocks());

/** Values at random, the same in every run. */
function dealer(): () => unknown {
  let seed = 1;
  const pick = <T>(list: readonly T[]): T => {
    seed = (seed * 48271) % 2147483647;
    return list[seed % list.length];
  };
  const ids = Object.keys(TABLES).flatMap((table) => Object.keys(db.getDataBase(table)!.datas).slice(0, 1));
  const stack = () => ({
    itemId: pick([ITEM_ID.COIN, pick(ids), pick(BAD)]),
    amount: pick([1, -1, pick(BAD)]),
  });
  const kinds = [
    () => pick(BAD),
    () => pick(NUMBERS),
    () => pick(NUMBERS),
    () => pick(ids),
    () => pick([true, false]),
    () => [stack(), stack()],
  ];
  return () => pick(kinds)();
}

/** The paths of numbers that are not finite, and of amounts that are not whole, or out of bounds. */
function spoilt(value: unknown, path: string): string[] {
  if (path.endsWith('.amount'))
    return Number.isInteger(value) && Number(value) >= 0 && Number(value) <= MOST_AMOUNT ? [] : [path];
  if (typeof value === 'number') return Number.isFinite(value) ? [] : [path];
  if (typeof value !== 'object' || !value) return [];
  return Object.entries(value).flatMap(([key, inner]) => spoilt(inner, `${path}.${key}`));
}

test.each(Object.entries(allCommands() as Record<string, Handler>))(
  '%s fails by refusing only, changes nothing then, and spoils no amount',
  (cmd, handler) => {
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
    /** The handler itself shows which fields it reads. */
    const fields = new Set<string>();
    let last!: Call;
    let before = '';
    let bRefused = false;
    const watched: Handler = (call, param) => {
      [last, before, bRefused] = [call, JSON.stringify(call.player), true];
      const get = (target: any, field: string) => fields.add(field) && target[field];
      const data = handler(call, new Proxy(param, { get }));
      bRefused = false;
      return data;
    };
    const server = new GameServer({ commands: { [cmd]: watched } });
    const address = `/game?userId=player&token=${server.login('player')}`;
    const deal = dealer();

    for (let i = 0; i < (fields.size ? TRIES : 3); i++) {
      const param = Object.fromEntries([...fields].map((field) => [field, deal()]));
      const body = JSON.stringify({ cmd, param, version: SERVER_VERSION });
      const { data } = JSON.parse(server.handle(address, body)!.text);
      const player = last.players.find('player');
      expect(errors.mock.calls, body).toEqual([]);
      if (bRefused) expect([JSON.stringify(player), data.length], body).toEqual([before, 2]);
      else expect(spoilt(player, 'player'), body).toEqual([]);
    }
    server.close();
  },
);
