import {
  type ActivityInfo,
  activityInfoOf,
  type StageRecord,
} from '../../src/activities/schedule/scheduleRules';
import { ACTIVITY_STAGE } from '../../src/config/Const';
import { DAY_S } from '../../src/core/helpers/calendar';
import type { Call } from './Call';
import { dayOf } from './days';

/** 2026-06-17 05:00 in UTC+8. Rounds begin and end with game days, so a `…Daily` sees each change. */
const EPOCH_S = 1781643600;
/** 2024-01-01 05:00 in UTC+8. */
const LAUNCH_S = 1704056400;

export function launchOf({ player }: Call): number {
  return LAUNCH_S + (player.launchOffsetS ?? 0);
}

/** By the server's own schedule, whatever the zone of the machine. */
export function activityOf(call: Call, activityId: number): ActivityInfo {
  const launchDay = EPOCH_S + (dayOf(launchOf(call)) - dayOf(EPOCH_S)) * DAY_S;
  return activityInfoOf(activityId, { now: call.nowS, launchDay, epoch: EPOCH_S });
}

/** The four fields by which a record tells its stage and round. */
export function stageFieldsOf(
  call: Call,
  activityId: number,
): StageRecord & { activityStage: ACTIVITY_STAGE; activityPeriod: number } {
  const { activityStage = ACTIVITY_STAGE.NOT_OPEN, activityPeriod = 0 } =
    activityOf(call, activityId).detail ?? {};
  return {
    activityStage,
    activityPeriod,
    activityStageNew: activityStage,
    activityPeriodNew: activityPeriod,
  };
}
