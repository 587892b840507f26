/*
 * Plays the treasure hunt through a booted game, mostly by tapping the real panels, and checks the
 * manager's state, the commands sent and what the screen shows. The cases cover a whole first
 * floor, lost answers, running out of energy, a refused figure and a door reply that names no
 * figure. Timed animations are passed by advancing the host's clock, so the tests depend on the
 * durations in the panels.
 */
import { expect, test } from 'vitest';
import { tapThrough } from '../../../tests/support/accountTaps';
import { bootGame, type Game, type GameOptions } from '../../../tests/support/bootGame';
import { closeGotItems } from '../../../tests/support/rewards';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { cellsOf, type FigureData, figureCellsOf, isOpen, TREASURE_HUNT_BLOCK_CATEGORY } from './huntRules';
import type { PanelGodSculpture } from './PanelGodSculpture';

/**
 * Three true results make quality 3, and an `eyeIdx` of 6 picks the gem pattern 'rby'. The tests
 * below count on both.
 */
const FIGURE: FigureData = {
  category: 3,
  results: [true, false, true, true],
  bObtained: false,
  eyeIdx: 6,
  bObtainedEye: true,
};
const WITH_FIGURE = { mgrTreasureHunt: { randomFigureData: FIGURE } };
/**
 * The list is filled row by row with five columns, so row 5, column 4 is child 29, the last.
 */
const cover = (row: number, col: number): string => `PanelSeekTreasure.listTop.children.${5 * row + col}`;
/**
 * Taps that the client refuses by itself are not counted, as they send no command.
 */
const clicks = (game: Game): number => game.sent.filter((cmd) => cmd === 'treasure_hunt_click').length;

async function enterHunt(options?: Pick<GameOptions, 'role' | 'commands'>) {
  const game = await bootGame({ account: 'veteran', ...options });
  game.enter();
  tapThrough(game, 'PanelMain.buttonExplore', 'PanelMainCamp.nodePage.buttonTreasureHunt');
  const dig = (...cells: [number, number][]) => tapThrough(game, ...cells.map((cell) => cover(...cell)));
  return { game, dig, ...(await import('./mgrTreasureHunt')) };
}

function breakFigure(game: Game): void {
  // Five taps shatter the figure. The sixth lands while the shattering plays and has to be
  // ignored.
  for (let tap = 0; tap < 6; tap++) {
    game.tap('PanelOpenFigure');
    game.host.advance(0.2);
  }
}

test('the first floor is dug by taps: an item, a bomb, a figure, and the door to the next', async () => {
  const { game, dig, mgrTreasureHunt: hunt } = await enterHunt();
  const picks = hunt.getEnergy();
  // The first tap uncovers the item and the second collects it.
  dig([0, 0], [0, 0]);
  expect(closeGotItems(game)).toEqual({ 2: 300 });
  dig([3, 3], [3, 3]);
  expect(hunt.getExploreBlocks().flat().filter(isOpen)).toHaveLength(11);
  // A collected item, a spent bomb, bare ground, and a figure that is half covered.
  dig([0, 0], [3, 3], [3, 2], [3, 0]);
  // The last four taps were refused locally, so the count stays at 4. Of those 4, the two on open
  // blocks cost no energy.
  expect([clicks(game), hunt.getEnergy()]).toEqual([4, picks - 2]);

  dig([4, 0], [4, 1], [3, 1]);
  breakFigure(game);
  expect(closeGotItems(game)).not.toEqual({});
  // The chest is played through only if the figure has brought one.
  if (hunt.isCanOpenTreeEye()) {
    tapThrough(game, 'PanelGodSculpture.buttonStart');
    closeGotItems(game);
  }
  dig([5, 4], [5, 4]);
  // With the coins that the bomb has laid bare.
  expect(closeGotItems(game)).toEqual({ 1: 5, 2: 300 });
  // The last row needs 0.3 + 0.8 + 0.2 = 1.3 s to fade, wait and grow. The label changes only
  // after that.
  game.host.advance(2);
  expect(game.screen.textsOf('PanelSeekTreasure.labelLayers')).toEqual(['第2层']);

  const grid = hunt.getExploreBlocks();
  const figure = grid.flat().filter((block) => figureCellsOf(block).length);
  // The cells worked out from one block must be the very blocks found by scanning the grid, in the
  // same order. This holds because the floor has a single figure.
  expect(figureCellsOf(figure[0]).map(({ row, col }) => grid[row][col])).toEqual(figure);
  expect(grid.flat().filter(({ category }) => category === TREASURE_HUNT_BLOCK_CATEGORY.DOOR)).toHaveLength(
    1,
  );
  expect(game.errors).toEqual([]);
});

test('the hunt goes on when the answers to a figure and to the door get lost', async () => {
  const { game, dig, mgrTreasureHunt: hunt } = await enterHunt();
  dig([3, 0], [3, 1], [4, 0], [4, 1], [5, 4], [3, 0]);
  // Only the first answer to each command is spoiled; the rewards and the emptied cell below show
  // that the game recovers.
  game.server.troubles.set('treasure_hunt_open_figure', { malformed: true, times: 1 });
  game.server.troubles.set('treasure_hunt_open_tree_eye', { malformed: true, times: 1 });
  breakFigure(game);
  expect(closeGotItems(game)).not.toEqual({});
  expect(hunt.getBlock(3, 0)?.category).toBe(TREASURE_HUNT_BLOCK_CATEGORY.NONE);
  if (hunt.isCanOpenTreeEye()) {
    tapThrough(game, 'PanelGodSculpture.buttonStart');
    closeGotItems(game);
  }

  game.server.troubles.set('treasure_hunt_click', { malformed: true, times: 1 });
  // One tap is enough, as the door was uncovered in the first round of digging.
  dig([5, 4]);
  closeGotItems(game);
  game.host.advance(5);
  expect(game.screen.textsOf('PanelSeekTreasure.labelLayers')).toEqual(['第2层']);
  // The same cell is covered again, which shows that the grid itself was replaced and not just the
  // floor number.
  expect(isOpen(hunt.getBlock(3, 0))).toBe(false);
});

test('without picks nothing is sent, until an ad brings some', async () => {
  const { game, dig, mgrTreasureHunt: hunt } = await enterHunt();
  const cells = cellsOf();
  const picks = hunt.getEnergy();
  // Leaves the last cell, row 5, column 4, untouched, so that the next tap meets a covered block
  // with no energy left.
  while (hunt.getEnergy() > 0 && cells.length > 1) {
    const { row, col } = cells.shift()!;
    dig([row, col]);
  }
  dig([5, 4]);
  // As many clicks as there were picks: the tap that brought the tip sent nothing.
  expect([game.tips, clicks(game), hunt.hasRedPoint()]).toEqual([['消耗不足！'], picks, false]);
  tapThrough(game, 'PanelSeekTreasure.buttonAd');
  expect(closeGotItems(game)).toEqual({ 41: 10 });
  expect(game.screen.textsOf('PanelSeekTreasure.buttonAd')).toEqual(['(2/3)']);
});

test('a refused figure lets the player out and is offered again; its chest ends on the server’s gems', async () => {
  const { game, dig, mgrTreasureHunt: hunt } = await enterHunt({ role: WITH_FIGURE });
  // Child 0 is active throughout, so the last active child is the look or burst on display.
  const shown = () =>
    game.screen
      .objectAt('PanelOpenFigure.nodeSpine')!
      .node.children.at(-1)!
      .children.findLastIndex(({ active }) => active);
  game.server.troubles.set('treasure_hunt_open_figure', { refuse: true, times: 1 });
  const looks = [1, 2, 3, 4, 5].map(() => {
    game.tap('PanelOpenFigure');
    game.host.advance(0.2);
    return shown();
  });
  // The quality after each tap is 1, 1, 2, 3, 3. The first four add 1 for the look, and the fifth
  // adds 6 for the burst.
  expect(looks).toEqual([2, 2, 3, 4, 9]);
  // Long enough for the refused claim to close the dialog, which must not come back by itself.
  game.host.advance(5);
  expect(game.screen.panels().at(-1)).toBe('PanelSeekTreasure');

  // Digs nothing: after a failure, a tap on the grid only offers the figure again.
  dig([0, 0]);
  breakFigure(game);
  closeGotItems(game);
  tapThrough(game, 'PanelGodSculpture.buttonStart');
  game.host.advance(5.7);
  const { chest } = game.screen.objectAt('PanelGodSculpture') as PanelGodSculpture;
  // The letters r, b, y of pattern 6, one for each gem in order.
  expect(['sbs_g', 'ybs_g', 'zbs_g'].map((slot) => chest?.findSlot(slot)?.attachment?.name)).toEqual([
    'sbs_r',
    'ybs_b',
    'zbs_y',
  ]);
  closeGotItems(game);
  expect([hunt.isCanOpenTreeEye(), game.screen.panels().at(-1), game.errors]).toEqual([
    false,
    'PanelSeekTreasure',
    [],
  ]);
});

test('a door whose answer names no figure leaves the old one behind', async () => {
  const { game, mgrTreasureHunt: hunt } = await enterHunt({
    role: WITH_FIGURE,
    commands: {
      treasure_hunt_click(call) {
        call.code = SERVER_ERROR_CODE.OPEN_DOOR;
        // The figure is left out of the reply, so `clickBlock` has to put null in its place. A
        // figure named here would win over that null.
        return { exploreFloor: 2, exploreBlocks: [] };
      },
    },
  });
  // Goes to the manager directly, so the result does not depend on the panel's animations.
  game.answerOf((done) => hunt.clickBlock(5, 4, done));
  expect([hunt.getFloor(), hunt.getFigureData()]).toEqual([2, null]);
});
