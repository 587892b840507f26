/*
 * Keeps the player's standing against the weekly boss and runs the attacks on it. getWorldBossInfo
 * loads the boss, his entries and the best damage, and openPanelWorldBoss passes them to the
 * panel. start asks the server first and then fights through runMode, whose result updates the
 * progress and leads back to the panel; quickStart goes straight from the reply to the settlement.
 * Both kinds of attack share bAttacking, so one has to finish before the next begins. The
 * objection methods return the text of a refusal, or undefined if the attack is allowed.
 */
import { _GameContext } from '../../battle/runtime/_GameContext';
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import type { Row } from '../../config/tables';
import { WEEK_S } from '../../core/helpers/calendar';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { mgrGame } from '../../login/mgrGame';
import { claim } from '../../net/claim';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrRole } from '../../role/mgrRole';
import { mgrRank, RANK_IDS } from '../../social/ranks/mgrRank';
import { rankWeekStartOf } from '../../social/ranks/weeks';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { openCamp, type RunEnd, runMode } from '../runMode';
import { barsBrokenBy, bossConfig, challengeStartOf, isForRole } from './worldBossRules';

export interface WeeklyBoss {
  bossId: string;
  /** The affixes for the boss and the domains for the hero. */
  bossEntries: string[];
}

declare module '../../net/Protocol' {
  interface Protocol {
    world_boss_get_info(): WeeklyBoss & { historyDamage: number };
    world_boss_start(param: { phase: number }): WeeklyBoss;
    world_boss_end(
      param: Pick<RunEnd, 'damage' | 'wuHunUseCount' | 'verifyData'> & {
        /**
         * The phase that was fought, which may lie below the player's current one.
         */
        phase: number;
        nickName: string;
        headIcon: string;
      },
    ): {
      rewards: ItemStack[];
      historyDamage: number;
      score: number;
      bUploadRank: boolean;
      curWorldBossPhase: number;
      maxWorldBossPhaseProgress: Record<number, number>;
      progress: number;
    };
    world_boss_quick_start(param: { phase: number }): { rewards: ItemStack[] };
    world_boss_obtain_first_reward(param: { phase: number }): {
      obtainFirstRewardPhasees: number[];
      rewards: [itemId: string, amount: number][];
    };
    world_boss_add_ad_ticket(param: Empty): void;
  }
  interface RoleRecords {
    mgrWorldBoss: RoleRecordOf<typeof mgrWorldBoss>;
  }
}

const NO_TICKET_TIP = '门票不足';
const NO_RECORD_TIP = '至少有一次挑战记录后可快速讨伐！';
/**
 * Texts for refusals by the server, keyed by its error code.
 */
const QUICK_FAIL_TIPS: Readonly<Record<number, string>> = {
  [SERVER_ERROR_CODE.NO_HISTORY_DAMAGE]: '当期至少有一次挑战记录后可快速讨伐！',
  [SERVER_ERROR_CODE.NOT_ENOUGH_ITEM]: '今日伤害过低，无法快速讨伐！',
  [SERVER_ERROR_CODE.NO_TICKET]: NO_TICKET_TIP,
};
/** A quick attack shows a little less than the best damage, which the settlement would mark as a new record. */
const BELOW_RECORD = 0.1;

/** Shows the objection to the player, if there is one. */
function passes(objection: string | undefined): boolean {
  if (objection) mgrTip.showMsgTip(objection);
  return !objection;
}

/** How far the player has come against the boss that all players fight. */
export class mgrWorldBoss extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrWorldBoss';

  /** The highest phase that the player may enter; those below it are cleared. */
  static curWorldBossPhase = 1;
  /** The best percentage of each phase in which the boss has HP of his own. */
  static maxWorldBossPhaseProgress: Record<number, number> = {};
  /**
   * Phases whose first reward has been claimed. The spelling is also that of the server's reply
   * and of recordFields, so it cannot be changed here alone.
   */
  static obtainFirstRewardPhasees: number[] = [];

  static bossId = '';
  /** The week's affixes for the boss and domains for the hero, in the server's order. */
  static bossEntries: string[] = [];
  /** The best damage of the current period. */
  static historyDamage = 0;
  /** The phase of the running battle, or else of the last one. */
  static curChallengingPhase = 1;
  private static bSkipQuickTip = false;
  /** An attack of either kind is under way. The settlement of another would lie in the way of its battle. */
  private static bAttacking = false;

  /**
   * Only the progress belongs to the record. The boss, his entries and the best damage are left
   * out and come with getWorldBossInfo.
   */
  static override readonly recordFields = kept(this, {
    curWorldBossPhase: 'serverRole',
    maxWorldBossPhaseProgress: 'serverRole',
    obtainFirstRewardPhasees: 'serverRole',
  });

  static get baseConfig(): Row<'world_boss_base_config_db'> {
    return bossConfig();
  }

  // ---- the week ----

  static getWeekStartTime(): number {
    return rankWeekStartOf(mgrGameTimer.getRealWorldTime());
  }

  static getTimeToNextWeek(): number {
    // With one day of the week gone, this gives six days in seconds.
    return this.getWeekStartTime() + WEEK_S - mgrGameTimer.getRealWorldTime();
  }

  static isSettlementStage(): boolean {
    // At exactly 0 both this and isChallengeStage are true; getTimeToNextStage asks this one first
    // and then returns 0.
    return this.getTimeToChallenge() >= 0;
  }

  static isChallengeStage(): boolean {
    return this.getTimeToChallenge() <= 0;
  }

  static getTimeToNextStage(): number {
    // 600 seconds before the challenge starts this gives 600. Once it has started, the time to
    // challenge is negative, so the count runs to the end of the week instead.
    return this.isSettlementStage() ? this.getTimeToChallenge() : this.getTimeToNextWeek();
  }

  // ---- the boss ----

  static getCurBossId(): string {
    return this.bossId;
  }

  /** The domains weigh on the hero only while he fights the boss. */
  static getRoleEntry(): string[] {
    // In another mode, or without a running stage, the hero gets no entries at all.
    return _GameContext.curStageData?.mode === GAME_MODE.WORLD_BOSS ? this.bossEntries.filter(isForRole) : [];
  }

  static getCurBossEntries(): string[] {
    // The complement of the hero's entries, given in any mode.
    return this.bossEntries.filter((entryId) => !isForRole(entryId));
  }

  static calcBloodNum(damage: number): number {
    return barsBrokenBy(damage);
  }

  static getWorldBossInfo(callback?: (bossId?: string, bossEntries?: string[]) => void): void {
    request(CLIENT_2_SERVER_CMD.WORLD_BOSS_GET_INFO, null, {
      exclusive: true,
      onOk: (reply) => {
        this.takeBoss(reply);
        this.historyDamage = reply.historyDamage ?? 0;
        // The callback gets the reply's own fields, which can be undefined where the manager has
        // stored a default. It is called after the fields above are set, so it may read them, and
        // not at all on failure.
        callback?.(reply.bossId, reply.bossEntries);
      },
      onFail: (code) => console.warn('mgrWorldBoss.getWorldBossInfo failed', code),
    });
  }

  static openPanelWorldBoss(): void {
    this.getWorldBossInfo((bossId, bossEntries) => {
      if (!bossId || !bossEntries) mgrTip.showMsgTip('获取世界boss信息失败');
      // A late answer must not cover a battle that has begun meanwhile.
      else if (!mgrGameStage.isBusy()) ViewManager.openPanel(Panels.PanelWorldBoss, { bossId, bossEntries });
    });
  }

  // ---- the player's progress ----

  static getCurWorldBossPhase(): number {
    return this.curWorldBossPhase;
  }

  static getMaxWorldBossPhaseProgress(phase: number): number {
    return this.maxWorldBossPhaseProgress[phase] ?? 0;
  }

  static isObtainedFirstReward(phase: number): boolean {
    return this.obtainFirstRewardPhasees.includes(phase);
  }

  static isCanObtainFirstReward(phase: number): boolean {
    // With the player at phase 3, the rewards of phases 1 and 2 can be claimed and that of phase 3
    // cannot.
    return this.curWorldBossPhase > phase && !this.isObtainedFirstReward(phase);
  }

  static obtainFirstReward(phase: number, callback?: () => void): boolean {
    // The text is never empty here, so passes shows it and returns false.
    if (!this.isCanObtainFirstReward(phase))
      return passes(this.isObtainedFirstReward(phase) ? '已领取首通奖励' : '击败boss可领取首通奖励');
    claim(
      CLIENT_2_SERVER_CMD.WORLD_BOSS_OBTAIN_FIRST_REWARD,
      { phase },
      {
        take: ({ obtainFirstRewardPhasees, rewards }) => {
          this.takeKept({ obtainFirstRewardPhasees });
          // The server sends pairs of id and amount; claim is given stacks with named fields.
          return rewards?.map(([itemId, amount]) => ({ itemId, amount }));
        },
        failTip: '领取失败！',
        onFail: (code) => console.warn('mgrWorldBoss.obtainFirstReward failed', code),
      },
      (ok) => ok && callback?.(),
    );
    // Tells that the claim has been sent, not that it has succeeded; the callback reports success.
    return true;
  }

  static isHaveTicket(): boolean {
    return mgrItems.getItemAmount(this.baseConfig.ticketId) > 0;
  }

  static hasRedPoint(): boolean {
    return mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.WORLD_BOSS) && this.isHaveTicket();
  }

  // ---- runs ----

  static start(phase: number): boolean {
    // A busy state refuses without a word; an objection is shown to the player.
    if (this.isBusy() || !passes(this.objectionToStart(phase))) return false;
    this.bAttacking = true;
    // Assigns a new array on purpose: the open panel's context shares the old one, and emptying
    // that in place would take the panel's entries away. takeBoss fills the field again from the
    // reply.
    this.bossEntries = [];
    request(
      CLIENT_2_SERVER_CMD.WORLD_BOSS_START,
      { phase },
      {
        exclusive: true,
        failTip: '开始世界关卡失败',
        onOk: (reply) => {
          // Comes before fight, which looks the boss up by the stored id.
          this.takeBoss(reply);
          this.fight(phase);
        },
        done: () => {
          // Lifts the lock that isBusy tests; left set, it would refuse every further attack.
          this.bAttacking = false;
        },
      },
    );
    return true;
  }

  static isCanQuickStart(phase: number, bShowTip = false): boolean {
    const objection = this.objectionToQuickStart(phase);
    // With bShowTip the objection is shown as a side effect; without it this is a plain query that
    // redraws and red points can use.
    return bShowTip ? passes(objection) : !objection;
  }

  static quickStart(phase: number): void {
    // Refuses silently, so a caller that wants the reason shown asks isCanQuickStart with a tip
    // first, as the panel does.
    if (this.isBusy() || !this.isCanQuickStart(phase)) return;
    this.bAttacking = true;
    request(
      CLIENT_2_SERVER_CMD.WORLD_BOSS_QUICK_START,
      { phase },
      {
        exclusive: true,
        onOk: ({ rewards = [] }) => {
          // The player has gone on to another battle meanwhile.
          if (mgrGameStage.isBusy()) mgrTip.addGotItemTips(rewards);
          else
            ViewManager.openPanel(Panels.PanelGameSettlement, {
              stageId: db.get_from_world_boss_db(this.bossId)?.stageId,
              phase,
              accumulateDropItems: rewards,
              bWin: true,
              gameMode: GAME_MODE.WORLD_BOSS,
              damage: this.historyDamage - BELOW_RECORD,
            });
        },
        // Called for its message alone. A code without a text in the table shows nothing here.
        onFail: (code) => passes(QUICK_FAIL_TIPS[code]),
        done: () => {
          this.bAttacking = false;
        },
      },
    );
  }

  static skipQuickTip(): void {
    this.bSkipQuickTip = true;
  }

  static isSkipQuickTip(): boolean {
    return this.bSkipQuickTip;
  }

  private static getTimeToChallenge(): number {
    // Read once, so that the start and the difference refer to the same moment. The result is
    // positive before the challenge starts and negative afterwards.
    const now = mgrGameTimer.getRealWorldTime();
    return challengeStartOf(now) - now;
  }

  /**
   * The defaults replace missing fields, but not null.
   */
  private static takeBoss({ bossId = '', bossEntries = [] }: Partial<WeeklyBoss>): void {
    this.bossId = bossId;
    this.bossEntries = bossEntries;
  }

  private static objectionToStart(phase: number): string | undefined {
    const row = db.get_from_world_boss_phase_db(phase, true);
    // Phases below the current one pass as well, so a cleared phase can be fought again.
    if (phase > this.curWorldBossPhase) return '需要先击败前一阶段';
    // Has to precede the next check, which reads the row.
    if (!row) return '阶段配置不存在';
    if (mgrRole.getAwakeningLevel() < row.awakeLevel) return '觉醒等级不足';
    return this.isHaveTicket() ? undefined : NO_TICKET_TIP;
  }

  /** Until a settlement has loaded, the buttons beneath it can still be tapped. */
  private static isBusy(): boolean {
    // Counts a settlement as busy from the moment it starts to open.
    const bSettling = ViewManager.isPanelOpeningAndNotClose(Panels.PanelGameSettlement);
    return this.bAttacking || bSettling || mgrGameStage.isBusy();
  }

  private static objectionToQuickStart(phase: number): string | undefined {
    const row = db.get_from_world_boss_phase_db(phase, true);
    if (!this.isHaveTicket()) return NO_TICKET_TIP;
    if (!row) return '阶段配置不存在';
    // With HP, any stored percentage above 0 is enough, and the damage figure plays no part.
    if (row.bHaveHp) return this.getMaxWorldBossPhaseProgress(phase) > 0 ? undefined : NO_RECORD_TIP;
    if (!this.historyDamage) return NO_RECORD_TIP;
    // Without HP, the best damage must break at least one bar. Damage that breaks none counts as
    // too low, which differs from having no record at all.
    return this.calcBloodNum(this.historyDamage) < 1 ? '历史伤害过低，无法快速讨伐！' : undefined;
  }

  private static fight(phase: number): void {
    const boss = db.get_from_world_boss_db(this.bossId, true);
    if (!boss) mgrTip.showMsgTip('开始世界关卡失败');
    // Tests the stage and not isBusy, which would count the attack that is just being started as
    // long as bAttacking is set. A battle begun while the reply was on its way is left alone.
    if (!boss || mgrGameStage.isBusy()) return;
    this.curChallengingPhase = phase;
    runMode({
      stageId: boss.stageId,
      mode: GAME_MODE.WORLD_BOSS,
      title: boss.name,
      ext: { worldBossCurPhase: phase },
      command: CLIENT_2_SERVER_CMD.WORLD_BOSS_END,
      bWaits: true,
      // Sends the phase given to fight and not curChallengingPhase, so the result belongs to the
      // battle that was started whatever that field holds by then.
      payload: ({ damage, wuHunUseCount, verifyData }) => ({
        damage,
        nickName: mgrGame.getUploadNickName(),
        headIcon: mgrGame.getUploadAvatarUrl(),
        wuHunUseCount,
        verifyData,
        phase,
      }),
      take: (reply, { damage }) => {
        this.takeKept(reply);
        // The cached ranking is out of date only if this run was uploaded to it.
        if (reply.bUploadRank) mgrRank.clearCacheByRankId(RANK_IDS.WORLD_BOSS);
        // Keeps the known best if the reply carries none.
        this.historyDamage = reply.historyDamage ?? this.historyDamage;
        console.log('mgrWorldBoss score', reply.score);
        // Settles every finished run as a win, whether or not the boss fell; the progress and the
        // damage tell how far it went.
        return { phase, curProgress: reply.progress, accumulateDropItems: reply.rewards, bWin: true, damage };
      },
      goBack: (outcome) => {
        // A run without an outcome leads to the main panel.
        if (!outcome) {
          ViewManager.openPanel(Panels.PanelMain);
          return;
        }
        openCamp();
        // Loads the boss again before the panel opens, so a change of week during the battle shows
        // up there.
        this.openPanelWorldBoss();
      },
    });
  }
}
