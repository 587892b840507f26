import type { Layer } from './effectManners';

export type Track = Layer['alpha'];

/** Times and values in turn: `track(0, 1, 0.5, 2)` goes from 1 to 2 in the first half of the clip. */
export const track = (...keys: number[]): Track =>
  Array.from({ length: keys.length / 2 }, (_, i) => [keys[2 * i], keys[2 * i + 1]] as const);

/** A curve over the clip, in so many straight pieces. */
export const sampled = (pieces: number, valueAt: (at: number) => number): Track =>
  Array.from(
    { length: pieces + 1 },
    (_, i) => [i / pieces, Math.round(valueAt(i / pieces) * 100) / 100] as const,
  );

/** Appears at once at `from`, stays until `until`, and has faded by `gone`. */
export const shown = (from: number, until: number, gone: number, alpha = 1): Track =>
  track(0, 0, from, 0, from + 0.02, alpha, until, alpha, gone, 0);

/** Goes between two values, fast at first. */
export const swell = (from: number, until: number, start: number, end: number): Track =>
  track(0, start, from + 0.001, start, from + (until - from) * 0.3, start + (end - start) * 0.75, until, end);

/** Swings once around a value in an endless clip. */
export const breathing = (middle: number, by: number): Track =>
  sampled(8, (at) => middle + by * Math.sin(at * 2 * Math.PI));
