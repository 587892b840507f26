import { db } from '../../src/config/db';
import { MESSAGE } from '../../src/core/bus/MESSAGE';
import { MsgHandler } from '../../src/core/bus/MsgHandler';
import { mgrEquipment } from '../../src/equipment/mgrEquipment';
import { ViewManager } from '../../src/ui/views/ViewManager';
import type { Commands } from '../../stand-ins/game-server/Commands';
import { accountCommands } from '../../stand-ins/game-server/commands/account';
import { newEquipment } from '../../stand-ins/game-server/newThings';
import { enterHome } from './enterHome';
import type { Figure } from './Figure';
import { milliseconds } from './milliseconds';

const PIECES = 500;
const FRAMES = 120;
const ROUNDS = 10;

const withFullBag: Commands = {
  request_game_save(call, param) {
    const ids = Object.keys(db.get_equipment_db());
    const bag = call.record('mgrItems', {}).itemDatas!;
    // Each id needs its list before the loop below pushes into it.
    for (const id of ids) bag[id] = [];
    for (let i = 0; i < PIECES; i++) {
      // Deals the pieces out in turn: with 200 ids, piece 450 goes to ids[50], and its last
      // argument is 1 + 450 % 8 = 3.
      const id = ids[i % ids.length];
      bag[id].push(newEquipment(call.players, id, 1 + (i % 8)));
    }
    return accountCommands.request_game_save!(call, param);
  },
};

/** Script time of the main screen and the role page, with a full bag. */
export async function figures(): Promise<Figure[]> {
  const { host, screen, until } = enterHome(undefined, withFullBag);
  if (mgrEquipment.getUsedGridAmount() !== PIECES) throw new Error('The bag is not filled');
  // The best of ten rounds, shared among its 120 frames: 180 ms would give 1.5 ms a frame.
  const frameMs = async (): Promise<number> =>
    (await milliseconds(ROUNDS, () => host.frames(FRAMES))) / FRAMES;
  const main = await frameMs();

  const open = (): void => {
    ViewManager.openPanel('PanelMainRole');
    until(() => screen.textsOf('PanelMainRole.nodePage.labelLimit').length);
  };
  // The cells pop in one after another, so most of them are made in the second after the page has come.
  const popIn = (): void => host.advance(1);
  open();
  popIn();
  const role = await frameMs();
  const refill = await milliseconds(ROUNDS, () => {
    MsgHandler.sendMsg(MESSAGE.MSG_ITEM_AMOUNT_CHANGED, { itemId: Object.keys(db.get_equipment_db())[0] });
    host.frames();
  });
  let opening = Number.POSITIVE_INFINITY;
  let popping = Number.POSITIVE_INFINITY;
  // Every opening needs a closed page, so the best is kept here, from single rounds. Closing and
  // the frame after it stay off the clock.
  for (let round = 0; round < ROUNDS; round++) {
    ViewManager.closePanel('PanelMainRole', true);
    host.frames();
    opening = Math.min(opening, await milliseconds(1, open));
    popping = Math.min(popping, await milliseconds(1, popIn));
  }

  const bag = `with ${PIECES} pieces in the bag`;
  return [
    { name: `a frame of the main screen ${bag}`, value: main, unit: 'ms', bound: 2 },
    { name: `a frame of the role page ${bag}`, value: role, unit: 'ms', bound: 2 },
    { name: `the role page's frame after a change of the bag`, value: refill, unit: 'ms' },
    { name: `opening the role page ${bag}`, value: opening, unit: 'ms', bound: 50 },
    { name: 'its next 60 frames, in which the cells pop in', value: popping, unit: 'ms' },
  ];
}
