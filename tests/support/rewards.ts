import type { GotItem } from '../../src/ui/feedback/gotItemTips';
import { tapBeside } from './accountTaps';
import type { Game } from './bootGame';

/** Waits for the dialog of what the player has got, and taps it away. Answers its amounts by item. */
export function closeGotItems(game: Game): Record<string, number> {
  game.until(() => game.screen.panels().includes('PanelGetItemDialog'));
  const { context } = game.screen.objectAt('PanelGetItemDialog') as unknown as {
    context: { items: GotItem[] };
  };
  const amounts: Record<string, number> = {};
  for (const { itemId, amount } of context.items) amounts[itemId] = (amounts[itemId] ?? 0) + amount;
  tapBeside(game);
  return amounts;
}

/** The device sleeps until then, and the managers get the seconds that they need to notice. */
export function sleepUntil(game: Game, timeMs: number): void {
  game.host.clock.pass(timeMs - game.host.clock.now);
  game.host.advance(9);
}
