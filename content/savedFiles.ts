import type { PackedResource } from './PackedResource';

const files = import.meta.glob<{ default: unknown }>('./saved/resources/**/*.json', { eager: true });

/** What the developers' tools have written into `saved/resources`, by the paths under which the game loads it. */
export const SAVED: Readonly<Record<string, unknown>> = Object.fromEntries(
  Object.entries(files).map(([file, { default: data }]) => [
    file.slice('./saved/resources/'.length, -'.json'.length),
    data,
  ]),
);

export function packSaved(): PackedResource[] {
  return Object.entries(SAVED).map(([path, data]) => ({ path, kind: 'json', data }));
}
