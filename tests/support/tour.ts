import type { GList } from '../../src/platform/toolkit/GList';
import { rowWith } from './accountTaps';
import type { Game } from './bootGame';
import { leavePanel } from './leavePanel';

/** A field of the panel to tap, or what the player does instead. */
type Step = string | ((game: Game, panel: string) => unknown);

/** The way to each panel: the one that it opens from, and what is done there. */
export type Routes = Readonly<Record<string, readonly [from: string, ...steps: Step[]]>>;

const PATIENCE_S = 5;
/** No reward brings more dialogs than this. */
const MOST_TO_LEAVE = 8;

/** Taps the row that shows these words, or a part of it. */
export const row =
  (list: string, words: string, part?: string): Step =>
  (game, panel) => {
    const path = rowWith(game, `${panel}.${list}`, words);
    game.tap(part ? `${path}.${part}` : path);
  };

/** Taps the first cell whose record fits. */
export const cell =
  (list: string, field: string, fits: (record: any) => boolean): Step =>
  (game, panel) => {
    const path = `${panel}.${list}`;
    const { children } = game.screen.objectAt(path) as GList<any>;
    game.tap(`${path}.children.${children.findIndex((one: any) => fits(one[field]))}`);
  };

/**
 * Goes from one panel to all that the routes open from it, and on from each of them, and comes back the same way.
 * Answers what went wrong.
 */
export async function tour(game: Game, routes: Routes, start = 'PanelMain'): Promise<string[]> {
  const { screen, host } = game;
  const top = (): string | undefined => screen.panels().at(-1);
  const untilTop = (panel: string): boolean => {
    for (let frame = 0; top() !== panel && frame < PATIENCE_S * 60; frame++) host.frames();
    return top() === panel;
  };
  const faults: string[] = [];

  const visit = async (from: string): Promise<void> => {
    for (const [panel, [opener, ...steps]] of Object.entries(routes)) {
      if (opener !== from) continue;
      try {
        for (const step of steps) {
          if (typeof step === 'string') game.tap(`${from}.${step}`);
          else await step(game, from);
          host.advance(0.5);
        }
        if (!untilTop(panel)) throw new Error(`came to ${screen.panels()}`);
        host.advance(0.5);
        await visit(panel);
        leavePanel(game);
        if (top() === panel) throw new Error('has no way out');
      } catch (error) {
        faults.push(`${panel}: ${(error as Error).message}`);
      }
      for (let left = 0; top() !== from; left++) {
        if (left > MOST_TO_LEAVE) throw new Error([...faults, `stuck on ${screen.panels()}`].join('\n'));
        leavePanel(game);
      }
    }
  };
  await visit(start);
  return faults;
}
