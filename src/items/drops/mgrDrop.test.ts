/*
 * Lets the game server roll a drop under rule L and waits until a condition on the client sees the
 * recorded item. A record of another drop, given with the role, has to come through unchanged.
 */
import { expect, onTestFinished, test } from 'vitest';
import { rollDrop } from '../../../stand-ins/game-server/drops';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';
import { db } from '../../config/db';

test("what the server rolls under rule L reaches the client's conditions, and other drops keep their records", async () => {
  const drops = db.get_drop_db();
  // A copy of a real row under an id of its own, with a chance of 1 so that the roll is sure to
  // come up.
  drops.once = [{ ...drops.stage_loot_ore[0], id: 'once', dropProbability: 1, noneRepeatMode: 'L' }];
  // The row went into the table that `db` hands out, so it is taken out again when the test ends.
  onTestFinished(() => void delete drops.once);
  const other = { freeCount: 0, lastFreeRefreshTime: 0, record: { 2: { count: 3, itemIds: [] } } };
  const game = await bootGame({
    role: { ...RETURNING, mgrDrop: { dropInfo: { other } } },
    commands: { item_get_for_client: (call) => rollDrop(call, 'once').items },
  });
  game.enter();
  const { mgrDrop } = await import('./mgrDrop');
  const { Condition } = await import('../../config/Condition');
  const hasDropped = () => Condition.tryAnalysisCondition('IS_CELL_DROPED(once,0,21)');
  expect(hasDropped()).toBe(false);
  (await import('../mgrItems')).mgrItems.getItemsFromServer('21');
  game.until(hasDropped);
  expect(mgrDrop.getRowDropCount('other', 2)).toBe(3);
});
