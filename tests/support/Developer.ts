import { vi } from 'vitest';
import { KEY } from '../../src/platform/engine/keys';
import { bootGame, type GameOptions } from './bootGame';
import { Sandbox } from './sandbox';

/** A white-listed veteran on the main screen. */
export async function asDeveloper(options: GameOptions = {}): Promise<Developer> {
  const game = await bootGame({ account: 'veteran-gm', ...options });
  const { MsgHandler } = await import('../../src/core/bus/MsgHandler');
  const developer = new Developer(game, MsgHandler);
  game.enter();
  return developer;
}

export class Developer extends Sandbox {
  /** Holds all keys down in turn, and lets them go. */
  async chord(...names: string[]): Promise<void> {
    const { input } = await import('../../src/platform/engine/input');
    for (const name of names) input.key('down', KEY[name]);
    for (const name of names.toReversed()) input.key('up', KEY[name]);
    await vi.dynamicImportSettled();
    this.game.host.advance(0.5);
  }

  /** Opens the GM menu unless it is still open, and taps an entry and then one in each menu that follows. */
  async run(...names: string[]): Promise<void> {
    if (this.game.screen.textsOf('PanelPickerBig.labelTitle')[0] !== '测试入口')
      await this.chord('CTRL_LEFT', 'KEY_E');
    for (const name of names) {
      this.game.until(() => this.game.screen.panels().includes('PanelPickerBig'));
      this.pick(name);
    }
    await vi.dynamicImportSettled();
  }
}
