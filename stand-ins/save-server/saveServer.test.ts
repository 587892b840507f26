/*
 * Runs the save server on a temporary folder and talks to it over a real WebSocket. The served
 * folder, inside, has a neighbour, outside, so that a write which escapes shows up in the listing.
 * Requests are sent without waiting for each other; a readSheet at the end is the only one
 * answered, and its reply marks the point where the results can be checked.
 */
import { once } from 'node:events';
import {
  linkSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { SeasionWS } from '../../src/developer/saveLink/SeasionWS';
import type { Socket } from '../../src/platform/engine/doors';
import { MOST_REQUEST } from './SaveFolder';
import { startSaveServer } from './startSaveServer';

/**
 * Is kept as 表/a.xlsx.Sheet1.json: letters of any script and inner dots pass as plain names.
 */
const SHEET = { filePath: '表/a.xlsx', sheetName: 'Sheet1' };

async function start(origin: string) {
  const top = mkdtempSync(join(tmpdir(), 'saved-'));
  for (const name of ['inside', 'outside']) mkdirSync(join(top, name));
  const server = await startSaveServer(join(top, 'inside'), 0);
  // Registered before the client connects, so that server and folder are also cleared away when
  // start rejects for a refused origin.
  onTestFinished(async () => {
    await server.close();
    rmSync(top, { recursive: true });
    vi.restoreAllMocks();
  });
  const socket = new WebSocket(`ws://127.0.0.1:${server.address.port}`, { origin });
  const seasion = new SeasionWS();
  seasion.setSocket(socket as Socket);
  await once(socket, 'open');
  /** Its reply also tells that all before it has been handled. */
  const readSheet = () =>
    new Promise((resolve) => {
      seasion.once('data', ({ data }) => resolve(data.rows));
      seasion.write({ route: 'readExcel', data: SHEET });
    });
  return { top, server, socket, seasion, readSheet };
}

test('it listens on loopback, keeps files, and writes cells beside those that a sheet has', async () => {
  const { top, server, seasion, readSheet } = await start('http://localhost:8080');
  seasion.write({ route: 'keepInFile', data: { filePath: 'resources/cfg/keys.json', data: { 上: 'w' } } });
  // Both writes go to row 4. The second names only H4, so G4 keeps 'a' while H4 changes from 1 to
  // 2.
  for (const data of [{ G4: 'a', H4: 1 }, { H4: 2 }])
    seasion.write({ route: 'writeExcel', data: { ...SHEET, rows: [{ rowNumber: 4, data }] } });
  expect(await readSheet()).toEqual([{ rowNumber: 4, data: { G4: 'a', H4: 2 } }]);
  expect(readFileSync(join(top, 'inside/resources/cfg/keys.json'), 'utf8')).toBe('{"上":"w"}\n');
  expect(server.address.address).toBe('127.0.0.1');
});

test('it writes nothing but JSON files inside its folder, and goes on after a bad request', async () => {
  const { top, seasion, readSheet } = await start('http://127.0.0.1:8080');
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Two ways out of the folder that a path's text does not show: a symbolic link to a folder, and
  // a second hard link to a file, which is recognised by its link count of 2.
  symlinkSync(join(top, 'outside'), join(top, 'inside/link'));
  writeFileSync(join(top, 'kept'), 'kept');
  linkSync(join(top, 'kept'), join(top, 'inside/twin.json'));
  // The number 7 has no split method, so it fails with a TypeError, which serve logs like the
  // other refusals.
  const paths = [
    'twin.json',
    '../outside/a.json',
    join(top, 'outside/a.json'),
    '..\\a.json',
    'link/a.json',
    'a.ts',
    7,
  ];
  const requests = [
    ...paths.map((filePath) => ({ route: 'keepInFile', data: { filePath, data: 1 } })),
    { route: 'writeExcel', data: { filePath: 'a', sheetName: '/../../outside/a', rows: [] } },
    { route: 'keepInFile', data: { filePath: 'a.json' } },
    { route: 'writeExcel', data: { ...SHEET, rows: [{ rowNumber: 'x', data: {} }] } },
    { route: 'remove' },
    null,
  ];
  for (const request of requests) seasion.write(request);
  await readSheet();
  // One warning for each request: 7 paths and 5 others make 12.
  expect(warned).toHaveBeenCalledTimes(requests.length);
  // There is no new folder either, since each refusal comes before mkdirSync.
  expect(readdirSync(top, { recursive: true }).sort()).toEqual([
    'inside',
    join('inside', 'link'),
    join('inside', 'twin.json'),
    'kept',
    'outside',
  ]);
  expect(readFileSync(join(top, 'kept'), 'utf8')).toBe('kept');
});

// The single piece exceeds maxPayload by one byte. Pieces of 8,000,000 each fit, so there serve's
// check of the collected buffer has to act: three make 24,000,000, over the limit when the fourth
// arrives.
test.each([
  { name: 'in one piece', pieces: 1, length: MOST_REQUEST + 1 },
  { name: 'in many pieces', pieces: 4, length: MOST_REQUEST / 2 },
])('a request that is too long $name ends its connection', async ({ pieces, length }) => {
  const { socket } = await start('http://localhost');
  socket.send('{"dataLength":9000000000}');
  for (let i = 0; i < pieces; i++) socket.send('x'.repeat(length));
  await once(socket, 'close');
});

// The first two start like a local page, but OWN_PAGE allows nothing except a port after the host.
// The last is the text "null", not a missing origin, so it is tested against the pattern too.
test.each(['http://localhost.example.com', 'http://localhost@example.com', 'null'])(
  'a page of %s cannot connect',
  async (origin) => {
    await expect(start(origin)).rejects.toThrow('401');
  },
);
