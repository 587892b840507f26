/*
 * Keeps the player's place in the main chain as static state. `curStageId` is the pivot: what is
 * passed, unlocked, claimable or marked with a red point follows from comparing ids with it.
 * Claiming a reward or switching the potion changes the record only after the server has agreed,
 * while the selection and the fight-word switch are set here and saved at once. `onLoad` also
 * starts a timer that calls `tryUpdatePower` each second, and that method decides whether a report
 * is due.
 */
import { ACTOR_CATEGORY, ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { Timer } from '../../core/flow/Timer';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrItems } from '../../items/mgrItems';
import { isChaosStagePassed } from '../../modes/dungeons/dungeonRules';
import { request, unasked } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrRole } from '../../role/mgrRole';
import { ownRole } from '../../role/ownRole';
import { maxMultipleOf } from '../../shop/vip/vipRules';
import { mgrRank, RANK_IDS } from '../../social/ranks/mgrRank';
import { mgrTip } from '../../ui/feedback/mgrTip';
import type { ItemStack } from '../runtime/PlayerSnapShot';

/**
 * These entries merge into the shared interface at compile time, so that payloads and answers are
 * typed by their command.
 */
declare module '../../net/Protocol' {
  interface Protocol {
    game_stage_obtain_first_reward(param: { stageId: number }): { itemDatas: ItemStack[] };
    game_stage_change_use_exp_potion(): { bUseExpPotion: boolean };
    RANK_STAGE_UPLOAD_TIME(param: Empty): { curPower: number; lastTimerUploadRankTime: number };
    DEBUG_GAME_STAGE_CUR_ID(param: { stageId: number }): { curStageId: number };
  }
  interface RoleRecords {
    mgrGameStage: RoleRecordOf<typeof StageProgress>;
  }
}

const UPLOAD_GAP_S = 3600;
/** Stages above it belong to the chaos dungeon. */
const LAST_MAIN_STAGE = 10000;

/** How far the player has come in the main chain of stages, and what he has chosen there. */
export class StageProgress extends WillResetRecordManager {
  /** The first stage not yet passed. */
  static curStageId = 1;
  /**
   * Ids are kept instead of a count, because the rewards can be claimed in any order.
   */
  static obtainedFirstStageIds: number[] = [];
  static stageRevengeCount = 0;
  static lastMultiple = 1;
  static bUseExpPotion = false;
  static lastTimerUploadRankTime = 0;
  static lastUploadPower = 0;

  /** 0 until he has chosen one; a load makes that the current stage, or the last one once all are passed. */
  static curSelectStageId = 0;
  static bShowFightWord = true;

  static tempKillMonsterIdx = 0;
  static killMonsterType: ACTOR_CATEGORY = ACTOR_CATEGORY.MONSTER;
  /**
   * It guards the power report alone; the other requests here do not look at it.
   */
  static bRequesting = false;
  private static uploadTimer: Timer | null = null;

  /**
   * The record is filed under this name, which differs from that of the class. With another key,
   * records already stored would not be found.
   */
  static override get RECORD_KEY(): string {
    return 'mgrGameStage';
  }

  static override readonly recordFields = kept(this, {
    curStageId: 'serverRole',
    obtainedFirstStageIds: 'serverRole',
    stageRevengeCount: 'serverRole',
    lastMultiple: 'serverRole',
    bUseExpPotion: 'serverRole',
    lastTimerUploadRankTime: 'serverRole',
    lastUploadPower: 'serverRole',
    curSelectStageId: 'localRole',
    bShowFightWord: 'localRole',
  });

  static override onLoad(): void {
    super.onLoad();
    this.bRequesting = false;
    // Without this stop a second load would leave two timers running.
    this.uploadTimer?.stop();
    this.uploadTimer = Timer.callLoop(1, () => unasked(() => this.tryUpdatePower()), true);
  }

  static override loadRecord(): void {
    super.loadRecord();
    // This has to follow the load, so that a stored choice is kept and just a 0 is replaced.
    this.curSelectStageId ||= this.curStage;
  }

  /** The last stage once all are passed. */
  static get curStage(): number {
    // If 5 is the last stage and has been passed, `curStageId` is 6, for which there is no row,
    // and the answer is 5.
    return db.get_from_stage_db(this.curStageId, true) ? this.curStageId : this.curStageId - 1;
  }

  static isStageUnlock(stageId: number): boolean {
    // Passed stages are open and later ones closed, whatever the hero's level. The conditions
    // below are for the current stage.
    if (stageId !== this.curStageId) return stageId < this.curStageId;
    const stage = db.get_from_stage_db(stageId, true);
    if (!stage) return false;
    const [awakening = 0, level = 0] = stage.unlockLevels ?? [];
    const own = mgrRole.getAwakeningLevel();
    // Awakening counts before level. With `unlockLevels` of [2, 30], awakening 3 will do at level
    // 1, awakening 2 needs level 30, and awakening 1 is too low at any level.
    return own > awakening || (own === awakening && mgrRole.getLevel() >= level);
  }

  static isStagePassed(stageId: number): boolean {
    return stageId < this.curStageId;
  }

  static isPassStage(stageId: number): boolean {
    // Stage 10000 itself still belongs to the main chain; higher ids are looked up in the
    // dungeon's own progress.
    if (stageId <= LAST_MAIN_STAGE) return this.isStagePassed(stageId);
    return isChaosStagePassed(ownRole, stageId);
  }

  static getSelectStage(): number {
    // A stored choice may lie beyond the chain. A 9 is read as 5 while stage 5 is current, and the
    // stored value stays as it is.
    return Math.min(this.curSelectStageId, this.curStageId);
  }

  static selectStage(stageId: number): boolean {
    if (!this.isStageUnlock(stageId)) return false;
    this.curSelectStageId = stageId;
    this.saveRecord();
    return true;
  }

  static isStageSelected(stageId: number): boolean {
    return this.getSelectStage() === stageId;
  }

  static getRevengeCount(): number {
    return this.stageRevengeCount;
  }

  static getLastMultiple(): number {
    return this.lastMultiple;
  }

  static setLastMultiple(multiple: number): void {
    this.lastMultiple = multiple;
  }

  static getMaxMultiple(): number {
    return maxMultipleOf(ownRole);
  }

  static getKillMonsterIdx(): number {
    return this.tempKillMonsterIdx;
  }

  static getKillMonsterType(): ACTOR_CATEGORY {
    return this.killMonsterType;
  }

  static getShowFightWord(): boolean {
    return this.bShowFightWord;
  }

  static switchShowFightWord(): void {
    this.bShowFightWord = !this.bShowFightWord;
    this.saveRecord();
  }

  static isUseExpPotion(): boolean {
    return this.bUseExpPotion;
  }

  static changeUseExpPotion(callback?: (ok: true) => void): void {
    // A potion is needed for switching on, not for switching off. The negated comparison also
    // refuses an amount that is not a number.
    if (!this.bUseExpPotion && !(mgrItems.getItemAmount(ITEM_ID.EXP_POTION) > 0)) {
      mgrTip.showMsgTip('物品不足');
      return;
    }
    request(CLIENT_2_SERVER_CMD.GAME_STAGE_CHANGE_USE_EXP_POTION, null, {
      failTip: '操作失败！',
      // The new state is the one the server answers, not a local flip, and a missing field counts
      // as off.
      onOk: ({ bUseExpPotion = false }) => {
        this.bUseExpPotion = bUseExpPotion;
        callback?.(true);
      },
      onFail: (code) => console.log('改变是否使用经验药水生效失败', code),
    });
  }

  static isFirstRewardObtained(stageId: number): boolean {
    return this.obtainedFirstStageIds.includes(stageId);
  }

  static isFirstRewardCanObtain(stageId: number): boolean {
    return this.isPassStage(stageId) && !this.isFirstRewardObtained(stageId);
  }

  static isHaveRedPoint(): boolean {
    return this.getRedPointAmount() > 0;
  }

  protected static override countRedPoints(): number {
    const obtained = new Set(this.obtainedFirstStageIds);
    let amount = 0;
    // The current stage is not passed yet and is left out. With stage 5 current and 1, 2 and 3
    // claimed, stage 4 alone counts.
    for (let id = 1; id < this.curStageId; id++) if (!obtained.has(id)) amount++;
    return amount;
  }

  static obtainFirstStageReward(stageId: number, callback?: (ok: boolean) => void): void {
    // The claimed state is asked first, so a repeated claim gets its own message. A refusal is
    // answered here without a request.
    const refusal = this.isFirstRewardObtained(stageId)
      ? '已领取'
      : this.isPassStage(stageId)
        ? null
        : '未通关';
    if (refusal) {
      mgrTip.showMsgTip(refusal);
      callback?.(false);
      return;
    }
    request(
      CLIENT_2_SERVER_CMD.GAME_STAGE_OBTAIN_FIRST_REWARD,
      { stageId },
      {
        exclusive: true,
        failTip: '领取失败！',
        onOk: ({ itemDatas = [] }) => {
          // The id has to be in the list before the red points are counted again, or the claimed
          // stage would still be among them.
          this.obtainedFirstStageIds.push(stageId);
          mgrTip.addGotItemTips(itemDatas);
          this.setRedPointDirty();
        },
        done: callback,
      },
    );
  }

  /** Tells the server's leaderboard a changed fight power, once an hour at most. */
  static tryUpdatePower(): void {
    // On stage 1 nothing has been passed, so there is no progress to report.
    if (this.bRequesting || this.curStageId <= 1) return;
    if (mgrGameTimer.getRealWorldTime() - this.lastTimerUploadRankTime < UPLOAD_GAP_S) return;
    // The fight power is calculated last, so the timer does not cause that work each second while
    // the hour is still running.
    if (this.lastUploadPower === mgrRole.calcFightPower(mgrRole.getBatchData())) return;
    this.bRequesting = true;
    request(
      CLIENT_2_SERVER_CMD.RANK_STAGE_UPLOAD_TIME,
      {},
      {
        onOk: ({ curPower, lastTimerUploadRankTime }) => {
          // A field missing from the answer leaves the value known before.
          this.lastUploadPower = curPower ?? this.lastUploadPower;
          this.lastTimerUploadRankTime = lastTimerUploadRankTime ?? this.lastTimerUploadRankTime;
          this.clearStageRank();
        },
        // The flag is lowered after a refusal too. As the time of the last upload has not changed
        // then, the next tick tries again.
        done: () => {
          this.bRequesting = false;
        },
      },
    );
  }

  static _debugSetStageId(stageId: number, callback?: (ok: boolean) => void): void {
    request(
      CLIENT_2_SERVER_CMD.DEBUG_GAME_STAGE_CUR_ID,
      { stageId },
      {
        onOk: ({ curStageId = stageId }) => {
          this.curStageId = curStageId;
          // The selection moves along; otherwise an earlier choice would stay selected after a
          // jump ahead.
          this.curSelectStageId = curStageId;
          this.saveRecord();
        },
        done: callback,
      },
    );
  }

  protected static clearStageRank(): void {
    mgrRank.clearCacheByRankId(RANK_IDS.STAGE);
  }
}
