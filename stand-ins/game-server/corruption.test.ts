/*
 * Pins the luck to one value per case, so that each of the four corruption outcomes is reached in
 * turn and its changes can be compared in full.
 */
import { expect, test } from 'vitest';
import { EQUIPMENT_ENTRY_STATE, EQUIPMENT_GEMSTONE_SLOT_STATE } from '../../src/config/Const';
import type { EquipmentData } from '../../src/equipment/EquipmentData';
import { corrupted } from './corruption';

const { none, blasphemyed, corruption, corruption_seal, corruption_blasphemyed } = EQUIPMENT_ENTRY_STATE;
const { opened, corruption_opened, corruption_breaked } = EQUIPMENT_GEMSTONE_SLOT_STATE;
const PIECE = {
  param: {
    entrys: [{ state: none }, { state: blasphemyed }],
    gemstoneSlots: [{ state: opened, gemstoneId: 'gem' }],
  },
} as EquipmentData;

test.each([
  { luck: 0.1, changeType: 1, entry: none, holes: [corruption_opened, corruption_opened], gemstoneId: null },
  { luck: 0.5, changeType: 2, entry: corruption_seal, holes: [corruption_opened], gemstoneId: null },
  { luck: 0.7, changeType: 3, entry: none, holes: [corruption_breaked], gemstoneId: 'gem' },
  { luck: 0.9, changeType: 4, entry: corruption, holes: [corruption_opened], gemstoneId: null },
])('outcome $changeType does what it names', ({ luck, entry, holes, ...reply }) => {
  // The gem is either still in the first hole or handed back in the reply, never both.
  expect(corrupted(PIECE, () => luck)).toMatchObject({
    ...reply,
    changes: {
      entrys: [{ state: entry }, { state: corruption_blasphemyed }],
      gemstoneSlots: holes.map((state, i) => ({ state, gemstoneId: i || reply.gemstoneId ? null : 'gem' })),
    },
  });
});
