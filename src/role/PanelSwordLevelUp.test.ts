/*
 * Checks that the panel hands the chosen attribute ids to its callback and gives way to the main
 * panel. Each case taps one button, so single choice and take-all share the same path.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, RETURNING } from '../../tests/support/bootGame';

test.each([
  { button: 'buttonAttri2', chosen: ['HP'] },
  { button: 'buttonAllGet', chosen: ['ATTACK', 'HP'] },
])('$button answers $chosen and closes the panel', async ({ button, chosen }) => {
  const game = await bootGame({ role: RETURNING });
  const { registerView } = await import('../ui/views/registerView');
  const { ViewManager } = await import('../ui/views/ViewManager');
  const { PanelSwordLevelUp } = await import('./PanelSwordLevelUp');
  const callback = vi.fn();
  game.enter();
  // The panel must be registered before it can be opened by name here.
  registerView(PanelSwordLevelUp);
  const context = { level: 3, attributes: { ATTACK: 5, HP: 40 }, callback };
  ViewManager.openPanel('PanelSwordLevelUp' as never, context as never);
  game.host.advance(0.5);
  expect(game.screen.textsOf('PanelSwordLevelUp.labelAttri2')).toEqual(['生命+40']);
  game.tap(`PanelSwordLevelUp.${button}`);
  game.untilPanels('PanelMain');
  // Comparing the whole call list also proves that the callback ran exactly once.
  expect(callback.mock.calls).toEqual([[chosen]]);
});
