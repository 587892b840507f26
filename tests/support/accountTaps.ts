import type { GList } from '../../src/platform/toolkit/GList';
import type { GObject } from '../../src/platform/toolkit/GObject';
import type { Game } from './bootGame';
import type { Played } from './Played';

/** Taps these one after another, and lets each screen come to rest. */
export function tapThrough(game: Game, ...paths: string[]): void {
  for (const path of paths) {
    game.tap(path);
    game.host.advance(1);
  }
}

/** Types the text in place of what the box holds. */
export function writeInto(game: Game, path: string, text: string): void {
  tapThrough(game, path);
  game.host.type(text, true);
}

/** Taps the row of a list that has this value in one of its fields. */
export function tapRow(game: Game, listPath: string, field: string, value: unknown): void {
  const rows = game.screen.objectAt(listPath) as unknown as { children: Record<string, unknown>[] };
  tapThrough(game, `${listPath}.children.${rows.children.findIndex((row) => row[field] === value)}`);
}

/** The path of the row that shows these words, once it has been scrolled into view. */
export function rowWith(game: Played, listPath: string, words: string): string {
  game.until(() => game.screen.objectAt(listPath));
  const list = game.screen.objectAt(listPath) as GList;
  for (let index = 0; index < list.numItems; index++) {
    list.scrollToView(index);
    game.host.advance(0.4);
    (list.rowOf(index) as GObject).name = `row${index}_${list.numItems}${words}`;
    const path = `${listPath}.${list.rowOf(index)!.name}`;
    if (game.screen.textsOf(path).includes(words)) return path;
    list.rowOf(index)!.name = '';
  }
  throw new Error(`No row says ${words}`);
}

/** Taps a corner, which no dialog reaches, once a new dialog takes taps there. */
export function tapBeside({ host }: Played): void {
  host.advance(0.6);
  host.tap(10, 10);
  host.advance(1);
}
