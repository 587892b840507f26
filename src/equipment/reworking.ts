/*
 * Answers whether a piece can be reworked and at what cost, and sends the commands that do it.
 * Queries and commands look the piece up by item id and uuid and take their verdicts from the same
 * rules, so a screen and the command behind it agree. A command returns the first failing code
 * without sending; SUCCESS means only that the checks have passed, and the outcome comes later
 * through the callback. `mgrEquipment` reads these functions while its class is being built, and
 * this module imports it back. That cycle holds because they are function declarations that touch
 * `mgrEquipment` only when called.
 */
import { ERROR_CODE } from '../config/ERROR_CODE';
import type { ItemUuid } from '../items/itemTypes';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { ownRole } from '../role/ownRole';
import { mgrTip } from '../ui/feedback/mgrTip';
import type { EquipmentData } from './EquipmentData';
import * as rules from './forgeRules';
import { mgrEquipment } from './mgrEquipment';
import { affords, affordsOrTells, type ForgeDone, judge, runOperation, tellLacking } from './pieceOperation';

// The share of `mgrEquipment` that changes a piece's main value and entries.

// ---- recasting ----

export function isEquipmentRecastMax(itemId: string, uuid: ItemUuid): boolean {
  const piece = mgrEquipment.getEquipmentData(itemId, uuid);
  // A piece that cannot be found gives false, the same as one that can still be recast.
  return !!piece && rules.isRecastMax(piece);
}

/**
 * Judges the piece but not the materials: SUCCESS here can still be followed by
 * MATERIAL_NOT_ENOUGH from `recastEquipment`. A missing piece gives NOT_FOUND.
 */
export function isEquipmentCanRecast(itemId: string, uuid: ItemUuid): ERROR_CODE {
  return judge(itemId, uuid, rules.recastVerdict);
}

export function getRecastCost(itemId: string, uuid: ItemUuid): [string, number][] {
  return rules.costOf(mgrEquipment.getEquipmentData(itemId, uuid), 'costRecast');
}

/**
 * The rule comes before the cost, so a piece that cannot be recast is refused for that reason even
 * when materials are short too. `affords` shows no tip, so the caller has to tell of a shortage by
 * the returned code.
 */
export function recastEquipment(equipmentId: string, uuid: ItemUuid, callback?: ForgeDone): ERROR_CODE {
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_RECAST,
    payload: { equipmentId, uuid },
    checks: [rules.recastVerdict, affords((piece) => rules.costOf(piece, 'costRecast'))],
    callback,
  });
}

// ---- refining ----

export function isEquipmentCanRefine(itemId: string, uuid: ItemUuid): ERROR_CODE {
  return judge(itemId, uuid, rules.refineVerdict);
}

export function getRefineCost(itemId: string, uuid: ItemUuid): [string, number][] {
  return rules.costOf(mgrEquipment.getEquipmentData(itemId, uuid), 'costRefined');
}

/**
 * Leaves the shortage message to the caller, as recasting does.
 */
export function refineEquipment(equipmentId: string, uuid: ItemUuid, callback?: ForgeDone): ERROR_CODE {
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_REFINE,
    payload: { equipmentId, uuid },
    checks: [rules.refineVerdict, affords((piece) => rules.costOf(piece, 'costRefined'))],
    callback,
  });
}

// ---- sealing ----

export function isEquipmentCanSeal(itemId: string, uuid: ItemUuid, index: number): ERROR_CODE {
  // A check receives only the piece, so the index is bound in a closure.
  return judge(itemId, uuid, (piece) => rules.sealVerdict(piece, index));
}

export function getSealCost(itemId: string, uuid: ItemUuid): [string, number][] {
  return rules.costOf(mgrEquipment.getEquipmentData(itemId, uuid), 'costSeal');
}

export function sealEquipment(
  equipmentId: string,
  uuid: ItemUuid,
  sealIndex: number,
  callback?: ForgeDone,
): ERROR_CODE {
  // A shortage shows its tip from within the check. Placed second, it appears only when the entry
  // could be sealed.
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_SEAL,
    payload: { equipmentId, uuid, sealIndex },
    checks: [
      (piece) => rules.sealVerdict(piece, sealIndex),
      affordsOrTells((piece) => rules.costOf(piece, 'costSeal')),
    ],
    callback,
  });
}

// ---- blasphemy ----

export function isEquipmentCanBlasphemy(itemId: string, uuid: ItemUuid, index: number): ERROR_CODE {
  return judge(itemId, uuid, (piece) => rules.blasphemyVerdict(piece, index));
}

export function blasphemyEquipment(
  equipmentId: string,
  uuid: ItemUuid,
  idx: number,
  materialId: string,
  callback?: ForgeDone,
): ERROR_CODE {
  // The stone is judged before the stock, so an unsuitable material gets its own code and not a
  // shortage tip. The price is one of the chosen material, whatever the piece.
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_BLASPHEMY,
    payload: { equipmentId, uuid, idx, materialId },
    checks: [
      (piece) => rules.blasphemyVerdict(piece, idx),
      () => rules.blasphemyStoneVerdict(materialId),
      affordsOrTells(() => [[materialId, 1]]),
    ],
    callback,
  });
}

/**
 * Covers neither the stone nor the attempts left; `reBlasphemyEquipment` checks those itself.
 */
export function isEquipmentCanReBlasphemy(itemId: string, uuid: ItemUuid, index: number): ERROR_CODE {
  return judge(itemId, uuid, (piece) => rules.reBlasphemyVerdict(piece, index));
}

export function reBlasphemyEquipment(
  equipmentId: string,
  uuid: ItemUuid,
  idx: number,
  callback?: ForgeDone,
): ERROR_CODE {
  // Runs after `reBlasphemyVerdict` has accepted the index. The stone depends on the entry, and
  // its stock is tested before the attempts: with no stone and no attempts left the code is
  // MATERIAL_NOT_ENOUGH, with one stone and no attempts left it is MAX_BLASPHEMY_COUNT.
  const checkStoneAndCount = ({ param }: EquipmentData): ERROR_CODE => {
    const stoneId = rules.reBlasphemyStoneOf(param.entrys[idx]);
    if (!stoneId) return ERROR_CODE.CONFIG_ERROR;
    if (tellLacking([[stoneId, 1]])) return ERROR_CODE.MATERIAL_NOT_ENOUGH;
    return rules.reBlasphemiesLeft(param.entrys[idx]) > 0
      ? ERROR_CODE.SUCCESS
      : ERROR_CODE.MAX_BLASPHEMY_COUNT;
  };
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_RE_BLASPHEMY,
    payload: { equipmentId, uuid, idx },
    checks: [(piece) => rules.reBlasphemyVerdict(piece, idx), checkStoneAndCount],
    callback,
  });
}

export function confirmBlasphemyEntry(
  equipmentId: string,
  uuid: ItemUuid,
  entryIndex: number,
  candidateIndex: number,
  callback?: ForgeDone,
): ERROR_CODE {
  // The names shift on the way to the server: entry 2 with candidate 0 is sent as `slotIdx: 2,
  // entryIdx: 0`. No cost is checked for the choice.
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_BLASPHEMY_CONFIRM,
    payload: { equipmentId, uuid, slotIdx: entryIndex, entryIdx: candidateIndex },
    checks: [(piece) => rules.confirmVerdict(piece, entryIndex, candidateIndex)],
    callback,
  });
}

// ---- enchanting ----

export function isCanEnchant(itemId: string, uuid: ItemUuid): ERROR_CODE {
  return judge(itemId, uuid, rules.enchantVerdict);
}

export function getEnchantSlotAmount(itemId: string, uuid: ItemUuid): number {
  const piece = mgrEquipment.getEquipmentData(itemId, uuid);
  return piece ? rules.enchantSlotAmount(piece) : 0;
}

export function getEnchantSlotUnlockLvl(itemId: string, uuid: ItemUuid, slot: number): number {
  const piece = mgrEquipment.getEquipmentData(itemId, uuid);
  // A missing piece gives 0 too, so 0 alone does not show that the slot exists.
  return piece ? rules.enchantSlotUnlockLevel(piece, slot) : 0;
}

export function isCanEnchantBySlotIdx(itemId: string, uuid: ItemUuid, slot: number): ERROR_CODE {
  return judge(itemId, uuid, (piece) => rules.enchantSlotVerdict(piece, slot));
}

export function getEnchantVaildEntryIds(
  itemId: string,
  uuid: ItemUuid,
  slot: number,
  materialId: string,
  materialUuid: ItemUuid,
): { vaildEntryIds: string[]; invalidEntryIds: string[] } {
  const piece = mgrEquipment.getEquipmentData(itemId, uuid);
  const material = rules.enchantMaterialOf(ownRole, { slot, materialId, materialUuid });
  // Without the piece or the material there is nothing to sort, and both lists come back empty.
  if (!piece || !material) return { vaildEntryIds: [], invalidEntryIds: [] };
  return rules.sortEnchantEntries(piece, slot, material);
}

/** Uses the material up; its gems come back. */
export function enchant(
  equipmentId: string,
  uuid: ItemUuid,
  slot: number,
  materialId: string,
  materialUuid: ItemUuid,
  callback?: ForgeDone,
): ERROR_CODE {
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_ENCHANT,
    payload: { equipmentId, uuid, slotIdx: slot, materialId, materialUuid },
    checks: [
      (piece) => rules.enchantWithVerdict(ownRole, piece, { slot, materialId, materialUuid }),
      affordsOrTells((piece) => rules.costOf(piece, 'costEnchant')),
    ],
    callback,
    // Given `onOk`, `runOperation` no longer calls the callback on success, so it has to be called
    // here or the caller would never hear of it. Having no returned gems is normal and shows no
    // tip.
    onOk: ({ errorCode, returnedGemstones }) => {
      if (returnedGemstones?.length) mgrTip.addGotItemTips(returnedGemstones);
      callback?.(true, errorCode);
    },
  });
}

// ---- corruption ----

export function isCanCorrupt(itemId: string, uuid: ItemUuid): ERROR_CODE {
  return judge(itemId, uuid, rules.corruptVerdict);
}

export function getCorruptCost(itemId: string, uuid: ItemUuid): [string, number][] {
  return rules.costOf(mgrEquipment.getEquipmentData(itemId, uuid), 'costCorruption');
}

/** `changeType` is a `CORRUPTION_OUTCOME`, or 0 when nothing has happened. */
export function corrupt(
  equipmentId: string,
  uuid: ItemUuid,
  callback?: (ok: boolean, code: ERROR_CODE | undefined, changeType: number) => void,
): ERROR_CODE {
  return runOperation({
    cmd: CLIENT_2_SERVER_CMD.EQUIPMENT_CORRUPT,
    payload: { equipmentId, uuid },
    checks: [rules.corruptVerdict, affordsOrTells((piece) => rules.costOf(piece, 'costCorruption'))],
    // Serves the outcomes other than success, which `onOk` handles. It adds the third argument
    // that `runOperation` does not know, 0 for no change.
    callback: (ok, code) => callback?.(ok, code, 0),
    // A reply without `changeType` is passed on as 0. The caller is told before the tip for a
    // gained gem is shown; a null or missing `gemstoneId` shows none.
    onOk: ({ errorCode, changeType = 0, gemstoneId }) => {
      callback?.(true, errorCode, changeType);
      if (gemstoneId) mgrTip.addGotItemTip(gemstoneId, 1);
    },
  });
}
