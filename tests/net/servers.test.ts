import { mkdtempSync, rmSync } from 'node:fs';
import { request as httpRequest } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { MESSAGE } from '../../src/core/bus/MESSAGE';
import { MsgHandler } from '../../src/core/bus/MsgHandler';
import { mgrNetworkWebSocket } from '../../src/net/mgrNetworkWebSocket';
import { QVSdkMiddleware } from '../../src/net/QVSdkMiddleware';
import { request } from '../../src/net/request';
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
    if (i > 50_000) throw new Error('It never came');
    link.host.clock.pass(stepMs);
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
      (call.roleStorage.notes ??= {})[`note_${i}`] = true;
      return null;
    },
  ]),
);

test('200 commands over HTTP, the server starting anew in their midst: nothing that was answered is lost', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'players-'));
  const options = { file: join(folder, 'players.json'), commands, log: () => {} };
  link = startLink();
  servers = await startStandIns(options);
  const { port } = servers;
  doors.http = nodeHttp;
  new HostSdk({
    account: 'player',
    login: (account) => servers.game.login(account),
    gameServer: () => `http://localhost:${port}/game`,
  }).connect(QVSdkMiddleware);
  logIn(link);

  const ended: string[] = [];
  const failed: string[] = [];
  let sent = 0;
  let restarting: Promise<void> | null = null;
  const restart = async (): Promise<void> => {
    await servers.close();
    await new Promise((resolve) => setImmediate(resolve));
    servers = await startStandIns({ ...options, port });
  };
  await until(() => {
    if (sent < COUNT && link.host.clock.now % 160 < 20) {
      const name = `note_${sent++}`;
      requestAny(name, null, {
        onFail: () => failed.push(name),
        done: () => ended.push(name),
      });
    }
    if (ended.length === COUNT / 2) restarting ??= restart();
    return ended.length >= COUNT;
  });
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
  expect(Object.keys(notes)).toEqual(Object.keys(commands));
  rmSync(folder, { recursive: true });
});

test('two players meet in a room; a lost server is reported, and connecting again works', async () => {
  link = startLink();
  servers = await startStandIns({ log: () => {} });
  const { port } = servers;
  doors.sockets = { open: (url) => new WebSocket(url) as never };
  const heard: string[] = [];
  const note = (name: string) => (data: any) => void heard.push([name, data?.from].filter(Boolean).join(' '));
  MsgHandler.registerListeners(null, {
    [MESSAGE.NEWORK_GAME_PLAYER_JOIN_RESULT]: note('join'),
    [MESSAGE.NEWORK_GAME_ENTER_STAGE]: note('enter'),
    [MESSAGE.NEWORK_GAME_NETWORK_DISCONNECT]: note('lost'),
  });
  const addressOf = (userId: string, name: string): string =>
    `ws://localhost:${port}/roomserver/ws?gameId=517&userId=${userId}&userData=${encodeURIComponent(JSON.stringify({ name }))}`;
  const heardSo = (...expected: string[]): Promise<void> =>
    until(() => heard.length >= expected.length).then(() => expect(heard.splice(0)).toEqual(expected));

  const create = (): void => {
    mgrNetworkWebSocket.connect(addressOf('u1_1', '阿明'));
    mgrNetworkWebSocket.createRoom('阿明创建的房间', '{"level":3}');
  };
  create();
  await heardSo('join u1_1');
  const { roomId } = mgrNetworkWebSocket.getRoomInfo()!;

  const other = new WebSocket(addressOf('u2_1', '小红'));
  other.on('open', () => other.send(JSON.stringify({ type: 'joinRoom', roomId })));
  await heardSo('join u2_1');
  expect(['u1_1', 'u2_1'].map((id) => mgrNetworkWebSocket.getPlayerData(id).name)).toEqual(['阿明', '小红']);
  mgrNetworkWebSocket.enterStage();
  await heardSo('enter');

  await servers.close();
  await heardSo('lost');
  expect([mgrNetworkWebSocket.getRoomInfo(), mgrNetworkWebSocket.isConnected()]).toEqual([null, false]);
  servers = await startStandIns({ port, log: () => {} });
  create();
  await heardSo('join u1_1');
  mgrNetworkWebSocket.disconnect();
  await heardSo('lost');
  MsgHandler.removeAllListeners(null);
});
