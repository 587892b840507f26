/*
 * Keeps which props sit in the slots and asks the server to unlock props, raise their stars,
 * change the slots or mark props as shown. Ownership and stars are not stored here but read from
 * mgrItems, where a prop is an item stack. Most player actions are first checked against this
 * local state and refused without a request; otherwise the slots change when the reply arrives.
 * Successful replies pass through one shared handler that stores the new data, raises the change
 * flag and marks the red point dirty before the caller hears of it.
 */
import { Condition } from '../config/Condition';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { Panels } from '../config/Panels';
import type { Row } from '../config/tables';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { ChangeFlag } from '../core/ChangeFlag';
import { Timer } from '../core/flow/Timer';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { ITEM_EXTENSIONS } from '../items/itemExtensions';
import type { ItemStack } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { refuse } from '../net/operation';
import type { FieldsOf } from '../net/Protocol';
import { type RequestOptions, request, unasked, unlessReasonGiven } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import type { GObject } from '../platform/toolkit/GObject';
import type { Attributes } from '../role/attributeSums';
import { ownRole } from '../role/ownRole';
import { mgrPanelQueue } from '../ui/feedback/mgrPanelQueue';
import { mgrTip } from '../ui/feedback/mgrTip';
import { maxStarOf, PROP_SLOTS, propAttributes, propBonus, propEntryIds } from './propSums';

declare module '../net/Protocol' {
  interface Protocol {
    prop_unlock(param: { propId: string }): PropReply;
    prop_replace(param: { propId: string; idx: number }): SlotsReply;
    prop_unequip(param: { propId: string; idx: number }): SlotsReply;
    prop_equip(param: { propIds: readonly string[] }): SlotsReply;
    firing_prop_equip(param: { propIds: readonly string[] }): SlotsReply;
    prop_upgrade(param: { propId: string }): PropReply & { convertItemDatas: ItemStack[] };
    prop_set_showed(param: { propId: string }): PropReply & { showedUnlockPropIds: string[] };
  }
  interface RoleRecords {
    mgrProp: RoleRecordOf<typeof mgrProp>;
  }
}

/** By slot; an empty one holds null. */
export type PropSlots = (string | null)[];
type PropDone = (ok: boolean, code: ERROR_CODE) => void;

/** Every reply about props carries a code of its own. */
interface PropReply {
  code: ERROR_CODE;
}
type SlotsReply = PropReply & { usingPropIds: PropSlots };

const UNLOCK_GAP_S = 0.3;
const REFUSED = '操作失败！';

/** The props that the hero throws in battle: which he owns, and which he takes along. */
export class mgrProp extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrProp';

  /**
   * Can be shorter than PROP_SLOTS: places behind the last filled slot may be absent, while a gap
   * between props is null.
   */
  static usingPropIds: PropSlots = [];
  /** The props whose unlock the player has seen. */
  static showedUnlockPropIds: string[] = [];
  /**
   * Raised on load and by each successful reply; readers learn of it through isPropDataDirty.
   */
  private static readonly changed = new ChangeFlag();
  /**
   * Filled on demand by getMaxStar and not emptied here, so it relies on the star table staying
   * the same while the game runs.
   */
  private static readonly maxStars = new Map<string, number>();

  static override readonly recordFields = kept(this, {
    usingPropIds: 'serverRole',
    showedUnlockPropIds: 'serverRole',
  });

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrProp);
  }

  static override onLoad(): void {
    super.onLoad();
    // Raising a star costs items, so a change in item amounts can switch the red point on or off.
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.setRedPointDirty() });
    this.changed.raise();
  }

  static get baseConfig(): Row<'prop_base_config_db'> | null {
    return db.get_from_prop_base_config_db(1);
  }

  static isPropDataDirty(): boolean {
    return this.changed.take();
  }

  // ---- what the role owns ----

  static isUnlock(propId: string): boolean {
    // Owning at least one of the item is what unlocked means; there is no separate flag to keep in
    // step.
    return mgrItems.getItemAmount(propId) > 0;
  }

  static getPropData(propId: string): ItemStack | null {
    return mgrItems.getItemByItemId(propId);
  }

  static getStar(propId: string): number {
    // Gives 0 both for a prop at star 0 and for one that the role lacks, so callers that must tell
    // them apart ask isUnlock first.
    return this.getPropData(propId)?.param?.star ?? 0;
  }

  static getPropSpeAttr(propId: string): { attributeId: string | undefined; value: number } {
    return propBonus(ownRole, propId);
  }

  static getAllPropSpeAttr(): Attributes {
    return propAttributes(ownRole);
  }

  /**
   * The game does this by itself, so the player hears of no refusal.
   * While the prop's condition does not hold, this neither asks the server nor calls back.
   */
  static tryUnlockProp(propId: string, callback?: PropDone, bCheck = true): ERROR_CODE | undefined {
    const prop = db.get_from_prop_db(propId);
    if (!prop || this.isUnlock(propId)) {
      // An owned prop answers FAILED and an id outside the table NOT_FOUND. The return value is
      // undefined in both cases, since nothing was sent.
      callback?.(false, prop ? ERROR_CODE.FAILED : ERROR_CODE.NOT_FOUND);
      return undefined;
    }
    if (bCheck && !Condition.tryAnalysisCondition(prop.unlockCondition)) return undefined;
    const options = { persistent: true, ...this.answering(callback) };
    unasked(() => request(CLIENT_2_SERVER_CMD.PROP_UNLOCK, { propId }, options));
    // Means that the request was made, not that the server agreed; the outcome comes through the
    // callback.
    return ERROR_CODE.SUCCESS;
  }

  /** Asks for one prop after the other: many at once would use up the sends that the link allows. */
  static tryUnlockAllProp(callback?: PropDone): void {
    const waiting = Object.keys(db.get_prop_db());
    // The next prop is tried after a failure as well as after a success, so one refusal does not
    // end the round.
    const take: PropDone = (ok, code) => {
      callback?.(ok, code);
      Timer.callLater(UNLOCK_GAP_S, next);
    };
    // Passes over props until one request is out, then returns; the answer to that request starts
    // it again after the gap. It ends when the list is used up.
    const next = (): void => {
      while (waiting.length) {
        const propId = waiting.shift()!;
        // isUnlock must be asked first. For an owned prop tryUnlockProp would call take at once
        // and return undefined, so a second run of next would be scheduled while this loop goes
        // on.
        if (!this.isUnlock(propId) && this.tryUnlockProp(propId, take) !== undefined) return;
      }
    };
    next();
  }

  /** What a prop is worth in other items. */
  static getConvertItemData(prop: ItemStack): [itemId: string, amount: number][] {
    return db.get_from_prop_material_convert_db(prop.itemId)?.convertMaterials ?? [];
  }

  // ---- stars ----

  static getMaxStar(propId: string): number {
    if (!this.maxStars.has(propId)) this.maxStars.set(propId, maxStarOf(propId));
    return this.maxStars.get(propId)!;
  }

  static isCanUpgradeStar(propId: string): boolean {
    // Both parts must find no obstacle: the prop is owned and below its last star, and no material
    // lacks.
    return !this.refusalToRaise(propId) && !mgrItems.findLacking(this.upgradeCostOf(propId));
  }

  static isHaveRedPoint(): boolean {
    return this.getRedPointAmount() > 0;
  }

  /** Opens the details of the first material that lacks. A second tap while the server is asked does nothing. */
  static upgradeStar(propId: string, callback?: PropDone): ERROR_CODE {
    // Lock and star come before the cost, so a prop at its last star is refused with STAR_MAX and
    // no material details are opened for it.
    const refusal = this.refusalToRaise(propId);
    if (refusal) return refuse(refusal, callback);
    if (!mgrTip.checkCostEnough(this.upgradeCostOf(propId)))
      return refuse(ERROR_CODE.MATERIAL_UNUSUAL, callback);
    request(
      CLIENT_2_SERVER_CMD.PROP_UPGRADE,
      { propId },
      {
        exclusive: true,
        failTip: unlessReasonGiven(REFUSED),
        ...this.answering(callback, ({ convertItemDatas }) => mgrTip.addGotItemTips(convertItemDatas ?? [])),
      },
    );
    return ERROR_CODE.SUCCESS;
  }

  // ---- slots ----

  static getUsingPropIds(): PropSlots {
    // A copy, so that a caller can reorder or fill it without changing the real slots.
    return [...this.usingPropIds];
  }

  static getUsingPropDatas(): ItemStack[] {
    // Empty slots and props without an item stack are dropped, so a position in the result need
    // not match the slot index.
    return this.usingPropIds.flatMap((propId) => (propId && this.getPropData(propId)) || []);
  }

  static getPropEntryIds(): string[] {
    return propEntryIds(ownRole);
  }

  static isUsing(propId: string): boolean {
    return this.usingPropIds.includes(propId);
  }

  static getUsingPropIdx(propId: string): number {
    return this.usingPropIds.indexOf(propId);
  }

  /** All slots are open from the start. */
  static isSlotUnlcok(idx: number): boolean {
    return idx < PROP_SLOTS;
  }

  static isEquipFull(): boolean {
    return this.usingPropIds.length >= PROP_SLOTS;
  }

  static isEquipHaveLastOn(): boolean {
    // Gaps are not counted: [null, 'prop_2'] holds one prop, and unequip then refuses to take it
    // out.
    return this.usingPropIds.filter(Boolean).length <= 1;
  }

  /** Puts a prop into a slot, in place of the one that is there. */
  static replace(propId: string, idx: number, callback?: PropDone): ERROR_CODE {
    // A prop that already sits in a slot is turned down here, so replace cannot move it from one
    // slot to another.
    const refusal = this.isUsing(propId) ? ERROR_CODE.ALREADY_EQUIP : this.refusalToMove(propId, idx);
    if (refusal) return refuse(refusal, callback);
    request(CLIENT_2_SERVER_CMD.PROP_REPLACE, { propId, idx }, this.takingSlots(callback));
    return ERROR_CODE.SUCCESS;
  }

  static unequip(propId: string, idx: number, callback?: PropDone): ERROR_CODE {
    // Comes before the look at the prop itself, so with one prop left even an id that is in no
    // slot gets AMOUNT_NOT_ENOUGH.
    if (this.isEquipHaveLastOn()) return refuse(ERROR_CODE.AMOUNT_NOT_ENOUGH, callback);
    const refusal = this.isUsing(propId) ? this.refusalToMove(propId, idx) : ERROR_CODE.NOT_FOUND;
    if (refusal) return refuse(refusal, callback);
    request(
      CLIENT_2_SERVER_CMD.PROP_UNEQUIP,
      { propId, idx },
      this.takingSlots(callback, MESSAGE.MSG_UNEQUIP_PROP_SUC),
    );
    return ERROR_CODE.SUCCESS;
  }

  /** Adds props behind those in the slots; the server chooses their places, so the index has no effect. */
  static equip(propIds: readonly string[], _idx?: number, callback?: PropDone): ERROR_CODE {
    // A set drops repeats: two times 'prop_4' gives size 1 against length 2, and the call is
    // refused.
    if (new Set(propIds).size < propIds.length) return refuse(ERROR_CODE.PARAM_ERROR, callback);
    // With two entries in the slots, three more make 5, above PROP_SLOTS, and the answer is FULL
    // before any single prop is looked at.
    if (this.usingPropIds.length + propIds.length > PROP_SLOTS) return refuse(ERROR_CODE.FULL, callback);
    if (propIds.some((propId) => this.isUsing(propId))) return refuse(ERROR_CODE.ALREADY_EQUIP, callback);
    request(CLIENT_2_SERVER_CMD.PROP_EQUIP, { propIds }, this.takingSlots(callback));
    return ERROR_CODE.SUCCESS;
  }

  static tryAutoEquipProp(propId: string, callback?: PropDone): ERROR_CODE {
    // The index behind the last entry. With four entries it is 4, which refusalToMove turns down
    // as INVALID_IDX.
    return this.replace(propId, this.usingPropIds.length, callback);
  }

  /** Puts the training ground's choice into the slots, in place of all that is there. */
  static firingEquip(propIds: readonly string[], callback?: PropDone): void {
    // No local check is made, unlike in equip; the server's answer decides what the slots become.
    request(CLIENT_2_SERVER_CMD.FRIRING_PROP_EQUIP, { propIds }, this.takingSlots(callback));
  }

  static _refreshUsingProp(slots: PropSlots): void {
    // Keeps the array that was passed in, not a copy, so the caller should not go on changing it.
    this.usingPropIds = slots;
    this.changed.set(false);
  }

  static _debugCleanUsingPropIds(): void {
    this.usingPropIds = [];
  }

  /** Changes the star on this client only. */
  static _debugSetStar(propId: string, star: number): void {
    const prop = this.getPropData(propId);
    // Builds a new param object, so whoever still holds the former one keeps seeing the former
    // star.
    if (prop) prop.param = { ...prop.param, star };
  }

  // ---- announcing new props ----

  static isPropShowed(propId: string): boolean {
    // A prop whose row asks for no unlock animation counts as shown, and so does an id that the
    // table lacks.
    return !db.get_from_prop_db(propId)?.bShowUnlockAnim || this.showedUnlockPropIds.includes(propId);
  }

  static getCanShowPropIds(): string[] {
    return Object.keys(db.get_prop_db()).filter((id) => this.isUnlock(id) && !this.isPropShowed(id));
  }

  /** May be called again and again: the queue takes each prop once. */
  static triggerPropUnlock(target?: GObject): boolean {
    const propIds = this.getCanShowPropIds();
    for (const propId of propIds)
      mgrPanelQueue.tryAddPanel('FUNCTION', Panels.PanelPropUnlock, { propId, target }, null, propId);
    // Tells whether any prop still waits to be shown, not whether this call added a panel.
    return propIds.length > 0;
  }

  static setPropShowed(propId: string): boolean {
    if (this.isPropShowed(propId)) return false;
    // Nothing is marked beforehand: the prop counts as not shown until the reply brings the new
    // list.
    request(
      CLIENT_2_SERVER_CMD.PROP_SET_SHOWED,
      { propId },
      this.answering(undefined, (reply) => this.takeKept(reply)),
    );
    return true;
  }

  protected static override countRedPoints(): number {
    // The result is 1 or 0, not the number of props that can be raised; the search stops at the
    // first one found.
    return Number(Object.keys(db.get_prop_db()).some((propId) => this.isCanUpgradeStar(propId)));
  }

  private static upgradeCostOf(propId: string): [itemId: string, amount: number][] {
    // The cost stands in the row of the present star: going from star 2 to 3 is paid as row 2
    // says.
    return db.get_from_prop_star_db(propId, this.getStar(propId))?.upgradeMaterials ?? [];
  }

  /**
   * Null means that nothing stands in the way. The lock is tested first because getStar would
   * report a lacking prop as star 0.
   */
  private static refusalToRaise(propId: string): ERROR_CODE | null {
    if (!this.isUnlock(propId)) return ERROR_CODE.LOCKED;
    return this.getStar(propId) >= this.getMaxStar(propId) ? ERROR_CODE.STAR_MAX : null;
  }

  private static refusalToMove(propId: string, idx: number): ERROR_CODE | null {
    if (!this.isUnlock(propId)) return ERROR_CODE.LOCKED;
    // Valid indexes run from 0 to 3.
    return idx < 0 || idx >= PROP_SLOTS ? ERROR_CODE.INVALID_IDX : null;
  }

  private static takingSlots(
    callback: PropDone | undefined,
    message:
      | typeof MESSAGE.PROP_EQUIP_CHANGE
      | typeof MESSAGE.MSG_UNEQUIP_PROP_SUC = MESSAGE.PROP_EQUIP_CHANGE,
  ): RequestOptions<SlotsReply> {
    // The slots are stored before the message goes out, so a listener that asks for them finds the
    // new ones.
    const options = this.answering<SlotsReply>(callback, (reply) => {
      this.takeKept(reply);
      MsgHandler.sendMsg(message);
    });
    return { ...options, failTip: unlessReasonGiven(REFUSED) };
  }

  private static answering<T extends PropReply>(
    callback?: PropDone,
    take?: (reply: FieldsOf<T>) => void,
  ): RequestOptions<T> {
    // Shared by the prop requests. A failure changes no local state; it just tells the callback.
    return {
      onOk: (reply, { data }) => {
        // The reply is stored first, so the callback, which comes last, already sees the new
        // state.
        take?.(reply);
        this.changed.raise();
        this.setRedPointDirty();
        callback?.(true, data?.code ?? ERROR_CODE.SUCCESS);
      },
      // An answer may carry no data, as when the link refuses the send; the callback then gets
      // FAILED.
      onFail: (_, { data }) => callback?.(false, data?.code ?? ERROR_CODE.FAILED),
    };
  }
}

declare module '../core/links' {
  interface Links {
    mgrProp: typeof mgrProp;
  }
}
// Lets other modules reach the manager through links without importing this one.
links.mgrProp = mgrProp;
