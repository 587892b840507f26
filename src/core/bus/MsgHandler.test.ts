/*
 * Tests the message bus through its static methods, which share one list of callers and one hub
 * across the whole program. Each test registers handlers that write into `heard`, sends messages
 * and compares what was written. Callers made by `callerOf` are unregistered after each test,
 * since their listeners would otherwise hear the messages of the next one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type ICaller, MsgHandler } from './MsgHandler';

const heard: string[] = [];
const callers: ICaller[] = [];

function callerOf(valid: { bCallerValid: boolean; isValid?: boolean } = { bCallerValid: true }) {
  callers.push(valid);
  return valid;
}
const says = (text: string) => (data?: unknown) => void heard.push(data ? `${text} ${data}` : text);

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  for (const caller of callers.splice(0)) MsgHandler.removeAllListeners(caller);
  heard.length = 0;
  vi.restoreAllMocks();
});

test('callers are called in the order they came, with themselves as owner, one failing alone', () => {
  const owner = Object.assign(callerOf(), { title: 'first' });
  MsgHandler.registerListeners(owner, {
    A(this: typeof owner, data: string) {
      heard.push(`${this.title} ${data}`);
      throw new Error('broken');
    },
    skipped: undefined,
  });
  MsgHandler.registerListeners(callerOf(), { A: says('second') });
  MsgHandler.sendMsg('A', 'x');
  MsgHandler.sendMsg('nobody');
  expect(heard).toEqual(['first x', 'second x']);
  expect(console.warn).toHaveBeenCalledExactlyOnceWith('MsgHandler.listener has error!', expect.any(Error));
});

test('a name keeps its first listener, and a message sent inside another is delivered first', () => {
  const owner = callerOf();
  MsgHandler.registerListeners(owner, { A: () => MsgHandler.sendMsg('B') });
  // `A` is attached for this owner already, so `says('never')` is not called, while the new name
  // `B` is attached at once.
  MsgHandler.registerListeners(owner, { A: says('never'), B: says('B') });
  MsgHandler.registerListeners(callerOf(), { A: says('A') });
  MsgHandler.sendMsg('A');
  expect(heard).toEqual(['B', 'A']);
  expect(console.log).toHaveBeenCalledExactlyOnceWith(
    '[警告] MsgHandler.registerListeners msg重复注册！ msgName=A',
  );
});

test.each([
  { name: 'a closed view', end: { bCallerValid: false } },
  { name: 'a destroyed node', end: { isValid: false } },
])('$name hears nothing more, not even of the message that ended it', ({ end }) => {
  const gone = callerOf({ bCallerValid: true, isValid: true });
  // Registered before `gone`, so this handler ends it before its own `end` listener has its turn
  // in the same emission.
  MsgHandler.registerListeners(callerOf(), { end: () => Object.assign(gone, end) });
  MsgHandler.registerListeners(gone, { end: says('end'), A: says('A') });
  MsgHandler.sendMsg('end');
  MsgHandler.sendMsg('A');
  // Valid again, the caller would hear `A` if its listener had only been skipped; silence proves
  // that the send before removed it.
  Object.assign(gone, { bCallerValid: true, isValid: true });
  MsgHandler.sendMsg('A');
  expect(heard).toEqual([]);
});

test('listeners without a caller stay until they are removed', () => {
  MsgHandler.registerListeners(null, { A: says('A') });
  MsgHandler.sendMsg('B');
  MsgHandler.sendMsg('A');
  // `callerOf` never saw the null caller, so `afterEach` would not remove it.
  MsgHandler.removeAllListeners(null);
  MsgHandler.sendMsg('A');
  expect(heard).toEqual(['A']);
});
