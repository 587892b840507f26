/*
 * Steps LogicTimer's clock by hand, with no real time involved. Each test starts timers on a fresh
 * LogicTimer, calls updateTime and reads from spies or a list which callbacks came, how often and
 * in what order. Stopped timers, throwing callbacks and owners that become invalid are covered
 * too.
 */
import { expect, test, vi } from 'vitest';
import { LogicTimer } from './LogicTimer';

const STEP = 0.016667;

test('a later call comes once, at the first update that reaches it', () => {
  const timer = new LogicTimer();
  const call = vi.fn();
  timer.callLater(0.5, call);
  // Adds the same numbers as updateTime will, so the loop halts exactly one update short of 0.5.
  while (timer.time + STEP < 0.5) timer.updateTime(STEP);
  expect(call).not.toHaveBeenCalled();
  for (let i = 0; i < 60; i++) timer.updateTime(STEP);
  expect(call).toHaveBeenCalledTimes(1);
});

test('what is due together comes in the order of starting, new frame loops included', () => {
  const timer = new LogicTimer();
  const calls: string[] = [];
  timer.callLater(0.03, () => {
    calls.push('first');
    timer.callFrameLoop(() => calls.push('loop'));
  });
  timer.callLater(0.01, () => calls.push('second'));
  // The timer due at 0.03 goes before the one due at 0.01 because it was started first. The frame
  // loop joins the list during the walk, is due at 0.05 + 0 and still fires in this update.
  timer.updateTime(0.05);
  expect(calls).toEqual(['first', 'second', 'loop']);
});

test('a loop shorter than the step comes once per update and survives its errors', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const timer = new LogicTimer();
  const call = vi.fn(() => {
    throw new Error('broken');
  });
  const loop = timer.callLoop(0.01, call);
  for (let i = 0; i < 5; i++) timer.updateTime(STEP);
  expect(call).toHaveBeenCalledTimes(5);
  expect(error).toHaveBeenCalledWith('Timer.callback has error:', expect.any(Error));
  loop.stop();
  timer.updateTime(STEP);
  expect(call).toHaveBeenCalledTimes(5);
});

test('a timer ends with what it belongs to', () => {
  const timer = new LogicTimer();
  const owner = { isValid: true };
  const call = vi.fn();
  const loop = timer.callFrameLoop(call, owner);
  timer.updateTime(STEP);
  owner.isValid = false;
  timer.updateTime(STEP);
  expect(call).toHaveBeenCalledTimes(1);
  expect(loop.isRunning).toBe(false);
});

test('running timers keep their order when the list is cleaned', () => {
  const timer = new LogicTimer();
  const calls: number[] = [];
  for (let i = 0; i < 100; i++) {
    const loop = timer.callFrameLoop(() => calls.push(i));
    if (i % 3) loop.stop();
  }
  // 66 of the 100 timers are stopped, more than the idle limit of 30, so this update ends by
  // cleaning the list.
  timer.updateTime(STEP);
  const once = calls.splice(0);
  timer.updateTime(STEP);
  expect(once).toHaveLength(34);
  expect(calls).toEqual(once);
});
