/*
 * Keeps the player's extracted rune qualities, the categories in the resonance holes and the merge
 * bench, and sends the requests that change them. Extracting and resonating first run a local
 * check and are refused at once if it fails; otherwise a request goes out and the reply's fields
 * are stored through `takeKept`, so nothing changes ahead of the server. Merging and reshaping are
 * handed to a `MergeBench`. The answers for the red points are cached, and the dirty setters mark
 * them stale.
 */
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Cached } from '../core/Cached';
import { ChangeFlag } from '../core/ChangeFlag';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import type { PushHandlers } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import { mgrItems } from '../items/mgrItems';
import { BenchManagerBase } from '../merging/BenchManagerBase';
import {
  type BenchSlot,
  emptyBench,
  type MergeReply,
  type MergerData,
  type OneKeyMergeReply,
} from '../merging/benchRecord';
import { type Done, MergeBench, type MergeDone, type ReshapeDone } from '../merging/MergeBench';
import { refuse } from '../net/operation';
import type { FieldsOf } from '../net/Protocol';
import { type RequestOptions, request, unlessReasonGiven } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../net/SERVER_ERROR_CODE';
import { mgrRole } from '../role/mgrRole';
import { ownRole } from '../role/ownRole';
import { type CoreRunes, coreRunesByCategory } from '../role/professions/coreHoles';
import { hasReachedTier } from '../role/professions/tree';
import {
  checkExtraction,
  checkResonance,
  effectiveRune,
  extractedQuality,
  extractionCosts,
  isOnPath,
  isResonanceHoleOpen,
  RESONANCE_HOLES,
  type Resonance,
  type ResonanceHoles,
  resonatingRunes,
} from './resonance';
import { RUNES, type Rune } from './runeFamily';

/**
 * Adds the rune commands, the push and the role record to the shared typings, so that `request`,
 * `pushes` and `role.record('mgrRuneExtraction')` are checked against these shapes.
 */
declare module '../net/Protocol' {
  interface Protocol {
    extract_rune(param: { runeId: string }): CodedReply & { extractionRuneIds?: Record<string, number> };
    rune_equip(param: Resonance): CodedReply & {
      usingRuneCategorys?: ResonanceHoles;
      bNeedSyncRole?: boolean;
      core2runeIds?: CoreRunes;
    };
    rune_uninstall(param: { category: string }): ResonanceHoles | { usingRuneCategorys: ResonanceHoles };
    rune_add_merge_material(param: { runeId: string; idx: number }): BenchSlot;
    rune_remove_merge_material(param: { idx: number }): BenchSlot;
    rune_merge(param: Empty): MergeReply;
    rune_one_key_add_merge_rune(param: Empty): BenchSlot[];
    rune_one_key_merge(param: Empty): OneKeyMergeReply;
    rune_convert(param: { runeId: string }): string;
  }
  interface Pushes {
    clean_cur_merge_materials: { mergerData: MergerData };
  }
  interface RoleRecords {
    mgrRuneExtraction: RoleRecordOf<typeof mgrRuneExtraction>;
  }
}

interface CodedReply {
  code: ERROR_CODE;
}

/** A failure that brings no data has no code. */
type RuneDone = (ok: boolean, code?: ERROR_CODE) => void;

/** Extraction, resonance and the bench of runes. The runes in the holes of cores are `mgrRole`'s. */
export class mgrRuneExtraction extends BenchManagerBase {
  static override readonly RECORD_KEY: string = 'mgrRuneExtraction';

  /**
   * By hole index, the category resonating there; `null` and a missing index both mean an empty
   * hole. Because a category is stored and not a rune id, extracting a higher tier also raises the
   * rune that resonates, with no need to equip it again.
   */
  static usingRuneCategorys: ResonanceHoles = [];
  /** From a category to its highest extracted quality. */
  static extractionRuneIds: Record<string, number> = {};
  static mergerData = emptyBench();

  private static readonly changed = new ChangeFlag();
  /**
   * Depends on bag amounts, extracted qualities and the profession, so a change to one of them has
   * to be followed by `setHasExtractRuneDirty`.
   */
  private static readonly canExtractAny: Cached<boolean> = new Cached(() =>
    RUNES.rows.some((rune) => this.isOnOffer(rune)),
  );
  /**
   * Needs two things at once: a category on the player's path with something extracted, and a hole
   * that is both unlocked and empty. With one open hole already filled, the answer is false
   * however many categories are extracted.
   */
  private static readonly canResonate: Cached<boolean> = new Cached(
    () =>
      RUNES.rows.some((rune) => isOnPath(ownRole, rune) && this.getCurQuality(rune.category) > 0) &&
      RESONANCE_HOLES.some((idx) => this.isResonanceHoleUnlocked(idx) && !this.usingRuneCategorys[idx]),
  );
  /**
   * `RUNES.canMerge` alone is not enough: runes off the player's path are left out, as they are in
   * the merge panel.
   */
  private static readonly canMerge: Cached<boolean> = new Cached(() =>
    RUNES.rows.some((rune) => RUNES.canMerge(ownRole, rune) && isOnPath(ownRole, rune)),
  );

  static override readonly recordFields = kept(this, {
    usingRuneCategorys: 'serverRole',
    extractionRuneIds: 'serverRole',
    mergerData: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    clean_cur_merge_materials: ({ mergerData }, { code }) => {
      // The pushed bench replaces the kept one only under a success code; with another code the
      // local bench stays as it is.
      if (code === SERVER_ERROR_CODE.SUCCESS) this.takeKept({ mergerData });
    },
  };

  /**
   * Each read builds a new `MergeBench` with this class as its keeper, so two reads do not give
   * the same object and should not be compared by identity.
   */
  static override get bench(): MergeBench {
    return new MergeBench({
      family: RUNES,
      keeper: this,
      noun: '符文',
      commands: {
        add: CLIENT_2_SERVER_CMD.RUNE_ADD_MERGE_MATERIAL,
        remove: CLIENT_2_SERVER_CMD.RUNE_REMOVE_MERGE_MATERIAL,
        merge: CLIENT_2_SERVER_CMD.RUNE_MERGE,
        fill: CLIENT_2_SERVER_CMD.RUNE_ONE_KEY_ADD_MERGE_RUNE,
        mergeAll: CLIENT_2_SERVER_CMD.RUNE_ONE_KEY_MERGE,
        reshape: CLIENT_2_SERVER_CMD.RUNE_CONVERT,
      },
      payloadOf: (runeId) => ({ runeId }),
      tooLowToReshape: ERROR_CODE.RUNE_LEVEL_NOT_ENOUGH,
      bSortsWinnings: false,
    });
  }

  static get baseConfig() {
    return db.get_from_rune_base_config_db(1);
  }

  static get runeCategorys(): string[] {
    return RUNES.kinds;
  }

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrRuneExtraction);
    this.buildCfg();
  }

  static buildCfg(): void {
    RUNES.reindex();
  }

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        // A rune's amount bears on both extraction and merging, so the red points are marked stale
        // together; another item can matter only as a cost.
        if (RUNES.rowOf(itemId)) this.setRedPointDirty();
        // The item may be one that extractions cost.
        else this.setHasExtractRuneDirty();
      },
    });
    this.changed.raise();
  }

  static isDataDirty(): boolean {
    return this.changed.take();
  }

  static setDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }

  static getRuneIdByCategoryAndQuality(category: string, quality: number): string | undefined {
    return RUNES.rowAt(category, quality)?.id;
  }

  static getRuneCategory(runeId: string): string | undefined {
    return RUNES.rowOf(runeId)?.category;
  }

  static getRuneQuality(runeId: string): number | undefined {
    return RUNES.rowOf(runeId)?.quality;
  }

  static getRuneMaxQuality(): number {
    return RUNES.maxQuality;
  }

  static getHaveRuneMaxQuality(): number {
    return this.bench.bestHeldQuality;
  }

  // ---- extraction ----

  static getCurQuality(category: string): number {
    return extractedQuality(ownRole, category);
  }

  static hasAnyExtracted(): boolean {
    return RUNES.kinds.some((category) => this.getCurQuality(category) > 0);
  }

  /** The next tier of the rune's category; at the top, the rune itself. */
  static getExtractionTarget(runeId: string): string {
    // With quality 2 extracted the result is the id of quality 3, and with nothing extracted that
    // of quality 1. An id that is not a rune has no category and comes back unchanged.
    const category = this.getRuneCategory(runeId);
    return (
      (category && this.getRuneIdByCategoryAndQuality(category, this.getCurQuality(category) + 1)) || runeId
    );
  }

  static getExtractConsume(runeId: string): [itemId: string, amount: number][] {
    return extractionCosts(runeId);
  }

  static canExtract(runeId: string): ERROR_CODE {
    return checkExtraction(ownRole, runeId);
  }

  /**
   * The returned code tells only whether the local check passed. SUCCESS means that the request
   * was sent; whether the server agreed comes through `callback`.
   */
  static extractRune(runeId: string, callback?: RuneDone): ERROR_CODE {
    const code = this.canExtract(runeId);
    if (code !== ERROR_CODE.SUCCESS) return refuse(code, callback);
    request(
      CLIENT_2_SERVER_CMD.RUNE_EXTRACT,
      { runeId },
      answering('萃取失败！', callback, (reply) => this.takeKept(reply)),
    );
    return code;
  }

  // ---- resonance ----

  /** A category of which nothing is extracted has no rune. */
  static getUsedRuneCategoryMaps(): Record<string, string | undefined> {
    // Empty holes are dropped, not mapped. With ['HongLei', null] and quality 2 extracted for
    // HongLei, the result is { HongLei: 'rune_HongLei_2' }.
    return Object.fromEntries(
      this.usingRuneCategorys.flatMap((category) =>
        category ? [[category, effectiveRune(ownRole, category)?.id]] : [],
      ),
    );
  }

  static getUsingRuneIds(): string[] {
    return resonatingRunes(ownRole).map(({ id }) => id);
  }

  static getRuneCategoryByIndex(idx: number): string | undefined {
    // Turns the `null` of an empty hole into undefined, so callers have one value to test for.
    return this.usingRuneCategorys[idx] || undefined;
  }

  static getRuneIdByIndex(idx: number): string | undefined {
    // The id follows from the category in the hole and its extracted quality; an empty hole gives
    // undefined.
    return effectiveRune(ownRole, this.usingRuneCategorys[idx])?.id;
  }

  static isCategoryEquipped(category: string): boolean {
    return this.usingRuneCategorys.includes(category);
  }

  /** The rune of the category that sits in a core. */
  static getConflictRuneIdForOther(category: string): string | undefined {
    // Despite the name, finding a rune here is no refusal in itself: `checkResonance` reports a
    // conflict only while `bUninstallOther` is false.
    return coreRunesByCategory(ownRole).get(category)?.id;
  }

  static isResonanceHoleUnlocked(idx: number): boolean {
    return isResonanceHoleOpen(ownRole, idx);
  }

  /**
   * As with `extractRune`, the return value is the local verdict and `callback` brings the
   * server's. `bUninstallOther` says that a rune of this category may leave its core, which
   * callers should pass as true only once the player has agreed.
   */
  static equipRune(category: string, idx: number, bUninstallOther: boolean, callback?: RuneDone): ERROR_CODE {
    const resonance = { category, idx, bUninstallOther };
    const code = checkResonance(ownRole, resonance);
    if (code !== ERROR_CODE.SUCCESS) return refuse(code, callback);
    request(
      CLIENT_2_SERVER_CMD.RUNE_EQUIP,
      resonance,
      answering('共鸣失败！', callback, (reply) => {
        this.takeKept(reply);
        // The holes of cores are kept by `mgrRole`, so when the reply says a rune left a core the
        // new layout must be handed over; otherwise the rune would still count there while its
        // category resonates.
        if (reply.bNeedSyncRole && reply.core2runeIds) mgrRole.syncCore2runeIds(reply.core2runeIds);
        this.changed.raise();
      }),
    );
    return code;
  }

  static uninstallRune(category: string, done?: Done): ERROR_CODE {
    // `refuse` passes a code along as well, but `Done` takes only the outcome, hence the wrapper.
    if (!this.isCategoryEquipped(category)) return refuse(ERROR_CODE.NOT_EQUIP, (ok) => done?.(ok));
    request(
      CLIENT_2_SERVER_CMD.RUNE_UNINSTALL,
      { category },
      {
        exclusive: true,
        failTip: '卸下失败！',
        // The reply is either the bare array of holes or an object holding it. The array is
        // wrapped so that `takeKept` gets named fields in both cases, and a reply without data
        // becomes an empty object.
        onOk: (_, { data }) =>
          this.takeKept(Array.isArray(data) ? { usingRuneCategorys: data } : (data ?? {})),
        done: (ok) => done?.(ok),
      },
    );
    return ERROR_CODE.SUCCESS;
  }

  /**
   * Lets other code store a new set of holes it has already received, without sending a request.
   */
  static syncRune(usingRuneCategorys: ResonanceHoles): void {
    this.takeKept({ usingRuneCategorys });
  }

  // ---- the bench ----

  static getRuneMaterials(): readonly BenchSlot[] {
    return this.bench.slots;
  }

  static addMergeRune(runeId: string, slot: number, done?: Done): boolean {
    return this.bench.add(runeId, slot, done);
  }

  static removeMergeRune(slot: number, done?: Done): boolean {
    return this.bench.remove(slot, done);
  }

  static mergeRune(done?: MergeDone): void {
    this.bench.merge(done);
  }

  static oneKeyAddMergeRune(done?: Done): boolean {
    return this.bench.fill(undefined, done);
  }

  static oneKeyMerge(done?: Done): void {
    this.bench.mergeAll(undefined, done);
  }

  static convertRune(runeId: string, done?: ReshapeDone): void {
    this.bench.reshape(runeId, done);
  }

  // ---- red points ----

  static hasExtractRune(): boolean {
    return this.canExtractAny.value;
  }

  static hasResonanceRune(): boolean {
    return this.canResonate.value;
  }

  static haveRuneCanMerge(): boolean {
    return this.canMerge.value;
  }

  static hasExtractInRuneArr(coreId: string): boolean {
    // The last row that unlocks the core counts, so the order of the profession table matters. No
    // such row, or a tier the player has not reached, gives false. The result is not cached: each
    // call goes through the tables again.
    const owner = Object.values(db.get_role_profession_db()).findLast((row) => row.unlockCoreId === coreId);
    return (
      !!owner &&
      hasReachedTier(mgrRole.getProfession(), owner.id) &&
      RUNES.rows.some((rune) => rune.withCoreId === coreId && this.isOnOffer(rune))
    );
  }

  /** The page extracts tier by tier. */
  private static isOnOffer({ id, category, quality }: Rune): boolean {
    // Stricter than `canExtract`, which accepts a held rune of any quality above the extracted
    // one. With nothing extracted, a held rune of quality 2 may pass `canExtract` but is not on
    // offer, because 2 is not 0 + 1.
    return quality === this.getCurQuality(category) + 1 && this.canExtract(id) === ERROR_CODE.SUCCESS;
  }

  static setHasExtractRuneDirty(): void {
    this.canExtractAny.markStale();
  }

  static setHasResonanceRuneDirty(): void {
    this.canResonate.markStale();
  }

  static setMergeRedPointDirty(): void {
    this.canMerge.markStale();
  }

  /**
   * The full reset, for changes that may touch more than one red point; the three setters above
   * are for callers that know which answer is affected.
   */
  static override setRedPointDirty(): void {
    super.setRedPointDirty();
    this.setHasExtractRuneDirty();
    this.setHasResonanceRuneDirty();
    this.setMergeRedPointDirty();
  }
}

/**
 * Builds the request options shared by extracting and equipping. `take` stores the reply's fields,
 * and the code noted by `onOk` or `onFail` is kept in the closure until `done` passes it to the
 * callback.
 */
function answering<T extends CodedReply>(
  failText: string,
  callback: RuneDone | undefined,
  take: (reply: FieldsOf<T>) => void,
): RequestOptions<T> {
  let code: ERROR_CODE | undefined;
  return {
    exclusive: true,
    failTip: unlessReasonGiven(failText),
    onOk: (reply, { data }) => {
      take(reply);
      // The reply is stored before the callback can run, so a callback reads the new state. A
      // success without a code counts as SUCCESS, while a failure without data leaves the code
      // undefined.
      code = data?.code ?? ERROR_CODE.SUCCESS;
    },
    onFail: (_, { data }) => {
      code = data?.code;
    },
    done: (ok) => callback?.(ok, code),
  };
}
