/*
 * Runs the framework's record against a map in place of the device's storage, with fake timers to
 * step through the delayed writing. The tests cover why a record is reset, what is written
 * afterwards, and how the write ban and the off switch behave.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { doors } from '../../platform/engine/doors';
import { MsgHandler } from '../bus/MsgHandler';
import { RecordManager } from './RecordManager';

const KEY = 'record_qvscriptkit_sample3.6.0';
const stored = new Map<string, string>();
const resets: string[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  stored.clear();
  resets.length = 0;
  doors.storage.get = (key) => stored.get(key) ?? null;
  doors.storage.set = (key, value) => void stored.set(key, value);
  MsgHandler.registerListeners(null, { RECORD_RESET: (code) => resets.push(code) });
});
afterEach(() => {
  MsgHandler.removeAllListeners(null);
  // The flag is static and would otherwise stay off for the following tests.
  RecordManager.setEnabled(true);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// In order: nothing stored, a stored null, the version that `deleteRecord` leaves behind, and text
// that is not JSON.
test.each([
  { text: undefined, code: '9001' },
  { text: 'null', code: '9002' },
  { text: '{"__version__":1000002}', code: '9003' },
  { text: '{', code: '9004' },
])('a record of $text is reset with $code', ({ text, code }) => {
  if (text) stored.set(KEY, text);
  RecordManager.onLoad();
  for (let i = 0; i < 3; i++) RecordManager.setData('a', i);
  // 100 ms is one flush span of 0.1 s.
  vi.advanceTimersByTime(100);
  expect(resets).toEqual([code]);
  // The reset starts the age at 0 and three writes make it 3; only the last value of "a" remains.
  expect(JSON.parse(stored.get(KEY)!)).toEqual({ a: 2, __age__: 3, __version__: 2 });
});

test('banned writes change only the memory; a manager that is off only warns', () => {
  stored.set(KEY, '{"__version__":2,"a":1}');
  RecordManager.onLoad();
  RecordManager._setDebugBanWrite(true);
  RecordManager.setData('a', 2);
  vi.advanceTimersByTime(200);
  RecordManager._setDebugBanWrite(false);
  expect(RecordManager.getData('a')).toBe(2);
  // Lifting the ban does not write by itself what was changed meanwhile.
  expect(stored.get(KEY)).toContain('"a":1');

  RecordManager.setEnabled(false);
  expect(RecordManager.getData('a')).toBeUndefined();
  RecordManager.setData('a', 3);
  // One warning for the read and one for the write.
  expect(vi.mocked(console.warn).mock.calls).toEqual(
    Array(2).fill(['RecordManager模块被禁用，无法使用！如需使用，请配置RecordManager.setEnabled(true)。']),
  );
});
