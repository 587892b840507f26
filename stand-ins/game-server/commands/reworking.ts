/*
 * Changes the entries, main value and enchantments of a piece of equipment that the player already
 * has. Each command finds the piece, asks forgeRules for a verdict and hands the paid work to
 * unless, which runs it only on success. Random results are drawn from call.random, and
 * changePiece applies the changes and makes the reply. A blasphemy takes several commands: the
 * first stores candidates on an entry, repeats replace them, and a confirmation turns one into the
 * entry itself.
 */
import { EQUIPMENT_ENTRY_STATE } from '../../../src/config/Const';
import { ERROR_CODE } from '../../../src/config/ERROR_CODE';
import { randomOne } from '../../../src/core/helpers/random';
import type { EquipmentData } from '../../../src/equipment/EquipmentData';
import { scaledMainValue } from '../../../src/equipment/equipmentAttributes';
import {
  entryPoolOf,
  entryRowsByType,
  plainEntry,
  poolWithin,
  rollEntryIds,
  rollLevelValue,
} from '../../../src/equipment/equipmentGenerator';
import * as rules from '../../../src/equipment/forgeRules';
import type { PieceReply } from '../../../src/equipment/pieceOperation';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Call } from '../Call';
import type { Commands } from '../Commands';
import { corrupted } from '../corruption';
import { rowOf, text, whole } from '../params';
import { changePiece, gemsIn, pieceOf, useUp, uuidOf, withChanged } from '../pieces';
import { Refusal } from '../Refusal';

const STATE = EQUIPMENT_ENTRY_STATE;

export const reworkingCommands: Commands = {
  /** Rolls the plain entries anew. What a blasphemy has given, or is about to give, stays. */
  equipment_recast(call, param) {
    const piece = pieceOf(call, param);
    return unless(call, rules.recastVerdict(piece), () => {
      call.spend(rules.costOf(piece, 'costRecast'));
      const { entrys, quality } = piece.param;
      const pool = entryPoolOf(piece.itemId, quality);
      if (!pool) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
      // One id is rolled for each entry, even for those that stay, so that ids and entries share
      // their indexes. If the second of three entries is sealed, the first and third rolled ids
      // are used and the second is dropped. An entry also stays when the roll gives no id for it.
      const ids = rollEntryIds(pool, entrys.length, () => call.random());
      return changePiece(call, piece, {
        entrys: entrys.map((entry, i) => (entry.state === STATE.none && ids[i] ? plainEntry(ids[i]) : entry)),
      });
    });
  },

  equipment_refine(call, param) {
    const piece = pieceOf(call, param);
    return unless(call, rules.refineVerdict(piece), () => {
      call.spend(rules.costOf(piece, 'costRefined'));
      const { quality, bGodBless } = piece.param;
      // The value is rolled for the item and then scaled by the piece's present quality and
      // blessing, neither of which a refinement changes.
      const rolled = rollLevelValue(piece.itemId, () => call.random());
      return changePiece(call, piece, { mainAttributeValue: scaledMainValue(rolled, quality, bGodBless) });
    });
  },

  equipment_seal(call, param) {
    const piece = pieceOf(call, param);
    const index = whole(param.sealIndex, 0);
    return unless(call, rules.sealVerdict(piece, index), () => {
      call.spend(rules.costOf(piece, 'costSeal'));
      // The seal is noted twice in one change: on the entry, which a recast then passes over, and
      // on the piece as a whole.
      const entrys = withChanged(piece.param.entrys, index, { state: STATE.seal });
      return changePiece(call, piece, { entrys, bSealed: true });
    });
  },

  equipment_blasphemy(call, param) {
    const piece = pieceOf(call, param);
    const index = whole(param.idx, 0);
    const stoneId = text(param.materialId);
    // The stone is judged only if the first verdict is falsy, so this chain relies on SUCCESS
    // being 0.
    return unless(call, rules.blasphemyVerdict(piece, index) || rules.blasphemyStoneVerdict(stoneId), () => {
      // The entry keeps its id while the candidates wait beside it. A corrupted piece gets the
      // corruption form of the state, so that the entry still shows both facts.
      const entrys = withChanged(piece.param.entrys, index, {
        state: piece.param.bCorruptioned ? STATE.corruption_blasphemying : STATE.blasphemying,
        blasphemyEntryIds: buyCandidates(call, piece, stoneId),
        reBlasphemyCount: 0,
      });
      return changePiece(call, piece, { entrys });
    });
  },

  equipment_re_blasphemy(call, param) {
    const piece = pieceOf(call, param);
    const index = whole(param.idx, 0);
    const entry = piece.param.entrys[index];
    // The order matters: reBlasphemiesLeft looks at the entry only once reBlasphemyVerdict has
    // accepted its index.
    const verdict =
      rules.reBlasphemyVerdict(piece, index) ||
      (rules.reBlasphemiesLeft(entry) > 0 ? ERROR_CODE.SUCCESS : ERROR_CODE.MAX_BLASPHEMY_COUNT);
    return unless(call, verdict, () => {
      // The stone comes from the entry and not from the request. The new candidates replace the
      // old ones, which can then no longer be confirmed, and a missing count is taken as 0, so the
      // first repeat stores 1.
      const entrys = withChanged(piece.param.entrys, index, {
        blasphemyEntryIds: buyCandidates(call, piece, rules.reBlasphemyStoneOf(entry) ?? ''),
        reBlasphemyCount: (entry.reBlasphemyCount ?? 0) + 1,
      });
      return changePiece(call, piece, { entrys });
    });
  },

  equipment_blasphemy_confirm(call, param) {
    const piece = pieceOf(call, param);
    const index = whole(param.slotIdx, 0);
    const candidate = whole(param.entryIdx, 0);
    return unless(call, rules.confirmVerdict(piece, index, candidate), () => {
      // The chosen candidate becomes the entry's id and the others are discarded. Its state leaves
      // the waiting form, again by whether the piece is corrupted.
      const entrys = withChanged(piece.param.entrys, index, {
        id: piece.param.entrys[index].blasphemyEntryIds[candidate],
        state: piece.param.bCorruptioned ? STATE.corruption_blasphemyed : STATE.blasphemyed,
        blasphemyEntryIds: [],
      });
      return changePiece(call, piece, { entrys });
    });
  },

  /** Each entry of the material that fits has the same chance. */
  equipment_enchant(call, param) {
    const piece = pieceOf(call, param);
    const slot = whole(param.slotIdx, 0);
    const how = { slot, materialId: text(param.materialId), materialUuid: uuidOf(param.materialUuid) };
    return unless(call, rules.enchantWithVerdict(call.role, piece, how), () => {
      call.spend(rules.costOf(piece, 'costEnchant'));
      // The material is used up, but the gems set in it are granted back, and the piece taken out
      // still serves below to find the entries that fit.
      const material = useUp(call, how.materialId, how.materialUuid);
      const returnedGemstones = call.grant(gemsIn(material));
      // A copy is changed, so the piece's own list stays as it is until changePiece.
      const enchantEntryIds = [...piece.param.enchantEntryIds];
      const { vaildEntryIds } = rules.sortEnchantEntries(piece, slot, material);
      enchantEntryIds[slot] = randomOne(vaildEntryIds, () => call.random());
      // Filling slot 2 of an empty list leaves holes at 0 and 1. Array.from visits holes too and
      // makes this [null, null, id], where map would skip them.
      const changes = { enchantEntryIds: Array.from(enchantEntryIds, (id) => id ?? null) };
      return { ...changePiece(call, piece, changes), returnedGemstones };
    });
  },

  equipment_corrupt(call, param) {
    const piece = pieceOf(call, param);
    return unless(call, rules.corruptVerdict(piece), () => {
      call.spend(rules.costOf(piece, 'costCorruption'));
      const { changes, changeType, gemstoneId } = corrupted(piece, () => call.random());
      // A corruption may also yield a gemstone, which goes to the player as an item of its own.
      if (gemstoneId) call.grant([{ itemId: gemstoneId, amount: 1 }]);
      return { ...changePiece(call, piece, changes), changeType, gemstoneId };
    });
  },
};

/** The replies of these commands name the verdict that has stopped them. */
function unless<Reply>(call: Call, verdict: ERROR_CODE, run: () => Reply): Reply | PieceReply {
  // The work is passed as a function so that nothing is spent or rolled before the verdict is
  // known. A failure sets the call's code instead of throwing, which lets the reply carry the
  // exact verdict.
  if (verdict === ERROR_CODE.SUCCESS) return run();
  call.code = SERVER_ERROR_CODE.CONDITION_NOT_MET;
  return { errorCode: verdict };
}

/** Pays the stone, and draws from the types that only a blasphemy gives, in the qualities of the piece's entries. */
function buyCandidates(call: Call, { param }: EquipmentData, stoneId: string): string[] {
  const { dulingChooseNum } = rowOf('equipment_duling_material_db', stoneId);
  call.spend([[stoneId, 1]]);
  // The last row of a type decides whether the type belongs to blasphemies. A type without rows is
  // left out.
  const types = [...entryRowsByType()].flatMap(([type, rows]) => (rows.at(-1)?.bDuLingEntry ? type : []));
  const pool = poolWithin(types, rowOf('equipment_quality_db', param.quality));
  return rollEntryIds(pool, dulingChooseNum, () => call.random());
}
