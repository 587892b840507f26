import { ERROR_CODE } from '../config/ERROR_CODE';
import type { ItemStack, ItemUuid } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { refuse } from '../net/operation';
import type { ParamOf, ReplyOf } from '../net/Protocol';
import { type RequestOptions, request, unlessReasonGiven } from '../net/request';
import { mgrTip } from '../ui/feedback/mgrTip';
import type { EquipmentData, EquipmentRef } from './EquipmentData';
import type { Costs } from './forgeRules';
import { mgrEquipment } from './mgrEquipment';

/** A piece in the bag changes through the item store's push, a worn one through this reply. */
export interface PieceReply {
  bWear?: boolean;
  equipmentData?: EquipmentData;
  /** The server's verdict. */
  errorCode?: ERROR_CODE;
}

/** The commands that work on one piece. */
interface PieceProtocol {
  equipment_enhance(param: EquipmentRef): PieceReply & { bSuccess?: boolean };
  equipment_hole_open(
    param: EquipmentRef & { consumeItemId: string },
  ): PieceReply & { code?: 'break' | 'fail' | 'success' };
  equipment_hole_repair(param: EquipmentRef & { idx: number; repairMaterialId: string }): PieceReply;
  equipment_gemstone_fill(param: EquipmentRef & { idx: number; gemstoneId: string }): PieceReply;
  equipment_gemstone_take_off(param: EquipmentRef & { slotIdx: number }): PieceReply;
  equipment_recast(param: EquipmentRef): PieceReply;
  equipment_refine(param: EquipmentRef): PieceReply;
  equipment_seal(param: EquipmentRef & { sealIndex: number }): PieceReply;
  equipment_blasphemy(param: EquipmentRef & { idx: number; materialId: string }): PieceReply;
  equipment_re_blasphemy(param: EquipmentRef & { idx: number }): PieceReply;
  /** `slotIdx` is the entry, `entryIdx` the candidate. */
  equipment_blasphemy_confirm(param: EquipmentRef & { slotIdx: number; entryIdx: number }): PieceReply;
  equipment_enchant(
    param: EquipmentRef & { slotIdx: number; materialId: string; materialUuid: ItemUuid },
  ): PieceReply & { returnedGemstones?: ItemStack[] };
  equipment_corrupt(param: EquipmentRef): PieceReply & { changeType?: number; gemstoneId?: string | null };
}

declare module '../net/Protocol' {
  interface Protocol extends PieceProtocol {}
}

/** The code is missing when a command has failed without a verdict. */
export type ForgeDone = (ok: boolean, code?: ERROR_CODE) => void;

/** SUCCESS lets the operation go on. */
type Check = (piece: EquipmentData) => ERROR_CODE;

interface PieceOperation<C extends keyof PieceProtocol> {
  cmd: C;
  payload: ParamOf<C> & EquipmentRef;
  checks: readonly Check[];
  callback: ForgeDone | undefined;
  /** The code for the callback when the command fails, in place of the server's verdict. */
  failCode?: ERROR_CODE;
  /** Runs in place of the callback. The piece has changed by then. */
  onOk?: (reply: ReplyOf<C>) => void;
}

/**
 * Stops at the first check that fails and answers its code; else sends the command and answers SUCCESS.
 * While the same command is under way, a second tap sends nothing and is not called back.
 */
export function runOperation<C extends keyof PieceProtocol>(operation: PieceOperation<C>): ERROR_CODE {
  const { cmd, payload, checks, callback, failCode } = operation;
  const { onOk = ({ errorCode }: PieceReply) => callback?.(true, errorCode) } = operation;
  const verdict = judge(payload.equipmentId, payload.uuid, ...checks);
  if (verdict !== ERROR_CODE.SUCCESS) return refuse(verdict, callback);
  const options: RequestOptions<PieceReply> = {
    exclusive: true,
    // The screens show FAILED as a roll that has failed.
    failTip: failCode === ERROR_CODE.FAILED ? undefined : unlessReasonGiven('操作失败！'),
    onOk: (reply) => {
      applyReply(reply);
      onOk(reply as ReplyOf<C>);
    },
    onFail: (_, { data }) => callback?.(false, failCode ?? data?.errorCode),
  };
  request<keyof PieceProtocol>(cmd, payload, options);
  return verdict;
}

export function judge(itemId: string, uuid: ItemUuid, ...checks: readonly Check[]): ERROR_CODE {
  const piece = mgrEquipment.getEquipmentData(itemId, uuid);
  if (!piece) return ERROR_CODE.NOT_FOUND;
  for (const check of checks) {
    const verdict = check(piece);
    if (verdict !== ERROR_CODE.SUCCESS) return verdict;
  }
  return ERROR_CODE.SUCCESS;
}

/** The screen tells of a shortage. */
export function affords(costsOf: (piece: EquipmentData) => Costs): Check {
  return (piece) =>
    mgrItems.findLacking(costsOf(piece)) ? ERROR_CODE.MATERIAL_NOT_ENOUGH : ERROR_CODE.SUCCESS;
}

export function affordsOrTells(costsOf: (piece: EquipmentData) => Costs): Check {
  return (piece) => (tellLacking(costsOf(piece)) ? ERROR_CODE.MATERIAL_NOT_ENOUGH : ERROR_CODE.SUCCESS);
}

/** Shows the first item that is short, if there is one. */
export function tellLacking(costs: Costs): boolean {
  const lacking = mgrItems.findLacking(costs);
  if (lacking) mgrTip.showItemNotEnought(lacking);
  return !!lacking;
}

function applyReply({ bWear, equipmentData }: PieceReply): void {
  if (bWear && equipmentData) {
    mgrEquipment._putOn(equipmentData);
    mgrEquipment.setEquipmentDataDirty(true);
  } else mgrEquipment.setRedPointDirty();
}
