/*
 * Answers what the schedule says about an activity now or at a given time, and which screen and
 * red point belong to it. The calculations are left to scheduleRules; this class supplies the
 * clock, the launch day and the epoch. Its only kept state is the list of week indexes from the
 * server, which tells whether the record is behind the current week and has to be synced.
 */
import { ACTIVITY_ID } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { getTimeByParam } from '../../core/helpers/calendar';
import { links } from '../../core/links';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import type { PushHandlers } from '../../core/managers/WillResetRecordManager';
import { mgrAccount } from '../../login/mgrAccount';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { ViewManager } from '../../ui/views/ViewManager';
import { sprintManagerOfActivity } from '../sprint/sprintManagers';
import {
  type ActivityDetail,
  type ActivityInfo,
  type ActivityWindow,
  activityDetailOf,
  activityInfoOf,
  FIRST_WEEK_START_S,
  fillByBuffWindow,
  isInProgress,
  roundWindowOf,
  weekIdxOf,
} from './scheduleRules';

declare module '../../net/Protocol' {
  interface Protocol {
    activity_list_info_sync_request(param: Empty): void;
  }
  interface Pushes {
    activity_info_sync: RoleRecords['mgrActivity'];
  }
  interface RoleRecords {
    mgrActivity: RoleRecordOf<typeof mgrActivity>;
  }
}

/**
 * All three are seconds and are passed by position, so a swapped pair would still compile.
 */
type Times = [now: number, launchDay: number, epoch: number];

/** The schedule by the device's clock, for showing times. The server decides what may be claimed. */
export class mgrActivity extends SyncedRecordManager {
  static override readonly RECORD_KEY: string = 'mgrActivity';

  /**
   * The last entry is the one compared with the current week, so the order matters.
   */
  static weekTrigIdxes: number[] = [];

  static override readonly recordFields = kept(this, { weekTrigIdxes: 'serverRole' });
  protected static override readonly pushes: PushHandlers = {
    // The arrow looks up onInfoSync only when a push arrives.
    activity_info_sync: (data) => this.onInfoSync(data),
  };

  static onInfoSync(data: { weekTrigIdxes?: number[] }): void {
    this.takeKept(data);
  }

  static calcActivityInfo(id: number): ActivityInfo {
    // The variants ending in ByTime take the times from the caller; this one and
    // calcActivityDetail fill in the present ones.
    return this.calcActivityInfoByTime(id, ...this.presentTimes());
  }

  static calcActivityInfoByTime(id: number, ...[now, launchDay, epoch]: Times): ActivityInfo {
    return activityInfoOf(id, { now, launchDay, epoch });
  }

  static calcActivityDetail(id: number): ActivityDetail | undefined {
    return this.calcActivityDetailByTime(id, ...this.presentTimes());
  }

  static calcActivityDetailByTime(id: number, ...[now, launchDay, epoch]: Times): ActivityDetail | undefined {
    return activityDetailOf(id, { now, launchDay, epoch });
  }

  static calcBuffCLDetailByTime(detail: ActivityDetail, ...[now, launchDay, epoch]: Times): ActivityDetail {
    return fillByBuffWindow(detail, { now, launchDay, epoch });
  }

  static isActivityEffect(id: number): boolean {
    return isInProgress(this.calcActivityInfo(id));
  }

  static isBuff1Active(): boolean {
    return this.isActivityEffect(ACTIVITY_ID.BUFF1_CL);
  }

  /** The schedule's epoch, in the device's zone. */
  static getActivityBeginTime5AM(): number {
    // Divided by 1000 because the schedule reckons in seconds.
    return getTimeByParam(2026, 6, 17, 5) / 1000;
  }

  static getActivityTimeByPeriod(id: number, period: number): ActivityWindow {
    return roundWindowOf(id, period, this.getActivityBeginTime5AM());
  }

  static getFirstWeekResetTime(): number {
    return FIRST_WEEK_START_S;
  }

  static getCurWeekIdx(): number {
    return weekIdxOf(mgrGameTimer.getRealWorldTime());
  }

  /** False for an activity that has no screen of its own. */
  static tryOpenActivityPanel(id: number): boolean {
    // The buff has a panel of its own; other activities use the panel of their sprint manager. An
    // id with neither leaves this undefined, so nothing is opened and the result is false.
    const panel =
      id === ACTIVITY_ID.BUFF1_CL ? Panels.PanelBuffCL : sprintManagerOfActivity(id)?.sprint.panel;
    if (panel) ViewManager.openPanel(panel);
    return !!panel;
  }

  static getActivityRedPoint(id: number): number {
    // A number and not a boolean, so that getAllActivityRedPoint can add it up. An activity
    // without a sprint manager counts 0.
    return sprintManagerOfActivity(id)?.hasBoxRedPoint() ? 1 : 0;
  }

  static getAllActivityRedPoint(): number {
    let amount = 0;
    db.foreach_from_activity_list_db((_, { id, bHideInList }) => {
      // Hidden activities have no row in the list, so counting them would raise a red point that
      // no row there explains.
      if (!bHideInList) amount += this.getActivityRedPoint(id);
    });
    return amount;
  }

  protected static override isStale(): boolean {
    // Without any entry the last week counts as 0, so week 0 is not stale but week 1 is. With 3 as
    // the last entry, week 3 is up to date and week 4 is stale.
    return this.getCurWeekIdx() > (this.weekTrigIdxes.at(-1) ?? 0);
  }

  /** The answer comes as a push. */
  protected static override sync(done: () => void): void {
    // The request carries no data and only reports its end through done; the week indexes arrive
    // separately, through onInfoSync.
    request(CLIENT_2_SERVER_CMD.ACTIVITY_LIST_INFO_SYNC_REQUEST, {}, { done });
  }

  private static presentTimes(): Times {
    // The order has to be that of Times, since callers spread the result into their arguments. It
    // is read anew for each call, so no answer rests on an old clock.
    return [
      mgrGameTimer.getRealWorldTime(),
      mgrAccount.getServerLaunchTime5AM(),
      this.getActivityBeginTime5AM(),
    ];
  }
}

declare module '../../core/links' {
  interface Links {
    mgrActivity: typeof mgrActivity;
  }
}
// Runs when the module is loaded; until then links has no entry under this name.
links.mgrActivity = mgrActivity;
