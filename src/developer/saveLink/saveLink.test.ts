/*
 * Checks the framing of messages and the life of the router's connection against headless sockets,
 * on which the tests themselves accept, deliver, fail and drop. The reader's cases feed raw texts
 * to a session. The router's case runs through three connections in a row, so its steps depend on
 * one another.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { HeadlessSocket } from '../../platform/headless/HeadlessSockets';
import { startHeadless } from '../../platform/headless/startHeadless';
import { GameRemoteRouter } from './GameRemoteRouter';
import { SeasionWS } from './SeasionWS';
import { ROOM_SHEET } from './saveMessages';

/**
 * The length counts UTF-16 units, as the session's write does; the emoji takes two, so the body of
 * ONE has 26.
 */
const framed = (body: string) => `{"dataLength":${body.length}}${body}`;
const ONE = framed('{"route":"关卡😀","data":{}}');
const MESSAGE = { route: '关卡😀', data: {} };

afterEach(() => void vi.restoreAllMocks());

// Splitting by an empty separator also parts the two halves of the emoji. A header or body that
// cannot be used costs one error, and the frame behind it must still come through.
test.each([
  { name: 'a frame that comes letter by letter', texts: ONE.split(''), messages: 1, errors: 0 },
  { name: 'two frames in one text', texts: [ONE + ONE], messages: 2, errors: 0 },
  { name: 'frames behind stray characters', texts: [`x${ONE}`, `\n${ONE}`], messages: 2, errors: 0 },
  { name: 'a frame behind a flood of braces', texts: ['{'.repeat(1e6), `\n${ONE}`], messages: 1, errors: 0 },
  { name: 'a frame behind a body that is no JSON', texts: [framed('{oh'), ONE], messages: 1, errors: 1 },
  { name: 'a frame behind a header that is no JSON', texts: ['{oh}', ONE], messages: 1, errors: 1 },
  { name: 'a frame behind a header without a length', texts: ['{"a":1}', ONE], messages: 1, errors: 1 },
])('the reader takes $name', ({ texts, messages, errors }) => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const socket = new HeadlessSocket('ws://save');
  const seasion = new SeasionWS();
  const got: unknown[] = [];
  seasion.setSocket(socket);
  seasion.on('data', (message) => got.push(message));
  socket.accept();
  for (const text of texts) socket.receive(text);
  expect([got, logged.mock.calls.length]).toEqual([Array(messages).fill(MESSAGE), errors]);
});

test('the router makes one attempt at a time, and a new one after a failed or a lost connection', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const host = startHeadless();
  const { opened } = host.sockets;
  host.sockets.accepts = false;
  // The second read finds an attempt under way and opens no second socket.
  expect([GameRemoteRouter.instance, GameRemoteRouter.instance, opened.length]).toEqual([
    undefined,
    undefined,
    1,
  ]);
  opened[0].fail();
  expect(logged.mock.calls).toEqual([['链接存档服务器失败!']]);

  host.sockets.accepts = true;
  const [replaced, handler] = [vi.fn(), vi.fn()];
  GameRemoteRouter.whenLinked((router) => {
    router.registerRouter('readExcel', replaced);
    router.sendMsgToServer({ route: 'readExcel', data: ROOM_SHEET });
    router.registerRouter('readExcel', handler);
  });
  // whenLinked found no link at first and tries again after 1 second, which 1.1 covers.
  host.advance(1.1);
  expect(opened[1]).toMatchObject({
    url: 'ws://127.0.0.1:8090',
    sent: [framed(JSON.stringify({ route: 'readExcel', data: ROOM_SHEET }))],
  });
  // The first three bodies have no handler to go to and are dropped without an error.
  for (const body of ['null', '{}', '{"route":"other"}', '{"route":"readExcel","data":{"rows":[]}}'])
    opened[1].receive(framed(body));
  expect([replaced.mock.calls, handler.mock.calls]).toEqual([[], [[{ rows: [] }]]]);

  opened[1].drop();
  // Reading the instance after the drop starts the third connection, which is not open yet, hence
  // undefined; the drop logged the second error.
  expect([GameRemoteRouter.instance, opened.length, logged.mock.calls.length]).toEqual([undefined, 3, 2]);
  host.stop();
});
