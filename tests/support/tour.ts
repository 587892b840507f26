import type { SceneNode } from '../../src/platform/engine/SceneNode';
import type { GList } from '../../src/platform/toolkit/GList';
import { rowWith } from './accountTaps';

import { leavePanel } from './leavePanel';
import type { Played } from './Played';

/** A field of the panel to tap, or one that begins with another panel's name; or what the player does instead. */
type Step = string | ((game: Played, panel: string) => unknown);

/** The way to each panel: the one that it opens from, and what is done there. */
export type Routes = Readonly<Record<string, readonly [from: string, ...steps: Step[]]>>;

const PATIENCE_S = 5;
/** No reward brings more dialogs, and no dialog takes more taps. */
const MOST_TAPS_OUT = 12;

const inPanel = (panel: string, path: string): string =>
  path.startsWith('Panel') ? path : `${panel}.${path}`;

/** Taps the row that shows these words, or a part of it. */
export const row =
  (list: string, words: string, part?: string): Step =>
  (game, panel) => {
    const path = rowWith(game, inPanel(panel, list), words);
    game.tap(part ? `${path}.${part}` : path);
  };

/** Taps the first cell whose record fits, once it has been scrolled into view. */
export const cell =
  (listPath: string, field: string, fits: (record: any) => boolean): Step =>
  (game, panel) => {
    const path = inPanel(panel, listPath);
    const list = game.screen.objectAt(path) as GList<any>;
    for (let index = 0; index < list.numItems; index++) {
      if (!list.rowOf(index)) {
        list.scrollToView(index);
        game.host.advance(0.4);
      }
      const shown = () => list.rowOf(index) as any;
      if (!fits(shown()[field])) continue;
      // Some lists let their cells pop in one after the other.
      game.host.advance(1);
      game.host.click(shown().node);
      return;
    }
    throw new Error(`No cell of ${path} fits`);
  };

/** Taps what the panel shows of a channel's feature, once it has been scrolled into view. */
export const slot =
  (moduleId: string): Step =>
  ({ screen, host }, panel) => {
    const find = (object: any): any =>
      object.moduleId === moduleId ? object : (object.children ?? []).map(find).find(Boolean);
    const found = find(screen.objectAt(panel));
    found.parent.scrollPane?.scrollToView(found);
    host.advance(0.5);
    host.click(found.slotUi.button.node);
  };

/** Taps a word within a text. */
export const word =
  (text: string) =>
  ({ screen, host }: Played, panel: string): void => {
    const says = ({ components }: SceneNode) => components.some((one: any) => one.text === text);
    const found: SceneNode[] = [];
    screen.objectAt(panel)!.node.walk((node) => {
      if (node.activeInHierarchy && says(node)) found.push(node);
    });
    host.click(found[0]);
  };

/** Runs this, and answers the names of all views that have opened meanwhile. */
export async function openingsDuring(act: (opened: Set<string>) => unknown): Promise<Set<string>> {
  const { MsgHandler } = await import('../../src/core/bus/MsgHandler');
  const opened = new Set<string>();
  const witness = { bCallerValid: true };
  MsgHandler.registerListeners(witness, {
    VIEW_MANAGER_VIEW_OPEN: ({ viewName }) => opened.add(viewName),
  });
  await act(opened);
  MsgHandler.removeAllListeners(witness);
  return opened;
}

/**
 * Goes from one panel to all that the routes open from it, and on from each of them, and comes back the same way.
 * Answers what went wrong.
 */
export async function tour(game: Played, routes: Routes, start = 'PanelMain'): Promise<string[]> {
  const { screen, host } = game;
  const top = (): string | undefined => screen.panels().at(-1);
  const isOpen = (panel: string): boolean => screen.panels().includes(panel);
  /** Leaves panels until this one is on top, or the player has been led away from it. */
  const backTo = (panel: string): void => {
    for (let taps = 0; isOpen(panel) && top() !== panel; taps++) {
      if (taps > MOST_TAPS_OUT) throw new Error([...faults, `Stuck on ${screen.panels()}`].join('\n'));
      leavePanel(game);
    }
  };
  const faults: string[] = [];

  const visit = async (from: string, opened: Set<string>): Promise<void> => {
    for (const [panel, [opener, ...steps]] of Object.entries(routes)) {
      if (opener !== from) continue;
      opened.delete(panel);
      let last: Step = '';
      try {
        for (const step of steps) {
          last = step;
          if (typeof step === 'string') game.tap(inPanel(from, step));
          else await step(game, from);
          host.advance(0.6);
        }
        for (let frame = 0; !opened.has(panel) && frame < PATIENCE_S * 60; frame++) host.frames();
        if (!opened.has(panel)) throw new Error(`came to ${screen.panels()}`);
        host.advance(0.5);
        await visit(panel, opened);
        for (let taps = 0; top() === panel; taps++) {
          if (taps > MOST_TAPS_OUT) throw new Error('has no way out');
          leavePanel(game);
        }
      } catch (error) {
        const step = typeof last === 'string' ? last : 'its own step';
        faults.push(`${panel}, at ${step}: ${(error as Error).message}`);
      }
      backTo(from);
    }
  };
  await openingsDuring((opened) => visit(start, opened));
  return faults;
}
