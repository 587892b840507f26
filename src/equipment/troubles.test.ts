/*
 * Plays a table of equipment commands through the screens of one running game. For each row it
 * opens the panel, taps up to the last button, has the server refuse once, then answers late while
 * the screen is already closed. What one row leaves behind is the starting point of the next, so
 * the order of the rows is part of the test.
 */
import { expect, test } from 'vitest';
import type { Trouble } from '../../stand-ins/Troubles';
import { openPanel } from '../../tests/support/openPanel';
import { enterWith, samplePiece, tapAll } from '../../tests/support/samplePieces';
import { EQUIPMENT_GEMSTONE_SLOT_STATE as HOLE } from '../config/Const';
import type { Panels } from '../config/Panels';

const FORGE = 'PanelBlacksmith';
const WORKSHOP = 'PanelEquipEntrysMain';
const CARD = 'PanelEquipmentDetail';
const WORN_CARD = 'PanelEquipmentInfo';
const ROW = 'listEquipmentBag.children';

/** The command that the last tap sends, the screen that is opened for it, and the taps. */
const OPERATIONS: readonly [cmd: string, panel: Panels, ...taps: string[]][] = [
  ['wear', CARD, 'nodeNew.groupBtns.buttonChange'],
  ['break_down', CARD, 'nodeNew.groupBtns.buttonBreak'],
  ['lock_state_change', CARD, 'nodeCur.buttonLock'],
  ['enhance', WORN_CARD, 'nodeCur.groupEnhance.buttonEnhance'],
  ['hole_open', FORGE, `${ROW}.0`, 'buttonInlay'],
  ['hole_repair', FORGE, `${ROW}.0`, 'listInlaySlot.children.1.buttonRepair', 'buttonRepair'],
  ['gemstone_fill', FORGE, `${ROW}.0`, 'listInlaySlot.children.0', 'list.children.0.buttonInlay'],
  ['gemstone_take_off', FORGE, `${ROW}.0`, 'listInlaySlot.children.0', 'gemstoneCur.buttonTakeOff'],
  ['recast', FORGE, 'buttonRecastPage', `${ROW}.0`, 'buttonRecast'],
  ['refine', FORGE, 'buttonRefinePage', `${ROW}.0`, 'buttonRefine'],
  ['enchant', FORGE, 'buttonEnchantPage', `${ROW}.0`, `${ROW}.0`, 'buttonEnchant'],
  ['seal', WORKSHOP, `${ROW}.0`, 'buttonSeal'],
  ['blasphemy', WORKSHOP, 'buttonBlasphemyPage', `${ROW}.0`, 'buttonBlasphemy'],
  ['re_blasphemy', WORKSHOP, 'buttonBlasphemyPage', `${ROW}.0`, 'buttonReDo'],
  ['blasphemy_confirm', WORKSHOP, 'buttonBlasphemyPage', `${ROW}.0`, 'listAttr.children.0', 'buttonSelect'],
  ['corrupt', WORKSHOP, 'buttonCorruptPage', `${ROW}.0`, 'buttonCorrupt'],
];

test('every operation can be refused and tapped again, twice, and then be answered after its screen has closed', async () => {
  const hole = (state: HOLE, gemstoneId: string | null = null) => ({ state, gemstoneId, openHoleCount: 0 });
  // One slot for each case: the gem rows tap child 0, the repair row taps child 1, and opening
  // works on the first closed hole, index 2.
  const gemstoneSlots = [hole(HOLE.opened, 'gem_1_1'), hole(HOLE.breaked), hole(HOLE.close)];
  const fresh = { gemstoneSlots, historyMaxEnhanceLvl: 3 };
  // Each piece starts from its own deep copy, so no two are built on the same slot objects. The
  // first is worn, the other three lie in the bag.
  const [worn, ...bag] = [1, 2, 3, 4].map((uuid) => samplePiece(uuid, structuredClone(fresh)));
  const game = await enterWith({ worn: [worn], bag });
  const { ViewManager } = await import('../ui/views/ViewManager');
  const closeAll = () => {
    // The first panel stays open as the ground on which the next row opens its own.
    for (const panel of ViewManager.getPanels().slice(1)) panel.close(true);
  };
  const holdings = async () => {
    const { mgrEquipment } = await import('./mgrEquipment');
    const { mgrItems } = await import('../items/mgrItems');
    // A deep copy, because a snapshot that shared objects with the managers would change along
    // with them and compare as equal.
    return structuredClone([mgrEquipment.getWornPieces(), mgrItems.getItemsByItemId(worn.itemId)]);
  };

  for (const [name, panel, ...taps] of OPERATIONS) {
    const cmd = `equipment_${name}`;
    // Asked anew at each use, since a tap may open another panel on top.
    const top = () => game.screen.panels().at(-1)!;
    const tapLast = (trouble: Trouble) => {
      game.server.troubles.set(cmd, trouble);
      game.tap(`${top()}.${taps.at(-1)}`);
    };
    const before = await holdings();
    // Read again for every row, because an earlier row may have worn or used up the piece that was
    // first in the bag.
    const inBag = { equipItemId: worn.itemId, equipUuid: before[1][0]?.param.uuid };
    await openPanel(game, panel, { ...inBag, part: 'WEAPON', bShowEnhance: true });
    for (const field of taps.slice(0, -1)) tapAll(game, top(), field);

    tapLast({ refuse: true });
    game.host.advance(1);
    expect(await holdings(), name).toEqual(before);

    // The second tap falls while the first is still unanswered.
    tapLast({ late: 500 });
    tapLast({ late: 500 });
    // Closing comes before the clock moves on, so the answer finds no screen. The holdings must
    // change all the same, without an error.
    closeAll();
    game.host.advance(2);
    expect(await holdings(), name).not.toEqual(before);
    // Two commands: the refused one and one late one. A third would mean that the tap during the
    // wait was sent too.
    expect([game.sent.filter((sent) => sent === cmd).length, game.errors], name).toEqual([2, []]);
    closeAll();
  }

  // The holdings must read the same after a restart, so changes that lived only in memory would
  // show up here.
  const known = await holdings();
  await game.restart();
  game.enter();
  expect(await holdings()).toEqual(known);
});
