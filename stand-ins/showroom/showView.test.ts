/*
 * Checks the showroom in a booted game: that the views load, that the kit page fits a tall screen,
 * and that a battle ends in agreement with the server. Each test boots its own game through
 * enterShowroom and moves time on by hand.
 */
import { expect, test } from 'vitest';
import { bootGame } from '../../tests/support/bootGame';

async function enterShowroom() {
  const game = await bootGame({ account: 'veteran-gm', width: 720, height: 1560 });
  // Imported only after the boot, since a static import would load the game's modules before
  // bootGame has run.
  const showroom = await import('./showView');
  game.enter();
  return { game, ...showroom };
}

test('every view that has a sample comes up for the veteran without an error', async () => {
  const { game, showView, SAMPLES } = await enterShowroom();
  // The kit views have no sample, so they are added by name.
  for (const name of [...Object.keys(SAMPLES), 'KitDialog', 'KitForm', 'KitPage']) {
    const shown = showView(name);
    game.host.advance(1);
    // The name stands on both sides so that a failure tells which view it was. An error fails the
    // test at the first view after which it is recorded.
    expect([name, shown.isResourceLoaded(), game.errors]).toEqual([name, true, []]);
  }
});

test("a page's list takes what a long screen adds, and its tabs and its way back stay under the thumb", async () => {
  const { game, showView } = await enterShowroom();
  const page: any = showView('KitPage');
  game.host.advance(1);
  expect(page.listTasks.height).toBeGreaterThan(800);
  expect([page.height, game.screen.placeOf('KitPage.buttonClose')!.y]).toEqual([1560, 64]);
  game.tap('KitPage.buttonWeek');
  expect([page.buttonDay, page.buttonWeek].map((tab) => tab.titleColor.toHex())).toEqual([
    '#c3b09a',
    '#54300f',
  ]);
  game.tap('KitPage.buttonClose');
  game.untilPanels('PanelMain');
});

test('the veteran can fight, and the server agrees with his battle', async () => {
  const { game } = await enterShowroom();
  game.setOut();
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), 300);
  // The log must hold exactly one line, with "won" before "Both sides"; any further line fails
  // too.
  expect([game.serverLog, game.errors]).toEqual([[expect.stringMatching(/won.*Both sides/)], []]);
});
