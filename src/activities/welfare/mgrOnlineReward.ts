/*
 * Counts how long a role plays and pays for it, as long as `mgrAccount.isNoAd()` holds. A
 * one-second loop raises the seconds; each time they wrap at 60, the server is asked to add a
 * minute, and its answer becomes the new minute count. Claims look at whole minutes only, and the
 * server's reply brings the list of ids already paid.
 */
import { db } from '../../config/db';
import { Timer } from '../../core/flow/Timer';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { mgrAccount } from '../../login/mgrAccount';
import { claim } from '../../net/claim';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';

declare module '../../net/Protocol' {
  interface Protocol {
    add_online_minute(): { todayOnlineMinute: number };
    obtain_online_reward(param: { id: number }): { todayObtainRewardIds: number[]; itemDatas: ItemStack[] };
  }
  interface RoleRecords {
    mgrOnlineReward: RoleRecordOf<typeof mgrOnlineReward>;
  }
}

/**
 * Rewards the minutes played in a day, in the edition without ads. The client counts seconds, the server
 * minutes and days.
 */
export class mgrOnlineReward extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrOnlineReward';

  static todayOnlineMinute = 0;
  static todayObtainRewardIds: number[] = [];
  /** Seconds of the minute that is being counted. */
  static onlineSecond = 0;
  private static timer: Timer | undefined;

  static override readonly recordFields = kept(this, {
    todayOnlineMinute: 'serverRole',
    todayObtainRewardIds: 'serverRole',
    onlineSecond: 'localRole',
  });

  static override onLoad(): void {
    // Loading again stops the earlier loop first; two loops would count every second twice.
    super.onLoad();
    this.timer?.stop();
    this.timer = Timer.callLoop(1, () => this.countSecond(), true);
  }

  static getMaxOnlineMinute(): number {
    // The leading 0 covers an empty table, for which `Math.max()` alone gives -Infinity.
    return Math.max(0, ...Object.values(db.get_online_reward_db()).map((row) => row.needOnlineTime));
  }

  /** In seconds. */
  static getTodayOnlineTime(): number {
    return 60 * this.todayOnlineMinute + this.onlineSecond;
  }

  static isObtainReward(id: number): boolean {
    // Compared as strings, so an id matches whether it comes as 3 or as '3'.
    return this.todayObtainRewardIds.some((obtained) => String(obtained) === String(id));
  }

  /**
   * Seconds do not count here: 4 minutes and 59 seconds do not reach a row that needs 5. An id
   * without a row is refused.
   */
  static isCanObtainReward(id: number): boolean {
    const row = db.get_from_online_reward_db(id);
    return !!row && !this.isObtainReward(id) && this.todayOnlineMinute >= row.needOnlineTime;
  }

  static isHaveRedPoint(): number {
    return this.getRedPointAmount();
  }

  static addOnlineMinute(): void {
    if (!mgrAccount.isNoAd()) return;
    // An answer without a count is taken as one minute more. The comparison needs the old count,
    // so the new one is stored after it: with 12 held, an answer of 1 empties the list.
    request(CLIENT_2_SERVER_CMD.ADD_ONLINE_MINUTE, null, {
      onOk: ({ todayOnlineMinute = this.todayOnlineMinute + 1 }) => {
        // A count that has not risen is a new day's, on which every reward is there again.
        if (todayOnlineMinute <= this.todayOnlineMinute) this.todayObtainRewardIds = [];
        this.takeKept({ todayOnlineMinute });
      },
      onFail: (code) => console.error('上传在线时间1分钟失败 mgrOnlineReward.addOnlineMinute failed', code),
    });
  }

  /** Calls back on success only. */
  static obtainOnlineReward(id: number, callback?: () => void): void {
    // A refusal here is silent: no tip and no callback.
    if (!mgrAccount.isNoAd() || !this.isCanObtainReward(id)) return;
    claim(
      CLIENT_2_SERVER_CMD.OBTAIN_ONLINE_REWARD,
      { id },
      {
        take: (reply) => {
          this.takeKept(reply);
          return reply.itemDatas;
        },
        failTip: '领取失败！',
        onFail: (code) => console.error('领取在线奖励失败 mgrOnlineReward.obtainOnlineReward failed', code),
      },
      (ok) => ok && callback?.(),
    );
  }

  /**
   * 1 or 0, however many rewards are waiting.
   */
  protected static override countRedPoints(): number {
    return Number(Object.values(db.get_online_reward_db()).some(({ id }) => this.isCanObtainReward(id)));
  }

  private static countSecond(): void {
    // Once the longest time in the table is reached, counting and requests stop.
    if (!mgrAccount.isNoAd() || this.todayOnlineMinute >= this.getMaxOnlineMinute()) return;
    // 59 is followed by 0, and that wrap is what reports the minute.
    this.onlineSecond = (this.onlineSecond + 1) % 60;
    if (this.onlineSecond === 0) this.addOnlineMinute();
    this.saveRecord();
  }
}
