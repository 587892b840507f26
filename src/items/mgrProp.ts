/*
 * Keeps the list of props that sit in the battle slots and asks the server to unlock or place
 * them. Ownership is not stored here: it is read from the item amounts in mgrItems. Requests are
 * first checked locally, and `answering` then turns the reply into a change of state, a raised
 * flag and a callback, in that order. The `changed` flag is shared by loading, replies and
 * isPropDataDirty.
 */
import { Condition } from '../config/Condition';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { ChangeFlag } from '../core/ChangeFlag';
import { Timer } from '../core/flow/Timer';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import type { FieldsOf } from '../net/Protocol';
import { type RequestOptions, request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { propAttributes, propBonus, propEntryIds } from '../props/propSums';
import type { Attributes } from '../role/attributeSums';
import { ownRole } from '../role/ownRole';
import { ITEM_EXTENSIONS } from './itemExtensions';
import type { ItemStack } from './itemTypes';
import { mgrItems } from './mgrItems';

declare module '../net/Protocol' {
  interface Protocol {
    prop_unlock(param: { propId: string }): PropReply;
    prop_replace(param: { propId: string; idx: number }): PropReply & { usingPropIds: PropSlots };
    prop_unequip(param: { propId: string }): PropReply & { usingPropIds: PropSlots };
    prop_set_showed(param: { propId: string }): PropReply & { showedUnlockPropIds: string[] };
  }
  interface RoleRecords {
    mgrProp: RoleRecordOf<typeof mgrProp> & { showedUnlockPropIds: string[] };
  }
}

/** By slot; an empty one holds null. */
export type PropSlots = (string | null)[];
type PropDone = (ok: boolean, code: ERROR_CODE) => void;

/** Every reply about props carries a code of its own. */
interface PropReply {
  code: ERROR_CODE;
}

const SLOTS = 4;
const UNLOCK_GAP_S = 0.3;

/** The props that the hero throws in battle: which he owns, and which he takes along. */
export class mgrProp extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrProp';

  static usingPropIds: PropSlots = [];
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, { usingPropIds: 'serverRole' });

  static override onInit(): void {
    mgrItems.registerCombineConfigFunc(this.RECORD_KEY, this, ITEM_EXTENSIONS.mgrProp);
  }

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
  }

  static isPropDataDirty(): boolean {
    return this.changed.take();
  }

  /**
   * Gives a copy, so a caller may reorder or overwrite it without touching the slots held here.
   */
  static getUsingPropIds(): PropSlots {
    return [...this.usingPropIds];
  }

  static isUnlock(propId: string): boolean {
    return mgrItems.getItemAmount(propId) > 0;
  }

  static getPropData(propId: string): ItemStack | null {
    return mgrItems.getItemByItemId(propId);
  }

  /**
   * A star of 0 does not tell a locked prop from an owned one: it also stands for a stack without
   * a `star` in its param.
   */
  static getStar(propId: string): number {
    return this.getPropData(propId)?.param?.star ?? 0;
  }

  static getPropSpeAttr(propId: string): { attributeId: string | undefined; value: number } {
    return propBonus(ownRole, propId);
  }

  static getAllPropSpeAttr(): Attributes {
    return propAttributes(ownRole);
  }

  static getPropEntryIds(): string[] {
    return propEntryIds(ownRole);
  }

  /** Says nothing at all while the prop's condition does not hold. */
  static tryUnlockProp(propId: string, callback?: PropDone, bCheck = true): ERROR_CODE | undefined {
    const prop = db.get_from_prop_db(propId);
    // Both refusals reach the callback, with NOT_FOUND for an id that the table lacks and FAILED
    // for a prop already owned, yet the return value is undefined for both.
    if (!prop || this.isUnlock(propId)) {
      callback?.(false, prop ? ERROR_CODE.FAILED : ERROR_CODE.NOT_FOUND);
      return undefined;
    }
    if (bCheck && !Condition.tryAnalysisCondition(prop.unlockCondition)) return undefined;
    request(CLIENT_2_SERVER_CMD.PROP_UNLOCK, { propId }, this.answering(callback));
    // SUCCESS means only that the request was made. Whether the prop is unlocked comes later,
    // through the callback.
    return ERROR_CODE.SUCCESS;
  }

  /** Spread out in time: many props at once would use up the sends that the link allows in a second. */
  static tryUnlockAllProp(callback?: PropDone): void {
    const waiting = Object.keys(db.get_prop_db());
    const next = (): void => {
      // Props that need no request are passed over at once, and the loop stops at the first one
      // that is sent. With five props of which the first two are owned, the third is sent now and
      // the fourth is looked at 0.3 s later, whether or not the reply has come.
      while (waiting.length) {
        const propId = waiting.shift()!;
        // Testing ownership first keeps tryUnlockProp from reporting FAILED for props already
        // owned. The callback runs for single requests, not once for the whole batch.
        if (this.isUnlock(propId) || this.tryUnlockProp(propId, callback) === undefined) continue;
        Timer.callLater(UNLOCK_GAP_S, next);
        return;
      }
    };
    next();
  }

  /** Puts a prop into a slot, in place of the one that is there. */
  static replace(propId: string, idx: number, callback?: PropDone): ERROR_CODE {
    const refusal = this.refusalToPlace(propId, idx);
    // A refusal is told twice, through the callback before this method returns and as the return
    // value, so a caller should act on just one of them.
    if (refusal) {
      callback?.(false, refusal);
      return refusal;
    }
    request(
      CLIENT_2_SERVER_CMD.PROP_REPLACE,
      { propId, idx },
      this.answering(callback, (reply) => {
        // The new slots are taken over before the message goes out, so that its listeners already
        // read them from here.
        this.takeKept(reply);
        MsgHandler.sendMsg(MESSAGE.PROP_EQUIP_CHANGE);
      }),
    );
    return ERROR_CODE.SUCCESS;
  }

  /**
   * Holds on to the given array itself, so the caller must not go on changing it.
   */
  static _refreshUsingProp(slots: PropSlots): void {
    this.usingPropIds = slots;
    this.changed.set(false);
  }

  /**
   * A prop that sits in one slot is refused for all slots, so it cannot be moved or doubled this
   * way. With four slots `idx` runs from 0 to 3, and 4 gives INVALID_IDX.
   */
  private static refusalToPlace(propId: string, idx: number): ERROR_CODE | null {
    if (this.usingPropIds.includes(propId)) return ERROR_CODE.ALREADY_EQUIP;
    if (!this.isUnlock(propId)) return ERROR_CODE.LOCKED;
    return idx < 0 || idx >= SLOTS ? ERROR_CODE.INVALID_IDX : null;
  }

  /**
   * Builds the reply handling that the requests share. `take` runs before the flag is raised and
   * the callback is called, so both find the new state in place. A failed request changes nothing
   * here and leaves the flag alone; it only reaches the callback, with FAILED where the reply has
   * no code.
   */
  private static answering<T extends PropReply>(
    callback?: PropDone,
    take?: (reply: FieldsOf<T>) => void,
  ): RequestOptions<T> {
    return {
      onOk: (reply, { data }) => {
        take?.(reply);
        this.changed.raise();
        callback?.(true, data?.code ?? ERROR_CODE.SUCCESS);
      },
      onFail: (_, { data }) => callback?.(false, data?.code ?? ERROR_CODE.FAILED),
    };
  }
}

links.mgrProp = mgrProp;
