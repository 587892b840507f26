/*
 * Checks how remote values are laid over those of the table and what the typed getters make of the
 * result. The sample rows go into the table before `onLoad`, because the local values are parsed
 * once there and later rows would not reach them. Each case replaces the whole remote set, so no
 * case depends on the one before it.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { db } from '../config/db';
import { CopManager } from './CopManager';

const rows = (values: Record<string, [type: string, value: string]>) =>
  Object.fromEntries(
    Object.entries(values).map(([id, [type, value]]) => [id, { id, name: id, type, value }]),
  );

beforeAll(() => {
  prepareSampleGame();
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  // The type X has no handler, so `odd` is kept as undefined and must still read as 0.
  Object.assign(
    db.get_cop_db(),
    rows({ ia: ['IA', '10;20;30'], b: ['B', 'true'], s: ['S', 'text'], i: ['I', '7'], odd: ['X', '1'] }),
  );
  CopManager.onLoad();
});
afterAll(() => vi.restoreAllMocks());

const all = (id: string): unknown => CopManager.getArrayValue(id);

// Expected values stand in the order ia, b, s, i. An empty text becomes an empty list, false or 0
// by its type, but stays empty for S and is then skipped, so 'text' survives. In the broken set,
// `[1]` has no `split`; the throw drops the valid 8 as well.
test.each([
  { name: 'nothing remote', remote: '{}', expected: [[10, 20, 30], true, 'text', 7] },
  { name: 'a shorter list keeps the rest', remote: '{"ia":"5"}', expected: [[5, 20, 30], true, 'text', 7] },
  { name: 'a longer list grows', remote: '{"ia":"5;6;7;8"}', expected: [[5, 6, 7, 8], true, 'text', 7] },
  {
    name: 'empty texts',
    remote: '{"ia":"","b":"","s":"","i":""}',
    expected: [[10, 20, 30], false, 'text', 0],
  },
  {
    name: 'one broken value spoils the set',
    remote: '{"i":"8","ia":[1]}',
    expected: [[10, 20, 30], true, 'text', 7],
  },
  { name: 'no JSON', remote: 'undefined', expected: [[10, 20, 30], true, 'text', 7] },
])('$name', ({ remote, expected }) => {
  CopManager.setRemoteCopStr(remote);
  const { getBooleanValue, getStringValue, getNumberValue } = CopManager;
  expect([all('ia'), getBooleanValue('b'), getStringValue('s'), getNumberValue('i')]).toEqual(expected);
});

test('reading never fails', () => {
  CopManager.setRemoteCops({ own: 'TRUE', gone: null });
  expect([CopManager.getBooleanValue('own'), CopManager.getBooleanValue('s')]).toEqual([true, false]);
  expect([CopManager.getNumberValue('gone'), CopManager.getStringValue('gone')]).toEqual([0, '']);
  // An index past the end, an index on a single number and an unparsed value all come out as
  // undefined, which `toNumber` turns into 0.
  expect([
    CopManager.getNumberValue('ia', 5),
    CopManager.getNumberValue('i', 0),
    CopManager.getNumberValue('odd'),
  ]).toEqual([0, 0, 0]);
});
