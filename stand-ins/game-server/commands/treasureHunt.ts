/*
 * Runs a game on a grid whose blocks are tapped open, then tapped again to use what they hold,
 * until a door leads to the next floor. `treasure_hunt_click` spends energy on a closed block and
 * acts on an open one by its category. Tapping a figure stores its rolled outcome in
 * `randomFigureData`, and two further commands pay the figure and its chest from that stored roll.
 * Blocks are changed in place in the saved grid, and `changesOf` reports the touched cells.
 */
import { range } from '../../../src/config/enumerations';
import { extractOne, random, randomOne } from '../../../src/core/helpers/random';
import type { ItemStack } from '../../../src/items/itemTypes';
import { totalsOf } from '../../../src/items/totals';
import {
  type Block,
  type Cell,
  type ChangedBlock,
  COLUMNS,
  canUse,
  cellsOf,
  FIGURE_SIZES,
  figureCellsOf,
  floorConfigOf,
  type Grid,
  isChestWaiting,
  isFigureWaiting,
  isOpen,
  qualityOf,
  ROWS,
  TREASURE_HUNT_BLOCK_CATEGORY,
} from '../../../src/modes/treasureHunt/huntRules';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Call } from '../Call';
import type { Commands, Upkeep } from '../Commands';
import { rollDrop } from '../drops';
import { rowOf, whole } from '../params';
import { grantPairs } from '../products';
import { Refusal } from '../Refusal';
import { grantForAd } from './ads';

const { NONE, FIGURE1, FIGURE2, FIGURE3, DOOR, BOMB, ITEM } = TREASURE_HUNT_BLOCK_CATEGORY;

/**
 * Counts rolls of the drop table, not items: a roll that gives two items lays two blocks.
 */
const FINDS_A_FLOOR = 7;
const BOMBS_A_FLOOR = 2;
/**
 * Repetition serves as weight: in an even draw, FIGURE1 has 3 chances in 6, FIGURE2 has 2 and
 * FIGURE3 has 1.
 */
const FIGURES = [FIGURE1, FIGURE1, FIGURE1, FIGURE2, FIGURE2, FIGURE3];
/** The chance that a tap on a figure raises its quality. Each figure takes four. */
const RISE_CHANCE = 0.45;
/**
 * Multiplied by the cells a figure covers, so one of 4 cells brings a chest with a chance of 0.48.
 */
const CHEST_CHANCE_A_CELL = 0.12;
/** By `eyeIdx`, how many rolls a chest gives: the more of its gems match, the more. */
const CHEST_ROLLS = [5, 5, 5, 3, 3, 3, 2];

const block = (category: Block['category'], itemId = '', amount = 0): Block => ({
  category,
  itemId,
  amount,
  clickCount: 0,
  needClickCount: 1,
});

/** Everybody's first floor shows each kind of thing. */
function firstFloor(): Grid {
  // A figure's block keeps its top row in `itemId` and its left column in `amount`. Here F says
  // '3' and 0, because the FF square below begins at row 3, column 0, counted from 0; moving it in
  // the drawing means changing both.
  const signs: Readonly<Record<string, Block>> = {
    '.': block(NONE),
    c: block(ITEM, '2', 300),
    d: block(ITEM, '1', 10),
    s: block(ITEM, '101', 3),
    '*': block(BOMB, '', 1),
    F: block(FIGURE2, '3', 0),
    O: block(DOOR),
  };
  // Each cell gets its own copy of the sign's block; otherwise a tap on one 'c' would open the
  // others too.
  return ['c.s..', '.*..d', '...c.', 'FF.*.', 'FF..s', '.d..O'].map((line) =>
    [...line].map((sign) => ({ ...signs[sign] })),
  );
}

function layFloor(call: Call, floor: number): Grid {
  const { hardChance, findDropId } = floorConfigOf(floor)!;
  const draw = () => call.random();
  const grid = range(1, ROWS).map(() => range(1, COLUMNS).map(() => block(NONE)));
  const category = randomOne(FIGURES, draw)!;
  const [rows, columns] = FIGURE_SIZES[category];
  // The corner is drawn so that the whole figure fits: on 6 rows, a figure 2 high may start at
  // rows 0 to 4.
  const figure = block(category, String(random(0, ROWS - rows, draw)), random(0, COLUMNS - columns, draw));
  // Copies the figure's fields into each cell's own block, so its cells are still tapped open one
  // by one.
  for (const { row, col } of figureCellsOf(figure)) Object.assign(grid[row][col], figure);

  const free = grid.flat().filter((one) => one.category === NONE);
  const finds = rollTimes(call, findDropId, FINDS_A_FLOOR).map(([itemId, amount]) =>
    block(ITEM, itemId, amount),
  );
  // The blocks in `free` are those of the grid, so assigning to one lays the thing there. There
  // must be a free cell for the door, for both bombs and for each find.
  for (const thing of [block(DOOR), ...range(1, BOMBS_A_FLOOR).map(() => block(BOMB, '', 1)), ...finds])
    Object.assign(extractOne(free, draw)!, thing);
  // Comes last, since laying a thing copies its `needClickCount` of 1 and would undo the hardness.
  for (const one of grid.flat()) if (call.chance(hardChance)) one.needClickCount = 2;
  return grid;
}

/**
 * Leaves equal items unmerged, because `layFloor` wants a block for each; `prize` adds them up
 * itself.
 */
function rollTimes(call: Call, dropId: string, times: number): [string, number][] {
  return range(1, times).flatMap(() =>
    rollDrop(call, dropId).items.map(({ itemId, amount }): [string, number] => [itemId, amount]),
  );
}

function huntOf(call: Call) {
  const hunt = call.record('mgrTreasureHunt', { exploreFloor: 1 });
  return Object.assign(hunt, { exploreBlocks: hunt.exploreBlocks ?? firstFloor() });
}

/** The client cannot ask for a grid, so the save holds one from the start. */
export const treasureHuntUpkeep: Upkeep = huntOf;

export const treasureHuntCommands: Commands = {
  treasure_hunt_click(call, param) {
    const cell = { row: whole(param.row, 0, ROWS - 1), col: whole(param.col, 0, COLUMNS - 1) };
    const hunt = huntOf(call);
    const { exploreBlocks: grid } = hunt;
    const tapped = grid[cell.row][cell.col];
    // Sets the call's code, which tells what the tap did, and hands the data through unchanged.
    const answer = <Data>(code: SERVER_ERROR_CODE, data: Data): Data => {
      call.code = code;
      return data;
    };

    // The tap that opens a block does nothing else; its content takes another tap, which costs no
    // energy. Spending comes before counting, so if it throws, the block stays as it was.
    if (!isOpen(tapped)) {
      const { energyItemId, consumeEnergy } = rowOf('explore_base_config_db', 1);
      call.spend([[energyItemId, consumeEnergy]]);
      tapped.clickCount++;
      return answer(SERVER_ERROR_CODE.KNOCK, { changedBlocks: changesOf(grid, [cell]) });
    }
    if (!canUse(grid, tapped)) throw new Refusal();

    switch (tapped.category) {
      case ITEM: {
        const itemDatas = grantPairs(call, [[tapped.itemId, tapped.amount]]);
        tapped.amount = 0;
        return answer(SERVER_ERROR_CODE.OBTAIN_ITEM, { itemDatas, changedBlocks: changesOf(grid, [cell]) });
      }
      case BOMB: {
        // The bomb's whole row and column, its own cell included: on 6 rows and 5 columns, 10
        // cells. They open without energy, but what they hold is not collected here.
        const boomBlocks = cellsOf().filter(({ row, col }) => row === cell.row || col === cell.col);
        tapped.amount = 0;
        for (const { row, col } of boomBlocks) grid[row][col].clickCount = grid[row][col].needClickCount;
        return answer(SERVER_ERROR_CODE.BOOM, { boomBlocks, changedBlocks: changesOf(grid, boomBlocks) });
      }
      case DOOR: {
        // A figure in hand belongs to this floor. Items that lie open go along.
        if (isFigureWaiting(hunt.randomFigureData)) throw new Refusal();
        // Items under closed blocks are lost with the floor.
        const lying = grid.flat().filter((one) => one.category === ITEM && isOpen(one));
        const itemDatas = grantPairs(call, [
          ...floorConfigOf(hunt.exploreFloor)!.doorRewards,
          ...lying.map(({ itemId, amount }) => [itemId, amount] as const),
        ]);
        // The floor number rises before the new grid is laid, so the grid follows the next floor's
        // config, while the door rewards above came from the old one.
        hunt.exploreBlocks = layFloor(call, ++hunt.exploreFloor);
        return answer(SERVER_ERROR_CODE.OPEN_DOOR, { ...hunt, itemDatas });
      }
      default:
        // While a figure or chest waits, a further tap answers the stored roll, so tapping again
        // cannot better the result. The two flags run opposite ways: `bObtained` is false while
        // the figure waits, `bObtainedEye` is true while the chest does. Without a chest `eyeIdx`
        // is -1.
        if (!isFigureWaiting(hunt.randomFigureData) && !isChestWaiting(hunt.randomFigureData)) {
          const bChest = call.chance(CHEST_CHANCE_A_CELL * figureCellsOf(tapped).length);
          hunt.randomFigureData = {
            category: tapped.category,
            results: range(1, 4).map(() => call.chance(RISE_CHANCE)),
            bObtained: false,
            eyeIdx: bChest ? random(0, CHEST_ROLLS.length - 1, () => call.random()) : -1,
            bObtainedEye: bChest,
          };
        }
        return answer(SERVER_ERROR_CODE.OPEN_FIGURE, { randomFigureData: hunt.randomFigureData });
    }
  },

  treasure_hunt_open_figure(call) {
    const { randomFigureData: figure, exploreBlocks: grid, exploreFloor } = huntOf(call);
    if (!figure || !isFigureWaiting(figure)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    // Finds the figure by category alone, which works because a floor has a single figure.
    const cells = cellsOf().filter(({ row, col }) => grid[row][col].category === figure.category);
    for (const { row, col } of cells) grid[row][col].category = NONE;
    figure.bObtained = true;
    const items = prize(
      call,
      floorConfigOf(exploreFloor)!.figureDropId,
      figure.category + qualityOf(figure.results),
    );
    return { randomFigureData: figure, changedBlocks: changesOf(grid, cells), items };
  },

  treasure_hunt_open_tree_eye(call) {
    const { randomFigureData: figure, exploreFloor } = huntOf(call);
    if (!figure || !isChestWaiting(figure)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    // Clearing the flag ends the chest's wait, so it pays once. An `eyeIdx` of 0 then gives 5
    // rolls, one of 6 gives 2.
    figure.bObtainedEye = false;
    return {
      randomFigureData: figure,
      items: prize(call, floorConfigOf(exploreFloor)!.chestDropId, CHEST_ROLLS[figure.eyeIdx]),
    };
  },

  treasure_hunt_add_energy(call) {
    const { energyAdEventId, energyItemId, adEnergyAmount } = rowOf('explore_base_config_db', 1);
    grantForAd(call, energyAdEventId, [[energyItemId, adEnergyAmount]]);
  },
};

function prize(call: Call, dropId: string, rolls: number): ItemStack[] {
  return grantPairs(call, totalsOf(rollTimes(call, dropId, rolls)));
}

/**
 * Answers the grid's own blocks, not copies, so call it once the changes are made.
 */
function changesOf(grid: Grid, cells: readonly Cell[]): ChangedBlock[] {
  return cells.map(({ row, col }) => ({ row, col, block: grid[row][col] }));
}
