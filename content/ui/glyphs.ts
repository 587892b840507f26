/*
 * Draws the signs as SVG markup in a field of 48 by 48 and wraps each one as a picture. The keys
 * of SIGNS serve both as picture names and as the type Glyph, so the kit can ask only for signs
 * that exist here.
 */
import { picture } from './pictures';

const LIGHT = '#fff3e0';
const stroke = (path: string, color = LIGHT, width = 7): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const solid = (path: string, fill: string, edge: string): string =>
  `<path d="${path}" fill="${fill}" stroke="${edge}" stroke-width="3" stroke-linejoin="round"/>`;
/**
 * Shared by star and starOff, so that the lit star covers the unlit one exactly.
 */
const STAR = 'M24 3l6.5 13.5 14.5 2-10.5 10.5 2.5 15L24 37l-13 7 2.5-15L3 18.5l14.5-2z';

/**
 * The circles of search and clock stop 0.1 short of their start, since SVG draws no arc between
 * two equal points. The dot of help is a line of 0.1, which the round caps widen.
 */
const SIGNS = {
  back: stroke('M19 8L7 19l12 11M9 19h20a11 11 0 0 1 0 22h-9'),
  previous: stroke('M30 8L14 24l16 16'),
  next: stroke('M18 8l16 16-16 16'),
  plus: stroke('M24 9v30M9 24h30'),
  minus: stroke('M9 24h30'),
  help: stroke('M14 16a10 10 0 1 1 15 8.7c-4 2.3-5 3.3-5 6.3M24 42v.1'),
  refresh: stroke('M39 28a15.5 15.5 0 1 1-3-14l4 4M41 7v12H29', LIGHT, 6),
  search: stroke('M32 20a12 12 0 1 1 0-.1M30 30l11 11', LIGHT, 6),
  menu: stroke('M9 12h30M9 24h30M9 36h30', LIGHT, 6),
  clock: stroke('M42 24a18 18 0 1 1 0-.1M24 13v12l8 5', '#c3b09a', 5),
  arrow: solid('M4 18h20V7l20 17-20 17V30H4z', '#ffd58a', '#7c431b'),
  star: solid(STAR, '#ffd24d', '#8a4a12'),
  starOff: solid(STAR, '#2b2033', '#5a4560'),
  lock: `${stroke('M15 22v-7a9 9 0 0 1 18 0v7', '#d9cbb8', 5)}${solid('M9 21h30v23H9z', '#ffd58a', '#7c431b')}${stroke('M24 29v7', '#7c431b', 5)}`,
  ad: `<rect x="3" y="8" width="42" height="32" rx="8" fill="${LIGHT}" stroke="#1c4a26" stroke-width="3"/><path d="M19 16l14 8-14 8z" fill="#2f7d35"/>`,
};

/** Small signs for buttons and rows, in the package "base". */
export type Glyph = keyof typeof SIGNS;
export const GLYPHS = Object.fromEntries(
  Object.entries(SIGNS).map(([name, svg]) => [name, [picture(48, 48, svg)] as const]),
);
