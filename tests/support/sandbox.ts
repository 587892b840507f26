import type { GameController } from '../../src/battle/runtime/GameController';
import type { PanelGame } from '../../src/battle/screen/PanelGame';
import type { GList } from '../../src/platform/toolkit/GList';
import { bootGame, type Game } from './bootGame';

/** A white-listed veteran has entered the sandbox for the first time, and its preset has been applied. */
export async function inSandbox(): Promise<Sandbox> {
  const game = await bootGame({ account: 'veteran-gm' });
  const sandbox = new Sandbox(game, (await import('../../src/core/bus/MsgHandler')).MsgHandler);
  game.enter();
  (await import('../../src/training/entrances')).enterSandbox();
  sandbox.untilPresetApplied();
  return sandbox;
}

export class Sandbox {
  battle!: GameController;

  constructor(
    readonly game: Game,
    readonly bus: { sendMsg(name: string, data?: unknown): void },
  ) {}

  /** Waits for a battle other than the one before. */
  untilPresetApplied(): void {
    const shown = () => (this.game.screen.objectAt('PanelGame') as PanelGame | undefined)?.gameController;
    this.game.until(() => shown() !== this.battle && shown()?.firingRangeSystem?.usingFiringPresetUid);
    this.game.untilPanels('PanelGame');
    this.battle = shown()!;
  }

  press(key: string, heldS = 0.1): void {
    this.bus.sendMsg('MSG_DEBUG_KEY_DOWN', key);
    this.game.host.advance(heldS);
    this.bus.sendMsg('MSG_DEBUG_KEY_UP', key);
  }

  /** Taps each in turn, and gives the screen and the server time after each. */
  tap(...paths: string[]): void {
    for (const path of paths) {
      this.game.tap(path);
      this.game.host.advance(0.5);
    }
  }

  /** Opens the tool panel, and taps one of its buttons. */
  useTool(button: string): void {
    this.bus.sendMsg('MSG_OPEN_FIRING_RANGE');
    this.game.host.advance(0.5);
    this.tap(`PanelFiringRange.${button}`);
  }

  type(path: string, text: string): void {
    this.tap(path);
    this.game.host.type(text, true);
  }

  /** Scrolls to the first row that shows the text, and answers its path. */
  row(listPath: string, text: string): string {
    const { screen, host } = this.game;
    const list = screen.objectAt(listPath) as GList;
    for (let index = 0; index < list.numItems; index++) {
      list.scrollToView(index);
      host.frames();
      const path = `${listPath}.children.${list.itemIndexToChildIndex(index)}`;
      if (screen.textsOf(path).includes(text)) return path;
    }
    throw new Error(`${listPath} has no row with "${text}"`);
  }

  /** Chooses in the picker that is open, and in each that follows. */
  pick(...options: string[]): void {
    for (const option of options) this.tap(this.row('PanelPickerBig.listItems', option));
  }

  /** Touches the screen where this point of the field is drawn. */
  tapField(x: number, y: number): void {
    const fieldAt = (place: number) => this.battle.presentation!.toFieldPos({ x: place, y: place });
    const [origin, far] = [fieldAt(0), fieldAt(100)];
    const scale = 100 / (far.x - origin.x);
    this.game.host.tap((x - origin.x) * scale, (y - origin.y) * scale);
    this.game.host.advance(0.5);
  }
}
