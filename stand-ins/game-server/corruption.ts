/*
 * Works out what corrupting a piece of equipment does to it, without touching the piece itself.
 * Entries and holes are first copied into their corrupted states, then one weighted outcome is
 * drawn and applied to those copies. The caller gets the changes to store, the outcome's type and
 * the gem, if any, that a lost hole sets free.
 */
import { EQUIPMENT_ENTRY_STATE, EQUIPMENT_GEMSTONE_SLOT_STATE } from '../../src/config/Const';
import { type Draw, RoundTableProbability, randomOne } from '../../src/core/helpers/random';
import { CORRUPTION_OUTCOME, type EquipmentData } from '../../src/equipment/EquipmentData';
import { isOpenHole } from '../../src/equipment/forgeRules';

const ENTRY = EQUIPMENT_ENTRY_STATE;
const HOLE = EQUIPMENT_GEMSTONE_SLOT_STATE;
/** An item's cell has room for the marks of so many holes. */
const MOST_HOLES = 4;

/** What every corruption makes of the states that have a corrupted form. */
const ENTRY_STATES: Readonly<Partial<Record<EQUIPMENT_ENTRY_STATE, EQUIPMENT_ENTRY_STATE>>> = {
  [ENTRY.seal]: ENTRY.corruption_seal,
  [ENTRY.blasphemying]: ENTRY.corruption_blasphemying,
  [ENTRY.blasphemyed]: ENTRY.corruption_blasphemyed,
};
const HOLE_STATES: Readonly<Partial<Record<EQUIPMENT_GEMSTONE_SLOT_STATE, EQUIPMENT_GEMSTONE_SLOT_STATE>>> = {
  [HOLE.opened]: HOLE.corruption_opened,
  [HOLE.breaked]: HOLE.corruption_breaked,
};

/** The changes that corrupt a piece. Only an outcome that finds something to work on is drawn. */
export function corrupted({ param }: EquipmentData, draw: Draw) {
  // Copies, since the chosen outcome writes to them below. `entry`, `openHole` and `shutHole`
  // point into these lists, so a change to one shows in the result.
  const entrys = param.entrys.map((entry) => ({ ...entry, state: ENTRY_STATES[entry.state] ?? entry.state }));
  const gemstoneSlots = param.gemstoneSlots.map((slot) => ({
    ...slot,
    state: HOLE_STATES[slot.state] ?? slot.state,
  }));
  const entry = randomOne(
    entrys.filter(({ state }) => state === ENTRY.none),
    draw,
  );
  const openHole = randomOne(gemstoneSlots.filter(isOpenHole), draw);
  const shutHole = gemstoneSlots.find((slot) => !isOpenHole(slot));
  // An outcome without a target weighs 0 and is filtered out, which is why the `!` assertions
  // below hold. The list is never empty: a piece with no shut hole and no room for another has an
  // open one to lose. With no plain entry and one open hole, 30 and 20 remain, so a new hole comes
  // up 3 times in 5.
  const outcomes = [
    { type: CORRUPTION_OUTCOME.newHole, weight: shutHole || gemstoneSlots.length < MOST_HOLES ? 30 : 0 },
    { type: CORRUPTION_OUTCOME.sealedEntry, weight: entry ? 30 : 0 },
    { type: CORRUPTION_OUTCOME.lostHole, weight: openHole ? 20 : 0 },
    { type: CORRUPTION_OUTCOME.lostEntry, weight: entry ? 20 : 0 },
  ].filter(({ weight }) => weight);
  const changeType = (RoundTableProbability(outcomes, 'weight', draw) ?? outcomes[0]).type;

  let gemstoneId: string | null = null;
  if (changeType === CORRUPTION_OUTCOME.newHole) {
    if (shutHole) shutHole.state = HOLE.corruption_opened;
    else gemstoneSlots.push({ gemstoneId: null, openHoleCount: 0, state: HOLE.corruption_opened });
  } else if (changeType === CORRUPTION_OUTCOME.lostHole) {
    // Read before the next line empties the slot, or the gem would be lost.
    gemstoneId = openHole!.gemstoneId;
    Object.assign(openHole!, { gemstoneId: null, state: HOLE.corruption_breaked });
  } else
    entry!.state = changeType === CORRUPTION_OUTCOME.sealedEntry ? ENTRY.corruption_seal : ENTRY.corruption;
  return { changes: { entrys, gemstoneSlots, bCorruptioned: true }, changeType, gemstoneId };
}
