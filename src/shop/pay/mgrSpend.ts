/*
 * Follows the milestones for pay currency spent and money paid in, and claims their rewards.
 * Progress comes from mgrCurrencyCost and mgrRechargeRecord, whose messages make the red point be
 * counted anew; the class itself keeps which rewards were taken and when the day was last reset.
 * Each milestone's state is worked out on demand by getTaskState, on which the claim and the red
 * point both rest. When the reset time is no longer today the record counts as stale, and sync
 * fetches it again.
 */
import { E_BASE_TASK_STATE } from '../../activities/tasks/baseTaskTypes';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import type { PushHandlers } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { claim } from '../../net/claim';
import { refuseWithTip } from '../../net/operation';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { ownRole } from '../../role/ownRole';
import { mgrCurrencyCost } from './mgrCurrencyCost';
import { mgrRechargeRecord } from './mgrRechargeRecord';
import { isMilestoneReached, isToday } from './payRules';

type SpendRecord = RoleRecordOf<typeof mgrSpend>;

declare module '../../net/Protocol' {
  interface Protocol {
    spend_info_sync_request(): SpendRecord;
    /**
     * The list of taken ids bears the record's own field name, so the reply can be merged
     * directly.
     */
    spend_obtain_task_reward(param: { taskId: string }): { bTaskTakedIds: string[]; rewards: ItemStack[] };
  }
  interface Pushes {
    spend_info_sync: SpendRecord;
  }
  interface RoleRecords {
    mgrSpend: SpendRecord;
  }
}

/** The milestones of pay currency spent and of money paid in. */
export class mgrSpend extends SyncedRecordManager {
  static override readonly RECORD_KEY: string = 'mgrSpend';

  static bTaskTakedIds: string[] = [];
  static dailyResetTime = 0;

  static override readonly recordFields = kept(this, {
    bTaskTakedIds: 'serverRole',
    dailyResetTime: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    spend_info_sync: (data) => this.takeSync(data),
  };

  static override onLoad(): void {
    super.onLoad();
    // Neither total is part of this record, so a change in them has to be heard of by message for
    // the red point to follow.
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_CURRENCY_COST_UPDATE_UI]: () => this.setRedPointDirty(),
      [MESSAGE.MSG_RECHARGE_RECORD_UPDATE_UI]: () => this.setRedPointDirty(),
    });
  }

  static getSpendCurNum(): number {
    return mgrCurrencyCost.getCurrencyCostTotal();
  }

  static getRechargeCurNum(): number {
    return mgrRechargeRecord.getTotalRechargeAmountTotal();
  }

  /**
   * The 0 covers an empty table, for which Math.max alone would give -Infinity.
   */
  static getMaxCostTarget(): number {
    return Math.max(0, ...Object.values(db.get_spend_db()).map(({ target }) => target));
  }

  static getMaxRechargeTarget(): number {
    return Math.max(0, ...Object.values(db.get_spend_db()).map(({ rechargeTarget }) => rechargeTarget));
  }

  /**
   * The order decides. A reward that was taken stays taken even if its row has gone from the
   * table; an id with neither is locked; for the rest, the progress chooses between Finished and
   * Executing.
   */
  static getTaskState(id: string): E_BASE_TASK_STATE {
    if (this.isObtainainedTaskReward(id)) return E_BASE_TASK_STATE.GetedReward;
    const row = db.get_from_spend_db(id, true);
    if (!row) return E_BASE_TASK_STATE.locked;
    return isMilestoneReached(ownRole, row) ? E_BASE_TASK_STATE.Finished : E_BASE_TASK_STATE.Executing;
  }

  static isObtainainedTaskReward(id: string): boolean {
    // Compares as text on both sides, so that an id held as the number 3 still matches '3'.
    return this.bTaskTakedIds.map(String).includes(String(id));
  }

  static isCanObtainTaskReward(id: string): boolean {
    return this.getTaskState(id) === E_BASE_TASK_STATE.Finished;
  }

  static isHaveCanTake(): boolean {
    return Object.keys(db.get_spend_db()).some((id) => this.isCanObtainTaskReward(id));
  }

  static hasRedPoint(): boolean {
    return this.getRedPointAmount() > 0;
  }

  static doGetTaskReward(taskId: string, callback?: (ok: boolean) => void): void {
    // Finished is the one state that goes on to the server. The table of tips covers the other
    // three, so each refusal has its text.
    const state = this.getTaskState(taskId);
    if (state !== E_BASE_TASK_STATE.Finished) {
      const tips = {
        [E_BASE_TASK_STATE.GetedReward]: '已领取过！',
        [E_BASE_TASK_STATE.locked]: '配置不存在！',
        [E_BASE_TASK_STATE.Executing]: '尚未完成！',
      };
      refuseWithTip(tips[state], callback);
      return;
    }
    claim(
      CLIENT_2_SERVER_CMD.SPEND_OBTAIN_TASK_REWARD,
      { taskId },
      {
        failTip: '领取失败！',
        // Merging the taken ids is what turns the milestone to GetedReward, so it must be done
        // before the screens are told.
        take: (reply) => {
          this.takeKept(reply);
          return reply.rewards;
        },
      },
      (ok) => {
        // The caller hears of the outcome first, and the message to the screens follows only on
        // success.
        callback?.(ok);
        if (ok) MsgHandler.sendMsg(MESSAGE.MSG_SPEND_UPDATE_UI);
      },
    );
  }

  protected static override countRedPoints(): number {
    // Gives 0 or 1, not the number of rewards that are waiting.
    return Number(this.isHaveCanTake());
  }

  protected static override isStale(): boolean {
    return !isToday(ownRole, this.dailyResetTime);
  }

  protected static override sync(done: () => void): void {
    request(CLIENT_2_SERVER_CMD.SPEND_INFO_SYNC_REQUEST, null, { onOk: (data) => this.takeSync(data), done });
  }

  /**
   * Used for the push and for the reply to sync alike, so that both update the record and then the
   * screens.
   */
  private static takeSync(data: Partial<SpendRecord>): void {
    this.takeKept(data);
    MsgHandler.sendMsg(MESSAGE.MSG_SPEND_UPDATE_UI);
  }
}
