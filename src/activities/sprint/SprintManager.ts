/*
 * Keeps the record of one sprint and decides which task rewards and gifts may be claimed.
 * Everything is static and goes through `this`, so a subclass works on its own row of `SPRINTS`
 * and its own fields. Server data arrives by push, sync or claim reply, and all three end in
 * `take`, which stores the fields and marks the red point dirty. Pushes and syncs pass through
 * `onInfoSync`, which also sends the sprint's message to the screen. Claims are checked on the
 * client first and sent only when nothing refuses them.
 */
import { ACTIVITY_STAGE, E_GIFT_TYPE } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { DAY_S } from '../../core/helpers/calendar';
import { links } from '../../core/links';
import { readFields, takeFields, writeFields } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { claim } from '../../net/claim';
import type { Empty } from '../../net/Protocol';
import { request } from '../../net/request';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { isOutOfStep } from '../schedule/scheduleRules';
import { E_BASE_TASK_STATE } from '../tasks/baseTaskTypes';
import {
  giftOf,
  giftRefusalOf,
  giftsOf,
  isOpen,
  rewardsOfGift,
  type SprintRecord,
  takenCountOf,
  taskOf,
  tasksOf,
} from './sprintRules';
import { SPRINTS, type Sprint, type SprintKey } from './sprints';

/**
 * A claim's reply carries just the record fields that the claim changes, along with the rewards.
 */
type Reply<Fields extends keyof SprintRecord> = Pick<SprintRecord, Fields> & { rewards: ItemStack[] };
type SprintProtocol = Record<Sprint['syncCmd'], (param: Empty) => SprintRecord> &
  Record<Sprint['taskCmd'], (param: { taskId: string }) => Reply<'bTaskTakedIds'>> &
  Record<
    Sprint['giftCmd'],
    (param: { giftId: string }) => Reply<'giftTakedInRoundObj' | 'giftTakedInDayObj'>
  >;

/**
 * Merges the commands, pushes and records of the sprints into the shared interfaces, keyed by the
 * names in `Sprint`, so that calls using those names are type-checked.
 */
declare module '../../net/Protocol' {
  interface Protocol extends SprintProtocol {}
  interface Pushes extends Record<Sprint['push'], SprintRecord> {}
  interface RoleRecords extends Record<SprintKey, SprintRecord> {}
}

/** Where the record fields of every sprint are kept. */
export const SPRINT_PLACES = {
  activityStage: 'serverRole',
  activityPeriod: 'serverRole',
  activityStageNew: 'serverRole',
  activityPeriodNew: 'serverRole',
  bTaskTakedIds: 'serverRole',
  giftTakedInRoundObj: 'serverRole',
  giftTakedInDayObj: 'serverRole',
  dailyResetTime: 'serverRole',
} as const;

const CLAIM_FAILED = '领取失败！';

/** One sprint: its tasks and its gifts. Each subclass finds its row of `SPRINTS` by its `RECORD_KEY`. */
export class SprintManager extends SyncedRecordManager {
  static activityStage: ACTIVITY_STAGE = ACTIVITY_STAGE.INIT;
  static activityPeriod = 0;
  static activityStageNew: ACTIVITY_STAGE = ACTIVITY_STAGE.INIT;
  static activityPeriodNew = 0;
  /**
   * Until a subclass has its own value, it reads this one through the base class. The array and
   * the two objects below would then be shared between sprints, so they have to be replaced and
   * not changed in place.
   */
  static bTaskTakedIds: string[] = [];
  static giftTakedInRoundObj: Record<string, number> = {};
  static giftTakedInDayObj: Record<string, number> = {};
  static dailyResetTime = 0;
  static lastPanelPage = 0;

  /** The name of `lastPanelPage` in the local record. */
  protected static readonly storedPageName: string = 'lastPanelPage';

  static get sprint(): Sprint {
    return SPRINTS[this.RECORD_KEY as SprintKey];
  }

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_PAY_CURRENCY_UPDATE_UI]: this.onMsgPayCurrencyUpdateUI,
      [MESSAGE.MSG_BASE_TASK_UPDATE]: this.onMsgBaseTaskUpdate,
    });
    // A push without data becomes an empty record; the message still goes out.
    links.ServerProxy.registerGameLogic(this.sprint.push, ({ data }) => this.onInfoSync(data ?? {}));
  }

  static override loadRecord(): void {
    super.loadRecord();
    this.loadLocalRecord();
    // Comes last because the count depends on the record that has just been loaded.
    this.setRedPointDirty();
  }

  static loadLocalRecord(): void {
    readFields(this, this.RECORD_KEY, this.localFields());
  }

  static saveLocalRecord(): void {
    writeFields(this, this.RECORD_KEY, this.localFields());
  }

  /** The server decides this, not the device's schedule. */
  static isActivityOpen(): boolean {
    return isOpen(this);
  }

  static onInfoSync(record: Partial<SprintRecord>): void {
    this.take(record);
    MsgHandler.sendMsg(this.sprint.message);
  }

  /** In milliseconds. The end is the start of the round's last day. */
  static getCurRoundBeginEndTime(): { begin: number; end: number } {
    const { beginTime = 0, endTime = 0 } = links.mgrActivity.calcActivityDetail(this.sprint.activityId) ?? {};
    // `endTime` is the moment the round closes. For a window from day 3 to day 10 the result is
    // day 9, so a text that shows only dates names the last open day. Without a detail, `begin` is
    // 0 and `end` is negative.
    return { begin: beginTime * 1000, end: (endTime - DAY_S) * 1000 };
  }

  static onMsgPayCurrencyUpdateUI(): void {
    this.setRedPointDirty();
  }

  /**
   * The state of a task comes from the base tasks and not from this record, so their changes can
   * turn the red point on or off too.
   */
  static onMsgBaseTaskUpdate(): void {
    this.setRedPointDirty();
  }

  // ---- tasks ----

  static doGetTaskReward(taskId: string, callback?: (ok: boolean) => void): void {
    const refusal = this.taskRefusalOf(taskId);
    if (!refusal) {
      // `take` stores the reply's fields and hands its rewards back to `claim`.
      claim(
        this.sprint.taskCmd,
        { taskId },
        { failTip: CLAIM_FAILED, take: (reply) => this.take(reply) },
        callback,
      );
      return;
    }
    links.mgrTip.showMsgTip(refusal);
    callback?.(false);
  }

  static isObtainainedTaskReward(taskId: string): boolean {
    // Both sides become strings, so an id that was recorded as the number 7 matches '7'.
    return this.bTaskTakedIds.some((id) => String(id) === String(taskId));
  }

  static getTaskState(taskId: string): E_BASE_TASK_STATE {
    const task = taskOf(this.sprint, taskId);
    // A sprint task has its own id and points to a base task, which holds the progress. An unknown
    // task counts as locked and so cannot be claimed.
    return task ? links.mgrBaseTask.getBaseTaskState(task.baseTaskId) : E_BASE_TASK_STATE.locked;
  }

  static isCanObtainTaskReward(taskId: string): boolean {
    return !this.taskRefusalOf(taskId);
  }

  // ---- gifts ----

  static getGiftReward(giftId: string): [string, number][] {
    const gift = giftOf(this.sprint, giftId);
    return gift ? rewardsOfGift(gift) : [];
  }

  /** How many have been taken, not how many are left. */
  static getGiftLimitCount(giftId: string): number {
    const gift = giftOf(this.sprint, giftId);
    return gift ? takenCountOf(this, gift) : 0;
  }

  /**
   * Answers a code in spite of its name: `SUCCESS` when nothing refuses the gift, otherwise the
   * code of the refusal. Callers have to compare it with `SUCCESS`.
   */
  static isCanObtainGift(giftId: string, bShowTips = false): SERVER_ERROR_CODE {
    const refusal = giftRefusalOf(this, giftOf(this.sprint, giftId));
    if (refusal && bShowTips) links.mgrTip.showMsgTip(refusal.tip);
    return refusal?.code ?? SERVER_ERROR_CODE.SUCCESS;
  }

  /** A gift that the client itself refuses calls back only when the sprint is closed. */
  static doGetGift(giftId: string, callback?: (ok: boolean) => void): void {
    // Asks with tips on, so the player has already been told the reason when this branch is
    // entered.
    if (this.isCanObtainGift(giftId, true) !== SERVER_ERROR_CODE.SUCCESS) {
      if (!this.isActivityOpen()) callback?.(false);
    } else if (giftOf(this.sprint, giftId)?.type !== E_GIFT_TYPE.free)
      links.mgrTip.showMsgTip('礼包类型错误！');
    else
      claim(
        this.sprint.giftCmd,
        { giftId },
        { failTip: CLAIM_FAILED, take: (reply) => this.take(reply) },
        callback,
      );
  }

  // ---- the screen ----

  static getLastPanelPage(): number {
    return this.lastPanelPage;
  }

  static setLastPanelPage(page: number): void {
    // Skips writing the local record when the page has not changed.
    if (page === this.lastPanelPage) return;
    this.lastPanelPage = page;
    this.saveLocalRecord();
  }

  static isHaveCanTake(): boolean {
    return tasksOf(this.sprint).some(({ id }) => this.isCanObtainTaskReward(id));
  }

  static isHaveFreeGift(): boolean {
    // Calls `giftRefusalOf` directly, as the gift is already at hand and no tip may appear while
    // merely counting.
    return giftsOf(this.sprint).some((gift) => gift.type === E_GIFT_TYPE.free && !giftRefusalOf(this, gift));
  }

  static hasBoxRedPoint(): boolean {
    return this.getRedPointAmount() > 0;
  }

  protected static override countRedPoints(): number {
    // The two reasons are not added up: a claimable task and a free gift together still give 1.
    return this.isHaveCanTake() || this.isHaveFreeGift() ? 1 : 0;
  }

  protected static override isStale(): boolean {
    // The class itself serves as the record, through its static stage and round fields. If it
    // holds round 1 in progress while the schedule has moved on to waiting, it is stale.
    if (isOutOfStep(this, links.mgrActivity.calcActivityInfo(this.sprint.activityId))) return true;
    // A new day makes the record stale only while the sprint is open.
    return (
      this.isActivityOpen() && mgrGameTimer.isNextDay(this.dailyResetTime, mgrGameTimer.getRealWorldTime())
    );
  }

  protected static override sync(done: () => void): void {
    // Goes through the same `onInfoSync` as a push, so the screen is told in the same way.
    request(this.sprint.syncCmd, {}, { onOk: (record) => this.onInfoSync(record), done });
  }

  private static localFields() {
    // The stored name comes from `storedPageName`, so a subclass can keep the page under another
    // name while the field stays `lastPanelPage`.
    return { lastPanelPage: { place: ['localRole', this.storedPageName], fresh: 0 } } as const;
  }

  /** Takes over the record's fields that have come, and answers the rewards that came with them. */
  private static take(data: Partial<SprintRecord> & { rewards?: ItemStack[] }): ItemStack[] | undefined {
    takeFields(this, data, this.recordFields);
    // Marked here so that claims are covered too; they do not go through `onInfoSync`.
    this.setRedPointDirty();
    return data.rewards;
  }

  /**
   * Answers the text of the first reason to refuse, or undefined when the reward can be claimed.
   * The checks run in order: sprint closed, already taken, unknown task, not finished.
   */
  private static taskRefusalOf(taskId: string): string | undefined {
    if (!this.isActivityOpen()) return '活动未开启！';
    if (this.isObtainainedTaskReward(taskId)) return '已领取过！';
    if (!taskOf(this.sprint, taskId)) return '任务不存在！';
    return this.getTaskState(taskId) === E_BASE_TASK_STATE.Finished ? undefined : '任务未完成！';
  }
}
