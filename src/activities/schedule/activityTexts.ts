import { ACTIVITY_ID } from '../../config/Const';
import { db } from '../../config/db';
import { DAY_S } from '../../core/helpers/calendar';
import { formatFullTime } from '../../core/helpers/timeTexts';

/** An activity's first and last day, counted from a 05:00. The weekly buff ends within its last day. */
export interface ActivityDays {
  activityId: number;
  beginDay: number;
  endDay: number;
}

/** Writes a span of days as "6.17-6.23". */
export function spanText(beginS: number, endS: number, template = '%m.%d'): string {
  return [beginS, endS].map((timeS) => formatFullTime(Math.round(timeS) * 1000, template)).join('-');
}

export function daysText({ beginDay, endDay }: ActivityDays, originS: number): string {
  return spanText(originS + beginDay * DAY_S, originS + endDay * DAY_S);
}

/** What the tips of the list and of the calendar say. */
export function tipTextsOf(days: ActivityDays, originS: number): [name: string, desc: string, time: string] {
  const { name = '', desc = '' } = db.get_from_activity_list_db(days.activityId) ?? {};
  const endDay = days.endDay + (days.activityId === ACTIVITY_ID.BUFF1_CL ? 0 : 1);
  return [name, desc, spanText(originS + days.beginDay * DAY_S, originS + endDay * DAY_S, '%m/%d(%H:%TM)')];
}
