/*
 * Checks the calendar conversions against known dates, then against each other over the whole
 * table of lunar years. `lunarOf` turns a date text into a record for most of the tests, and its
 * cast assumes a date within range; range errors are tested by direct calls. Two pieces of state
 * outlive a call: the faked clock, which the hook resets, and the marks added by `setWorktime`,
 * which stay in the class for whatever runs later.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { LunarCalendar, type LunarRecord, type MonthGrid, type SolarDate } from './LunarCalendar';
import { WORKTIMES } from './worktimes';

afterEach(() => vi.useRealTimers());

const lunarOf = (date: string) => LunarCalendar.solarToLunar(...date.split('-').map(Number)) as LunarRecord;

// `lunarMonth` is a place in the year, not the month's name. 2023 has a leap second month in place
// 3, so the eighth month stands at 9 and the year's last at 13. The animal changes on 4 February
// 2024, with 立春, and not at the lunar new year on the 10th.
test.each<[string, Partial<LunarRecord>]>([
  ['2024-02-10', { lunarYear: 2024, lunarMonthName: '正月', lunarDayName: '初一', lunarFestival: '春节' }],
  ['2024-02-09', { lunarYear: 2023, lunarMonth: 13, lunarDay: 30, lunarFestival: '除夕', isBigMonth: true }],
  [
    '2025-01-28',
    { lunarMonthName: '十二月', lunarDayName: '廿九', lunarFestival: '除夕', isBigMonth: false },
  ],
  ['2023-02-21', { lunarMonthName: '二月', lunarFestival: '龙抬头节' }],
  ['2023-03-23', { lunarMonthName: '闰二月', lunarDay: 2, lunarLeapMonth: 2, lunarFestival: undefined }],
  ['2023-09-29', { lunarMonth: 9, lunarMonthName: '八月', lunarFestival: '中秋节' }],
  ['2024-02-03', { zodiac: '兔', GanZhiYear: '癸卯', GanZhiMonth: '乙丑', term: undefined }],
  ['2024-02-04', { zodiac: '龙', GanZhiYear: '甲辰', GanZhiMonth: '丙寅', term: '立春' }],
  ['2024-01-01', { GanZhiDay: '甲子', solarFestival: '元旦节', worktime: 0 }],
  ['2000-01-01', { GanZhiDay: '戊午', GanZhiMonth: '丙子' }],
  ['2013-10-07', { worktime: 2 }],
  ['2013-09-29', { worktime: 1 }],
  ['1890-01-21', { lunarYear: 1890, lunarMonth: 1, lunarDay: 1 }],
])('%s is %o', (date, wanted) => {
  expect(lunarOf(date)).toMatchObject(wanted);
});

test('every lunar year ends on the day before the next one, and its months convert both ways', () => {
  // Stops at 2099 because the last step converts a date of the following year, and 2100 is the
  // highest accepted.
  for (let year = 1891; year < 2100; year++) {
    const { monthDays } = LunarCalendar.getLunarYearDays(year);
    for (const [index, days] of monthDays.entries()) {
      const solar = LunarCalendar.lunarToSolar(year, index + 1, days) as SolarDate;
      const { lunarYear, lunarMonth, lunarDay } = lunarOf(`${solar.year}-${solar.month}-${solar.day}`);
      expect([lunarYear, lunarMonth, lunarDay]).toEqual([year, index + 1, days]);
    }
    // One day past the last month is no real lunar date, but `lunarToSolar` just adds up days, so
    // it must land on the next new year.
    const dayAfter = LunarCalendar.lunarToSolar(year, monthDays.length, monthDays.at(-1)! + 1);
    expect(dayAfter).toEqual(LunarCalendar.lunarToSolar(year + 1, 1, 1));
  }
});

test('dates outside the table give the range error', () => {
  // 1890 is refused by `lunarToSolar` and `calendar`, yet `solarToLunar` accepts it from the lunar
  // new year on 21 January; the 20th falls just before that.
  const answers = [
    LunarCalendar.lunarToSolar(1890, 1, 1),
    LunarCalendar.lunarToSolar(2101, 1, 1),
    LunarCalendar.solarToLunar(1890, 1, 20),
    LunarCalendar.solarToLunar(Number.NaN, 1, 1),
    LunarCalendar.calendar(1890, 5),
  ];
  for (const answer of answers) expect(answer).toMatchObject({ error: 100 });
});

test("what is left out of a date is today's", () => {
  vi.useFakeTimers({ now: new Date(2024, 1, 10, 12) });
  expect(LunarCalendar.solarToLunar()).toEqual(lunarOf('2024-02-10'));
  // A day of 0 counts as left out, so the 10th is taken from the faked clock.
  expect(LunarCalendar.solarToLunar(2020, 5, 0)).toEqual(lunarOf('2020-05-10'));
});

test('a filled month has six weeks that reach into the months beside it', () => {
  const plain = LunarCalendar.solarCalendar(2024, 2) as MonthGrid<SolarDate>;
  expect([plain.firstDay, plain.monthDays, plain.monthData.length]).toEqual([4, 29, 29]);
  // 1 January 2025 is a Wednesday, weekday 3, so the grid starts at day 1 - 3 = -2, which is 29
  // December. Its 42nd cell is day 39, which is 8 February.
  const { monthData } = LunarCalendar.calendar(2025, 1, true) as MonthGrid<SolarDate>;
  expect(monthData).toHaveLength(42);
  expect(monthData[0]).toMatchObject({ year: 2024, month: 12, day: 29, lunarDayName: '廿九' });
  expect(monthData[41]).toMatchObject({ year: 2025, month: 2, day: 8, lunarDayName: '十一' });
});

test('added marks join the built-in ones, whose working days all lie on weekends', () => {
  LunarCalendar.setWorktime({ y2030: { d0501: 2 }, y2013: { d1231: 2 } });
  // The last date was not passed in: it shows that adding to 2013 keeps that year's built-in
  // marks.
  expect(['2030-05-01', '2013-12-31', '2013-10-01'].map((date) => lunarOf(date).worktime)).toEqual([2, 2, 2]);
  // A date-only ISO text is read as UTC, so the weekday must be read in UTC too, or it would shift
  // with the device's time zone.
  const weekdays = Object.entries(WORKTIMES).flatMap(([year, days]) =>
    Object.keys(days)
      .filter((key) => days[key] === 1)
      .map((key) => new Date(`${year.slice(1)}-${key.slice(1, 3)}-${key.slice(3)}`).getUTCDay()),
  );
  expect(new Set(weekdays)).toEqual(new Set([0, 6]));
});
