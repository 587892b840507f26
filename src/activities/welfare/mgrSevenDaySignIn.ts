/*
 * Lets a role sign in day by day and take an extra reward for each signed day. What a day shows is
 * derived from one server record and the clock by the functions of signRules, so nothing else has
 * to be kept in step. Both kinds of claim end in `claimDay`, which stores the record of the reply
 * and then announces the change. A record that the days have overtaken is stale and is fetched
 * again by `sync`.
 */
import { ChannelManager } from '../../channel/ChannelManager';
import { FREE_TYPE } from '../../config/Const';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { mgrGame } from '../../login/mgrGame';
import { claim } from '../../net/claim';
import { refuseWithTip } from '../../net/operation';
import { request } from '../../net/request';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrTip } from '../../ui/feedback/mgrTip';
import {
  E_SIGN_IN_STATE,
  type E_SIGN_TURN_TYPE,
  extraStateOf,
  FIRST_SIGN_RECORD,
  SIGN_DAYS,
  type SignInRecord,
  signDayOf,
  signStateOf,
  turnTypeOf,
} from './signRules';

export { E_SIGN_IN_STATE, E_SIGN_TURN_TYPE } from './signRules';

/**
 * Both claims answer with the whole record, not with a change to it.
 */
type Signed = { signInRecord: SignInRecord; itemDatas: ItemStack[] };
type Done = (ok: boolean) => void;

declare module '../../net/Protocol' {
  interface Protocol {
    sign_sync(): SignInRecord;
    sign_in(param: { dayIndex: number }): Signed;
    sign_extra(param: { dayIndex: number }): Signed;
  }
  interface RoleRecords {
    mgrSevenDaySignIn: RoleRecordOf<typeof mgrSevenDaySignIn>;
  }
}

/** A reward for each day of a round of seven, and an extra one for an ad or a share. The server moves the days on. */
export class mgrSevenDaySignIn extends SyncedRecordManager {
  static override readonly RECORD_KEY: string = 'mgrSevenDaySignIn';
  protected static override readonly bSyncsNextTick = true;

  /**
   * Starts as the shared constant, so replace the record as a whole: a write to its fields would
   * change the default as well.
   */
  static signInRecord: SignInRecord = FIRST_SIGN_RECORD;

  static override readonly recordFields = kept(this, { signInRecord: 'serverRole' });

  static isSignedToday(): boolean {
    // Two times belong to the same day when they lead to the same reset. With `<=`, a signing time
    // ahead of the clock counts as signed too. Both functions are called without their object
    // here, so they must not rely on `this`.
    const { lastSignTime } = this.signInRecord;
    const { getDailyResetTime, getRealWorldTime } = mgrGameTimer;
    return !!lastSignTime && getDailyResetTime(getRealWorldTime()) <= getDailyResetTime(lastSignTime);
  }

  static getCursorSignIdx(): number {
    return this.signInRecord.lastSignIndex;
  }

  static getExtraCursorSignIdx(): number {
    return this.signInRecord.extraSignIndex;
  }

  static getSignState(dayIndex: number): E_SIGN_IN_STATE {
    return signStateOf(this.signInRecord, this.isSignedToday(), dayIndex);
  }

  static getExtraState(dayIndex: number): E_SIGN_IN_STATE {
    return extraStateOf(this.signInRecord, this.isSignedToday(), dayIndex);
  }

  static getCurTurnType(): E_SIGN_TURN_TYPE {
    return turnTypeOf(this.signInRecord);
  }

  /**
   * Day indices start at 0 and the table's days at 1: index 0 reads day 1. The row can be missing,
   * which callers have to allow for.
   */
  static getDayIndexCfg(dayIndex: number) {
    return signDayOf(this.signInRecord, dayIndex);
  }

  /** Where nothing can be shared, an ad stands in. */
  static getExtraType(dayIndex: number): FREE_TYPE {
    // A day without a row or without a type of its own counts as an ad.
    const type = this.getDayIndexCfg(dayIndex)?.extraType ?? FREE_TYPE.WATCH_AD;
    return type === FREE_TYPE.SHARE && !ChannelManager.channelInfo.isShareEnabled ? FREE_TYPE.WATCH_AD : type;
  }

  /** False when nothing has been sent. */
  static doSignIn(dayIndex: number, callback?: Done): boolean {
    const state = this.getSignState(dayIndex);
    if (state !== E_SIGN_IN_STATE.CanSign)
      return refuseWithTip(state === E_SIGN_IN_STATE.Signed ? '已签到' : '未到时间', callback);
    this.claimDay(CLIENT_2_SERVER_CMD.SIGN_IN, dayIndex, '签到失败', callback);
    return true;
  }

  /** Does not call back when the ad or the share fails. */
  static doExtraSignIn(dayIndex: number, callback?: Done): void {
    const refusal = this.refusalOfExtra(dayIndex);
    if (refusal) {
      refuseWithTip(refusal, callback);
      return;
    }
    // Runs only after the ad or the share has succeeded, so a player who backs out sends nothing
    // and can try again. Within this method the name hides the imported `claim`.
    const claim = () => this.claimDay(CLIENT_2_SERVER_CMD.SIGN_EXTRA, dayIndex, '额外奖励领取失败', callback);
    if (this.getExtraType(dayIndex) === FREE_TYPE.WATCH_AD) {
      const adEventId = this.getDayIndexCfg(dayIndex)?.adEventId ?? '';
      mgrGame.watchAd(adEventId, (ok) => ok && claim(), '视频触发失败！');
    } else
      SdkBridgeQVSDKV7.openShare(null, null, null, null, '', '', ({ code }) =>
        code === 1 ? claim() : mgrTip.showMsgTip('分享失败'),
      );
  }

  /** The count goes by the clock, so it is not cached. */
  static override getRedPointAmount(): number {
    // An extra reward still waiting does not raise the count; only the day's signing does.
    return Number(mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.SIGN) && !this.isSignedToday());
  }

  protected static override isStale(): boolean {
    const { lastSignTime, lastSignIndex } = this.signInRecord;
    // A role that has never signed has no day to move on from.
    if (!lastSignTime) return false;
    return (
      lastSignIndex === SIGN_DAYS || mgrGameTimer.isNextDay(lastSignTime, mgrGameTimer.getRealWorldTime())
    );
  }

  protected static override sync(done: () => void): void {
    request(CLIENT_2_SERVER_CMD.SIGN_SYNC, null, {
      onOk: (_, { data }) => {
        // The record is stored before the message goes out, so that listeners read the new state.
        this.takeKept({ signInRecord: data ?? undefined });
        MsgHandler.sendMsg(MESSAGE.ON_SIGN_STATE_CHANGED);
      },
      done,
    });
  }

  /**
   * Answers the tip to show, or null when the reward can be claimed. With the cursor at 2, day 1
   * is already taken and day 3 has to wait for day 2. At the cursor itself the one obstacle left
   * is that the day is not signed yet.
   */
  private static refusalOfExtra(dayIndex: number): string | null {
    const cursor = this.getExtraCursorSignIdx();
    if (dayIndex !== cursor) return dayIndex < cursor ? '已领取' : '请先领取上一个奖励';
    return this.getExtraState(dayIndex) === E_SIGN_IN_STATE.CanSign ? null : '请先签到！';
  }

  private static claimDay(
    cmd: 'sign_in' | 'sign_extra',
    dayIndex: number,
    failTip: string,
    callback?: Done,
  ): void {
    // Serves success and failure alike. The data of a failure may lack the record, the items or
    // both, hence `Partial`.
    const take = ({ signInRecord, itemDatas }: Partial<Signed>) => {
      this.takeKept({ signInRecord });
      // Also after a refusal: a screen that has stood open over night shows the wrong day.
      if (signInRecord) MsgHandler.sendMsg(MESSAGE.ON_SIGN_STATE_CHANGED);
      return itemDatas;
    };
    // The player would have to watch another ad to ask again.
    const persistent = cmd === CLIENT_2_SERVER_CMD.SIGN_EXTRA;
    claim(
      cmd,
      { dayIndex },
      { failTip, persistent, take, onFail: (_, { data }) => take(data ?? {}) },
      callback,
    );
  }
}
