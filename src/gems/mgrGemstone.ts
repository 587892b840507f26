/*
 * Holds the record of the gem bench, passes bench actions on to a `MergeBench` and remembers
 * whether some gem can be merged. The `bench` getter ties the gem family, the server commands and
 * this class as keeper together, and the bench methods all start from it. After loading, a change
 * in the amount of a gem marks the remembered answer as stale. Attribute sums are handed on to
 * `gemFamily`, for callers that know only the manager.
 */
import { ERROR_CODE } from '../config/ERROR_CODE';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Cached } from '../core/Cached';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import { mgrItems } from '../items/mgrItems';
import { BenchManagerBase } from '../merging/BenchManagerBase';
import { type BenchSlot, emptyBench, type MergeReply, type OneKeyMergeReply } from '../merging/benchRecord';
import { type Done, MergeBench, type MergeDone, type ReshapeDone } from '../merging/MergeBench';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import type { Attributes } from '../role/attributeSums';
import { ownRole } from '../role/ownRole';
import { GEMS, gemAttributes } from './gemFamily';

declare module '../net/Protocol' {
  // Merged into the shared protocol type, so the parameters and replies of these commands are
  // checked at compile time; nothing of this exists at run time.
  interface Protocol {
    gemstone_add_merge_material(param: { gemstoneId: string; idx: number }): BenchSlot;
    gemstone_remove_merge_material(param: { idx: number }): BenchSlot;
    gemstone_merge(param: Empty): MergeReply;
    gemstone_one_key_add_merge_gemstone(param: { maxInputQuality: number }): BenchSlot[];
    gemstone_one_key_merge(param: { maxInputQuality: number }): OneKeyMergeReply;
    gemstone_convert(param: { gemstoneId: string }): string;
  }
  interface RoleRecords {
    mgrGemstone: RoleRecordOf<typeof mgrGemstone>;
  }
}

/** The gems in the bag and on their bench. Those in holes are the equipment's. */
export class mgrGemstone extends BenchManagerBase {
  static override readonly RECORD_KEY: string = 'mgrGemstone';

  /**
   * Starts as an empty bench and not as undefined, so there is a bench to read before any record
   * has been loaded.
   */
  static mergerData = emptyBench();
  /**
   * Goes through the gem rows until one can be merged by the player's own role. The answer is
   * kept, so whatever may change it has to call `setMergeRedPointDirty`.
   */
  private static readonly canMerge = new Cached(() => GEMS.rows.some((gem) => GEMS.canMerge(ownRole, gem)));

  static override readonly recordFields = kept(this, { mergerData: 'serverRole' });

  /**
   * Each read builds a new `MergeBench`, so anything set on the returned object itself is gone at
   * the next read. What has to last belongs in the keeper, which is this class.
   */
  static override get bench(): MergeBench {
    return new MergeBench({
      family: GEMS,
      keeper: this,
      noun: '宝石',
      commands: {
        add: CLIENT_2_SERVER_CMD.GEMSTONE_ADD_MERGE_MATERIAL,
        remove: CLIENT_2_SERVER_CMD.GEMSTONE_REMOVE_MERGE_MATERIAL,
        merge: CLIENT_2_SERVER_CMD.GEMSTONE_MERGE,
        fill: CLIENT_2_SERVER_CMD.GEMSTONE_ONE_KEY_ADD_MERGE_GEMSTONE,
        mergeAll: CLIENT_2_SERVER_CMD.GEMSTONE_ONE_KEY_MERGE,
        reshape: CLIENT_2_SERVER_CMD.GEMSTONE_CONVERT,
      },
      // The shared bench knows only an id, while the gem commands expect it under `gemstoneId`, as
      // declared in the protocol above.
      payloadOf: (gemstoneId) => ({ gemstoneId }),
      tooLowToReshape: ERROR_CODE.GEMSTONE_LEVEL_NOT_ENOUGH,
      bSortsWinnings: true,
    });
  }

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrGemstone);
    // `GEMS` is created when its module loads, with its tables behind functions; its index is
    // built here, at the manager's start.
    GEMS.reindex();
  }

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        // Only gems have a row in the family, so changes to gold, gear or other items do not cause
        // another search through the gem rows.
        if (GEMS.rowOf(itemId)) this.setMergeRedPointDirty();
      },
    });
    // Marked once for the load itself too, since an answer found earlier says nothing about the
    // bag just loaded.
    this.setMergeRedPointDirty();
  }

  static getGemstoneAttributes(slots: readonly { gemstoneId?: string | null }[]): Attributes {
    return gemAttributes(slots);
  }

  static getSingleGemstoneAttributes(gemstoneId?: string | null): Attributes {
    // Treats the id as a single hole, so null and undefined follow the same path as an empty one.
    return gemAttributes([{ gemstoneId }]);
  }

  /**
   * The highest quality of the whole gem family, whether or not the player owns such a gem; the
   * next method asks the bench for the best one held.
   */
  static getGemstoneMaxQuality(): number {
    return GEMS.maxQuality;
  }

  static getHaveGemstoneMaxQuality(): number {
    return this.bench.bestHeldQuality;
  }

  static haveGemstoneCanMerge(): boolean {
    // Gives the remembered answer, which suits red points, as they are asked in every frame.
    return this.canMerge.value;
  }

  static setMergeRedPointDirty(): void {
    this.canMerge.markStale();
  }

  // ---- the bench ----

  static getGemonstoneMaterials(): readonly BenchSlot[] {
    return this.bench.slots;
  }

  /**
   * The boolean comes back at once and so cannot carry a reply that is still on its way; that is
   * what `done` is for.
   */
  static addMergeGemonstone(gemId: string, slot: number, done?: Done): boolean {
    return this.bench.add(gemId, slot, done);
  }

  static removeMergeGemonstone(slot: number, done?: Done): boolean {
    return this.bench.remove(slot, done);
  }

  static mergeGemstone(done?: MergeDone): void {
    this.bench.merge(done);
  }

  static oneKeyAddMergeGemstone(maxQuality: number, done?: Done): boolean {
    return this.bench.fill(maxQuality, done);
  }

  static oneKeyMerge(maxQuality: number, done?: Done): void {
    this.bench.mergeAll(maxQuality, done);
  }

  static convertGemstone(gemId: string, done?: ReshapeDone): void {
    this.bench.reshape(gemId, done);
  }
}
