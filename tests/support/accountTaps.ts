import type { Game } from './bootGame';

/** Taps these one after another, and lets each screen come to rest. */
export function tapThrough(game: Game, ...paths: string[]): void {
  for (const path of paths) {
    game.tap(path);
    game.host.advance(1);
  }
}

/** In place of what the box holds. */
export function writeInto(game: Game, path: string, text: string): void {
  tapThrough(game, path);
  game.host.type(text, true);
}

/** Taps the row of a list that has this value in one of its fields. */
export function tapRow(game: Game, listPath: string, field: string, value: unknown): void {
  const rows = game.screen.objectAt(listPath) as unknown as { children: Record<string, unknown>[] };
  tapThrough(game, `${listPath}.children.${rows.children.findIndex((row) => row[field] === value)}`);
}

export function tapBeside(game: Game): void {
  game.host.tap(4, 640);
  game.host.advance(1);
}
