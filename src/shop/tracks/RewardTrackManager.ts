/*
 * Asks, takes and announces the rewards of a levelled track, for whichever subclass supplies the
 * track and its command prefix. Questions go through the track to the role's record and to the
 * rules of trackRules. Claims become server commands whose reply is stored as the new record, and
 * pushes are stored in the same way before the screens are told. No progress is kept here: the
 * record is the one state that answers are drawn from.
 */
import type { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { claim } from '../../net/claim';
import { ownRole } from '../../role/ownRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { BOTH_LANES, canObtain, highestOf, isObtained, type Lane, type Track } from './trackRules';

/** The five claims of a track, which all answer with its record. */
export type TrackClaims<Prefix extends string, Fields> = {
  /**
   * With the prefix 'war_order' and the lane 'extra' this gives war_order_obtain_extra_reward,
   * which needs a level; the three names with 'all' take no level.
   */
  [What in 'all' | `all_${Lane}` | Lane as `${Prefix}_obtain_${What}_reward`]: (
    param: What extends Lane ? { lv: number } : object,
  ) => Fields & { itemDatas: ItemStack[] };
};

/** What the server pushes: the track's record, and `bBuy` when the advanced version has just been bought. */
export interface TrackUpdate {
  bBuy?: boolean;
}

type Done = (ok: boolean) => void;

/** What the growth fund and the battle pass share. */
export class RewardTrackManager extends SyncedRecordManager {
  /**
   * Has no value here. The static methods read it through `this`, so they must be called on a
   * subclass that sets it.
   */
  static readonly track: Track;
  protected static readonly commandPrefix: 'growth_fund' | 'war_order';

  static isObtained(lane: Lane, level: number): boolean {
    return isObtained(this.track.recordOf(ownRole), lane, level);
  }

  static canObtain(lane: Lane, level: number): boolean {
    return canObtain(this.track, ownRole, lane, level);
  }

  static isNormalRewardObtained(level: number): boolean {
    return this.isObtained('normal', level);
  }

  static isExtraRewardObtained(level: number): boolean {
    return this.isObtained('extra', level);
  }

  static isNormalRewardCanObtain(level: number): boolean {
    return this.canObtain('normal', level);
  }

  static isExtraRewardCanObtain(level: number): boolean {
    return this.canObtain('extra', level);
  }

  static isOpenExtraReward(): boolean {
    return !!this.track.recordOf(ownRole)?.bOpenedExtraReward;
  }

  /**
   * The highest level reached, or 0 before the first; gaps between reached levels would not
   * matter.
   */
  static getCurUnlockMaxLevel(): number {
    return highestOf(this.track.levels().filter(({ level }) => this.track.hasReached(ownRole, level)));
  }

  static hasRewardsToClaim(): boolean {
    return this.track.levels().some(({ level }) => BOTH_LANES.some((lane) => this.canObtain(lane, level)));
  }

  static obtainAllReward(callback?: Done): void {
    this.obtain('all', {}, callback);
  }

  static obtainAllNormalReward(callback?: Done): void {
    this.obtain('all_normal', {}, callback);
  }

  static obtainAllExtraReward(callback?: Done): void {
    this.obtain('all_extra', {}, callback);
  }

  /** False when nothing has been sent. */
  static obtainNormalReward(level: number, callback?: Done): boolean {
    return this.obtainOne('normal', level, callback);
  }

  static obtainExtraReward(level: number, callback?: Done): boolean {
    return this.obtainOne('extra', level, callback);
  }

  /** Takes the record that the server has sent, and tells the player and the screens. */
  protected static onTrackUpdate(
    { bBuy = false, ...record }: TrackUpdate,
    boughtTip: string,
    message: MESSAGE,
  ): void {
    // The record is stored before the message goes out, so that a screen which redraws on it reads
    // the new state. Taking bBuy out first keeps it from being stored with the record.
    this.takeKept(record);
    if (bBuy) mgrTip.showMsgTip(boughtTip);
    MsgHandler.sendMsg(message, { bBuy });
  }

  /**
   * Gives 1 or 0, however many rewards are due.
   */
  protected static override countRedPoints(): number {
    return Number(this.hasRewardsToClaim());
  }

  /** Tells the player when he has the advanced version already. */
  protected static checkCanBuy(): boolean {
    // Without a record the answer is false too, but with no tip.
    const record = this.track.recordOf(ownRole);
    if (record?.bOpenedExtraReward) mgrTip.showMsgTip('已解锁高级版奖励，无需重复购买');
    return !!record && !record.bOpenedExtraReward;
  }

  /**
   * A reward that is not due calls back with false before this returns. A result of true means
   * only that the claim was sent; its outcome comes through the callback.
   */
  private static obtainOne(lane: Lane, lv: number, callback?: Done): boolean {
    const bDue = this.canObtain(lane, lv);
    if (bDue) this.obtain(lane, { lv }, callback);
    else callback?.(false);
    return bDue;
  }

  private static obtain(what: 'all' | `all_${Lane}` | Lane, payload: { lv?: number }, callback?: Done): void {
    // Stores the record from the reply and hands the gained items back to claim.
    const take = (reply: { itemDatas?: ItemStack[] }) => {
      this.takeKept(reply as object);
      return reply.itemDatas;
    };
    claim(`${this.commandPrefix}_obtain_${what}_reward`, payload, { take }, callback);
  }
}
