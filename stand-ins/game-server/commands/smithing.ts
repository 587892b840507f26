/*
 * Carries out the player's work on one piece of equipment: raising its level, and boring,
 * repairing, filling and emptying its gem holes. Each command finds the piece from the request and
 * makes its checks before anything is paid or granted. Where luck decides, the roll comes after
 * the payment. The new values then go through changePiece, whose result is the answer, with the
 * outcome of a roll added to it.
 */
import { EQUIPMENT_GEMSTONE_SLOT_STATE } from '../../../src/config/Const';
import { enhanceRowOf } from '../../../src/equipment/equipmentAttributes';
import * as rules from '../../../src/equipment/forgeRules';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Commands } from '../Commands';
import { idIn, rowOf, text, whole } from '../params';
import { changePiece, demand, pieceOf, withChanged } from '../pieces';
import { Refusal } from '../Refusal';

const { close, opened, breaked } = EQUIPMENT_GEMSTONE_SLOT_STATE;

export const smithingCommands: Commands = {
  /** A failure costs the materials and leaves the level. */
  equipment_enhance(call, param) {
    const piece = pieceOf(call, param);
    demand(rules.enhanceVerdict(piece));
    call.spend(rules.enhanceCost(piece));
    // A level without an enhance row has a chance of 0.
    const bSuccess = call.chance(enhanceRowOf(piece)?.successRate ?? 0);
    const enhanceLvl = piece.param.enhanceLvl + Number(bSuccess);
    // The record never falls here: from level 4 with a record of 6, a success gives level 5 and
    // the record stays 6.
    const historyMaxEnhanceLvl = Math.max(enhanceLvl, piece.param.historyMaxEnhanceLvl);
    return { ...changePiece(call, piece, { enhanceLvl, historyMaxEnhanceLvl }), bSuccess };
  },

  equipment_hole_open(call, param) {
    const piece = pieceOf(call, param);
    const stoneId = text(param.consumeItemId);
    demand(rules.openHoleVerdict(piece, stoneId));
    call.spend([[stoneId, 1]]);
    // Counts attempts, not successes, so it stands before the roll.
    call.record('mgrEquipment', { openHoleCounter: 0 }).openHoleCounter++;
    const bOpened = call.chance(rowOf('equipment_bore_hole_stone_db', stoneId).successRate);
    // The piece does not hold this attempt yet. A failure with 1 or more failures left keeps the
    // hole closed, and one with 0 left breaks it.
    const code = bOpened ? 'success' : rules.failuresLeft(piece) > 0 ? 'fail' : 'break';
    const index = rules.firstClosedHole(piece);
    // Every outcome adds an attempt, a success too: a count of 2 becomes 3.
    const gemstoneSlots = withChanged(piece.param.gemstoneSlots, index, {
      state: { success: opened, fail: close, break: breaked }[code],
      openHoleCount: piece.param.gemstoneSlots[index].openHoleCount + 1,
    });
    return { ...changePiece(call, piece, { gemstoneSlots }), code };
  },

  /** The hole is closed again, and has all its attempts. */
  equipment_hole_repair(call, param) {
    const piece = pieceOf(call, param);
    const index = whole(param.idx, 0);
    const { holeRepairItemId } = rowOf('epuip_base_config_db', 1);
    if (param.repairMaterialId !== holeRepairItemId) throw new Refusal(SERVER_ERROR_CODE.INVAILD_PARAM);
    demand(rules.repairVerdict(piece, index));
    call.spend([[holeRepairItemId, 1]]);
    const gemstoneSlots = withChanged(piece.param.gemstoneSlots, index, { state: close, openHoleCount: 0 });
    return changePiece(call, piece, { gemstoneSlots });
  },

  /** The gem that was in the hole comes back. */
  equipment_gemstone_fill(call, param) {
    const piece = pieceOf(call, param);
    const index = whole(param.idx, 0);
    const gemstoneId = idIn('gemstone_db', param.gemstoneId);
    demand(rules.inlayVerdict(piece, index));
    if (!rules.wantedGemTypes(piece, index).includes(rowOf('gemstone_db', gemstoneId).type))
      throw new Refusal(SERVER_ERROR_CODE.SAME_CATEGORY);
    // The new gem is paid for before the old one comes back, so the returned gem cannot serve as
    // the payment.
    call.spend([[gemstoneId, 1]]);
    const { gemstoneSlots } = piece.param;
    const before = gemstoneSlots[index].gemstoneId;
    if (before) call.grant([{ itemId: before, amount: 1 }]);
    return changePiece(call, piece, { gemstoneSlots: withChanged(gemstoneSlots, index, { gemstoneId }) });
  },

  equipment_gemstone_take_off(call, param) {
    const piece = pieceOf(call, param);
    const index = whole(param.slotIdx, 0);
    const { gemstoneSlots } = piece.param;
    // An index beyond the last slot and a hole without a gem end in the same refusal.
    const itemId = gemstoneSlots[index]?.gemstoneId;
    if (!itemId) throw new Refusal(SERVER_ERROR_CODE.INVALID_IDX);
    call.grant([{ itemId, amount: 1 }]);
    return changePiece(call, piece, {
      gemstoneSlots: withChanged(gemstoneSlots, index, { gemstoneId: null }),
    });
  },
};
