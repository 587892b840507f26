/*
 * Holds one wheel's draw record and runs its draws, claims and red points against the server. Work
 * starts with a check that yields an objection or undefined, then a request goes out under a name
 * built from `wheel.stem`, and the counts in the reply are stored before the caller hears of the
 * results. A free draw differs: its result comes by a push, which `onFreeDraw` matches with the
 * callback that `doLotteryAd` left. All state is static, and subclasses supply the wheel and the
 * feature.
 */
import type { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { mgrItems } from '../../../items/mgrItems';
import { mgrGame } from '../../../login/mgrGame';
import { AdManager } from '../../../net/AdManager';
import { claim } from '../../../net/claim';
import { request } from '../../../net/request';
import { SERVER_ERROR_CODE } from '../../../net/SERVER_ERROR_CODE';
import { mgrPlayMethod } from '../../../role/mgrPlayMethod';
import { canPayDraw } from '../drawCosts';
import { RoundWheelManagerBase } from '../RoundWheelManagerBase';
import type { DrawDone } from '../WheelManagerBase';
import {
  addRewardOf,
  addRewardsOf,
  baseConfigOf,
  drawsInTurn,
  freeDrawItemOf,
  TWIN_ROUND,
  type TwinDraws,
  type TwinRecord,
  type TwinResult,
  type TwinWheel,
  turnLengthOf,
} from './twinWheels';

/**
 * Draw progress belongs to the role on the server; only the skip setting is kept locally, per
 * account.
 */
export const TWIN_PLACES = {
  round: 'serverRole',
  lotteryCount: 'serverRole',
  baodiCount: 'serverRole',
  takedAddRewardIds: 'serverRole',
  takedTurnCount: 'serverRole',
  bJumpEff: 'localAccount',
} as const;

const DRAW_FAILED = '抽奖失败！';

/** The miracle wheel and the martial-soul wheel, which follow the same rules over their own tables. */
export class TwinManagerBase extends RoundWheelManagerBase {
  static readonly wheel: TwinWheel;
  /** Until it is open the wheel has no red point. */
  protected static readonly feature: PLAY_METHOD;

  /**
   * An assignment through `this` on a subclass creates that subclass's own property, so the two
   * wheels don't share counts.
   */
  static lotteryCount = 0;
  /**
   * Subclasses inherit this very array until they are assigned one of their own, so replace it and
   * don't push into it.
   */
  static takedAddRewardIds: number[] = [];
  static takedTurnCount = 0;
  /** Waits for the push with the result of a free draw. */
  private static onFreeDrawn: DrawDone<TwinResult> | undefined;

  /**
   * The round is a constant, not worked out from the clock; `isStale` compares the stored round
   * with it.
   */
  static getCurTimeRound(): number {
    return TWIN_ROUND;
  }

  static getLotteryCount(): number {
    return this.lotteryCount;
  }

  static onWheelInfoSync(record: Partial<TwinRecord>): void {
    this.takeKept(record);
  }

  // ---- draws ----

  static isCostEnough(round: number, bMultiple: boolean, primaryOnly = false): boolean {
    return canPayDraw(baseConfigOf(this.wheel, round), bMultiple, primaryOnly);
  }

  static isTakedBigReward(round: number): boolean {
    const config = baseConfigOf(this.wheel, round);
    // Goes by what the player owns now, so a grand prize item got elsewhere counts as well.
    return !!config && mgrItems.getItemAmount(config.bigRewardItemId) > 0;
  }

  /** The caller shows the results. */
  static doLottery(round: number, bMultiple: boolean, callback: DrawDone<TwinResult>): void {
    const fail = () => callback(false, []);
    // `??` and not `||`: an empty string is an objection without words, and the cost message must
    // not replace it.
    const objection =
      this.objectionToRound(round) ?? (this.isCostEnough(round, bMultiple) ? undefined : '消耗不足！');
    if (this.refuses(objection, fail)) return;
    request(
      `${this.wheel.stem}_lottery`,
      { round, bMultiple },
      { failTip: DRAW_FAILED, onOk: (draws) => callback(true, this.takeDraws(draws)), onFail: fail },
    );
  }

  /** A result that comes after a failure was reported is reported too. */
  static doLotteryAd(callback: DrawDone<TwinResult>): void {
    const fail = () => callback(false, []);
    if (this.refuses(this.hasFreeDraw() ? undefined : '今日广告次数已用完！', fail)) return;
    // Set before the ad starts, so that a failed ad and the push both find it.
    this.onFreeDrawn = callback;
    // A watched ad reports nothing here, because the push brings the result. After a failure the
    // callback stays in place for a late one.
    mgrGame.watchAd(this.wheel.adEventId, (ok) => ok || this.onFreeDrawn?.(false, []));
  }

  static debugLottery(round: number, count: number): void {
    request(
      `debug_${this.wheel.stem}_lottery`,
      { round, count },
      {
        failTip: DRAW_FAILED,
        // The grand prize counts are split off, so that `takeDraws` gets just the results and the
        // record fields.
        onOk: ({ bigRewardCountInfos = {}, ...draws }) => {
          const hits: Record<number, number> = {};
          // Counts the hits per slot: turn ids 3, 7, 3 give { 3: 2, 7: 1 }.
          for (const { turnId } of this.takeDraws(draws)) hits[turnId] = (hits[turnId] ?? 0) + 1;
          const bigRewards = Object.values(bigRewardCountInfos).reduce((sum, times) => sum + times, 0);
          console.log('抽奖 结果！', hits);
          console.log('抽奖 大奖次数', bigRewards);
          console.log('抽奖 大奖信息', bigRewardCountInfos);
        },
      },
    );
  }

  // ---- cumulative rewards ----

  static getLotteryCountOneTurn(round: number): number {
    return turnLengthOf(this.wheel, round);
  }

  /**
   * Progress within the current turn, not draws still to go: a reward can be claimed once this
   * reaches its `needCount`.
   */
  static getRestLotteryCount(round: number): number {
    const { lotteryCount, takedTurnCount } = this;
    return drawsInTurn(this.wheel, { round, lotteryCount, takedTurnCount });
  }

  static isTakedAddReward(round: number, addId: number): boolean {
    // Ids are compared as strings, so 3 matches '3'. For a round other than the stored one the
    // answer is false.
    return round === this.round && this.takedAddRewardIds.map(String).includes(String(addId));
  }

  static canTakeAddReward(round: number, addId: number): boolean {
    return this.objectionToClaim(round, addId) === undefined;
  }

  static isHaveAddCanTake(round: number): boolean {
    return addRewardsOf(this.wheel, round).some(({ id }) => this.canTakeAddReward(round, id));
  }

  static doTakeAddReward(round: number, addId: number, callback?: (ok: boolean) => void): void {
    if (this.refuses(this.objectionToClaim(round, addId), () => callback?.(false))) return;
    // Stores all of the reply but the rewards, and hands those back to `claim`.
    const take = ({ rewards, ...record }: { rewards?: TwinResult['rewards'] }) => {
      this.takeKept(record);
      return rewards;
    };
    claim(`${this.wheel.stem}_take_add_reward`, { round, addId }, { take }, callback);
  }

  // ---- red points ----

  static hasRedPoint(bMultiple: boolean, round?: number): boolean {
    // `||` makes a round of 0 count as left out, so the stored round is used.
    return this.isCostEnough(round || this.round, bMultiple);
  }

  static hasBoxRedPoint(): boolean {
    return mgrPlayMethod.isPlayMethodUnlocked(this.feature) && this.getRedPointAmount() > 0;
  }

  protected static override countRedPoints(): number {
    // Adds up to 1 at most, however many of the three reasons hold.
    return Number(this.hasRedPoint(false) || this.hasRedPoint(true) || this.isHaveAddCanTake(this.round));
  }

  protected static override getWatchedItemIds(): (string | undefined)[] {
    // The paid item of a single draw and the free-draw item. Either may be undefined, for instance
    // while the round has no config.
    return [baseConfigOf(this.wheel, this.round)?.consumeOneTimes[0], freeDrawItemOf(this.wheel)];
  }

  // ---- the server ----

  protected static override isStale(): boolean {
    return this.getCurTimeRound() !== this.round;
  }

  protected static override sync(done: () => void): void {
    request(
      `${this.wheel.stem}_info_sync_request`,
      {},
      { onOk: (record) => this.onWheelInfoSync(record), done },
    );
  }

  protected static hasFreeDraw(): boolean {
    return AdManager.getRemainCount(this.wheel.adEventId) > 0;
  }

  protected static onFreeDraw(draws: Partial<TwinDraws>, code: number): void {
    const callback = this.onFreeDrawn;
    // With no draw waiting, the push is dropped and its counts are not stored.
    if (!callback) return;
    if (code !== SERVER_ERROR_CODE.SUCCESS) {
      // The callback is kept after a failure, so a later success still reaches the page.
      callback(false, []);
      return;
    }
    // Cleared before the call, so a second push is ignored and the callback may start a new free
    // draw.
    this.onFreeDrawn = undefined;
    callback(true, this.takeDraws(draws));
  }

  private static takeDraws({ results = [], ...counts }: Partial<TwinDraws>): TwinResult[] {
    // Stored first, so a caller that refreshes on the results already sees the new counts.
    this.takeKept(counts);
    return results;
  }

  private static objectionToRound(round: number): string | undefined {
    if (round !== this.round) return '活动已结束';
    return baseConfigOf(this.wheel, round) ? undefined : '';
  }

  /**
   * Returns the first reason against a claim, or undefined if there is none. An empty string still
   * blocks it. With 12 draws in the turn and a `needCount` of 20 it objects; at 20 it lets the
   * claim through.
   */
  private static objectionToClaim(round: number, addId: number): string | undefined {
    const objection = this.objectionToRound(round);
    if (objection !== undefined) return objection;
    if (this.isTakedAddReward(round, addId)) return '已领取';
    const reward = addRewardOf(this.wheel, round, addId);
    if (!reward) return '';
    return this.getRestLotteryCount(round) < reward.needCount ? '未到领取条件' : undefined;
  }
}
