/*
 * Holds the role's state on the skin wheel and performs its draws. The server's record brings the
 * activity stage, the draw count and the ids already won; skin2Rules works out from the role which
 * draw comes next and which prizes are gone. A draw passes the objections and then the price check
 * before it is sent, and its reply updates the record before the caller hears of it. The red point
 * uses the same two checks, so it lights when a draw would be sent.
 */
import { mgrActivity } from '../../../activities/schedule/mgrActivity';
import { isOutOfStep } from '../../../activities/schedule/scheduleRules';
import { ACTIVITY_ID, ACTIVITY_STAGE } from '../../../config/Const';
import { db } from '../../../config/db';
import { Panels } from '../../../config/Panels';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../../core/managers/managerRecord';
import type { PushHandlers } from '../../../core/managers/WillResetRecordManager';
import { canAfford } from '../../../items/costs';
import type { ItemStack } from '../../../items/itemTypes';
import { request } from '../../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../../net/SERVER_CMDS';
import { ownRole } from '../../../role/ownRole';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { ViewManager } from '../../../ui/views/ViewManager';
import { type DrawDone, WheelManagerBase } from '../WheelManagerBase';
import { isGone, mostDrawsOf, nextDrawOf, priceOf, type Skin2Draw, skin2Prizes } from './skin2Rules';

export type Skin2Record = RoleRecordOf<typeof mgrSkin2Wheel>;

interface Skin2Result {
  rewards: ItemStack[];
}

declare module '../../../net/Protocol' {
  interface Protocol {
    skin2_wheel_info_sync_request(param: Empty): Skin2Record;
    skin2_wheel_lottery(
      param: Empty,
    ): Pick<Skin2Record, 'lotteryCount' | 'takedRewardIds'> & { results: Skin2Result[] };
  }
  interface Pushes {
    skin2_wheel_info_sync: Skin2Record;
  }
  interface RoleRecords {
    mgrSkin2Wheel: Skin2Record;
  }
}

const SPRINT_GIFT_PAGE = 1;

/** The wheel of the schedule: each prize is won once, and each draw costs more than the one before. */
export class mgrSkin2Wheel extends WheelManagerBase {
  static override readonly RECORD_KEY: string = 'mgrSkin2Wheel';

  static activityStage: ACTIVITY_STAGE = ACTIVITY_STAGE.INIT;
  static activityPeriod = 0;
  /**
   * The getters and isActivityOpen read this stage and the period below, not the pair above.
   */
  static activityStageNew: ACTIVITY_STAGE = ACTIVITY_STAGE.INIT;
  static activityPeriodNew = 0;
  static lotteryCount = 0;
  static takedRewardIds: number[] = [];

  static override readonly recordFields = kept(this, {
    activityStage: 'serverRole',
    activityPeriod: 'serverRole',
    activityStageNew: 'serverRole',
    activityPeriodNew: 'serverRole',
    lotteryCount: 'serverRole',
    takedRewardIds: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    skin2_wheel_info_sync: (record) => this.onInfoSync(record),
  };

  static onInfoSync(record: Partial<Skin2Record>): void {
    // The record is stored first, because the page rereads this class when the message arrives.
    this.takeKept(record);
    MsgHandler.sendMsg(MESSAGE.MSG_SKIN2_WHEEL_UPDATE_UI);
  }

  static get baseConfig() {
    return db.get_from_skin2_wheel_base_config_db(1);
  }

  static isActivityOpen(): boolean {
    return this.activityStageNew === ACTIVITY_STAGE.IN_PROGRESS;
  }

  static getActivityStage(): ACTIVITY_STAGE {
    return this.activityStageNew;
  }

  static getActivityPeriod(): number {
    return this.activityPeriodNew;
  }

  static getLotteryCount(): number {
    return this.lotteryCount;
  }

  static getTakedRewardIds(): number[] {
    return this.takedRewardIds;
  }

  static isTakedReward(prizeId: number): boolean {
    const prize = db.get_from_skin2_wheel_reward_db(prizeId, true);
    // An id without a row counts as not won.
    return !!prize && isGone(ownRole, prize);
  }

  static getMaxLotteryCount(): number {
    return mostDrawsOf(ownRole);
  }

  static getCurrentLotteryConfig(): Skin2Draw | null {
    return nextDrawOf(ownRole);
  }

  static isLotteryCostEnough(): boolean {
    const draw = this.getCurrentLotteryConfig();
    // False as well when no further draw is configured.
    return !!draw && canAfford(priceOf(draw));
  }

  static getBigRewardId(): number {
    // The first prize flagged as big wins; without one the id is 0.
    return skin2Prizes().find(({ bBigReward }) => bBigReward)?.id ?? 0;
  }

  static doLottery(callback?: DrawDone<Skin2Result>): void {
    const fail = () => callback?.(false, []);
    if (this.refuses(this.objectionToDraw(), fail)) return;
    // The price is tested apart from the objections, because a shortage opens the gift panel where
    // an objection only refuses the draw.
    if (!this.isLotteryCostEnough()) {
      fail();
      ViewManager.openPanel(Panels.PanelSprintSkin2, { page: SPRINT_GIFT_PAGE });
      return;
    }
    request(
      CLIENT_2_SERVER_CMD.SKIN2_WHEEL_LOTTERY,
      {},
      {
        exclusive: true,
        failTip: '抽奖失败！',
        onOk: ({ results = [], ...record }) => {
          // Must precede the callback, which redraws the page from the updated count and won ids.
          this.takeKept(record);
          callback?.(true, results);
          // Shows the rewards of the first result only; a reply without results passes an empty
          // list.
          mgrTip.addGotItemTips(results[0]?.rewards ?? []);
        },
        // Success has already reached the callback in onOk, so only a failure calls it here.
        done: (ok) => ok || fail(),
      },
    );
  }

  static isRedPointCanLottery(): boolean {
    return !this.objectionToDraw() && this.isLotteryCostEnough();
  }

  static hasRedPoint(): boolean {
    return this.getRedPointAmount() > 0;
  }

  protected static override countRedPoints(): number {
    return Number(this.isRedPointCanLottery());
  }

  protected static override getWatchedItemIds(): (string | undefined)[] {
    // Watches the currency of the first draw alone, so a later draw priced in another item would
    // not be covered.
    return [db.get_from_skin2_wheel_weight_db(1, true)?.cost[0]];
  }

  protected static override isStale(): boolean {
    // Compares the stored stage and period with what the schedule currently yields.
    return isOutOfStep(this, mgrActivity.calcActivityInfo(ACTIVITY_ID.WHEEL_SKIN2));
  }

  protected static override sync(done: () => void): void {
    request(
      CLIENT_2_SERVER_CMD.SKIN2_WHEEL_INFO_SYNC_REQUEST,
      {},
      { onOk: (record) => this.onInfoSync(record), done },
    );
  }

  private static objectionToDraw(): string | undefined {
    // A closed activity is reported before the draw count is compared, and a missing draw row
    // comes last. Price is left out here; callers test it through isLotteryCostEnough.
    if (!this.isActivityOpen()) return '活动暂未开放，请等待';
    if (this.lotteryCount >= this.getMaxLotteryCount()) return '所有奖励已领取';
    return this.getCurrentLotteryConfig() ? undefined : '配置不存在';
  }
}
