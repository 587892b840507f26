/*
 * Holds the role's state on the pet wheel and turns the player's actions into server requests.
 * Actions are checked locally first, and an objection ends them with a tip or a failed callback.
 * Replies and pushes are stored through takeKept, after which the getters and red points read the
 * new values. The current round is computed from the clock and compared with the stored one to
 * tell when the record must be fetched again.
 */
import { E_BASE_TASK_STATE } from '../../../activities/tasks/baseTaskTypes';
import { mgrBaseTask } from '../../../activities/tasks/mgrBaseTask';
import { db } from '../../../config/db';
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { getTimeByParam } from '../../../core/helpers/calendar';
import { kept, type RoleRecordOf } from '../../../core/managers/managerRecord';
import { mgrGameTimer } from '../../../core/managers/mgrGameTimer';
import type { PushHandlers } from '../../../core/managers/WillResetRecordManager';
import { canAfford } from '../../../items/costs';
import type { ItemStack } from '../../../items/itemTypes';
import { mgrGame } from '../../../login/mgrGame';
import { claim } from '../../../net/claim';
import { request } from '../../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../../net/SERVER_CMDS';
import { mgrPet } from '../../../pets/mgrPet';
import { mgrPlayMethod } from '../../../role/mgrPlayMethod';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { mgrPayCurrency } from '../../pay/mgrPayCurrency';
import { canPayDraw } from '../drawCosts';
import { RoundWheelManagerBase } from '../RoundWheelManagerBase';
import type { DrawDone } from '../WheelManagerBase';
import { freshTaskInfos, type PetTaskInfos, petRoundAt, petWheelConfig } from './petWheelRules';

export type PetWheelRecord = RoleRecordOf<typeof mgrPetWheel>;

interface DailyReward {
  taskInfos: PetTaskInfos;
  rewards: ItemStack[];
}

declare module '../../../net/Protocol' {
  interface Protocol {
    pet_wheel_info_sync_request(param: Empty): PetWheelRecord;
    pet_wheel_set_up_item(param: { itemId: string }): { curUpItemId: string };
    pet_wheel_lottery(param: {
      round: number;
      bMultiple: boolean;
    }): Pick<PetWheelRecord, 'baodiCount' | 'eggSpineIdx' | 'eggNameIdx'> & { results: ItemStack[] };
    pet_wheel_ad_get_daily_reward(param: Empty): DailyReward;
    pet_wheel_buy_daily_reward(param: Empty): DailyReward;
    pet_wheel_obtain_daily_task_reward(param: { taskId: string }): DailyReward;
  }
  interface Pushes {
    pet_wheel_info_sync: PetWheelRecord;
  }
  interface RoleRecords {
    mgrPetWheel: PetWheelRecord;
  }
}

type Done = (ok: boolean) => void;

const SPRINT_GIFT_PAGE = 1;
/**
 * doLottery compares its objection with this constant to recognise a shortage, so objectionToDraw
 * must return this same text.
 */
const TOO_POOR = '消耗不足！';

/** The wheel that hatches eggs. In each round the player chooses the ascension item that it favours. */
export class mgrPetWheel extends RoundWheelManagerBase {
  static override readonly RECORD_KEY: string = 'mgrPetWheel';

  /** Empty until it is chosen. */
  static curUpItemId = '';
  static eggSpineIdx = 0;
  static eggNameIdx = 0;
  /**
   * Zero counts stand in until a record brings the real ones.
   */
  static taskInfos = freshTaskInfos(0);

  /**
   * The reply types pick their fields from PetWheelRecord, which is derived from this class, so
   * renaming a field here also touches the protocol.
   */
  static override readonly recordFields = kept(this, {
    round: 'serverRole',
    curUpItemId: 'serverRole',
    eggSpineIdx: 'serverRole',
    eggNameIdx: 'serverRole',
    baodiCount: 'serverRole',
    taskInfos: 'serverRole',
    bJumpEff: 'localRole',
  });

  protected static override readonly pushes: PushHandlers = {
    pet_wheel_info_sync: (record) => this.onWheelInfoSync(record),
  };

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_BASE_TASK_UPDATE]: () => this.onMsgBaseTaskUpdate() });
  }

  static onMsgBaseTaskUpdate(): void {
    // A finished task can make a reward claimable, which isDailyRedPoint takes into account.
    this.setRedPointDirty();
  }

  static onWheelInfoSync(record: Partial<PetWheelRecord>): void {
    // Store before sending, so that listeners which read the getters see the new record.
    this.takeKept(record);
    MsgHandler.sendMsg(MESSAGE.MSG_PET_WHEEL_UPDATE_UI);
  }

  static get baseConfig() {
    return petWheelConfig();
  }

  static getCurTimeRound(): number {
    // This is the round by the clock; the field round is the one last stored, and isStale compares
    // the two.
    return presentRound().round;
  }

  static getCurRoundBeginEndTime(): { begin: number; end: number } {
    const { begin, end } = presentRound();
    return { begin, end };
  }

  static getCurUpItemId(): string {
    return this.curUpItemId;
  }

  static getEggSpineIdx(): number {
    return this.eggSpineIdx;
  }

  static getEggNameIdx(): number {
    return this.eggNameIdx;
  }

  static getTaskInfos(): PetTaskInfos {
    return this.taskInfos;
  }

  // ---- draws ----

  static doSetUpItem(itemId: string, callback?: Done): void {
    const fail = () => callback?.(false);
    // Nothing is sent when an objection stands; the callback then hears false.
    if (this.refuses(this.objectionToUpItem(itemId), fail)) return;
    request(
      CLIENT_2_SERVER_CMD.PET_WHEEL_SET_UP_ITEM,
      { itemId },
      {
        exclusive: true,
        failTip: '设定up物品失败！',
        onOk: (reply) => this.takeKept(reply),
        done(ok) {
          // The callback runs on success and on failure, while the tip and the message below
          // follow success alone.
          callback?.(ok);
          if (!ok) return;
          mgrTip.showMsgTip('设定up物品成功');
          MsgHandler.sendMsg(MESSAGE.MSG_PET_WHEEL_UP_UI);
        },
      },
    );
  }

  static isLotteryCostEnough(bMultiple: boolean, primaryOnly = false): boolean {
    return canPayDraw(this.baseConfig, bMultiple, primaryOnly);
  }

  /** The caller shows the results. */
  static doLottery(round: number, bMultiple: boolean, callback: DrawDone<ItemStack>): void {
    const fail = () => callback(false, []);
    // The objection is kept in a variable because its text decides below whether the gift panel is
    // offered.
    const objection = this.objectionToDraw(round, bMultiple);
    if (this.refuses(objection, fail)) {
      // Only a lack of currency leads to the gift panel; a full pet bag or an ended round does
      // not.
      if (objection === TOO_POOR) mgrPayCurrency.tryShowPetSprintPanel(SPRINT_GIFT_PAGE);
      return;
    }
    request(
      CLIENT_2_SERVER_CMD.PET_WHEEL_LOTTERY,
      { round, bMultiple },
      {
        failTip: '孵化失败！',
        // The results go to the caller and the remaining fields into the record, which is updated
        // before the callback runs. A reply without results yields an empty list.
        onOk: ({ results = [], ...record }) => {
          this.takeKept(record);
          callback(true, results);
        },
        onFail: fail,
      },
    );
  }

  // ---- what each day brings ----

  static isCanAdDailyReward(showTip = false): boolean {
    const [, limit] = this.baseConfig.taskRewardAdAbount;
    // The comparison yields either false or the text. With a limit of 3, an adCount of 3 gives the
    // text and so a refusal, while 2 gives false and is allowed.
    return allows(this.taskInfos.adCount >= limit && '广告次数已用完，请明日再来！', showTip);
  }

  static doAdGetDailyReward(callback?: Done): void {
    const fail = () => callback?.(false);
    if (!this.isCanAdDailyReward(true)) {
      fail();
      return;
    }
    // A copy is made, so the extra option applies to the ad claim and leaves the shared dailyClaim
    // unchanged.
    const options = { ...this.dailyClaim, persistent: true };
    const ask = () => claim(CLIENT_2_SERVER_CMD.PET_WHEEL_AD_GET_DAILY_REWARD, {}, options, callback);
    const [adEventId] = this.baseConfig.taskRewardAdAbount;
    // The claim is sent only once the ad reports success; otherwise the callback gets false.
    mgrGame.watchAd(adEventId, (ok) => (ok ? ask() : fail()));
  }

  static isCanBuyDailyReward(showTip = false): boolean {
    const [costId, cost, limit] = this.baseConfig.taskRewardBuyAbount;
    // The limit is tested before the price, and the second test is skipped when the first fails,
    // so at most one tip appears.
    return (
      allows(this.taskInfos.buyCount >= limit && '今日次数已用完，请明日再来！', showTip) &&
      allows(!canAfford([costId, cost]) && TOO_POOR, showTip)
    );
  }

  static doBuyDailyReward(callback?: Done): void {
    if (this.isCanBuyDailyReward(true))
      claim(CLIENT_2_SERVER_CMD.PET_WHEEL_BUY_DAILY_REWARD, {}, this.dailyClaim, callback);
    else callback?.(false);
  }

  static getDailyTaskState(taskId: string): E_BASE_TASK_STATE {
    const task = db.get_from_pet_wheel_task_db(taskId, true);
    // A task id without a row counts as locked.
    return task ? mgrBaseTask.getBaseTaskState(task.baseTaskId) : E_BASE_TASK_STATE.locked;
  }

  static isObtainainedDailyTaskReward(taskId: string): boolean {
    // Both sides become strings, so a stored 7 still matches the id '7'.
    return this.taskInfos.bTakedRewardIds.map(String).includes(String(taskId));
  }

  static isCanObtainDailyTaskReward(taskId: string): boolean {
    return !this.objectionToTask(taskId);
  }

  static doGetDailyTaskReward(taskId: string, callback?: Done): void {
    // The same objections decide here and in isCanObtainDailyTaskReward, so what lights the red
    // point is also what can be claimed.
    if (this.refuses(this.objectionToTask(taskId), () => callback?.(false))) return;
    claim(CLIENT_2_SERVER_CMD.PET_WHEEL_OBTAIN_DAILY_TASK_REWARD, { taskId }, this.dailyClaim, callback);
  }

  static isHaveCanTake(): boolean {
    return Object.keys(db.get_pet_wheel_task_db()).some((id) => this.isCanObtainDailyTaskReward(id));
  }

  // ---- red points ----

  /** A draw that only the secondary price can pay lights no red point. */
  static isCanLottery(bMultiple: boolean): boolean {
    return this.isLotteryCostEnough(bMultiple, true);
  }

  static isDailyRedPoint(): boolean {
    // Called without showTip, the ad check stays silent, as a red point must not raise tips.
    return this.isHaveCanTake() || this.isCanAdDailyReward();
  }

  static hasBoxRedPoint(): boolean {
    // A locked play method hides the point even if something could be claimed.
    return mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.WISH_LOTTERY) && this.getRedPointAmount() > 0;
  }

  protected static override countRedPoints(): number {
    // Several reasons still make one point: the result is 0 or 1.
    return Number(this.isCanLottery(true) || this.isCanLottery(false) || this.isDailyRedPoint());
  }

  protected static override getWatchedItemIds(): string[] {
    const { consumeOneTimes, consumeOneTimesSecondary, taskRewardBuyAbount } = this.baseConfig;
    // These are the item ids at the head of each price: both draw currencies and the cost of the
    // daily purchase. A new price that affects the red point or the purchase belongs here too.
    return [consumeOneTimes[0], consumeOneTimesSecondary[0], taskRewardBuyAbount[0]];
  }

  // ---- the server ----

  protected static override isStale(): boolean {
    // Either a new round or a new day makes the record outdated, since the daily counts in
    // taskInfos belong to one day.
    return (
      this.getCurTimeRound() !== this.round ||
      mgrGameTimer.isNextDay(this.taskInfos.dailyStartTime, mgrGameTimer.getRealWorldTime())
    );
  }

  protected static override sync(done: () => void): void {
    request(
      CLIENT_2_SERVER_CMD.PET_WHEEL_INFO_SYNC_REQUEST,
      {},
      { onOk: (record) => this.onWheelInfoSync(record), done },
    );
  }

  private static readonly dailyClaim = {
    failTip: '领取失败！',
    // Stores the new daily counts and hands the rewards back to claim.
    take: ({ taskInfos, rewards }: Partial<DailyReward>) => {
      this.takeKept({ taskInfos });
      return rewards;
    },
  };

  private static objectionToUpItem(itemId: string): string | undefined {
    // A choice cannot be replaced while curUpItemId is set; it must become empty first.
    if (this.curUpItemId) return '当前已设定up物品';
    return this.baseConfig.bigRewardItemIds.includes(itemId) ? undefined : '设定的物品不在预设之内';
  }

  private static objectionToDraw(round: number, bMultiple: boolean): string | undefined {
    // The price is tested last, so the shortage text, and with it the gift panel, appears only
    // when nothing else prevents the draw.
    if (!this.curUpItemId) return '请先设定up物品';
    if (round !== this.round) return '活动已结束';
    if (mgrPet.isPetFull()) return '宠物已满，请先整理宠物';
    return this.isLotteryCostEnough(bMultiple) ? undefined : TOO_POOR;
  }

  private static objectionToTask(taskId: string): string | undefined {
    // An already claimed task is reported as such before its row or state is looked at.
    if (this.isObtainainedDailyTaskReward(taskId)) return '已领取过！';
    if (!db.get_from_pet_wheel_task_db(taskId, true)) return '任务不存在！';
    return this.getDailyTaskState(taskId) === E_BASE_TASK_STATE.Finished ? undefined : '任务未完成！';
  }
}

function presentRound() {
  // The clock gives seconds and petRoundAt wants milliseconds. With a turnTime of 7 and three big
  // rewards, day 15 after the start falls in round 2, which begins on day 14 and ends on day 20;
  // day 22 is round 0 again.
  return petRoundAt(mgrGameTimer.getRealWorldTime() * 1000, getTimeByParam(...petWheelConfig().timeBegin));
}

/**
 * Turns an objection into a yes or no, and shows its text only if asked to.
 */
function allows(objection: string | false, showTip: boolean): boolean {
  if (objection && showTip) mgrTip.showMsgTip(objection);
  return !objection;
}
