import { ACTIVITY_STAGE, ACTIVITY_TYPE } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { DAY_S } from '../../core/helpers/calendar';
import type { ActivityDays } from './activityTexts';
import { BUFF_DAYS, type ScheduleTimes } from './scheduleRules';

// The list and the calendar count whole days of the device's zone.

export interface ListEntry extends ActivityDays {
  durDay: number;
  bInProgress: boolean;
}

export interface CalendarEntry extends ActivityDays {
  activityStage: Exclude<ACTIVITY_STAGE, 'INIT'>;
  /** How many of the calendar's days the activity covers, and the first of them, from 0. */
  intersectDay: number;
  column: number;
}

type Activity = Row<'activity_list_db'>;

export const CALENDAR_DAYS = 7;
const CALENDAR_BARS = 5;
const DAY_BEGINS_H = 5;
const FRIDAY = 5;
const STAGE_ORDER = [ACTIVITY_STAGE.IN_PROGRESS, ACTIVITY_STAGE.WAITING, ACTIVITY_STAGE.NOT_OPEN];

/** Each activity's present or next window in days from the epoch; those in progress first, then the earliest. */
export function listEntriesOf({ now, launchDay, epoch }: ScheduleTimes): ListEntry[] {
  const dayStart = fiveOClockOf(now, new Date(now * 1000).getHours() < DAY_BEGINS_H ? -1 : 0);
  const dayStartOffset = daysBetween(epoch, dayStart);
  const serverDayStartOffset = daysBetween(epoch, launchDay);
  const entryOf = (row: Activity): ListEntry => {
    if (row.type === ACTIVITY_TYPE.PERMANENT)
      return {
        activityId: row.id,
        beginDay: dayStartOffset,
        endDay: dayStartOffset,
        durDay: 1,
        bInProgress: true,
      };
    const bBuff = row.type === ACTIVITY_TYPE.CUSTOM;
    const { beginDay, endDay } = bBuff
      ? buffDaysOf(row, dayStartOffset, dayStart)
      : windowAround(row, dayStartOffset);
    const bMissed = serverDayStartOffset > beginDay;
    const later = bMissed ? cycleOf(row) : 0;
    return {
      activityId: row.id,
      beginDay: beginDay + later,
      endDay: endDay + later,
      durDay: bBuff ? Math.ceil(BUFF_DAYS) : row.dayDur,
      bInProgress: !bMissed && beginDay <= dayStartOffset && dayStartOffset <= endDay,
    };
  };
  return listedActivities()
    .map(entryOf)
    .sort((a, b) => Number(b.bInProgress) - Number(a.bInProgress) || a.beginDay - b.beginDay);
}

/** The bars of the week from yesterday on, in days from the launch day. */
export function calendarEntriesOf(now: number, launchDay: number): CalendarEntry[] {
  const yesterday = fiveOClockOf(now, -1);
  const start = daysBetween(launchDay, yesterday);
  const end = start + CALENDAR_DAYS - 1;
  const today = start + 1;
  const entryOf = (days: ActivityDays): CalendarEntry => {
    const first = Math.max(days.beginDay, start);
    const begun = today > days.endDay ? ACTIVITY_STAGE.NOT_OPEN : ACTIVITY_STAGE.IN_PROGRESS;
    return {
      ...days,
      activityStage: today < days.beginDay ? ACTIVITY_STAGE.WAITING : begun,
      intersectDay: Math.min(Math.floor(days.endDay), end) - first + 1,
      column: first - start,
    };
  };
  const windowsOf = (row: Activity): ActivityDays[] => {
    if (row.type === ACTIVITY_TYPE.PERMANENT) return [{ activityId: row.id, beginDay: start, endDay: end }];
    return row.type === ACTIVITY_TYPE.CUSTOM
      ? [buffDaysOf(row, start, yesterday)]
      : windowsUpTo(row, start, end);
  };
  const longestFirst = (a: CalendarEntry, b: CalendarEntry) => b.intersectDay - a.intersectDay;
  const rankOf = ({ activityStage }: CalendarEntry) => STAGE_ORDER.indexOf(activityStage);
  return listedActivities()
    .flatMap((row) => windowsOf(row).map(entryOf).sort(longestFirst).slice(0, 1))
    .filter(({ intersectDay }) => intersectDay > 0)
    .sort((a, b) => rankOf(a) - rankOf(b) || longestFirst(a, b))
    .slice(0, CALENDAR_BARS)
    .sort((a, b) => a.activityId - b.activityId);
}

function listedActivities(): Activity[] {
  return Object.values(db.get_activity_list_db()).filter(({ bHideInList }) => !bHideInList);
}

function fiveOClockOf(timeS: number, daysLater: number): number {
  const date = new Date(timeS * 1000);
  date.setDate(date.getDate() + daysLater);
  return date.setHours(DAY_BEGINS_H, 0, 0, 0) / 1000;
}

/** Both times are a 05:00. Rounded, since a change to or from summer time takes an hour off a day. */
function daysBetween(fromS: number, toS: number): number {
  return Math.round((toS - fromS) / DAY_S);
}

function cycleOf({ dayDur, dayWait }: Activity): number {
  return dayDur + dayWait;
}

function windowFrom({ id, dayDur }: Activity, beginDay: number): ActivityDays {
  return { activityId: id, beginDay, endDay: beginDay + dayDur - 1 };
}

/** The last window that has begun by that day, or else the first. Without a cycle there is only one. */
function lastBegunBy(row: Activity, day: number): ActivityDays {
  const cycle = cycleOf(row);
  const rounds = cycle > 0 && day > row.dayOpen ? Math.floor((day - row.dayOpen) / cycle) : 0;
  return windowFrom(row, row.dayOpen + rounds * cycle);
}

function windowAround(row: Activity, today: number): ActivityDays {
  const last = lastBegunBy(row, today);
  return today > last.endDay ? windowFrom(row, last.beginDay + cycleOf(row)) : last;
}

function windowsUpTo(row: Activity, start: number, end: number): ActivityDays[] {
  const first = lastBegunBy(row, start);
  const cycle = cycleOf(row);
  const length = cycle > 0 ? Math.floor((end - first.beginDay) / cycle) + 1 : 1;
  return Array.from({ length }, (_, i) => windowFrom(row, first.beginDay + i * cycle));
}

/** The weekly buff's days in the week from Monday that holds this day. `dayStartS` is when the day begins. */
function buffDaysOf({ id }: Activity, day: number, dayStartS: number): ActivityDays {
  const beginDay = day + FRIDAY - (new Date(dayStartS * 1000).getDay() || 7);
  return { activityId: id, beginDay, endDay: beginDay + BUFF_DAYS };
}
