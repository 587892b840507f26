import { DAY_S } from './calendar';

import { format } from './format';
import { floorExact } from './rounding';

type Codes = readonly (readonly [code: string, value: number])[];

const twoDigits = (value: number) => format('%02d', value)!;

/** Each code is tried in turn and filled at its first place only. A capital asks for two digits. */
function fill(template: string, codes: Codes): string {
  return codes.reduce((text, [code, value]) => {
    const padded = code !== code.toLowerCase();
    return text.replace(code, () => (padded ? twoDigits(value) : String(value)));
  }, template);
}

/** A duration: %h %m %s, and with two digits %H %M %S. Hours are not limited to a day. */
export function formatTime(durationS: number, template: string): string {
  const hours = Math.floor(durationS / 3600);
  const minutes = Math.floor(durationS / 60) % 60;
  const seconds = Math.floor(durationS) % 60;
  return fill(template, [
    ['%h', hours],
    ['%H', hours],
    ['%m', minutes],
    ['%M', minutes],
    ['%s', seconds],
    ['%S', seconds],
  ]);
}

/** As "3天5时7分9秒"; the last day has no "天". */
export function formatCountdown(leftS: number): string {
  const days = Math.floor(leftS / DAY_S);
  return (days > 0 ? `${days}天` : '') + formatTime(leftS % DAY_S, '%h时%m分%s秒');
}

/** Days, rounded up, until the last one, whose seconds are counted. */
export function timeLeftText(leftS: number): string {
  return `剩余时间:${leftS > DAY_S ? `${Math.ceil(leftS / DAY_S)}天` : formatTime(leftS, '%H:%M:%S')}`;
}

/** A local date and time: %y %m %d %h %tm %s, and with two digits %M %D %H %TM %S. */
export function formatFullTime(timeMs: number, template: string): string {
  const date = new Date(timeMs);
  const month = date.getMonth() + 1;
  return fill(template, [
    ['%y', date.getFullYear()],
    ['%m', month],
    ['%M', month],
    ['%d', date.getDate()],
    ['%D', date.getDate()],
    ['%h', date.getHours()],
    ['%H', date.getHours()],
    ['%tm', date.getMinutes()],
    ['%TM', date.getMinutes()],
    ['%s', date.getSeconds()],
    ['%S', date.getSeconds()],
  ]);
}

/** A local date by runs of letters, as "yyyy-MM-dd hh:mm:ss". A run of two or more gives two digits. */
export function formatDate(value: Date | number | string, template: string): string {
  const date = new Date(value);
  const parts: [run: RegExp, value: number][] = [
    [/M+/, date.getMonth() + 1],
    [/d+/, date.getDate()],
    [/h+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor((date.getMonth() + 3) / 3)],
    [/S/, date.getMilliseconds()],
  ];
  const year = String(date.getFullYear());
  return parts.reduce(
    (text, [run, part]) => text.replace(run, (found) => (found.length > 1 ? twoDigits(part) : String(part))),
    template.replace(/y{1,4}/, (found) => year.slice(-found.length)),
  );
}

/** The two biggest units of a duration, as "1天1小时". */
export function calcTimeInDayHourMinute(durationS: number): string {
  const days = Math.floor(durationS / 86400);
  const hours = Math.floor((durationS / 3600) % 24);
  const minutes = Math.floor(durationS / 60) % 60;
  if (days > 0) return `${days}天${hours}小时`;
  if (hours > 0) return `${hours}小时${minutes}分`;
  return `${minutes}分${Math.floor(durationS) % 60}秒`;
}

/** 9.25 gives "09:15". */
export function hour2Str(hours: number): string {
  const fill = (value: number) => (value < 10 ? `0${value}` : String(value));
  return `${fill(Math.floor(hours))}:${fill(floorExact((hours % 1) * 60))}`;
}

const DOUBLE_HOURS = '子丑寅卯辰巳午未申酉戌亥';
const QUARTERS = '一两三四';

/** The traditional double-hour, which begins at 23:00, with its quarter. */
export function formatHour2ShiChen(hour: number): string {
  const passed = hour - 23;
  const doubleHours = (passed < 0 ? passed + 24 : passed) / 2;
  const quarter = Math.floor((doubleHours % 1) / 0.25);
  return `${DOUBLE_HOURS[Math.floor(doubleHours)]}时${QUARTERS[quarter]}刻`;
}

/** Whole days, and the rest as a clock shows it; the days of a negative offset are rounded down. */
export function formatClockOffset(offsetS: number): string {
  const days = Math.floor(offsetS / 86400);
  return `${days} 天，${formatTime(offsetS - days * 86400, '%H:%M:%S')}`;
}
