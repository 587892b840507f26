import { ACTIVITY_CODE, ACTIVITY_ID, ACTIVITY_STAGE, ACTIVITY_TYPE } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { DAY_S, WEEK_S } from '../../core/helpers/calendar';

/** Monday 2026-04-27 05:00 in UTC+8. */
export const FIRST_WEEK_START_S = 1777237200;
/** The weekly buff runs from Friday 05:00 to Sunday 22:00. */
export const BUFF_DAYS = 2 + 17 / 24;
const BUFF_S = 2 * DAY_S + 17 * 3600;
/** What each won stage of the main chain pays on top while the buff runs. */
export const BUFF_REWARD = { itemId: '512', amount: 5 } as const;

/**
 * Times in seconds since 1970. The client takes `launchDay` and `epoch` at 05:00 of the device's zone, the
 * server at 05:00 of UTC+8.
 */
export interface ScheduleTimes {
  now: number;
  launchDay: number;
  epoch: number;
}

export interface ActivityWindow {
  beginTime: number;
  endTime: number;
}

/** The times are those of the current stage. */
export interface ActivityDetail extends ActivityWindow {
  activityStage: ACTIVITY_STAGE;
  /** The round, from 1; 0 before the first and for what has no rounds. */
  activityPeriod: number;
  leftTime: number;
  /** In days; -1 for a permanent activity. */
  stageDur: number;
}

export interface ActivityInfo {
  code: ACTIVITY_CODE;
  detail?: ActivityDetail;
}

/** The stage and round that an activity's record holds. */
export interface StageRecord {
  activityStageNew: ACTIVITY_STAGE;
  activityPeriodNew: number;
}

export function weekIdxOf(timeS: number): number {
  return Math.floor((timeS - FIRST_WEEK_START_S) / WEEK_S) + 1;
}

/** The weekly buff's window in the game week that holds the time. */
export function buffWindowOf(timeS: number): ActivityWindow {
  const beginTime = FIRST_WEEK_START_S + weekIdxOf(timeS) * WEEK_S - 3 * DAY_S;
  return { beginTime, endTime: beginTime + BUFF_S };
}

export function activityInfoOf(id: number, times: ScheduleTimes): ActivityInfo {
  const row = db.get_from_activity_list_db(id, true);
  if (!row) return { code: ACTIVITY_CODE.NO_CONFIG };
  if (row.dependId > 0) {
    const dependency = activityInfoOf(row.dependId, times);
    if (dependency.code !== ACTIVITY_CODE.SUCCESS_GET) return dependency;
    if (!isInProgress(dependency)) return { code: ACTIVITY_CODE.DEPENDENCY_NOT_OPEN };
  }
  return { code: ACTIVITY_CODE.SUCCESS_GET, detail: activityDetailOf(id, times) };
}

export function isInProgress({ detail }: ActivityInfo): boolean {
  return detail?.activityStage === ACTIVITY_STAGE.IN_PROGRESS;
}

/** Whether the record is of another round or stage than the schedule. */
export function isOutOfStep(record: StageRecord, { detail }: ActivityInfo): boolean {
  if (!detail) return record.activityStageNew === ACTIVITY_STAGE.IN_PROGRESS;
  return (
    record.activityPeriodNew !== detail.activityPeriod || record.activityStageNew !== detail.activityStage
  );
}

/** The activity's detail, whether or not the activity that it depends on is in progress. */
export function activityDetailOf(id: number, times: ScheduleTimes): ActivityDetail | undefined {
  const row = db.get_from_activity_list_db(id, true);
  if (!row) return undefined;
  const detail: ActivityDetail = {
    activityStage: ACTIVITY_STAGE.IN_PROGRESS,
    activityPeriod: 0,
    leftTime: 0,
    beginTime: 0,
    endTime: 0,
    stageDur: -1,
  };
  if (row.type === ACTIVITY_TYPE.PERMANENT) return detail;
  if (row.type !== ACTIVITY_TYPE.CUSTOM) return fillByRounds(detail, row, times);
  if (row.id === ACTIVITY_ID.BUFF1_CL) return fillByBuffWindow(detail, times);
  console.error('活动ID自定义处理函数不存在', id);
  detail.activityStage = ACTIVITY_STAGE.NOT_OPEN;
  return detail;
}

export function fillByBuffWindow(detail: ActivityDetail, times: ScheduleTimes): ActivityDetail {
  const window = buffWindowOf(times.now);
  detail.stageDur = BUFF_DAYS;
  if (times.now < window.beginTime || times.now > window.endTime) {
    detail.activityStage = ACTIVITY_STAGE.NOT_OPEN;
    return detail;
  }
  detail.activityStage = ACTIVITY_STAGE.IN_PROGRESS;
  return fillTimes(detail, window, times);
}

/** The open days of a round, whatever the launch day; none for an activity without a row. */
export function roundWindowOf(id: number, period: number, epoch: number): ActivityWindow {
  const row = db.get_from_activity_list_db(id, true);
  if (!row) return { beginTime: 0, endTime: 0 };
  const beginTime = epoch + (row.dayOpen + (period - 1) * (row.dayDur + row.dayWait)) * DAY_S;
  return { beginTime, endTime: beginTime + row.dayDur * DAY_S };
}

function fillByRounds(
  detail: ActivityDetail,
  { dayOpen, dayDur, dayWait }: Row<'activity_list_db'>,
  times: ScheduleTimes,
): ActivityDetail {
  const stage = (activityStage: ACTIVITY_STAGE, firstDay: number, days: number) => {
    detail.activityStage = activityStage;
    detail.stageDur = days;
    const beginTime = times.epoch + firstDay * DAY_S;
    return fillTimes(detail, { beginTime, endTime: beginTime + days * DAY_S }, times);
  };
  const today = (times.now - times.epoch) / DAY_S;
  if (today < dayOpen) return stage(ACTIVITY_STAGE.NOT_OPEN, 0, dayOpen);
  const cycle = dayDur + dayWait;
  const roundsOver = cycle > 0 ? Math.floor((today - dayOpen) / cycle) : 0;
  const firstDay = dayOpen + roundsOver * cycle;
  detail.activityPeriod = roundsOver + 1;
  return today < firstDay + dayDur
    ? stage(ACTIVITY_STAGE.IN_PROGRESS, firstDay, dayDur)
    : stage(ACTIVITY_STAGE.WAITING, firstDay + dayDur, dayWait);
}

/** A stage that began before the server's launch day never opens there. */
function fillTimes(detail: ActivityDetail, window: ActivityWindow, times: ScheduleTimes): ActivityDetail {
  detail.beginTime = window.beginTime;
  detail.endTime = window.endTime;
  detail.leftTime = window.endTime - times.now;
  if (times.launchDay > window.beginTime) detail.activityStage = ACTIVITY_STAGE.NOT_OPEN;
  return detail;
}
