/*
 * Tries the reset button three times in a booted game: with the words but no stone, with a stone
 * but half the words, and with both. A mark in Storage tells after each try whether the record was
 * cleared.
 */
import { expect, test } from 'vitest';
import { bootGame, RETURNING } from '../../tests/support/bootGame';

test("the device's record is cleared only for one who has typed the words and holds a stone", async () => {
  const game = await bootGame({ role: RETURNING });
  const { ViewManager } = await import('../ui/views/ViewManager');
  const { Storage } = await import('../core/record/Storage');
  const { mgrItems } = await import('../items/mgrItems');
  game.enter();
  Storage.setData('mark', 1);
  ViewManager.openPanel('PanelResetRecord');
  game.host.advance(1);
  // Returns the mark as it stands after the tap: 1 means kept, undefined means cleared.
  const answer = (words: string): unknown => {
    game.tap('PanelResetRecord.inputConfirm');
    game.host.type(words, true);
    game.tap('PanelResetRecord.buttonReset');
    ViewManager.closeAllPanelsFliter(['PanelMain', 'PanelResetRecord'], true);
    return Storage.getData('mark');
  };
  expect(answer('重置存档')).toBe(1);
  mgrItems.addItemAmount('62', 1);
  expect(answer('重置')).toBe(1);
  expect(answer('重置存档')).toBeUndefined();
  game.untilPanels('PanelMain');
});
