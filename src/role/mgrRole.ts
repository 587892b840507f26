/*
 * Holds the hero's level, awakening, profession and runes, and sums up everything that makes him
 * strong. Growth is asked of the server: a method checks what the client can know, sends a
 * request, and the reply is written into the static fields and raises a change flag. The sum is
 * lazy: `getBatchData` asks the flags of all sources and builds the batch anew only if one was up.
 * Rules about levels, the profession tree and rune holes live in plain functions that read the
 * state through `ownRole`, so the fields must be up to date before these are called.
 */
import type { BatchData } from '../battle/runtime/PlayerSnapShot';
import { type FREE_TYPE, ITEM_ID, SOUND_ID } from '../config/Const';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { AD_EVENT_DB_ID } from '../config/ids/AD_EVENT_DB_ID';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import type { Row } from '../config/tables';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { mgrSound } from '../core/managers/mgrSound';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrItems } from '../items/mgrItems';
import { mgrGame } from '../login/mgrGame';
import { mgrRoleSkin } from '../looks/mgrRoleSkin';
import { mgrTitle } from '../looks/mgrTitle';
import { mgrWorldBoss } from '../modes/worldBoss/mgrWorldBoss';
import { refuseWithTip } from '../net/operation';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { Server } from '../net/Server';
import { StatisticalManager } from '../net/StatisticalManager';
import { mgrPet } from '../pets/mgrPet';
import { mgrProp } from '../props/mgrProp';
import { mgrRuneExtraction } from '../runes/mgrRuneExtraction';
import { mgrGodCard } from '../shop/pay/mgrGodCard';
import { mgrPayShop } from '../shop/pay/mgrPayShop';
import { mgrVip } from '../shop/vip/mgrVip';
import { mgrTalent } from '../talents/mgrTalent';
import { mgrTip } from '../ui/feedback/mgrTip';
import { mgrWuhun } from '../wuhun/mgrWuhun';
import { type AttributePair, type Attributes, addPairs, sumPairs } from './attributeSums';
import { batchOf, entryIdsOf, initialBaseData } from './batch';
import { fightPowerOf } from './fightPower';
import { earnExtras, extraWayOf } from './levelExtras';
import { awakeningObstacle, levelAttributes, maxLevelOf } from './levelRules';
import { mgrPlayMethod } from './mgrPlayMethod';
import { ownRole } from './ownRole';
import * as holes from './professions/coreHoles';
import * as operations from './professions/operations';
import * as tree from './professions/tree';

/**
 * The server's answer to a level-up or an awakening. The handlers take it as partial, so a reply
 * may bring only some of the fields.
 */
export interface Growth {
  level: number;
  awakeningLevel: number;
  extraObtainedLevels: number[];
}
/**
 * Gets the outcome of a request, or false at once when the client itself refuses.
 */
type Done = (ok: boolean) => void;

/**
 * Both events are sent after the reply has been taken over, so the number that goes with them is
 * the new level, not the old one.
 */
const STATISTIC = { levelUp: 72005, awaken: 72007 } as const;

/**
 * Merged into the shared interface, so that `request` can be typed by command. Claiming extras
 * answers with a bare list and not with a `Growth`; `claimExtras` puts it under its field name.
 */
declare module '../net/Protocol' {
  interface Protocol {
    role_level_up(param: { bObtainExtraAttributes: boolean }): Growth;
    role_obtain_extra_attributes(param: { level: number }): number[];
    role_awaken(param: Empty): Growth;
    debug_role_add_level(param: { bObtainExtraAttributes: boolean }): Growth;
    debug_role_max_level(param: Empty): Growth;
    debug_role_add_awakening_level(param: { addLevel: number }): Growth;
    debug_role_reincarnation(param: Empty): Growth;
  }
  interface RoleRecords {
    mgrRole: RoleRecordOf<typeof mgrRole>;
  }
}

/** Whether a source of the batch has changed; asking takes its flag down. A feature with a row in `batch.ts` adds its own. */
const CHANGE_FLAGS: readonly (() => boolean)[] = [
  () => mgrRole.isRoleDataDirty(),
  () => mgrEquipment.isEquipmentDataDirty(),
  () => mgrProp.isPropDataDirty(),
  () => mgrVip.isVipDataDirty(),
  () => mgrRuneExtraction.isDataDirty(),
  () => mgrTalent.isTalentDataDirty(),
  () => mgrPet.isPetDataDirty(),
  () => mgrWuhun.isDataDirty(),
  () => mgrGodCard.isGodCardDataDirty(),
  () => mgrPayShop.isMonthCardDataDirty(),
  () => mgrTitle.isTitleDataDirty(),
  () => mgrRoleSkin.isSkinDataDirty(),
];

/** The hero's own growth, and the sum of all that he brings to a battle. */
export class mgrRole extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrRole';

  /** Within the current awakening. */
  static level = 0;
  /** The levels of this awakening that give all three of their attributes. */
  static extraObtainedLevels: number[] = [];
  /**
   * Chooses the table rows together with `level`: the same level can have another row, and another
   * cost, after an awakening.
   */
  static awakeningLevel = 0;
  static profession: string | null = null;
  /**
   * By core id, then by the index of the hole; an empty hole holds a falsy value.
   */
  static core2runeIds: holes.CoreRunes = {};
  /** Seconds of the server's clock; 0 before the first change of the line. */
  static lastProfessionTransferTime = 0;
  /** The profession with which the profession screen opens; null for the hero's own. */
  static lastEnterProfessionId: string | null = null;

  /**
   * Attributes lent to the hero from outside. They are not among the kept fields, and come into
   * the sum only through `getBatchData`.
   */
  private static huoKeSpeAttrs: Attributes = {};
  /**
   * The one object handed to every caller. Its fields are replaced at each new sum while the
   * object itself stays.
   */
  private static readonly dataBatch: BatchData = { baseData: {}, entryIds: [] };
  /**
   * Stands for the hero's own data in the batch. Code that changes a field which the sum depends
   * on has to raise it, or `getBatchData` goes on returning the old sum.
   */
  private static readonly changed = new ChangeFlag();

  /**
   * Must come after the fields that it names, since static members are set up from top to bottom.
   * `lastEnterProfessionId` is the only local one, and its setter saves it at once.
   */
  static override readonly recordFields = kept(this, {
    level: 'serverRole',
    extraObtainedLevels: 'serverRole',
    awakeningLevel: 'serverRole',
    profession: 'serverRole',
    core2runeIds: 'serverRole',
    lastProfessionTransferTime: 'serverRole',
    lastEnterProfessionId: 'localRole',
  });

  /**
   * Raising the flag makes the first `getBatchData` after loading build a new sum, and not hand
   * out one from before.
   */
  static override onLoad(): void {
    super.onLoad();
    this.buildCfg();
    this.changed.raise();
  }

  // ---- level ----

  static getLevel(): number {
    return this.level;
  }

  /**
   * Looks in the current awakening, whatever level is asked for. `bQuiet` is for callers to whom a
   * missing row is an ordinary answer.
   */
  static getRoleLevelCfg(level: number, bQuiet = false): Row<'role_level_db'> | null {
    return db.get_from_role_level_db(this.awakeningLevel, level, bQuiet);
  }

  /** For the next level. */
  static getNeedExp(): number {
    // The row of the present level holds the price of the next. A missing row reads as 0, so ask
    // `hasNextLevel` first, or a hero at the top would seem to level up for free.
    return this.getRoleLevelCfg(this.level)?.needExp ?? 0;
  }

  /**
   * There is no stored maximum here: a level exists if the table has a row for it in this
   * awakening.
   */
  static isHasNextLevel(level: number): boolean {
    return !!this.getRoleLevelCfg(level + 1, true);
  }

  static hasNextLevel(): boolean {
    return this.isHasNextLevel(this.level);
  }

  static getMaxLevel(): number {
    return maxLevelOf(this.awakeningLevel);
  }

  static isLevelMax(): boolean {
    return !this.hasNextLevel();
  }

  static isLevelUpUseDiamond(): boolean {
    return mgrGame.isOpenTapAbout();
  }

  /**
   * The tip is only for a hero at the top; too little experience gives a silent false. Exactly the
   * needed amount is enough.
   */
  static isCanLevelUp(bShowTip = false): boolean {
    if (this.hasNextLevel()) return mgrItems.getItemAmount(ITEM_ID.EXP) >= this.getNeedExp();
    if (bShowTip) mgrTip.showMsgTip('已满级');
    return false;
  }

  /**
   * The result says whether a request went out, not whether the level was gained: the server may
   * still refuse, and that comes through `done`. A refusal by the client calls `done` before this
   * returns.
   */
  static tryLevelUp(bObtainExtraAttributes: boolean, done?: Done): boolean {
    if (!this.isCanLevelUp(true)) {
      done?.(false);
      return false;
    }
    // The growth goes in first, so that the check for a newly unlocked feature already sees the
    // new level.
    const onOk = (growth: Partial<Growth>): void => {
      this.takeLevelUp(growth);
      mgrPlayMethod.tryPlayUnlockPlayMethod(PLAY_METHOD.TALENT);
    };
    // The ad that has earned the extras would have to be watched again.
    const options = { exclusive: true, persistent: bObtainExtraAttributes, onOk, done };
    request(CLIENT_2_SERVER_CMD.ROLE_LEVEL_UP, { bObtainExtraAttributes }, options);
    return true;
  }

  /**
   * The common end of all replies about growth. Without the raised flag the new attributes would
   * not reach the batch.
   */
  private static takeGrowth(growth: Partial<Growth>): void {
    this.takeKept(growth);
    this.changed.raise();
    // A piece in the bag may fit him now.
    mgrEquipment.setRedPointDirty();
  }

  /**
   * The statistic, the listeners of the message and the sound come after the growth, so whoever
   * reads the level in answer to them finds the new one.
   */
  private static takeLevelUp(growth: Partial<Growth>): void {
    this.takeGrowth(growth);
    StatisticalManager.commonEvent(STATISTIC.levelUp, this.level);
    MsgHandler.sendMsg(MESSAGE.ROLE_LEVEL_UP);
    mgrSound.playSound(SOUND_ID.levelUp);
  }

  // ---- the two extra attributes of each level ----

  static isLevelExtraObtianed(level: number): boolean {
    return this.extraObtainedLevels.includes(level);
  }

  static getExtraAdAmount(): number {
    return this.extraObtainedLevels.length;
  }

  /**
   * Comparing counts is enough because a level is claimed once and never above the hero's own. At
   * level 3 with `[1, 2]` claimed, 2 >= 3 is false; at level 0 it is true with nothing claimed.
   */
  static isObtainAll(): boolean {
    return this.getExtraAdAmount() >= this.level;
  }

  static getExtraObtainType(awakeningLevel: number, level: number): FREE_TYPE {
    return extraWayOf(awakeningLevel, level);
  }

  /** Earns the extras of a level already reached. Closing a shortcut dialog calls nothing back. */
  static obtainExtraAttributes(level: number, done?: Done): void {
    // Both refusals come before the earning, so the player does not watch an ad for a level that
    // he cannot claim.
    if (this.isLevelExtraObtianed(level)) refuseWithTip('已领取', done);
    else if (level > this.level) refuseWithTip('等级未到', done);
    else {
      earnExtras(extraWayOf(this.awakeningLevel, level), {
        adEventId: AD_EVENT_DB_ID.reward_obtain_level_attribute,
        adFailTip: '视频触发失败',
        // The server is asked only once the extras have been earned; until then nothing changes in
        // the record.
        onEarned: () => this.claimExtras(level, done),
        onMissed: () => done?.(false),
      });
    }
  }

  private static claimExtras(level: number, done?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.ROLE_OBTAIN_EXTRA_ATTRIBUTES,
      { level },
      {
        exclusive: true,
        persistent: true,
        failTip: '领取失败！',
        // The list is in `data`, and the first argument is passed over. Null becomes undefined
        // because a partial `Growth` has no place for null.
        onOk: (_, { data }) => this.takeGrowth({ extraObtainedLevels: data ?? undefined }),
        done,
      },
    );
  }

  // ---- awakening ----

  static getAwakeningLevel(): number {
    return this.awakeningLevel;
  }

  /**
   * Asks about the level given, not the hero's own. The lookup is quiet, since at the last
   * awakening a missing row is the expected answer.
   */
  static isHaveNexAwakeningLevel(awakeningLevel: number): boolean {
    return !!db.get_from_role_awakening_db(awakeningLevel + 1, true);
  }

  static isAwakeningLevelMax(): boolean {
    return !this.isHaveNexAwakeningLevel(this.awakeningLevel);
  }

  /** The main screen asks every frame, so the cheap test comes first. */
  static isCanAwaken(): boolean {
    return this.isLevelMax() && !awakeningObstacle(ownRole);
  }

  /**
   * The obstacle is itself the text of the tip; none means that the request may go out. As with
   * `tryLevelUp`, true only says that it was sent.
   */
  static tryAwaken(done?: Done): boolean {
    const obstacle = awakeningObstacle(ownRole);
    if (obstacle) return refuseWithTip(obstacle, done);
    // Taken over first, so the statistic carries the new awakening level and the unlock check
    // judges the awakened hero.
    const onOk = (growth: Partial<Growth>): void => {
      this.takeGrowth(growth);
      StatisticalManager.commonEvent(STATISTIC.awaken, this.awakeningLevel);
      mgrPlayMethod.tryPlayUnlockPlayMethod(PLAY_METHOD.TRANSFER);
    };
    request(CLIENT_2_SERVER_CMD.ROLE_AWAKEN, {}, { exclusive: true, failTip: '觉醒失败！', onOk, done });
    return true;
  }

  // ---- profession ----

  /** Has the tree read from the tables anew at the next look. */
  static buildCfg(): void {
    tree.professionMap.markStale();
  }

  static getProfession(): string | null {
    return this.profession;
  }

  static getProfessionCategory(): string | undefined {
    return tree.professionRow(this.profession)?.category;
  }

  /**
   * An unknown profession gives an error code in place of the list, so a caller has to tell the
   * two apart before going through the result.
   */
  static getNextProfession(profession: string): string[] | typeof ERROR_CODE.INVALID_PARAM {
    return tree.nodeOf(profession) ? tree.childrenOf(profession) : ERROR_CODE.INVALID_PARAM;
  }

  /**
   * Whatever has no parent in the tree gives the error code.
   */
  static getLastProfession(profession: string): string | typeof ERROR_CODE.INVALID_PARAM {
    return tree.parentOf(profession) ?? ERROR_CODE.INVALID_PARAM;
  }

  /** The hero has this profession, or has grown out of it. */
  static isOverProfession(profession: string): boolean {
    return tree.professionPath(this.profession).includes(profession);
  }

  static getProfessionLvl(): number {
    return tree.depthOf(this.profession);
  }

  /**
   * The default is read at each call. Undefined therefore means the hero's present profession,
   * while an explicit null is passed on as it is.
   */
  static getProfessionCoreIds(profession = this.profession): string[] {
    return tree.coreIdsOf(profession);
  }

  static isCoreIdUnlock(coreId: string): boolean {
    return this.getProfessionCoreIds().includes(coreId);
  }

  static getProfessionOther(category: string): string | null {
    return tree.counterpartOf(this.profession, category);
  }

  /** A player may look one tier ahead and no further: the next tier has the hero's children, not its own. */
  static isHaveChildProfession(profession: string, child: string): boolean {
    // Say the hero is A, A leads to B, and B leads to C. Asked about A, the list is A's children,
    // so B is found. Asked about B, the list is again A's children and not B's, so C is not found.
    const next = tree.childrenOf(this.profession);
    const children = next.includes(profession) ? next : tree.childrenOf(profession);
    // Without a known profession of his own the hero sees no children at all.
    return !!tree.nodeOf(this.profession) && children.includes(child);
  }

  static isCanTransferProfession(profession: string): ERROR_CODE {
    return tree.checkTransfer(ownRole, profession);
  }

  /** The server judges the trial, whatever the client has seen of it. */
  static transferProfession(
    _outcome: unknown,
    nextProfession: string,
    result: operations.TrialResult | undefined,
    multiple: number,
    done?: (bWon?: boolean) => void,
  ): ERROR_CODE {
    return operations.reportTrial(operations.trialReportOf(nextProfession, result, multiple), done);
  }

  /** In seconds; 0 or less when the line may be changed. */
  static getReTransferRestCd(): number {
    // The server's clock is divided by 1000 to match `lastProfessionTransferTime`, which is in
    // seconds.
    return tree.reTransferWaitS(ownRole, Server.getServerTime() / 1000);
  }

  static tryReTransferProfession(category: string, done?: (ok: boolean) => void): void {
    operations.changeLine(category, done);
  }

  static debugSetProfession(profession: string, done?: (ok: boolean) => void): void {
    operations.forceProfession(profession, done);
  }

  static getLastEnterProfessionId(): string | null {
    return this.lastEnterProfessionId;
  }

  /**
   * Saved at once, because no reply from the server follows that would do it.
   */
  static setLastEnterProfessionId(profession: string | null): void {
    this.lastEnterProfessionId = profession;
    this.saveRecord();
  }

  /** Takes over the replies that `professions/operations.ts` gets. */
  static takeProfession(
    reply: Partial<Pick<typeof mgrRole, 'profession' | 'core2runeIds' | 'lastProfessionTransferTime'>>,
  ): void {
    this.takeKept(reply);
    this.changed.raise();
    mgrRuneExtraction.setRedPointDirty();
  }

  static getProfessionEntryIds(): string[] {
    return holes.professionEntryIds(ownRole);
  }

  // ---- the holes of cores ----

  static getRuneHoleUnlockCondition(coreId: string, idx: number) {
    return holes.holeCondition(coreId, idx);
  }

  static isRuneHoleUnlocked(coreId: string, idx: number): boolean {
    return holes.isHoleOpen(ownRole, coreId, idx);
  }

  static getRuneHole(coreId: string, idx: number): string | undefined {
    // A free hole and an index past the end both come out as undefined, so callers need only one
    // test.
    return holes.holesOf(ownRole, coreId)[idx] || undefined;
  }

  /**
   * Hands out the live record, not a copy; writing to it would change the hero's runes without
   * raising the flag.
   */
  static getAllCore2RuneIds(): holes.CoreRunes {
    return this.core2runeIds;
  }

  /**
   * Goes through `takeProfession`, so the batch and the red point of the runes are brought up to
   * date as well.
   */
  static syncCore2runeIds(core2runeIds: holes.CoreRunes): void {
    this.takeProfession({ core2runeIds });
  }

  static getUsedRuneCategoryMaps(): Record<string, string> {
    return Object.fromEntries(
      [...holes.coreRunesByCategory(ownRole)].map(([category, { id }]) => [category, id]),
    );
  }

  /** The rune of the same category that resonates. */
  static getConflictRuneIdForOther(runeId: string): string | undefined {
    // The map comes from `mgrRuneExtraction`, not from the method of the same name above, which
    // goes by the runes in the hero's cores. A rune without a category has no conflict.
    const category = mgrRuneExtraction.getRuneCategory(runeId);
    return category && mgrRuneExtraction.getUsedRuneCategoryMaps()[category];
  }

  static setRuneHole(
    coreId: string,
    idx: number,
    runeId: string,
    bUninstallOther = false,
    done?: (code: ERROR_CODE) => void,
  ): void {
    operations.placeRune({ coreId, idx, runeId, bUninstallOther }, done);
  }

  static breakRune(...args: Parameters<typeof operations.breakRunes>): void {
    operations.breakRunes(...args);
  }

  /** True for an empty hole, when the player owns a rune that could go into it. */
  static isHoleHaveRuneInstall(coreId: string, idx: number): boolean {
    return !this.getRuneHole(coreId, idx) && holes.holdsNewRuneFor(ownRole, coreId);
  }

  static isCoreHaveRuneCanInstall(coreId: string): boolean {
    const runeIds = holes.holesOf(ownRole, coreId);
    // A hole that a new level has opened comes into the list with the next reply about runes.
    const bJustOpened = runeIds.length > 0 && this.isRuneHoleUnlocked(coreId, runeIds.length);
    return (bJustOpened || runeIds.some((id) => !id)) && holes.holdsNewRuneFor(ownRole, coreId);
  }

  static isHaveRuneCanInstall(): boolean {
    return this.getProfessionCoreIds().some((coreId) => this.isCoreHaveRuneCanInstall(coreId));
  }

  /**
   * While the feature is locked no rune can light the red point, and the cores are not looked
   * through.
   */
  static roleProfessionHasRedPoint(): boolean {
    return mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.TRANSFER) && this.isHaveRuneCanInstall();
  }

  // ---- strength ----

  /** What levels and awakenings give. */
  static getRoleData(): { attributes: Attributes } {
    return { attributes: levelAttributes(ownRole) };
  }

  static setRoleDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }

  /**
   * Reading uses the answer up: a second caller gets false for the same change. Asking from
   * elsewhere would take the change away from `getBatchData`.
   */
  static isRoleDataDirty(): boolean {
    return this.changed.take();
  }

  /** Asks every source, even after one has changed, since asking takes its flag down. */
  static isBatchDataDirty(): boolean {
    // `map` runs through the whole list, where `some` would stop at the first change and leave
    // later flags up, to cause another sum at the next call.
    return CHANGE_FLAGS.map((hasChanged) => hasChanged()).includes(true);
  }

  static getInitialBaseData(level: number): BatchData['baseData'] {
    return initialBaseData(level);
  }

  /**
   * Leaves the flags alone, so the bare values last only until `getBatchData` finds a change in
   * some source.
   */
  static resetBatchData(): void {
    Object.assign(this.dataBatch, { baseData: initialBaseData(this.level), entryIds: [] });
  }

  /**
   * Gathers the entries anew at each call and does not touch the stored batch or its flags.
   */
  static getRoleEntryIds(): string[] {
    return [...entryIdsOf(ownRole), ...mgrWorldBoss.getRoleEntry()];
  }

  /** Always the same record: read it, and keep a copy of what must not change. */
  static getBatchData(): BatchData {
    // This check lowers the flags, so the new sum has to follow in the same call; leaving between
    // the two would lose the change.
    if (!this.isBatchDataDirty()) return this.dataBatch;
    const lent = { entryIds: mgrWorldBoss.getRoleEntry(), attributes: this.huoKeSpeAttrs };
    return Object.assign(this.dataBatch, batchOf(ownRole, lent));
  }

  /** With `added` and `taken`, the power after one piece has taken the place of another. */
  static calcFightPower(
    { baseData }: BatchData,
    added?: Attributes | null,
    taken?: Attributes | null,
  ): number {
    // With nothing exchanged the batch is measured as it stands.
    if (!added && !taken) return fightPowerOf(baseData, this.getProfessionCategory());
    // Losses become negative pairs, so gains and losses can be added in one go: HP 500 added and
    // HP 200 taken leave a change of HP 300.
    const losses = Object.entries(taken ?? {}).map(([name, value]): AttributePair => [name, -value]);
    const change = sumPairs([...Object.entries(added ?? {}), ...losses]);
    // The spread makes a copy for `addPairs`, since `baseData` usually belongs to the shared batch
    // and a mere comparison must not alter it.
    return fightPowerOf(addPairs({ ...baseData }, Object.entries(change)), this.getProfessionCategory());
  }

  // ---- the trial role, and the training ground ----

  static setHuoKeSpecialAttr(attributes: Attributes, bChanged = true): void {
    // Replaces the whole set and adds nothing to the earlier one, so an empty object ends the
    // loan.
    this.huoKeSpeAttrs = attributes;
    this.changed.set(bChanged);
  }

  /**
   * Sets the field in memory only: no request and no saving. Unlike `takeProfession`, it leaves
   * the red point of the runes alone.
   */
  static _refreshProfession(profession: string | null): void {
    this.profession = profession;
    this.changed.raise();
  }

  static _refreshCore2runeIds(core2runeIds: holes.CoreRunes): void {
    this.core2runeIds = core2runeIds;
    this.changed.raise();
  }

  /**
   * Needs neither level, extras nor stones, only a further awakening to go to. It sends no
   * statistic and starts no unlock.
   */
  static _debugReincarnation(done?: Done): void {
    if (this.isAwakeningLevelMax()) refuseWithTip('已觉醒满级！', done);
    else
      request(
        CLIENT_2_SERVER_CMD.DEBUG_ROLE_REINCARNATION,
        {},
        { onOk: (growth) => this.takeGrowth(growth), done },
      );
  }

  // ---- for the developer tools ----

  static debugAddLevel(done?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.DEBUG_ROLE_ADD_LEVEL,
      { bObtainExtraAttributes: true },
      { onOk: (growth) => this.takeLevelUp(growth), done },
    );
  }

  /**
   * Here `done` is called on success only; a caller that waits for a false would wait in vain.
   */
  static debugSetMaxLevel(done?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.DEBUG_ROLE_MAX_LEVEL,
      {},
      { onOk: (growth) => this.takeGrowth(growth), done: (ok) => ok && done?.(true) },
    );
  }

  /**
   * As with `debugSetMaxLevel`, a failure does not reach `done`.
   */
  static debugAddAwakeningLevel(addLevel: number, done?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.DEBUG_ROLE_ADD_AWAKENING_LEVEL,
      { addLevel },
      { onOk: (growth) => this.takeGrowth(growth), done: (ok) => ok && done?.(true) },
    );
  }
}

declare module '../core/links' {
  interface Links {
    mgrRole: typeof mgrRole;
  }
}
// Code that reaches the class through `links` finds it only after this module has run.
links.mgrRole = mgrRole;
