/*
 * Builds samples for the equipment workshops out of what ownRole has in the bag. Panel entries
 * return an opening argument, whereas Custom entries receive a widget that already exists and fill
 * it through fillData. The piece for a panel comes from socketed(), at times copied or turned into
 * a reference first, so the bag has to hold a fitting one.
 */
import { EQUIPMENT_ENTRY_STATE, EQUIPMENT_PART, ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { CustomDivineBlessingPart } from '../../../src/equipment/blessing/CustomDivineBlessingPart';
import type { CustomDivineBlessingWord } from '../../../src/equipment/blessing/CustomDivineBlessingWord';
import type { CustomInlayStone } from '../../../src/equipment/forge/blacksmith/CustomInlayStone';
import { refOf } from '../../../src/equipment/forge/references';
import { piecesInBag } from '../../../src/equipment/forgeRules';
import { ownRole } from '../../../src/role/ownRole';
import type { Samples } from '../Samples';

/** The best piece of the bag that holds a gem and is not corrupted. */
function socketed() {
  // Only the first slot counts: a piece whose gem sits in the second is passed over, and one with
  // no slots drops out without an error.
  const pieces = piecesInBag(ownRole).filter(
    ({ param }) => !param.bCorruptioned && param.gemstoneSlots[0]?.gemstoneId,
  );
  // The filter has made a new array, so sorting in place leaves the bag's order alone. With no
  // match the result is undefined.
  return pieces.sort((a, b) => b.param.quality - a.param.quality)[0];
}

function blasphemed() {
  // A deep copy, because param.entrys is replaced below and the role's own piece must keep its
  // entries.
  const piece = structuredClone(socketed());
  const candidates = Object.values(db.get_equipment_entry_db()).filter(({ bDuLingEntry }) => bDuLingEntry);
  // Takes every fifth candidate and at most four: indices 0, 5, 10 and 15, or just 0, 5 and 10
  // when there are 12.
  const blasphemyEntryIds = candidates
    .filter((_, i) => i % 5 === 0)
    .slice(0, 4)
    .map(({ id }) => id);
  piece.param.entrys = [{ id: '', state: EQUIPMENT_ENTRY_STATE.blasphemying, blasphemyEntryIds }];
  return piece;
}

export const workshopSamples: Samples = {
  PanelBlacksmith: () => ({ selectEquipmentData: socketed() }),
  PanelBlasphemy: () => ({ equipmentData: blasphemed(), entrySoltIndex: 0 }),
  PanelDivineBlessingSelectPart: () => ({ part: EQUIPMENT_PART.RING }),
  PanelGemstoneSelect: () => ({ equipmentData: refOf(socketed()), slotIdx: 0 }),
  PanelInlayRepair: () => ({ equipData: refOf(socketed()), holeIndex: 0, useItemId: '204' }),
  CustomDivineBlessingPart: (parts: CustomDivineBlessingPart) =>
    parts.fillData(EQUIPMENT_PART.RING, () => {}),
  CustomDivineBlessingWord: (words: CustomDivineBlessingWord) =>
    words.fillData(EQUIPMENT_PART.RING, ['ATTACK', 'DEFENSE', 'HP'], ['HP']),
  CustomInlayStone: (stone: CustomInlayStone) => stone.fillData(ITEM_ID.SLOTSTONE_1, ITEM_ID.SLOTSTONE_1),
};
