/*
 * Checks the stage rules, the activity list, its tips and the calendar against days worked out by
 * hand. The cases that need a table load their own rows through `schedule`, which has to run
 * before the functions under test look anything up. Times are written as days after `EPOCH`, and
 * `timeOf` and `on` turn them into the seconds that those functions take.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { ACTIVITY_CODE, ACTIVITY_ID, ACTIVITY_TYPE } from '../../config/Const';
import { _AutoExportDb_init } from '../../config/db';
import { type TableRows, tableDocument } from '../../config/tableDocument';
import { readTables } from '../../config/tableStore';
import { DAY_S } from '../../core/helpers/calendar';
import { calendarEntriesOf, listEntriesOf } from './activityEntries';
import { daysText, tipTextsOf } from './activityTexts';
import { activityDetailOf, activityInfoOf, roundWindowOf, weekIdxOf } from './scheduleRules';

/** Wednesday 2026-06-17 05:00 in UTC+8. */
const EPOCH = 1781643600;
const HOUR = 1 / 24;
const SECOND = 1 / DAY_S;
const BUFF = ACTIVITY_ID.BUFF1_CL;
/**
 * Open from day 3 to day 10, waiting until day 17, then open again until day 24: a cycle of 14
 * days.
 */
const ROUNDS = { dayOpen: 3, dayDur: 7, dayWait: 7 };
const WEEKENDS = { type: ACTIVITY_TYPE.CUSTOM, dayDur: 3, dayWait: 4 };

/**
 * Hours and seconds are inexact fractions of a day, so the product is rounded to a whole second
 * before boundaries are compared.
 */
const timeOf = (day: number) => EPOCH + Math.round(day * DAY_S);
const on = (day: number, launch = -30) => ({ now: timeOf(day), launchDay: timeOf(launch), epoch: EPOCH });

function schedule(activity_list_db: TableRows['activity_list_db']): void {
  // The expected dates and hours are in UTC+8, so the process is put in that zone; local date
  // texts would otherwise vary with the machine.
  vi.stubEnv('TZ', 'Asia/Shanghai');
  readTables(tableDocument({ activity_list_db }));
  _AutoExportDb_init();
}
afterEach(() => vi.unstubAllEnvs());

// A launch on day 4 closes the round that began on day 3 but keeps its number and times, while
// round 2, begun on day 17, is open. The buff's end, Sunday 22:00, still counts as open.
test.each([
  { id: 1, day: -1, is: ['NOT_OPEN', 0, 0, 3] },
  { id: 1, day: 3 - SECOND, is: ['NOT_OPEN', 0, 0, 3] },
  { id: 1, day: 3, is: ['IN_PROGRESS', 1, 3, 10] },
  { id: 1, day: 10, is: ['WAITING', 1, 10, 17] },
  { id: 1, day: 17, is: ['IN_PROGRESS', 2, 17, 24] },
  { id: 1, day: 5, launch: 4, is: ['NOT_OPEN', 1, 3, 10] },
  { id: 1, day: 17, launch: 4, is: ['IN_PROGRESS', 2, 17, 24] },
  { id: BUFF, day: 2, is: ['IN_PROGRESS', 0, 2, 4 + 17 * HOUR] },
  { id: BUFF, day: 4 + 17 * HOUR, is: ['IN_PROGRESS', 0, 2, 4 + 17 * HOUR] },
  { id: BUFF, day: 3, launch: 3, is: ['NOT_OPEN', 0, 2, 4 + 17 * HOUR] },
] as const)('activity $id on day $day, launched on $launch, is $is', ({ id, day, launch, is }) => {
  schedule({ 1: ROUNDS, [BUFF]: WEEKENDS });
  const [activityStage, activityPeriod, begin, end] = is;
  expect(activityDetailOf(id, on(day, launch))).toMatchObject({
    activityStage,
    activityPeriod,
    beginTime: timeOf(begin),
    endTime: timeOf(end),
    leftTime: timeOf(end) - timeOf(day),
  });
});

test('the buff is closed from the second after its window to the second before the next', () => {
  schedule({ [BUFF]: WEEKENDS });
  // Day 5 is Monday 05:00, when the window looked at moves on to the next Friday, day 9. Outside
  // the window no times are filled in, so `endTime` stays 0.
  for (const day of [4 + 17 * HOUR + SECOND, 5 - SECOND, 9 - SECOND])
    expect(activityDetailOf(BUFF, on(day))).toMatchObject({ activityStage: 'NOT_OPEN', endTime: 0 });
});

test('an activity counts only while the one that it depends on is in progress', () => {
  const PERMANENT = { type: ACTIVITY_TYPE.PERMANENT };
  schedule({ 1: ROUNDS, 2: { ...PERMANENT, dependId: 1 }, 3: { ...PERMANENT, dependId: 99 } });
  expect(activityInfoOf(2, on(5)).detail).toMatchObject({ activityStage: 'IN_PROGRESS', stageDur: -1 });
  expect(activityInfoOf(2, on(12))).toEqual({ code: ACTIVITY_CODE.DEPENDENCY_NOT_OPEN });
  expect(activityInfoOf(3, on(5))).toEqual({ code: ACTIVITY_CODE.NO_CONFIG });
  expect(roundWindowOf(1, 2, EPOCH)).toEqual({ beginTime: timeOf(17), endTime: timeOf(24) });
});

test('a week begins on Monday at 05:00', () => {
  const monday = Date.parse('2026-04-27T05:00:00+08:00') / 1000;
  expect([monday - 1, monday, monday + 7 * DAY_S].map(weekIdxOf)).toEqual([0, 1, 2]);
});

// With a launch on day 20, round 2 (from day 17) is passed over for round 3, which begins on day
// 31, July 18. A wait of -2 after 2 open days makes a cycle of 0, so there is no later round to
// show.
test.each([
  { row: ROUNDS, day: 0, is: ['6.20-6.26', false] },
  { row: ROUNDS, day: 10 - SECOND, is: ['6.20-6.26', true] },
  { row: ROUNDS, day: 10, is: ['7.4-7.10', false] },
  { row: ROUNDS, day: 20, launch: 20, is: ['7.18-7.24', false] },
  { row: WEEKENDS, day: 5 - SECOND, is: ['6.19-6.21', true] },
  { row: WEEKENDS, day: 5, is: ['6.26-6.28', false] },
  { row: { dayOpen: 3, dayDur: 2, dayWait: -2 }, day: 40, is: ['6.20-6.21', false] },
  { row: { type: ACTIVITY_TYPE.PERMANENT }, day: 1, launch: 1, is: ['6.18-6.18', true] },
])('the list shows $row on day $day as $is', ({ row, day, launch, is }) => {
  schedule({ 1: row });
  const [entry] = listEntriesOf(on(day, launch));
  expect([daysText(entry, EPOCH), entry.bInProgress]).toEqual(is);
});

test('the list puts what is running first, and its tips end when the activity does', () => {
  const from = (dayOpen: number) => ({ ...ROUNDS, dayOpen });
  schedule({ 1: from(6), 2: from(4), 3: from(3), 4: { ...ROUNDS, bHideInList: true }, [BUFF]: WEEKENDS });
  const entries = listEntriesOf(on(3));
  expect(entries.map(({ activityId }) => activityId)).toEqual([BUFF, 3, 2, 1]);
  expect(entries.slice(0, 2).map((entry) => tipTextsOf(entry, EPOCH)[2])).toEqual([
    '6/19(05:00)-6/21(22:00)',
    '6/20(05:00)-6/27(05:00)',
  ]);
});

test('the calendar keeps the five that matter most, each with its longest window of the week', () => {
  schedule({
    1: { dayOpen: 0, dayDur: 3, dayWait: 2 },
    2: { dayOpen: 5, dayDur: 7, dayWait: 7 },
    3: { dayOpen: 0, dayDur: 3, dayWait: 20 },
    4: { dayOpen: 30, dayDur: 3, dayWait: 3 },
    5: { dayOpen: 3, dayDur: 2, dayWait: -2 },
    6: { type: ACTIVITY_TYPE.PERMANENT },
    [BUFF]: WEEKENDS,
  });
  const bars = calendarEntriesOf(timeOf(3), EPOCH).map((bar) => [
    bar.activityId,
    bar.activityStage,
    bar.column,
    bar.intersectDay,
  ]);
  // Columns count from day 2, the day before the given time. Activity 1 is open on days 0 to 3 and
  // 5 to 8, and the second window wins with three days from column 3. Activity 3 has only day 2 in
  // the span and is dropped.
  expect(bars).toEqual([
    [1, 'WAITING', 3, 3],
    [2, 'WAITING', 3, 4],
    [5, 'IN_PROGRESS', 1, 2],
    [6, 'IN_PROGRESS', 0, 7],
    [BUFF, 'IN_PROGRESS', 0, 3],
  ]);
});
