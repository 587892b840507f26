/*
 * Keeps the player's copy of the activity record, sends the claims for tasks and tiers, and works
 * out the red point. Whether a task is finished comes from mgrBaseTask, and whether a tier is open
 * comes from the rules module. Claims are checked here before sending, except the ones for all
 * tiers, and the points and claimed tiers change only when a server reply passes through take. A
 * record from an earlier day or week counts as stale, and sync asks for a new one.
 */
import type { E_BASE_TASK_MESSEGE } from '../../../config/Const';
import { db } from '../../../config/db';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { DAY_S } from '../../../core/helpers/calendar';
import { kept, type RoleRecordOf } from '../../../core/managers/managerRecord';
import { mgrGameTimer } from '../../../core/managers/mgrGameTimer';
import { SyncedRecordManager } from '../../../core/managers/SyncedRecordManager';
import type { ItemStack } from '../../../items/itemTypes';
import { claim } from '../../../net/claim';
import { request } from '../../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../../net/SERVER_CMDS';
import { mgrPlayMethod } from '../../../role/mgrPlayMethod';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { E_BASE_TASK_STATE, mgrBaseTask } from '../mgrBaseTask';
import {
  ACTIVITY_REWARD_TYPE,
  type ActivityData,
  canClaimTier,
  NO_ACTIVITY,
  TIERS,
  tierOf,
} from './dailyTaskRules';

export { ACTIVITY_REWARD_TYPE };

/**
 * The claim-all replies wrap the record together with the items paid, whereas a single claim is
 * answered by the bare record.
 */
interface AllTiers {
  activityData: ActivityData;
  itemDatas: ItemStack[];
}

declare module '../../../net/Protocol' {
  interface Protocol {
    daily_task_request_activity(param: Empty): ActivityData;
    daily_task_obtain_activity(param: { taskId: string }): ActivityData;
    daily_task_obtain_daily_activity_reward(param: { idx: number }): ActivityData;
    daily_task_obtain_weekly_activity_reward(param: { idx: number }): ActivityData;
    daily_task_obtain_all_daily_activity_reward(param: Empty): AllTiers;
    daily_task_obtain_all_weekly_activity_reward(param: Empty): AllTiers;
  }
  interface RoleRecords {
    mgrDailyTask: RoleRecordOf<typeof mgrDailyTask>;
  }
}

type Callback = ((ok: boolean) => void) | null;

/** The kinds of task whose go button leads somewhere. */
const ROUTED: readonly E_BASE_TASK_MESSEGE[] = [
  'SIGN',
  'CONSUME_ITEM',
  'JOIN_MAIN_STAGE',
  'JOIN_CHAOS_DUNGEONS',
  'JOIN_ELEMENT_DUNGEONS',
  'OPEN_PROP_BOX',
  'OPEN_WEAPON_BOX',
  'WATCH_AD_VIDEO',
];

/** Finished tasks earn activity points, which unlock a day's and a week's rewards. The game does not start it. */
export class mgrDailyTask extends SyncedRecordManager {
  static override readonly RECORD_KEY: string = 'mgrDailyTask';

  /**
   * Replaced as a whole when a reply arrives, so don't hold on to an old reference or change it in
   * place: it may be the shared NO_ACTIVITY.
   */
  static activityData = NO_ACTIVITY;

  static override readonly recordFields = kept(this, { activityData: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    // A daily task can become finished through a push to mgrBaseTask, with no change to this
    // record, so the red point has to be counted again.
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_BASE_TASK_UPDATE]: () => this.setRedPointDirty() });
  }

  static checkDailyTaskReset(): void {
    this.onTimerLoop();
  }

  static getActivityData(): ActivityData {
    return this.activityData;
  }

  // ---- tasks ----

  static getDailyTaskIds(): string[] {
    // Ids that look like whole numbers come out in ascending numeric order, whatever the order of
    // the rows: '2' comes before '10'.
    return Object.keys(db.get_daily_task_db());
  }

  static getDailyTaskState(taskId: string): E_BASE_TASK_STATE {
    // A daily task stores no state of its own; it shows that of the base task its row names.
    return mgrBaseTask.getBaseTaskState(db.get_from_daily_task_db(taskId)?.baseTaskId ?? '');
  }

  static obtainTaskActivity(taskId: string, callback?: Callback): boolean {
    // Only the exact state Finished passes, so a task whose reward has been taken is refused as
    // well. The true below means that the request went out; the callback tells how it ended.
    if (this.getDailyTaskState(taskId) !== E_BASE_TASK_STATE.Finished) return refuse(callback);
    request(
      CLIENT_2_SERVER_CMD.DAILY_TASK_OBTAIN_ACTIVITY,
      { taskId },
      { exclusive: true, ...this.takingRecord(callback) },
    );
    return true;
  }

  /** False when the player has only been shown a tip. */
  static goto(taskId: string): boolean {
    const row = db.get_from_daily_task_db(taskId);
    const task = row && db.get_from_base_task_db(row.baseTaskId);
    // A task without a row, or of a kind outside ROUTED, gives true with nothing opened and no
    // tip. WATCH_AD_VIDEO is in the list although its route only shows a tip, and so gives false.
    return !task || !ROUTED.includes(task.exeMsg) || mgrBaseTask.gotoByMsg(task.exeMsg, task.param);
  }

  // ---- tiers ----

  static isDailyRewardObtained(idx: number): boolean {
    return this.activityData.obtainedDailyRewardIdxs.includes(idx);
  }
  static isWeeklyRewardObtained(idx: number): boolean {
    return this.activityData.obtainedWeeklyRewardIdxs.includes(idx);
  }

  static isDailyRewardCanObtain(idx: number): boolean {
    return canClaimTier(this.activityData, ACTIVITY_REWARD_TYPE.DAILY, idx);
  }
  static isWeeklyRewardCanObtain(idx: number): boolean {
    return canClaimTier(this.activityData, ACTIVITY_REWARD_TYPE.WEEKLY, idx);
  }

  static obtainDailyActivityReward(idx: number, callback?: Callback): boolean {
    return this.obtainTier(ACTIVITY_REWARD_TYPE.DAILY, idx, callback);
  }
  static obtainWeeklyActivityReward(idx: number, callback?: Callback): boolean {
    return this.obtainTier(ACTIVITY_REWARD_TYPE.WEEKLY, idx, callback);
  }

  static obtainAllDailyActivityReward(callback?: Callback): void {
    this.obtainAllTiers(ACTIVITY_REWARD_TYPE.DAILY, callback);
  }
  static obtainAllWeeklyActivityReward(callback?: Callback): void {
    this.obtainAllTiers(ACTIVITY_REWARD_TYPE.WEEKLY, callback);
  }

  static override getRedPointAmount(): number {
    // While the feature is locked the answer is 0, even if something could be claimed.
    return mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.DAILYTASK) ? super.getRedPointAmount() : 0;
  }

  /**
   * Gives 1 or 0, not a total: two finished tasks and three open tiers still make 1.
   */
  protected static override countRedPoints(): number {
    return Number(
      this.getDailyTaskIds().some((id) => this.getDailyTaskState(id) === E_BASE_TASK_STATE.Finished) ||
        TIERS.some((idx) => this.isWeeklyRewardCanObtain(idx) || this.isDailyRewardCanObtain(idx)),
    );
  }

  protected static override isStale(): boolean {
    const { dailyStartTime, weeklyStartTime } = this.activityData;
    const now = mgrGameTimer.getRealWorldTime();
    // The reset time is the first 05:00 after the week's start, and six more days complete the
    // week. A start on Monday the 4th at 10:00 gives the 5th at 05:00, and so an end on the 11th
    // at 05:00; a start at 03:00 gives the 4th, and so the 10th.
    const weekEnd = mgrGameTimer.getDailyResetTime(weeklyStartTime) + 6 * DAY_S;
    // Either half being out of date renews the whole record. The zero start times of NO_ACTIVITY
    // are long past, so a player without a record is stale at once.
    return mgrGameTimer.isNextDay(dailyStartTime, now) || now > weekEnd;
  }

  protected static override sync(done: () => void): void {
    // No onFail is given, so a failed sync leaves the old record, which is still stale and can be
    // asked for again.
    request(CLIENT_2_SERVER_CMD.DAILY_TASK_REQUEST_ACTIVITY, {}, { onOk: (data) => this.take(data), done });
  }

  private static obtainTier(type: ACTIVITY_REWARD_TYPE, idx: number, callback?: Callback): boolean {
    if (!canClaimTier(this.activityData, type, idx)) return refuse(callback);
    const showReward = (ok: boolean) => {
      // The row is there, since canClaimTier found it before the request was sent. A single
      // claim's reply names no items, so they are read from the table.
      if (ok) mgrTip.addGotItemTip(...tierOf(type, idx)!.item);
      callback?.(ok);
    };
    request(
      CLIENT_2_SERVER_CMD[`DAILY_TASK_OBTAIN_${type}_REWARD`],
      { idx },
      { exclusive: true, ...this.takingRecord(showReward) },
    );
    return true;
  }

  /**
   * Makes no check of its own and returns nothing: which tiers are paid is up to the server, and
   * the outcome reaches the caller through the callback.
   */
  private static obtainAllTiers(type: ACTIVITY_REWARD_TYPE, callback?: Callback): void {
    claim(
      CLIENT_2_SERVER_CMD[`DAILY_TASK_OBTAIN_ALL_${type}_REWARD`],
      {},
      {
        // Stores the record and hands the items back to claim, because this reply carries both.
        take: ({ activityData, itemDatas }) => {
          this.take(activityData);
          return itemDatas;
        },
        // A failure may carry a newer record too; without one, take receives undefined and does
        // nothing.
        onFail: (_, { data }) => this.take(data?.activityData),
      },
      callback,
    );
  }

  /** Takes over the record that answers a claim, also when the claim has failed. */
  private static takingRecord(callback?: Callback) {
    return {
      onOk: (data: Partial<ActivityData>) => this.take(data),
      onFail: (_: number, { data }: { data?: Partial<ActivityData> | null }) => this.take(data),
      done: (ok: boolean) => callback?.(ok),
    };
  }

  /** A reply without a record, such as the link's own refusal, leaves the old one. */
  private static take(data?: Partial<ActivityData> | null): void {
    // The start time marks a real record, and the test is for undefined because 0 is a valid
    // value. Fields the reply leaves out fall back to NO_ACTIVITY, not to the old record: {
    // dailyStartTime: 5, dailyActivity: 20 } sets weeklyActivity to 0.
    if (data?.dailyStartTime !== undefined) this.takeKept({ activityData: { ...NO_ACTIVITY, ...data } });
  }
}

/**
 * Answers the callback before the calling method returns, so a caller may hear the refusal before
 * it sees the false.
 */
function refuse(callback?: Callback): false {
  callback?.(false);
  return false;
}
