/*
 * Checks the reset moments, the date class beneath them and the holders of a time stop. Expected
 * times are written as text at UTC+8 and turned into seconds by `at`, so the results do not depend
 * on the machine's time zone.
 */
import { expect, test, vi } from 'vitest';
import { QVDate } from '../helpers/QVDate';
import { mgrGameTimer } from './mgrGameTimer';

/** A moment on the game's wall clock, in seconds; 2024-01-01 is a Monday. */
const at = (text: string) => Date.parse(`${text.replace(' ', 'T')}+08:00`) / 1000;

// Rows before 05:00 belong to the previous game day: 2024-03-01 04:00 counts as February 29, so
// its month began on February 1. `getThisWeekMonday5AM` goes by the calendar day instead.
test.each([
  ['getDailyResetTime', '2024-01-03 04:59:59', '2024-01-03 05:00'],
  ['getDailyResetTime', '2024-01-03 05:00:00', '2024-01-04 05:00'],
  ['getWeeklyResetTime', '2024-01-07 12:00:00', '2024-01-08 05:00'],
  ['getWeeklyResetTime', '2024-01-08 04:00:00', '2024-01-08 05:00'],
  ['getWeeklyResetTime', '2024-01-08 05:00:00', '2024-01-15 05:00'],
  ['getThisWeekMonday5AM', '2024-01-07 23:00:00', '2024-01-01 05:00'],
  ['getThisWeekMonday5AM', '2024-01-08 03:00:00', '2024-01-08 05:00'],
  ['getMonthlyResetTime', '2024-03-01 04:00:00', '2024-02-01 05:00'],
  ['getNextMonthlyResetTime', '2024-01-31 12:00:00', '2024-02-01 05:00'],
  ['getNextMonthlyResetTime', '2024-03-01 04:00:00', '2024-03-01 05:00'],
] as const)('%s of %s is %s', (operation, time, expected) => {
  expect(mgrGameTimer[operation](at(time))).toBe(at(expected));
});

test('a day has passed one second after its end, always since 1970, never since a missing time', () => {
  const last = at('2024-01-03 12:00');
  expect(mgrGameTimer.isNextDay(last, at('2024-01-04 05:00'))).toBe(false);
  expect(mgrGameTimer.isNextDay(last, at('2024-01-04 05:00:01'))).toBe(true);
  const now = Date.now() / 1000;
  expect(mgrGameTimer.isNextDay(0, now)).toBe(true);
  // The missing time becomes NaN, which is taken as now, and the next day start still lies ahead.
  expect(mgrGameTimer.isNextDay(undefined as never, now)).toBe(false);
});

test('a date keeps the parts that a setter is not given', () => {
  const date = new QVDate(at('2024-01-31 10:20:30') * 1000);
  date.setMinutes(5);
  // 2024 is a leap year, so February 29 exists; day 0 then steps back to January 31.
  date.setMonth(1, 29);
  date.setDate(0);
  expect(date.getTime() / 1000).toBe(at('2024-01-31 10:05:30'));
});

test('a stop lasts while anybody holds it', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  mgrGameTimer.setTimeStop('a');
  // Holders are not counted: a second stop under one key logs an error, and one release ends it.
  mgrGameTimer.setTimeStop('a');
  expect(mgrGameTimer.isTimeStop()).toBe(true);
  mgrGameTimer.unsetTimeStop('a');
  mgrGameTimer.unsetTimeStop('a');
  expect(mgrGameTimer.isTimeStop()).toBe(false);
  expect(vi.mocked(console.error).mock.calls).toEqual([['setTimeStop includes'], ['unsetTimeStop error']]);
});
