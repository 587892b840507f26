import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { request as httpRequest } from 'node:http';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { db } from '../../src/config/db';
import { MESSAGE } from '../../src/core/bus/MESSAGE';
import { MsgHandler } from '../../src/core/bus/MsgHandler';
import { mgrNetworkWebSocket } from '../../src/net/mgrNetworkWebSocket';
import { QVSdkMiddleware } from '../../src/net/QVSdkMiddleware';
import { request } from '../../src/net/request';
import { SERVER_ERROR_CODE, SERVER_SYSTEM_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { SERVER_VERSION } from '../../src/net/SERVER_VERSION';
import { doors, type HttpDoor } from '../../src/platform/engine/doors';
import type { Call } from '../../stand-ins/game-server/Call';
import { HostSdk } from '../../stand-ins/host-sdk/HostSdk';
import { type StandIns, startStandIns } from '../../stand-ins/startStandIns';
import { logIn, requestAny, startLink, type TestLink } from '../support/testLink';

let link: TestLink;
let servers: StandIns;
afterEach(async () => {
  await servers.close();
  link.game.close();
  link.host.stop();
  vi.restoreAllMocks();
});

/** The game's clock goes on by itself while the network takes its own time. */
async function until(done: () => boolean, stepMs = 20): Promise<void> {
  for (let i = 0; !done(); i++) {
    // At the usual 20 ms a step this gives up after about 1,000 seconds of the game's clock, so a
    // lost answer fails the test with a message.
    if (i > 50_000) throw new Error('It never came');
    link.host.clock.pass(stepMs);
    // Passing the clock does not yield to Node. Without this turn of the event loop no socket
    // could deliver anything and the condition would never come true.
    await new Promise((resolve) => setImmediate(resolve));
  }
}

const nodeHttp: HttpDoor = {
  send({ method, url, headers, body }, answer) {
    const call = httpRequest(url, { method, headers }, async (response) => {
      const parts: Buffer[] = [];
      for await (const part of response) parts.push(part);
      answer(response.statusCode!, Buffer.concat(parts).toString());
    });
    // A connection that fails has no HTTP status, so it is answered as status 0. During the
    // restart this is how a closed port shows itself to the game.
    call.on('error', (error) => answer(0, String(error)));
    call.end(body);
    return () => call.destroy();
  },
};

const COUNT = 200;
const commands = Object.fromEntries(
  Array.from({ length: COUNT }, (_, i) => [
    `note_${i}`,
    (call: Call) => {
      // Each command leaves its own mark in the role's storage, so the save read at the end shows
      // which ones the server really kept.
      (call.roleStorage.notes ??= {})[`note_${i}`] = true;
      return null;
    },
  ]),
);

test('200 commands over HTTP, the server starting anew in their midst: nothing that was answered is lost', async () => {
  // The players' file lies outside the server's memory, so the second server can take up what the
  // first one wrote.
  const folder = mkdtempSync(join(tmpdir(), 'players-'));
  const options = { file: join(folder, 'players.json'), commands, log: () => {} };
  link = startLink();
  servers = await startStandIns(options);
  const { port } = servers;
  doors.http = nodeHttp;
  new HostSdk({
    account: 'player',
    // servers is read at each login, not captured once, so a login after the restart reaches the
    // new server.
    login: (account) => servers.game.login(account),
    gameServer: () => `http://localhost:${port}/game`,
  }).connect(QVSdkMiddleware);
  logIn(link);

  const ended: string[] = [];
  const failed: string[] = [];
  let sent = 0;
  let restarting: Promise<void> | null = null;
  // The new server takes the same port, because the game's address was fixed with it. The old one
  // must therefore have closed before the new one starts.
  const restart = async (): Promise<void> => {
    await servers.close();
    await new Promise((resolve) => setImmediate(resolve));
    servers = await startStandIns({ ...options, port });
  };
  await until(() => {
    // With steps of 20 ms this holds in one step of eight, so one command leaves every 160 ms and
    // the restart falls among commands still to be sent.
    if (sent < COUNT && link.host.clock.now % 160 < 20) {
      const name = `note_${sent++}`;
      requestAny(name, null, {
        onFail: () => failed.push(name),
        done: () => ended.push(name),
      });
    }
    // The count can stay at 100 for many steps while the server is away. ??= makes sure that only
    // the first of them starts a restart.
    if (ended.length === COUNT / 2) restarting ??= restart();
    return ended.length >= COUNT;
  });
  // Passes on a failure of the restart, and makes sure that servers holds the new ones before the
  // test goes on.
  await restarting;
  expect([ended, failed]).toEqual([Object.keys(commands), []]);

  let notes = {};
  request('request_game_save', null, {
    onOk: ({ roleStorage }: any) => {
      notes = roleStorage.notes;
    },
    done: () => ended.push('save'),
  });
  await until(() => ended.at(-1) === 'save');
  // Compares the order too: the marks must have been made in the order in which the commands were
  // sent.
  expect(Object.keys(notes)).toEqual(Object.keys(commands));
  rmSync(folder, { recursive: true });
});

test('two players meet in a room; a lost server is reported, and connecting again works', async () => {
  link = startLink();
  servers = await startStandIns({ log: () => {} });
  const { port } = servers;
  doors.sockets = { open: (url) => new WebSocket(url) as never };
  const heard: string[] = [];
  // Writes the event with its sender, as in "join u1_1". An event without a sender leaves just its
  // name, as in "lost".
  const note = (name: string) => (data: any) => void heard.push([name, data?.from].filter(Boolean).join(' '));
  MsgHandler.registerListeners(null, {
    [MESSAGE.NEWORK_GAME_PLAYER_JOIN_RESULT]: note('join'),
    [MESSAGE.NEWORK_GAME_ENTER_STAGE]: note('enter'),
    [MESSAGE.NEWORK_GAME_NETWORK_DISCONNECT]: note('lost'),
  });
  const addressOf = (userId: string, name: string): string =>
    `ws://localhost:${port}/roomserver/ws?gameId=517&userId=${userId}&userData=${encodeURIComponent(JSON.stringify({ name }))}`;
  // splice empties the list, so each call judges only what came since the last one. An event too
  // many fails the comparison, here or in the next call.
  const heardSo = (...expected: string[]): Promise<void> =>
    until(() => heard.length >= expected.length).then(() => expect(heard.splice(0)).toEqual(expected));

  const create = (): void => {
    mgrNetworkWebSocket.connect(addressOf('u1_1', '阿明'));
    // The room is asked for right after connect, without waiting for the socket to open, so the
    // manager has to cope with a request that comes this early.
    mgrNetworkWebSocket.createRoom('阿明创建的房间', '{"level":3}');
  };
  create();
  await heardSo('join u1_1');
  const { roomId } = mgrNetworkWebSocket.getRoomInfo()!;

  // The game's own manager holds the first player's connection, so the second player is a bare
  // socket that speaks the room's messages by hand.
  const other = new WebSocket(addressOf('u2_1', '小红'));
  other.on('open', () => other.send(JSON.stringify({ type: 'joinRoom', roomId })));
  await heardSo('join u2_1');
  expect(['u1_1', 'u2_1'].map((id) => mgrNetworkWebSocket.getPlayerData(id).name)).toEqual(['阿明', '小红']);
  mgrNetworkWebSocket.enterStage();
  await heardSo('enter');

  await servers.close();
  await heardSo('lost');
  // Losing the server must clear the room as well as the connection, or the game would go on
  // believing in a room that is gone.
  expect([mgrNetworkWebSocket.getRoomInfo(), mgrNetworkWebSocket.isConnected()]).toEqual([null, false]);
  // The same port again, since addressOf has it built in.
  servers = await startStandIns({ port, log: () => {} });
  create();
  await heardSo('join u1_1');
  // Leaving on purpose is reported with the same event as losing the server.
  mgrNetworkWebSocket.disconnect();
  await heardSo('lost');
  MsgHandler.removeAllListeners(null);
});

test('only the pages of its own host are answered', async () => {
  link = startLink();
  servers = await startStandIns({ log: () => {} });
  const { port } = servers;
  // Origin and host are set by hand, so they can name machines other than the one that is really
  // called.
  const login = (origin: string, host: string) =>
    new Promise((resolve) =>
      httpRequest({ port, path: '/login', method: 'POST', headers: { origin, host } }, (response) =>
        resolve(response.resume().statusCode),
      ).end(),
    );
  expect(await login('http://localhost:8080', 'localhost')).toBe(200);
  expect(await login('http://192.168.0.7:8080', '192.168.0.7')).toBe(200);
  // The origin only begins with the host's name, which must not count as a match. In the next case
  // both names agree, yet a public name is still refused.
  expect(await login('http://localhost.example.com', 'localhost')).toBe(403);
  expect(await login('http://games.example.com', 'games.example.com')).toBe(403);
  const socket = new WebSocket(`ws://localhost:${port}/roomserver/ws`, { origin: 'null' });
  await expect(once(socket, 'open')).rejects.toThrow('401');
});

test('no request ends the process', async () => {
  link = startLink();
  servers = await startStandIns({ log: () => {} });
  const { port } = servers;
  // Sends the first part on connecting and one more after each piece of data that comes back. When
  // none is left, the next data ends the connection, and everything heard is the result.
  const raw = (...parts: (string | Buffer)[]) =>
    new Promise<string>((resolve) => {
      let heard = '';
      const socket = connect(port, '127.0.0.1', () => socket.write(parts.shift()!));
      socket.on('data', (data) => {
        heard += data;
        if (parts.length) socket.write(parts.shift()!);
        else socket.destroy();
      });
      socket.on('close', () => resolve(heard));
    });
  expect(await raw('GET // HTTP/1.1\r\nHost: x\r\n\r\n')).toMatch(/^HTTP\/1.1 400/);
  const long = `POST /game HTTP/1.1\r\nHost: x\r\nContent-Length: 4000001\r\n\r\n${'x'.repeat(4_000_001)}`;
  expect(await raw(long)).toMatch(/^HTTP\/1.1 413/);
  const upgrade = `Upgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: ${'A'.repeat(22)}==`;
  const brokenFrame = Buffer.from([0xff, 0xff, 0xff, 0xff]);
  // The broken frame waits for the server's first answer, so it arrives on a connection that has
  // already become a WebSocket.
  expect(await raw(`GET /roomserver/ws HTTP/1.1\r\nHost: x\r\n${upgrade}\r\n\r\n`, brokenFrame)).toMatch(
    /^HTTP\/1.1 101/,
  );

  // Well-formed JSON nested 20,000 deep: code that walks it by recursion can run out of stack.
  const deep = '['.repeat(20_000) + ']'.repeat(20_000);
  const socket = new WebSocket(`ws://localhost:${port}/roomserver/ws`);
  await once(socket, 'open');
  for (const text of [
    'null',
    `{"type":"createRoom","roomName":${deep}}`,
    '{"type":"joinRoom","roomId":{"toString":1}}',
    '{"type":"listRoom"}',
  ])
    socket.send(text);
  // The first message to come back must be the list, and an empty one: the three messages before
  // it got no answer and made no room.
  expect(JSON.parse(String(await once(socket, 'message').then(([data]) => data))).rooms).toEqual([]);

  const url = `http://127.0.0.1:${port}/game?userId=gm&token=${servers.game.login('gm')}`;
  const post = async (cmd: string, param: string) => {
    let reply = '';
    const body = `{"cmd":"${cmd}","param":${param},"version":${SERVER_VERSION}}`;
    nodeHttp.send({ method: 'POST', url, headers: {}, body } as never, (_, text) => (reply = text));
    // An empty reply would count as none and run into the limit of until.
    await until(() => !!reply);
    return JSON.parse(reply);
  };
  expect((await post('guide_complete', `{"deep":${deep}}`)).code).toBe(SERVER_SYSTEM_ERROR_CODE.BODY_INVALID);
  const swords = [{ itemId: Object.keys(db.get_equipment_db())[0], amount: 10_000_000 }];
  // The request as a whole is answered; the refusal stands in the last entry of its data.
  expect((await post('item_add_for_client', JSON.stringify({ itemDatas: swords }))).data.at(-1).code).toBe(
    SERVER_ERROR_CODE.INVAILD_PARAM,
  );
});
