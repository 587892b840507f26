/*
 * Holds the player's record of martial souls and guards the requests that change it. An action
 * first checks its conditions locally and refuses early; otherwise it sends a request, and the
 * record changes when the reply succeeds. Proficiency also arrives by push. The rules themselves
 * lie in SoulTalents and soulRules, which are handed ownRole here. Equipping, unlocking and
 * learning raise the shared change flag and then send a message, so that what the souls give can
 * be gathered again.
 */
import { _GameLogicFunc } from '../battle/runtime/_GameLogicFunc';
import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import type { ItemStack } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { refuseWithTip } from '../net/operation';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD, SERVER_2_CLIENT_CMD } from '../net/SERVER_CMDS';
import type { Attributes } from '../role/attributeSums';
import { ownRole } from '../role/ownRole';
import { mgrTip } from '../ui/feedback/mgrTip';
import { maxTalentLevelOf, SoulTalents, type TalentLevels } from './SoulTalents';
import {
  lockIdsOf,
  lockPrice,
  ownedLockCount,
  ownedLocks,
  soulAttributes,
  soulEntryIds,
  soulOfLock,
} from './soulRules';

type BySoul<T> = Record<string, T>;
/**
 * Callers act on ok alone; a refusal made before any request is sent reports false as well.
 */
type Done = (ok: boolean) => void;
interface OfSoul {
  wuhunItemId: string;
}
interface Proficiency {
  wuHunProficientLevel: BySoul<number>;
  wuHunProficientExp: BySoul<number>;
}
interface Learned {
  wuHunLearnedTalentLevel: BySoul<TalentLevels>;
}

declare module '../net/Protocol' {
  interface Protocol {
    wuhun_active(param: OfSoul): OfSoul;
    wuhun_uninstall(param: Empty): void;
    wuhun_unlock_lock(param: { suoId: string }): void;
    wuhun_talent_learn(param: OfSoul & { talentId: string }): BySoul<TalentLevels>;
    wuhun_talent_reset_learn_to_here(
      param: OfSoul & { talentId: string },
    ): Learned & { itemDatas: ItemStack[] };
    debug_wuhun_proficient_add_level(param: OfSoul): void;
    debug_wuhun_proficient_level_max(param: OfSoul): void;
    debug_wuhun_proficient_level_reset(param: OfSoul): Learned & Proficiency;
  }
  interface Pushes {
    wuhun_proficient_update: Proficiency;
  }
  interface RoleRecords {
    mgrWuhun: RoleRecordOf<typeof mgrWuhun>;
  }
}

/** The martial souls: which one is active, and the talents and proficiency of each. Souls and their locks are items. */
export class mgrWuhun extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrWuhun';

  /**
   * Null while no soul is active.
   */
  static curWuhunItemId: string | null = null;
  /**
   * Keyed by soul, then by talent; a level of 2 means that two points are spent on that talent.
   */
  static wuHunLearnedTalentLevel: BySoul<TalentLevels> = {};
  static wuHunProficientLevel: BySoul<number> = {};
  /** Towards the next level. */
  static wuHunProficientExp: BySoul<number> = {};
  /**
   * Raised when the active soul, its locks or the talents change, and read through isDataDirty.
   */
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, {
    curWuhunItemId: 'serverRole',
    wuHunLearnedTalentLevel: 'serverRole',
    wuHunProficientLevel: 'serverRole',
    wuHunProficientExp: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    [SERVER_2_CLIENT_CMD.WUHUN_PROFICIENT_UPDATE]: (proficiency) => {
      // Stored before the message goes out, so that listeners read the new levels.
      this.takeProficiency(proficiency);
      MsgHandler.sendMsg(MESSAGE.MSG_WUHUN_PROFICIENT_UPDATE);
    },
  };

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrWuhun);
  }

  static override onLoad(): void {
    super.onLoad();
    // A freshly loaded record can change what the souls give, so earlier results no longer count.
    this.changed.raise();
  }

  // ---- what they give ----

  static isDataDirty(): boolean {
    return this.changed.take();
  }
  static setDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }
  static getAttributes(): Attributes {
    // Adds up the owned locks of every soul, so these bonuses don't depend on which soul is
    // active.
    return soulAttributes(ownRole);
  }
  static getEntries(): string[] {
    // Lists the active soul's skill, then the skills of all owned locks, then the entries of the
    // active soul's talents. With no active soul the list is empty, even if locks are owned.
    return soulEntryIds(ownRole);
  }
  static getClothingIds(
    soulId: string | null | undefined,
    lockCount: number,
    bBig: boolean,
  ): readonly string[] {
    return _GameLogicFunc.mgrWuhun_getClothingIds(soulId, lockCount, bBig).map(String);
  }

  // ---- souls ----

  static getCurWuhunItemId(): string | null {
    return this.curWuhunItemId;
  }
  static isOwnWuhun(soulId: string): boolean {
    return mgrItems.getItemAmount(soulId) > 0;
  }
  static getWuHunNum(): number {
    // Counts kinds of soul, not copies: two of one soul count once.
    return Object.keys(db.get_wuhun_db()).filter((soulId) => this.isOwnWuhun(soulId)).length;
  }

  static activeWuhun(wuhunItemId: string, done?: Done): void {
    if (wuhunItemId === this.curWuhunItemId) refuseWithTip('已激活该武魂', done);
    else if (!this.isOwnWuhun(wuhunItemId)) refuseWithTip('该武魂尚未拥有', done);
    else {
      request(
        CLIENT_2_SERVER_CMD.WUHUN_ACTIVE,
        { wuhunItemId },
        {
          exclusive: true,
          failTip: '激活失败',
          // The id in the reply wins; the requested one is used when the reply names none.
          onOk: (reply) => this.carry(reply.wuhunItemId ?? wuhunItemId, '激活成功'),
          done,
        },
      );
    }
  }

  static uninstallWuhun(done?: Done): void {
    if (!this.curWuhunItemId) refuseWithTip('未激活武魂', done);
    else {
      request(
        CLIENT_2_SERVER_CMD.WUHUN_UNINSTALL,
        {},
        {
          exclusive: true,
          failTip: '卸载武魂失败',
          onOk: () => this.carry(null, '卸载武魂成功'),
          done,
        },
      );
    }
  }

  /** The hero's figure shows the active soul, in the look that its locks give it. */
  private static carry(soulId: string | null, tip: string): void {
    // The record and the flag are updated before the message, so that listeners find the new
    // state. A null soul means that none is carried.
    this.curWuhunItemId = soulId;
    this.changed.raise();
    MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_WEAPON_SUC);
    mgrTip.showMsgTip(tip);
  }

  // ---- locks ----

  static isOwnWuhunSuo(lockId: string): boolean {
    return mgrItems.getItemAmount(lockId) > 0;
  }
  static getWuhunLockItemId(lockId: string): string {
    return soulOfLock(lockId);
  }
  static getWuhunLockUnlockCost(lockId: string): [itemId: string, amount: number][] {
    // Priced by the number of the soul's locks already owned, not by which lock is asked for: with
    // two owned, the third entry of suoCosts applies. Empty when no soul lists the lock or all of
    // the soul's locks are owned.
    return lockPrice(ownRole, lockId);
  }
  static getUnlockedLockNum(soulId: string | null | undefined): number {
    return ownedLockCount(ownRole, soulId);
  }
  static isOwnOneWuhunAllSuo(soulId: string): boolean {
    // A soul with no locks listed passes, as every() is true for an empty list.
    return lockIdsOf(soulId).every((lockId) => this.isOwnWuhunSuo(lockId));
  }
  static isHaveAnySuo(): boolean {
    return ownedLocks(ownRole).length > 0;
  }

  static unlockWuhunSuo(suoId: string, done?: Done): void {
    const soulId = soulOfLock(suoId);
    const price = this.getWuhunLockUnlockCost(suoId);
    const lacking = mgrItems.findLacking(price);
    // The order decides which reason is shown. Once all locks of a soul are owned, and also for a
    // lock without a soul, the price is empty; testing the price earlier would blame the config
    // instead.
    if (this.isOwnWuhunSuo(suoId)) refuseWithTip('已解锁', done);
    else if (!soulId) refuseWithTip('未找到对应武魂', done);
    else if (!this.isOwnWuhun(soulId)) refuseWithTip('未拥有对应武魂', done);
    else if (!price.length) refuseWithTip('未找到解锁材料配置，请检查配置', done);
    else if (lacking) refuseForLack(lacking, done);
    else {
      request(
        CLIENT_2_SERVER_CMD.WUHUN_UNLOCK_LOCK,
        { suoId },
        {
          exclusive: true,
          failTip: '解锁武魂锁失败',
          // The active soul stays the same, but an owned lock changes its look and bonuses, so the
          // same update is run. The lock itself isn't stored here, since owning it is a matter of
          // item amounts.
          onOk: () => this.carry(this.curWuhunItemId, '解锁武魂锁成功'),
          done,
        },
      );
    }
  }

  // ---- talents ----

  /** The soul's talents, as they stand now. */
  static talentsOf(soulId: string): SoulTalents {
    // Built anew on each call. The levels and proficiency are read once in the constructor, so ask
    // again after a change instead of keeping an old one.
    return new SoulTalents(ownRole, soulId);
  }

  static getRootTalent(soulId: string): string | undefined {
    return this.talentsOf(soulId).tree.root;
  }
  static getMaxLayer(soulId: string): number {
    return this.talentsOf(soulId).tree.layerCount;
  }
  static getPreTalents(soulId: string, id: string): readonly string[] {
    return this.talentsOf(soulId).tree.previousOf(id);
  }
  static getNextTalents(soulId: string, id: string): readonly string[] {
    return this.talentsOf(soulId).tree.nextOf(id);
  }
  static isMainNode(soulId: string, id: string): boolean {
    return this.talentsOf(soulId).tree.isFork(id);
  }
  static getPreMainNode(soulId: string, id: string): string | null {
    return this.talentsOf(soulId).tree.forkBefore(id);
  }
  static getPreMainNodeBranch(soulId: string, id: string): string | null {
    // isLearned can be taken off the object and passed along because it is an arrow function that
    // keeps its own this.
    const { tree, isLearned } = this.talentsOf(soulId);
    return tree.branchBefore(id, isLearned);
  }
  static getLearnedTalents(soulId: string): Readonly<TalentLevels> {
    return this.talentsOf(soulId).levels;
  }
  static getTalentLevel(soulId: string, id: string): number {
    return this.talentsOf(soulId).levelOf(id);
  }
  static getMaxTalentLevel(_soulId: string, id: string): number {
    // Found by counting the talent's rows upwards from level 1 until one is missing, so rows 1 to
    // 5 give 5.
    return maxTalentLevelOf(id);
  }
  static isLearnedTalent(soulId: string, id: string): boolean {
    return this.talentsOf(soulId).isLearned(id);
  }
  static isLearnedTalentMax(soulId: string, id: string): boolean {
    return this.talentsOf(soulId).isAtMax(id);
  }
  static isPreLearn(soulId: string, id: string): boolean {
    return this.talentsOf(soulId).isReached(id);
  }
  static canLearn(soulId: string, id: string): boolean {
    return this.talentsOf(soulId).canLearn(id);
  }
  static canResetLearn2Here(soulId: string, id: string): boolean {
    return this.talentsOf(soulId).canSwitchTo(id);
  }
  static isAllCostEnough(soulId: string, id: string): boolean {
    return this.talentsOf(soulId).canAfford(id);
  }
  static getCursorTalentId(soulId: string): string | undefined {
    return this.talentsOf(soulId).cursorId;
  }

  /** Learns one level of the talent. */
  static learn(wuhunItemId: string, talentId: string, done?: Done): void {
    const talents = this.talentsOf(wuhunItemId);
    const lacking = talents.lackingFor(talentId);
    // Lacking items or points are explained with a tip; a talent that is complete or not yet
    // reached only reports false.
    if (lacking) refuseForLack(lacking, done);
    else if (!talents.hasPointsFor(talentId)) refuseWithTip('剩余天赋点不足', done);
    else if (!talents.canLearn(talentId)) done?.(false);
    else {
      request(
        CLIENT_2_SERVER_CMD.WUHUN_TALENT_LEARN,
        { wuhunItemId, talentId },
        {
          exclusive: true,
          failTip: '学习失败！',
          // The talent map is taken from the data of the second argument, unlike in resetAndLearn,
          // where it is a field of the reply.
          onOk: (_, { data }) => this.takeTalents(data),
          done,
        },
      );
    }
  }

  static resetAndLearn(wuhunItemId: string, talentId: string, done?: Done): void {
    const token = ITEM_ID.WU_HUN_TALENT_RESET_COIN;
    // One coin pays for a reset, the same amount that the talent panel shows.
    if (mgrItems.getItemAmount(token) < 1) refuseForLack(token, done);
    else if (!this.canResetLearn2Here(wuhunItemId, talentId)) done?.(false);
    else {
      request(
        CLIENT_2_SERVER_CMD.WUHUN_TALENT_RESET_LEARN_TO_HERE,
        { wuhunItemId, talentId },
        {
          exclusive: true,
          failTip: '重置失败！',
          onOk: ({ wuHunLearnedTalentLevel, itemDatas = [] }) => {
            // The reply also lists returned items, which are shown to the player; a reply without
            // them shows none.
            mgrTip.addGotItemTips(itemDatas);
            this.takeTalents(wuHunLearnedTalentLevel);
          },
          done,
        },
      );
    }
  }

  private static takeTalents(learned: BySoul<TalentLevels> | null | undefined): void {
    // Replaces the map for all souls instead of merging, so the server has to send every soul's
    // talents, not just the changed one.
    this.wuHunLearnedTalentLevel = learned ?? {};
    this.changed.raise();
    MsgHandler.sendMsg(MESSAGE.TALENT_CHANGED);
  }

  // ---- proficiency, whose levels are the talent points ----

  static getProficientLevel(soulId: string): number {
    return this.wuHunProficientLevel[soulId] ?? 0;
  }
  static getWuhunProficientExp(soulId: string): number {
    return this.wuHunProficientExp[soulId] ?? 0;
  }
  /** None past the soul's last row. */
  static getCurProficientLevelNeedExp(soulId: string): number | undefined {
    // Level 0 uses the row of level 1. At the highest level this still gives that row's needExp,
    // whereas neededProficiencyExp gives none there.
    return db.get_from_wuhun_proficient_level_db(soulId, this.getProficientLevel(soulId) || 1, true)?.needExp;
  }
  /** The highest that any soul has. */
  static getMaxProficientLevel(_soulId?: string): number {
    const rows = Object.values(db.get_wuhun_proficient_level_db()).flatMap((ofSoul) => Object.values(ofSoul));
    // The leading 0 is the answer for an empty table, where Math.max without arguments would give
    // -Infinity.
    return Math.max(0, ...rows.map(({ level }) => level));
  }
  static getCanUseProficientPointNum(soulId: string): number {
    return this.talentsOf(soulId).freePoints;
  }

  /**
   * A map that is left out counts as empty, so both fields are always replaced together.
   */
  private static takeProficiency({
    wuHunProficientLevel = {},
    wuHunProficientExp = {},
  }: Partial<Proficiency>): void {
    this.takeKept({ wuHunProficientLevel, wuHunProficientExp });
  }

  // ---- for the developer tools ----

  static debugAddWuHunProficienLevel(): void {
    this.withActive((soul) =>
      request(CLIENT_2_SERVER_CMD.DEBUG_WUHUN_PROFICIENT_ADD_LEVEL, soul, { failTip: '升级失败' }),
    );
  }
  static debugAddWuHunProficienLevelMax(): void {
    this.withActive((soul) =>
      request(CLIENT_2_SERVER_CMD.DEBUG_WUHUN_PROFICIENT_LEVEL_MAX, soul, { failTip: '升级失败' }),
    );
  }
  static debugResetProficientLevel(): void {
    // Levels and talents are taken together, because free points are the difference between them:
    // proficiency 0 with three learned levels left over would show as -3.
    const onOk = (reply: Partial<Learned & Proficiency>): void => {
      this.takeProficiency(reply);
      this.takeTalents(reply.wuHunLearnedTalentLevel);
    };
    this.withActive((soul) =>
      request(CLIENT_2_SERVER_CMD.DEBUG_WUHUN_PROFICIENT_LEVEL_RESET, soul, { failTip: '重置失败', onOk }),
    );
  }

  /**
   * Runs the action for the active soul, and shows a tip instead when there is none.
   */
  private static withActive(act: (soul: OfSoul) => void): void {
    if (this.curWuhunItemId) act({ wuhunItemId: this.curWuhunItemId });
    else mgrTip.showMsgTip('暂未装备武魂！');
  }
}

function refuseForLack(itemId: string, done?: Done): void {
  // The caller hears of the refusal before the tip names the lacking item.
  done?.(false);
  mgrTip.showItemNotEnought(itemId);
}

declare module '../core/links' {
  interface Links {
    mgrWuhun: typeof mgrWuhun;
  }
}
// Registers the class when this module loads, under the name and type declared above; it can't be
// reached through links before that.
links.mgrWuhun = mgrWuhun;
