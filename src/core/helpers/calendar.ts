import { time } from './clock';

export const DAY_S = 86400;
export const WEEK_S = 7 * DAY_S;

/** Days, weeks and months of the device's own time zone. Times are in seconds since 1970. */
const dateOf = (timeS: number) => new Date(timeS * 1000);

/** Monday 0 to Sunday 6. */
const weekday = (date: Date) => (date.getDay() + 6) % 7;

export function timeInToday(): number {
  return calcTimeInDay(time());
}

/** Seconds since midnight. */
export function calcTimeInDay(timeS: number): number {
  return timeS - dateOf(timeS).setHours(0, 0, 0, 0) / 1000;
}

/** Seconds since the Monday that began the week. */
export function calcTimeInWeek(timeS: number): number {
  const monday = dateOf(timeS);
  monday.setDate(monday.getDate() - weekday(monday));
  return timeS - monday.setHours(0, 0, 0, 0) / 1000;
}

export function isOneDay(a: number, b: number): boolean {
  return isOneMonth(a, b) && dateOf(a).getDate() === dateOf(b).getDate();
}

export function isOneMonth(a: number, b: number): boolean {
  const [first, second] = [dateOf(a), dateOf(b)];
  return first.getFullYear() === second.getFullYear() && first.getMonth() === second.getMonth();
}

/** Whether the second time lies in the week of the first; the next Monday's first second still counts. */
export function isOneWeek(first: number, second: number): boolean {
  const date = dateOf(first);
  const passed = weekday(date) * DAY_S + date.getHours() * 3600 + date.getMinutes() * 60 + date.getSeconds();
  const start = first - passed;
  return start <= second && second <= start + WEEK_S;
}

/** A local date and time in milliseconds. Months count from 1. */
export function getTimeByParam(
  year: number,
  month: number,
  day: number,
  hour = 0,
  minute = 0,
  second = 0,
  millisecond = 0,
): number {
  return new Date(year, month - 1, day, hour, minute, second, millisecond).getTime();
}
