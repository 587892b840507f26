/*
 * Drives `Timer` on Vitest's fake clock, so whole spans pass at once inside `advanceTimersByTime`.
 * `console.warn` is silenced and recorded, since the timer reports failing callbacks and doubtful
 * starts there. Several tests end by asking `vi.getTimerCount()` for 0, which proves that no
 * interval outlives its timer.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Timer } from './Timer';

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test.each([
  { repeat: 3, calls: 3 },
  { repeat: 0, calls: 1 },
  { repeat: -1, calls: 10 },
])('a repeat count of $repeat gives $calls calls in ten spans, failing ones counted', ({ repeat, calls }) => {
  const callback = vi.fn(() => {
    throw new Error('broken');
  });
  // Ten spans of 0.5 s fit into 5000 ms. The repeat count is compared only after a call, so 0
  // still gives one call.
  const timer = new Timer(0.5, repeat, callback).start(true);
  vi.advanceTimersByTime(5000);
  expect(callback).toHaveBeenCalledTimes(calls);
  expect(timer.count).toBe(calls);
  expect(timer.deltaTime).toBeCloseTo(0.5);
  expect(timer.isRunning()).toBe(repeat < 0);
  timer.stop();
});

test('a bound timer waits for its node, runs on while that is hidden again, and ends with it', () => {
  const node = { isValid: true, activeInHierarchy: false };
  const callback = vi.fn();
  // `isRunning` stays false during the wait, because the polling interval is kept apart from the
  // span interval. The first poll after activation starts the timer, so 1100 ms leave room for one
  // call.
  const timer = Timer.callLoop(1, callback, node);
  vi.advanceTimersByTime(3000);
  expect(timer.isRunning()).toBe(false);
  node.activeInHierarchy = true;
  vi.advanceTimersByTime(1100);
  node.activeInHierarchy = false;
  vi.advanceTimersByTime(1000);
  expect(callback).toHaveBeenCalledTimes(2);
  node.isValid = false;
  vi.advanceTimersByTime(5000);
  expect(callback).toHaveBeenCalledTimes(2);
  expect(vi.getTimerCount()).toBe(0);
  expect(console.warn).not.toHaveBeenCalled();
});

test('a callback may stop its timer, or start it over', () => {
  const stops = Timer.callLoop(1, (timer) => timer.stop(), true);
  let restarts = 0;
  // `start` sets the count back to 0 inside the callback, so the check after it sees 0 < 1 and
  // keeps the new interval. The third call skips `start`, and the count of 1 ends the timer.
  Timer.callLater(1, (timer) => ++restarts < 3 && timer.start());
  vi.advanceTimersByTime(10_000);
  expect(stops.count).toBe(1);
  expect(restarts).toBe(3);
  expect(vi.getTimerCount()).toBe(0);
});

test('a timer for a dead node warns and never calls; an endless one without a node warns', () => {
  const callback = vi.fn();
  Timer.callLater(1, callback, { isValid: false, activeInHierarchy: true });
  vi.advanceTimersByTime(2000);
  expect(callback).not.toHaveBeenCalled();
  expect(console.warn).toHaveBeenCalledTimes(1);
  Timer.callLoop(1, callback).stop();
  // One warning came from the dead node, three from the endless start.
  expect(console.warn).toHaveBeenCalledTimes(4);
});
