/*
 * Drives the room connection through headless sockets and a clock that the tests advance by hand.
 * Each test opens a socket with `connect`, plays the server with `say`, and compares what was sent
 * with the messages gathered in `heard`. The manager's state is static, so the hooks have to build
 * it up and clear it around each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startLink, type TestLink } from '../../tests/support/testLink';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { links } from '../core/links';
import type { HeadlessSocket } from '../platform/headless/HeadlessSockets';
import { mgrNetworkWebSocket as rooms } from './mgrNetworkWebSocket';

const listener = { bCallerValid: true };
let link: TestLink;
let heard: string[];

beforeEach(() => {
  link = startLink();
  // Sockets stay unopened until a test calls accept(), which makes the waiting phase visible.
  link.host.sockets.accepts = false;
  heard = [];
  // The same id as roomOwner in `room`, so the player under test owns the room.
  links.mgrRank = { getMyRankUid: () => 'me' } as never;
  MsgHandler.registerListeners(listener, {
    [MESSAGE.NEWORK_GAME_PLAYER_JOIN_RESULT]: ({ code }) => heard.push(`join ${code}`),
    [MESSAGE.NEWORK_GAME_NETWORK_DISCONNECT]: () => heard.push('lost'),
  });
  rooms.onLoad();
});
afterEach(() => {
  MsgHandler.removeAllListeners(listener);
  // These statics outlive a test. Left set, they would make the next connect() return without
  // opening a socket.
  Object.assign(rooms, { ws: null, bConnected: false });
  link.game.close();
  link.host.stop();
  vi.restoreAllMocks();
});

function connect(): HeadlessSocket {
  rooms.connect('ws://rooms');
  return link.host.sockets.opened.at(-1)!;
}
const typesOf = ({ sent }: HeadlessSocket): string[] => sent.map((text) => JSON.parse(text).type);
/**
 * The success code comes first, so a message can override it, as the refusal test does with code
 * 1.
 */
const say = (socket: HeadlessSocket, message: object): void =>
  socket.receive(JSON.stringify({ code: 0, ...message }));

function room(...users: [userId: string, userData: string][]): object {
  // The leading null is an empty seat, which the manager has to skip.
  const playerInfos = [null, ...users.map(([userId, userData]) => ({ userId, userData }))];
  return { roomId: '1', roomOwner: 'me', roomData: '', playerInfos };
}

test('requests wait for the opening; the owner starts the game when both are ready', () => {
  const socket = connect();
  rooms.createRoom('room', '{}');
  expect(socket.sent).toEqual([]);
  socket.accept();
  expect(typesOf(socket)).toEqual(['createRoom']);
  say(socket, { type: 'createRoomResult', from: 'me', roomInfo: room(['me', '{"n":1}']) });
  // 'me' is known and is not the sender, so n stays 1 and the 9 is ignored. 'broken' is no JSON,
  // so 'you' has no profile.
  say(socket, { type: 'joinRoomResult', from: 'you', roomInfo: room(['me', '{"n":9}'], ['you', 'broken']) });
  expect(heard).toEqual(['join 0', 'join 0']);
  expect([rooms.getPlayerData('me'), rooms.getPlayerData('you')]).toEqual([{ n: 1 }, undefined]);

  const ready = (from: string): void =>
    say(socket, { type: 'broadcastRoomResult', from, data: '{"type":"playerReady"}' });
  ready('me');
  // Still just the createRoom message: one ready player of two starts nothing.
  expect(typesOf(socket)).toHaveLength(1);
  ready('you');
  expect(JSON.parse(socket.sent.at(-1)!).data).toBe('{"type":"gameStart"}');
  link.host.advance(30.1);
  expect(typesOf(socket).at(-1)).toBe('ping');
});

test('a refusal is shown and sent on; broken messages harm nothing', () => {
  const socket = connect();
  socket.accept();
  // The first text fails in parsing; 'null' parses, but reading its code throws. Neither may reach
  // the listeners.
  socket.receive('{"type":');
  socket.receive('null');
  say(socket, { type: 'joinRoomResult', code: 1, msg: '房间已满' });
  expect([link.shown, heard]).toEqual([['tip 房间已满'], ['join 1']]);
});

test('the late end of a dropped connection leaves the new one alone, its own end is told', () => {
  const old = connect();
  rooms.disconnect();
  const socket = connect();
  socket.accept();
  say(socket, { type: 'createRoomResult', from: 'me', roomInfo: room(['me', '{}']) });
  // Time for the old socket's close event to arrive. It must not add 'lost'.
  link.host.advance(0.1);
  expect([old.readyState, heard, rooms.isConnected()]).toEqual([3, ['join 0'], true]);

  rooms.disconnect();
  // An opened connection counts until its close event, so the connect that follows is refused and
  // the number of sockets stays at two.
  expect(rooms.isConnected()).toBe(true);
  rooms.connect('ws://rooms');
  expect(link.host.sockets.opened).toHaveLength(2);
  link.host.advance(0.1);
  expect([heard.at(-1), rooms.isConnected(), rooms.getRoomInfo()]).toEqual(['lost', false, null]);
});

test('an address that opens nothing is tried again every 3 seconds', () => {
  const open = vi.spyOn(link.host.sockets, 'open').mockImplementation(() => {
    // An event that holds itself makes JSON.stringify throw, so logging it must not break the
    // retry.
    const event: Record<string, unknown> = {};
    throw Object.assign(event, { self: event });
  });
  rooms.connect('ws://rooms');
  link.host.advance(6.1);
  // Tries at 0, 3 and 6 seconds.
  expect(open).toHaveBeenCalledTimes(3);
  open.mockRestore();
  link.host.advance(3);
  // The try at 9 seconds got a socket. Its opening ends the retry loop, so six more seconds open
  // no other.
  link.host.sockets.opened[0].accept();
  link.host.advance(6);
  expect(link.host.sockets.opened).toHaveLength(1);
});
