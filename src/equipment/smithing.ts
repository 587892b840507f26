/*
 * Turns each change to a piece into a description, made of a command, a payload and the checks to
 * pass, and hands it to `runOperation`. That call gives back an `ERROR_CODE` at once, while the
 * server's outcome arrives later through the callback. The getters look the piece up in
 * `mgrEquipment` and fall back to a neutral value when it is not found. No state is held here, and
 * no function here writes to a piece itself.
 */
import { EQUIPMENT_GEMSTONE_SLOT_STATE } from '../config/Const';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import type { ItemUuid } from '../items/itemTypes';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { ownRole } from '../role/ownRole';
import { mgrTip } from '../ui/feedback/mgrTip';
import type { EquipmentData } from './EquipmentData';
import * as rules from './forgeRules';
import { mgrEquipment } from './mgrEquipment';
import { affords, type ForgeDone, runOperation } from './pieceOperation';

// The share of `mgrEquipment` that enhances a piece, opens its holes and fills them.

// ---- enhancing ----

export function getEnhanceLvl(itemId: string, uuid: ItemUuid): number {
  // A piece that is not found reads as level 0, so the result cannot tell it from a piece that was
  // never enhanced.
  return mgrEquipment.getEquipmentData(itemId, uuid)?.param.enhanceLvl ?? 0;
}

export function getHistoryMaxEnhanceLvl(itemId: string, uuid: ItemUuid): number {
  return mgrEquipment.getEquipmentData(itemId, uuid)?.param.historyMaxEnhanceLvl ?? 0;
}

/** A roll that fails calls back with true and FAILED. */
export function enhance(equipmentId: string, uuid: ItemUuid, callback?: ForgeDone): ERROR_CODE {
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_ENHANCE,
    payload: { equipmentId, uuid },
    checks: [rules.enhanceVerdict, affords(rules.enhanceCost)],
    callback,
    failCode: ERROR_CODE.FAILED,
    // The message goes out before the callback, and for a lost roll as well as a won one, so
    // listeners hear of every answered roll.
    onOk: ({ bSuccess }) => {
      MsgHandler.sendMsg(MESSAGE.EQUIPMENT_ENHANCE_STATE_REFRESH);
      callback?.(true, bSuccess ? ERROR_CODE.SUCCESS : ERROR_CODE.FAILED);
    },
  });
}

// ---- holes ----

export function getGemstoneSlotState(
  itemId: string,
  uuid: ItemUuid,
  index: number,
): EQUIPMENT_GEMSTONE_SLOT_STATE {
  // Both a missing piece and an index past the last slot end in undefined and read as closed: with
  // three slots, index 3 gives `close`.
  const slot = mgrEquipment.getEquipmentData(itemId, uuid)?.param.gemstoneSlots[index];
  return slot?.state ?? EQUIPMENT_GEMSTONE_SLOT_STATE.close;
}

/**
 * A missing piece gives −1. Since 0 is a valid hole, callers must compare with −1 and not test for
 * truth.
 */
export function getCanOpenHoleIdx(itemId: string, uuid: ItemUuid): number {
  const piece = mgrEquipment.getEquipmentData(itemId, uuid);
  return piece ? rules.firstClosedHole(piece) : -1;
}

export function getOpenHoleCanUseConsumes(): string[] {
  return Object.keys(db.get_equipment_bore_hole_stone_db());
}

export function getHoleBreakLeftCount(itemId: string, uuid: ItemUuid): number {
  const piece = mgrEquipment.getEquipmentData(itemId, uuid);
  return piece ? rules.failuresLeft(piece) : 0;
}

/** Works on the first closed hole. An attempt that fails calls back with true, and FAILED or BREAKED. */
export function openHole(
  equipmentId: string,
  uuid: ItemUuid,
  stoneId: string,
  callback?: ForgeDone,
): ERROR_CODE {
  // The rule's INVALID_PARAM is taken to be about the stone, so the tip names the stone; the
  // verdict itself is passed on unchanged.
  const checkPieceAndStone = (piece: EquipmentData): ERROR_CODE => {
    const verdict = rules.openHoleVerdict(piece, stoneId);
    if (verdict === ERROR_CODE.INVALID_PARAM) mgrTip.showItemNotEnought(stoneId);
    return verdict;
  };
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_HOLE_OPEN,
    payload: { equipmentId, uuid, consumeItemId: stoneId },
    checks: [checkPieceAndStone, affords(() => [[stoneId, 1]])],
    callback,
    failCode: ERROR_CODE.SERVER_RESULT_FAILED,
    // Codes other than 'break' and 'fail' count as success, so a further kind of failure would
    // need its own case here.
    onOk: ({ code }) =>
      callback?.(
        true,
        code === 'break' ? ERROR_CODE.BREAKED : code === 'fail' ? ERROR_CODE.FAILED : ERROR_CODE.SUCCESS,
      ),
  });
}

/**
 * Unlike `openHole`, which sends no index, this names the hole to work on. The price is one piece
 * of the given material.
 */
export function repairHole(
  equipmentId: string,
  uuid: ItemUuid,
  idx: number,
  repairMaterialId: string,
  callback?: ForgeDone,
): ERROR_CODE {
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_HOLE_REPAIR,
    payload: { equipmentId, uuid, idx, repairMaterialId },
    checks: [(piece) => rules.repairVerdict(piece, idx), affords(() => [[repairMaterialId, 1]])],
    callback,
    failCode: ERROR_CODE.SERVER_RESULT_FAILED,
    onOk: () => callback?.(true, ERROR_CODE.SUCCESS),
  });
}

// ---- gems ----

export function getEquipCanInlayIdxs(itemId: string, uuid: ItemUuid): number[] {
  const piece = mgrEquipment.getEquipmentData(itemId, uuid);
  return piece ? rules.fillableHoles(ownRole, piece) : [];
}

export function isHaveEquipCanInlay(): boolean {
  // Worn pieces are listed apart from those in the bag, so both lists are joined. The search stops
  // at the first piece with a fillable hole, and without pieces the answer is false.
  const pieces = [...rules.piecesInBag(ownRole), ...mgrEquipment.getWornPieces()];
  return pieces.some((piece) => rules.fillableHoles(ownRole, piece).length > 0);
}

/** The server judges the gem. */
export function inlayGemstone(
  equipmentId: string,
  uuid: ItemUuid,
  idx: number,
  gemstoneId: string,
  callback?: (ok: boolean) => void,
): ERROR_CODE {
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_GEMSTONE_FILL,
    payload: { equipmentId, uuid, idx, gemstoneId },
    checks: [(piece) => rules.inlayVerdict(piece, idx)],
    // Passes on only the first argument, so the caller never sees the code.
    callback: (ok) => callback?.(ok),
  });
}

export function tryTakeOffGemstone(
  { itemId, param }: EquipmentData,
  slotIdx: number,
  callback?: (ok: boolean) => void,
): boolean {
  // The check reads the piece that the caller passed in. An empty slot and an index out of range
  // both give NO_ITEM.
  const verdict = runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_GEMSTONE_TAKE_OFF,
    payload: { equipmentId: itemId, uuid: param.uuid, slotIdx },
    checks: [() => (param.gemstoneSlots[slotIdx]?.gemstoneId ? ERROR_CODE.SUCCESS : ERROR_CODE.NO_ITEM)],
    callback: (ok) => callback?.(ok),
  });
  // True says only that the request passed its checks; whether the gem came off is told by the
  // callback.
  return verdict === ERROR_CODE.SUCCESS;
}
