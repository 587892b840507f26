/*
 * Keeps a counter of side bar days for the account and lets each day's reward be claimed once. A
 * launch result from the SDK raises the counter at most once a day, and a row of the login reward
 * table can be claimed when the counter has reached its id. A result that comes before the record
 * is loaded is remembered and sent again from `onLoad`. Changes are saved before rewards are given
 * or panels are told.
 */
import { db } from '../config/db';
import { COP_DB_ID } from '../config/ids/COP_DB_ID';
import { Panels } from '../config/Panels';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { kept } from '../core/managers/managerRecord';
import { mgrGameTimer } from '../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { CopManager } from '../net/CopManager';
import { ViewManager } from '../ui/views/ViewManager';
import { giveLocalReward } from './localReward';

/** Counts the days on which the game was entered from the host's side bar. */
export class mgrStartReward extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrStartReward';

  static startRewardDay = 0;
  static receivedRewardIds: number[] = [];
  /**
   * The time of the last counted entry, not of the last claim.
   */
  static lastStartRewardTime = 0;

  static override readonly recordFields = kept(this, {
    startRewardDay: 'localAccount',
    receivedRewardIds: 'localAccount',
    lastStartRewardTime: 'localAccount',
  });

  /**
   * Until `onLoad` has run, the fields hold defaults, and counting on them would be lost or would
   * overwrite the record.
   */
  private static bLoaded = false;
  private static bToldEarly = false;

  /** The host tells of the launch during the login, before there is a record or a module that listens. */
  static override init(): void {
    super.init();
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_LAUNCH_REWARD_RESULT]: () => {
        if (this.bLoaded) this.tryAddStartRewardDay();
        else this.bToldEarly = true;
      },
    });
  }

  static override onLoad(): void {
    super.onLoad();
    this.bLoaded = true;
    if (!this.bToldEarly) return;
    this.bToldEarly = false;
    // The message goes out again for everyone, not just this class, so channel modules that missed
    // the first one hear it too. `bLoaded` is already true, so the listener above now counts the
    // day.
    MsgHandler.sendMsg(BaseMsg.SDK_LAUNCH_REWARD_RESULT);
  }

  static isStartRewardOpen(): boolean {
    return CopManager.getBooleanValue(COP_DB_ID.b_show_start_reward);
  }

  /**
   * With the counter at 2, the first entry on a new day makes it 3, and a second entry that day
   * fails `isNextDay` and leaves it at 3. Missed days do not set it back.
   */
  static tryAddStartRewardDay(): void {
    const now = mgrGameTimer.getRealWorldTime();
    if (!this.isStartRewardOpen() || !mgrGameTimer.isNextDay(this.lastStartRewardTime, now)) return;
    this.lastStartRewardTime = now;
    this.startRewardDay++;
    this.saveRecord();
  }

  static openStartRewardPanel(): void {
    ViewManager.openPanel(
      this.startRewardDay > 0 ? Panels.PanelWeiXinStartLogin : Panels.PanelWeiXinStartReward,
    );
  }

  /**
   * Day ids are thresholds: with the counter at 3, ids 1 to 3 can be claimed and 4 cannot.
   */
  static isCanReceiveReward(dayId: number): boolean {
    return this.startRewardDay >= dayId;
  }

  static isStartRewardReceived(dayId: number): boolean {
    return this.receivedRewardIds.includes(dayId);
  }

  static receivedStartReward(dayId: number): void {
    const row = db.get_from_weixin_login_reward_db(dayId, true);
    if (!row || !this.isCanReceiveReward(dayId) || this.isStartRewardReceived(dayId)) return;
    // The id is recorded before the reward is handed out, so a repeated call stops at the check
    // above. The message comes last, because the open panel redraws from `receivedRewardIds`.
    this.receivedRewardIds.push(dayId);
    this.saveRecord();
    giveLocalReward([row.reward], FrameworkAdapter.ITEM_CHANGE_REASON_LAUNCH_REWARD);
    MsgHandler.sendMsg(MESSAGE.MSG_RECEIVE_START_REWARD);
  }
}
