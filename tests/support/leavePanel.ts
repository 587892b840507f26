import { tapBeside } from './accountTaps';
import type { Played } from './Played';

/** What leads out of a panel, the best way first. A panel without any of these closes at a tap beside it. */
const WAYS_OUT = [
  'buttonClose',
  'buttonBack',
  'nodePage.buttonClose',
  'nodePage.buttonBack',
  'buttonCancel',
  'buttonOk',
  'buttonStart',
  'button2',
  'button1',
];

/** Taps the way out of the panel on top. */
export function leavePanel(game: Played): void {
  const { screen, host } = game;
  const panel = screen.panels().at(-1);
  const way = WAYS_OUT.find((field) => screen.placeOf(`${panel}.${field}`));
  if (!way) {
    tapBeside(game);
    return;
  }
  game.tap(`${panel}.${way}`);
  host.advance(1);
}
