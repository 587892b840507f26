import type { Panels } from '../../src/config/Panels';
import type { ContextOf } from '../../src/ui/view';
import type { Game } from './bootGame';

/** Opens a panel without the way there, and waits until it stands still. */
export async function openPanel<Name extends Panels>(
  game: Game,
  name: Name,
  context?: ContextOf<Name>,
): Promise<void> {
  const { ViewManager } = await import('../../src/ui/views/ViewManager');
  ViewManager.openPanelNamed(name, context ?? {});
  game.until(() => game.screen.panels().includes(name));
  game.host.advance(1);
}
