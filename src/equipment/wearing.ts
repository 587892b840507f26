/*
 * Sends the player's equipment commands to the server and carries the replies into `mgrEquipment`,
 * whose state is changed here only inside `onOk`, so a failed request leaves the worn pieces and
 * limits as they were. Wearing, taking off and locking then send a message, which pages use to
 * redraw themselves. Those three also check first that there is a piece to act on, and answer the
 * callback without a request if there is none. The wear check and the fight power preview send
 * nothing.
 */
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import type { ItemStack, ItemUuid } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { refuseWithTip } from '../net/operation';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { mgrRole } from '../role/mgrRole';
import { ownRole } from '../role/ownRole';
import type { EquipmentData, EquipmentRef, WornEquipments } from './EquipmentData';
import { showAttributes } from './equipmentAttributes';
import { canWear } from './forgeRules';
import { mgrEquipment } from './mgrEquipment';
import type { PieceReply } from './pieceOperation';

// The share of `mgrEquipment` that puts pieces on, locks them and breaks them down.

declare module '../net/Protocol' {
  interface Protocol {
    equipment_wear(param: EquipmentRef): EquipmentData;
    equipment_unwear(param: { bUnWearAll: boolean }): WornEquipments;
    equipment_lock_state_change(param: { itemId: string; uuid: ItemUuid }): PieceReply;
    equipment_break_down(param: { equipments: { itemId: string; uuid: ItemUuid }[] }): ItemStack[];
    equipment_set_level_limit(param: { levelLimit: number }): void;
    equipment_set_quality_limit(param: { qualityLimit: number }): void;
  }
}

type Done = (ok: boolean) => void;

/**
 * Judges by the item id and the player's own role alone, so two pieces of the same item get the
 * same answer.
 */
export function isCanWearEquipment(itemId: string): boolean {
  return canWear(ownRole, itemId);
}

/** By how much the fight power would change if the piece took the place of the worn one. The forge's work is left out. */
export function getFightPowerChange(piece: EquipmentData): number {
  // The part comes from the equipment table; an item without a row there has no slot to compare
  // with, so the change is 0.
  const part = db.get_from_equipment_db(piece.itemId)?.part;
  if (!part) return 0;
  const batch = mgrRole.getBatchData();
  const lost = mgrEquipment.getEquipmentShowAttrByPart(part);
  // Both calls share one batch, so only the swap makes a difference: the new piece goes in as a
  // gain and the worn one as a loss. With 1000 now and 1080 after the swap the result is 80, and
  // it is negative when the worn piece is the better one.
  return mgrRole.calcFightPower(batch, showAttributes(piece), lost) - mgrRole.calcFightPower(batch);
}

export function wearEquipment(
  equipmentId: string,
  uuid: ItemUuid,
  callback?: (code: ERROR_CODE) => void,
): ERROR_CODE {
  const piece = mgrItems.getItemByItemIdUUID(equipmentId, uuid);
  // A piece that is not found is reported as NOT_FOUND even if its item could not be worn either.
  // The refusal goes to the callback and the return value alike, so a caller may use just one of
  // them.
  if (!piece || !isCanWearEquipment(equipmentId)) {
    const refusal = piece ? ERROR_CODE.CONDITION_NOT_MEET : ERROR_CODE.NOT_FOUND;
    callback?.(refusal);
    return refusal;
  }
  request(
    CLIENT_2_SERVER_CMD.EQUIPMENT_WEAR,
    { equipmentId, uuid },
    {
      exclusive: true,
      failTip: '穿戴失败！',
      onOk: (_, { data }) => {
        // The server's piece is preferred. Without one, a copy of the stack found before the
        // request goes on, with its amount set to 1; the copy leaves that stack unchanged.
        mgrEquipment._putOn(data ?? ({ ...piece, amount: 1 } as EquipmentData));
        // Comes after the piece is put on and before the messages, so listeners already find the
        // new gear and the dirty mark.
        mgrEquipment.setEquipmentDataDirty(true);
        MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_EQUIPMENT_SUC, piece);
        // A weapon is announced a second time because it changes the hero's look: the role page
        // dresses its figure on that message.
        if (db.get_from_equipment_db(equipmentId)?.part === 'WEAPON')
          MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_WEAPON_SUC);
        callback?.(ERROR_CODE.SUCCESS);
      },
      onFail: () => callback?.(ERROR_CODE.FAILED),
    },
  );
  // Says only that the checks passed and the request was handed over. The server's verdict reaches
  // the caller through the callback, as SUCCESS or FAILED.
  return ERROR_CODE.SUCCESS;
}

export function unWearAllEquipment(callback?: Done): void {
  // With nothing worn there is nothing to ask the server for, and the callback gets false just as
  // after a failed request.
  if (!mgrEquipment.getWornPieces().length) {
    callback?.(false);
    return;
  }
  request(
    CLIENT_2_SERVER_CMD.EQUIPMENT_UNWEAR,
    { bUnWearAll: true },
    {
      exclusive: true,
      failTip: '卸下失败！',
      onOk: (worn) => {
        // The reply is a whole set of worn pieces, not a single one, so it goes through the
        // refresh and not through `_putOn`. The message that follows carries no piece for the same
        // reason.
        mgrEquipment._refreshWearedEquipments(worn);
        MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_EQUIPMENT_SUC);
      },
      done: (ok) => callback?.(ok),
    },
  );
}

/** The server flips the lock, so a double tap would undo itself if both were sent. */
export function changeEquipmentLockState(itemId: string, uuid: ItemUuid, callback?: Done): void {
  if (!mgrEquipment.getEquipmentData(itemId, uuid)) {
    refuseWithTip('装备不存在', callback);
    return;
  }
  request(
    CLIENT_2_SERVER_CMD.EQUIPMENT_LOCK_STATE_CHANGE,
    { itemId, uuid },
    {
      exclusive: true,
      failTip: '切换装备锁定状态失败',
      onOk: ({ bWear, equipmentData }) => {
        // A worn piece is put on again from the reply, so its slot holds the server's copy with
        // the new lock state. For a piece in the bag nothing is written here.
        if (bWear && equipmentData) mgrEquipment._putOn(equipmentData);
        // Carries the item id without the uuid, so a listener cannot tell which of two pieces of
        // the same item was switched.
        MsgHandler.sendMsg(MESSAGE.CUSTOM_EQUIP_LOCK_STATE_FREFRESH, itemId);
      },
      done: (ok) => callback?.(ok),
    },
  );
}

/** Callers pass only unlocked pieces of the bag. */
export function breakEquipment(
  pieces: readonly ItemStack[],
  callback?: (ok: boolean, items: ItemStack[]) => void,
): void {
  request(
    CLIENT_2_SERVER_CMD.EQUIPMENT_BREAK_DOWN,
    { equipments: pieces.map(({ itemId, param }) => ({ itemId, uuid: param?.uuid })) },
    {
      exclusive: true,
      failTip: '装备分解失败',
      // The bag is not touched here; the caller gets the items won and decides what to show. A
      // reply without data counts as success with an empty list.
      onOk: (_, { data }) => callback?.(true, data ?? []),
      onFail: () => callback?.(false, []),
    },
  );
}

/** An id of `equipment_level_db`; 0 is no limit. */
export function setLevelLimit(levelLimit: number, callback?: Done): void {
  request(CLIENT_2_SERVER_CMD.EQUIPMENT_SET_LEVEL_LIMIT, { levelLimit }, keeping({ levelLimit }, callback));
}

export function setQualityLimit(qualityLimit: number, callback?: Done): void {
  request(
    CLIENT_2_SERVER_CMD.EQUIPMENT_SET_QUALITY_LIMIT,
    { qualityLimit },
    keeping({ qualityLimit }, callback),
  );
}

/**
 * Both limits share these handlers. The key of `limit` must be the name of the field on
 * `mgrEquipment`: `{ levelLimit: 3 }` sets `mgrEquipment.levelLimit` to 3, and only once the
 * server has agreed.
 */
function keeping(limit: { levelLimit: number } | { qualityLimit: number }, callback?: Done) {
  return {
    failTip: '操作失败！',
    onOk: () => Object.assign(mgrEquipment, limit),
    done: (ok: boolean) => callback?.(ok),
  };
}
