import { DAY_S } from '../helpers/calendar';
import { prefixInteger } from '../helpers/format';
import { type ByDay, LUNAR_FESTIVALS, SOLAR_FESTIVALS } from './festivals';
import { ANIMALS, BRANCHES, DAY_NAMES, MONTH_NAMES, STEMS, TERMS } from './lunarTexts';
import { LUNAR_YEARS } from './lunarYears';
import { WORKTIMES, type WorktimeMark, type Worktimes } from './worktimes';

const FIRST_ROW_YEAR = 1890;
const MIN_YEAR = 1891;
const MAX_YEAR = 2100;
const RANGE_ERROR = Object.freeze({
  error: 100,
  msg: '输入的年份超过了可查询范围，仅支持1891至2100年',
} as const);

const DAY_MS = DAY_S * 1000;
const TROPICAL_YEAR_MS = 31556925974.7;
const FIRST_TERM_MS = Date.UTC(FIRST_ROW_YEAR, 0, 5, 16, 2, 31);
const BEGINNING_OF_SPRING = 2;
/** Where the first day of 1890 stands in the cycles of sixty years, months and days. */
const CYCLE_START = { year: 25, month: 12, day: 18 };
const GRID_DAYS = 42;

export type YearRangeError = typeof RANGE_ERROR;

/** Its month counts from 1. */
export interface SolarDate {
  year: number;
  month: number;
  day: number;
}

/** Its month counts from 0. In a lunar date the leap month has a place of its own. */
export interface IndexedDate {
  year: number;
  monthIndex: number;
  day: number;
}

export interface LunarRecord {
  zodiac: string;
  GanZhiYear: string;
  GanZhiMonth: string;
  GanZhiDay: string;
  worktime: WorktimeMark | 0;
  term: string | undefined;
  lunarYear: number;
  /** The month's place in its year, from 1; the leap month has a place of its own. */
  lunarMonth: number;
  lunarDay: number;
  lunarMonthName: string;
  lunarDayName: string;
  lunarLeapMonth: number;
  solarFestival: string | undefined;
  lunarFestival: string | undefined;
  isBigMonth: boolean;
}

export interface MonthGrid<Day> {
  /** The weekday of the 1st; 0 is Sunday. */
  firstDay: number;
  monthDays: number;
  monthData: Day[];
}

/** Converts between the Gregorian and the Chinese calendar. Days are counted in UTC, where none is 23 hours long. */
export class LunarCalendar {
  private static readonly worktimes: Worktimes = { ...WORKTIMES };
  private static cache: { year: number; springDay: number; terms: ByDay<string> } | undefined;

  static solarToLunar(year?: number, month?: number, day?: number): LunarRecord | YearRangeError {
    const date = LunarCalendar.formateDate(year, month, day, FIRST_ROW_YEAR);
    if ('error' in date) return date;
    const lunar = LunarCalendar.getLunarByBetween(date);
    if (!lunar) return RANGE_ERROR;

    const { springDay, terms } = LunarCalendar.termsOf(date.year);
    const { monthIndex } = date;
    const bSpringBegun = monthIndex > 1 || (monthIndex === 1 && date.day >= springDay);
    const namedYear = date.year + (bSpringBegun ? 1 : 0);
    const bTermBegun = date.day >= LunarCalendar.getTerm(date.year, 2 * monthIndex);
    const key = dayKey(monthIndex + 1, date.day);
    return {
      zodiac: LunarCalendar.getYearZodiac(namedYear),
      GanZhiYear: LunarCalendar.getLunarYearName(namedYear),
      GanZhiMonth: LunarCalendar.getLunarMonthName(date.year, monthIndex + (bTermBegun ? 1 : 0)),
      GanZhiDay: LunarCalendar.getLunarDayName(date),
      worktime: LunarCalendar.worktimes[`y${date.year}`]?.[key] ?? 0,
      term: terms[key],
      solarFestival: SOLAR_FESTIVALS[key],
      ...describeLunar(lunar),
    };
  }

  /** @param month the month's place in its year, as `lunarMonth` gives it */
  static lunarToSolar(year?: number, month?: number, day?: number): SolarDate | YearRangeError {
    const lunar = LunarCalendar.formateDate(year, month, day);
    if ('error' in lunar) return lunar;
    const newYear = newYearOf(lunar.year);
    return solarDateOf({ ...newYear, day: newYear.day + LunarCalendar.getDaysBetweenZheng(lunar) });
  }

  /** The days of 2101 that fill up the last month carry the range error. */
  static calendar(
    year?: number,
    month?: number,
    bFill = false,
  ): MonthGrid<SolarDate & (LunarRecord | YearRangeError)> | YearRangeError {
    const grid = LunarCalendar.solarCalendar(year, month, bFill);
    if ('error' in grid) return grid;
    const monthData = grid.monthData.map((date) => ({
      ...date,
      ...LunarCalendar.solarToLunar(date.year, date.month, date.day),
    }));
    return { ...grid, monthData };
  }

  /** @param bFill adds days of the months before and after, to six whole weeks */
  static solarCalendar(year?: number, month?: number, bFill = false): MonthGrid<SolarDate> | YearRangeError {
    const first = LunarCalendar.formateDate(year, month, 1);
    if ('error' in first) return first;
    const firstDay = new Date(msOf(first)).getUTCDay();
    const monthDays = LunarCalendar.getSolarMonthDays(first.year, first.monthIndex);
    const from = bFill ? 1 - firstDay : 1;
    const monthData = Array.from({ length: bFill ? GRID_DAYS : monthDays }, (_, i) =>
      solarDateOf({ ...first, day: from + i }),
    );
    return { firstDay, monthDays, monthData };
  }

  static setWorktime(years: Readonly<Worktimes>): void {
    const { worktimes } = LunarCalendar;
    for (const [year, days] of Object.entries(years)) worktimes[year] = { ...worktimes[year], ...days };
  }

  /** A part that is left out is today's. */
  static formateDate(
    year?: number,
    month?: number,
    day?: number,
    minYear = MIN_YEAR,
  ): IndexedDate | YearRangeError {
    const today = new Date();
    const date = {
      year: year ?? today.getFullYear(),
      monthIndex: month === undefined ? today.getMonth() : month - 1,
      day: day || today.getDate(),
    };
    return date.year >= minYear && date.year <= MAX_YEAR ? date : RANGE_ERROR;
  }

  static getLunarLeapYear(year: number): number {
    return LUNAR_YEARS[year][0];
  }

  static getLunarYearDays(year: number): { yearDays: number; monthDays: number[] } {
    const [leapMonth, , , bits] = LUNAR_YEARS[year];
    const monthDays = Array.from({ length: leapMonth ? 13 : 12 }, (_, i) => 29 + ((bits >> (15 - i)) & 1));
    return { yearDays: sumOf(monthDays), monthDays };
  }

  /** The day of the month on which a term falls. */
  static getTerm(year: number, term: number): number {
    const [, minutes] = TERMS[term];
    return new Date(
      FIRST_TERM_MS + TROPICAL_YEAR_MS * (year - FIRST_ROW_YEAR) + 60000 * minutes,
    ).getUTCDate();
  }

  static getYearTerm(year: number): ByDay<string> {
    return Object.fromEntries(
      TERMS.map(([name], term) => [
        dayKey(Math.floor(term / 2) + 1, LunarCalendar.getTerm(year, term)),
        name,
      ]),
    );
  }

  /** @param year the Gregorian year in which the animal's year ends, at the Beginning of Spring */
  static getYearZodiac(year: number): string {
    return ANIMALS[(year - FIRST_ROW_YEAR + CYCLE_START.year) % ANIMALS.length];
  }

  static cyclical(number: number): string {
    return STEMS[number % STEMS.length] + BRANCHES[number % BRANCHES.length];
  }

  /** @param year as for `getYearZodiac` */
  static getLunarYearName(year: number): string {
    return LunarCalendar.cyclical(year - FIRST_ROW_YEAR + CYCLE_START.year);
  }

  /** The stem and branch of the month that ends with the first term of a Gregorian month. */
  static getLunarMonthName(year: number, monthIndex: number): string {
    return LunarCalendar.cyclical(12 * (year - FIRST_ROW_YEAR) + monthIndex + CYCLE_START.month);
  }

  /** The stem and branch of a Gregorian day. */
  static getLunarDayName(date: IndexedDate): string {
    const first = { year: FIRST_ROW_YEAR, monthIndex: 0, day: 1 };
    return LunarCalendar.cyclical(LunarCalendar.getDaysBetweenSolar(first, date) + CYCLE_START.day);
  }

  static getSolarMonthDays(year: number, monthIndex: number): number {
    return solarDateOf({ year, monthIndex: monthIndex + 1, day: 0 }).day;
  }

  static isLeapYear(year: number): boolean {
    return (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;
  }

  static getDaysBetweenSolar(from: IndexedDate, to: IndexedDate): number {
    return (msOf(to) - msOf(from)) / DAY_MS;
  }

  /** The days from the lunar new year to a lunar date. */
  static getDaysBetweenZheng({ year, monthIndex, day }: IndexedDate): number {
    return sumOf(LunarCalendar.getLunarYearDays(year).monthDays.slice(0, monthIndex)) + day - 1;
  }

  /** The lunar date of a Gregorian one; none before the first lunar year that is known. */
  static getLunarByBetween(date: IndexedDate): IndexedDate | undefined {
    const year =
      LunarCalendar.getDaysBetweenSolar(newYearOf(date.year), date) < 0 ? date.year - 1 : date.year;
    if (year < FIRST_ROW_YEAR) return undefined;
    return LunarCalendar.getLunarDateByBetween(
      year,
      LunarCalendar.getDaysBetweenSolar(newYearOf(year), date),
    );
  }

  /** The lunar date so many days after a lunar new year; none beyond the end of that year. */
  static getLunarDateByBetween(year: number, days: number): IndexedDate | undefined {
    let left = days;
    for (const [monthIndex, length] of LunarCalendar.getLunarYearDays(year).monthDays.entries()) {
      if (left < length) return { year, monthIndex, day: left + 1 };
      left -= length;
    }
    return undefined;
  }

  private static termsOf(year: number) {
    if (LunarCalendar.cache?.year !== year) {
      const springDay = LunarCalendar.getTerm(year, BEGINNING_OF_SPRING);
      LunarCalendar.cache = { year, springDay, terms: LunarCalendar.getYearTerm(year) };
    }
    return LunarCalendar.cache;
  }
}

/** A leap month does not repeat the festivals of its month. */
function describeLunar({ year, monthIndex, day }: IndexedDate) {
  const leapMonth = LunarCalendar.getLunarLeapYear(year);
  const { monthDays } = LunarCalendar.getLunarYearDays(year);
  const bLeap = leapMonth > 0 && monthIndex === leapMonth;
  const month = leapMonth > 0 && monthIndex >= leapMonth ? monthIndex : monthIndex + 1;
  const bLastDay = monthIndex === monthDays.length - 1 && day === monthDays[monthIndex];
  const festival = bLeap ? undefined : LUNAR_FESTIVALS[dayKey(month, day)];
  return {
    lunarYear: year,
    lunarMonth: monthIndex + 1,
    lunarDay: day,
    lunarMonthName: `${bLeap ? '闰' : ''}${MONTH_NAMES[month - 1]}月`,
    lunarDayName: DAY_NAMES[day - 1],
    lunarLeapMonth: leapMonth,
    lunarFestival: bLastDay ? LUNAR_FESTIVALS.d0100 : festival,
    isBigMonth: monthDays[monthIndex] === 30,
  };
}

function newYearOf(year: number): IndexedDate {
  const [, month, day] = LUNAR_YEARS[year];
  return { year, monthIndex: month - 1, day };
}

function msOf({ year, monthIndex, day }: IndexedDate): number {
  return Date.UTC(year, monthIndex, day);
}

/** A day outside its month runs on into the months beside it. */
function solarDateOf(date: IndexedDate): SolarDate {
  const at = new Date(msOf(date));
  return { year: at.getUTCFullYear(), month: at.getUTCMonth() + 1, day: at.getUTCDate() };
}

function dayKey(month: number, day: number): string {
  return `d${prefixInteger(month, 2)}${prefixInteger(day, 2)}`;
}

function sumOf(numbers: readonly number[]): number {
  return numbers.reduce((sum, number) => sum + number, 0);
}
