import { db } from '../../src/config/db';
import { ERROR_CODE } from '../../src/config/ERROR_CODE';
import type { EquipmentData, EquipmentRef, WornEquipments } from '../../src/equipment/EquipmentData';
import type { PieceReply } from '../../src/equipment/pieceOperation';
import type { ItemStack, ItemUuid } from '../../src/items/itemTypes';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import type { Call } from './Call';
import { idIn, text, type Unchecked, whole } from './params';
import { Refusal } from './Refusal';

// What the handlers of equipment share.

export function wornOf(call: Call): WornEquipments {
  return call.record('mgrEquipment', { wearedEquipments: {} }).wearedEquipments;
}

export function uuidOf(value: unknown): ItemUuid {
  return typeof value === 'string' ? text(value) : whole(value, 0);
}

/** Worn or in the bag. */
export function pieceOf(call: Call, { equipmentId, uuid }: Unchecked<EquipmentRef>): EquipmentData {
  const itemId = idIn('equipment_db', equipmentId);
  const worn = wornOf(call)[db.get_from_equipment_db(itemId)!.part];
  const bWorn = worn?.itemId === itemId && worn.param.uuid === uuidOf(uuid);
  const piece = bWorn ? worn : call.findItem(itemId, uuidOf(uuid));
  if (!piece) throw new Refusal(SERVER_ERROR_CODE.EQUIPMENT_NOT_FOUND);
  return piece as EquipmentData;
}

/** Refuses the command unless the verdict of one of the forge's rules allows it. */
export function demand(verdict: ERROR_CODE): void {
  if (verdict !== ERROR_CODE.SUCCESS) throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
}

/** A piece in the bag changes by a push, a worn one by the reply. */
export function changePiece(
  call: Call,
  piece: EquipmentData,
  changes: Partial<EquipmentData['param']>,
): PieceReply {
  const bWear = Object.values(wornOf(call)).includes(piece);
  if (bWear) Object.assign(piece.param, changes);
  else call.changeParam(piece, changes);
  return { bWear, equipmentData: piece, errorCode: ERROR_CODE.SUCCESS };
}

/** Takes a piece out of the bag for good. A locked one is refused. */
export function useUp(call: Call, itemId: string, uuid: ItemUuid): EquipmentData {
  const piece = call.take(itemId, uuid) as EquipmentData;
  if (piece.param.lockState) throw new Refusal(SERVER_ERROR_CODE.LOCK);
  return piece;
}

export function gemsIn({ param }: EquipmentData): ItemStack[] {
  return param.gemstoneSlots.flatMap(({ gemstoneId }) =>
    gemstoneId ? { itemId: gemstoneId, amount: 1 } : [],
  );
}

/** A copy of the list in which one record has other fields. */
export function withChanged<T>(list: readonly T[], index: number, changes: Partial<T>): T[] {
  return list.map((one, i) => (i === index ? { ...one, ...changes } : one));
}
