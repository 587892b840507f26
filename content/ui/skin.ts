import type { Part } from '../art/drawing';
import { GLYPHS } from './glyphs';
import { fade, type Pictures, picture, rect, sheetFor } from './pictures';

/** The colours of all screens: dark ink, warm gold. */
export const COLOR = {
  ink: '#17111d',
  paper: '#2b2033',
  line: '#6b5240',
  gold: '#ffd58a',
  text: '#f6ead4',
  soft: '#c3b09a',
  /** For words on gold. */
  dark: '#54300f',
  red: '#ff7a66',
  green: '#8fe388',
  blue: '#86c8ff',
} as const;

/** A thick key with a lit upper edge; pressed, it has sunk to the ground. */
function key(id: string, [light, middle, deep, edge]: readonly string[], pressed = false): Part {
  // Pressing moves the face down by 6 units: its edge goes from y = 1 to y = 7, where it exactly
  // covers the ground shape drawn first. The visible thickness below the key is gone, and it looks
  // sunk.
  const top = pressed ? 6 : 0;
  // Later shapes paint over earlier ones: ground, edge, face, then the light strip, which dims
  // from 0.16 to 0.06 when pressed. Both states keep the canvas of 80 by 84, so swapping one
  // picture for the other does not shift the button. The three colours of the face become stops at
  // 0, 0.5 and 1.
  return picture(
    80,
    84,
    `${fade(id, light!, middle!, deep!)}
    ${rect([1, 7, 78, 76, 26], edge!)}
    ${rect([1, 1 + top, 78, 76, 26], edge!)}
    ${rect([4, 4 + top, 72, 69, 23], `url(#${id})`)}
    ${rect([10, 8 + top, 60, 16, 12], '#fff', `fill-opacity="${pressed ? 0.06 : 0.16}"`)}`,
  );
}
/**
 * The order within a row matters, as `key` and `disc` take the colours by position: light, middle,
 * deep, edge. `disc` skips the middle one. A row that is too short would write "undefined" into
 * the SVG.
 */
const KEYS = {
  Gold: ['#ffe9ae', '#ffc85e', '#ee9a34', '#7c431b'],
  Dark: ['#6d5a7c', '#4d3d5e', '#3a2c49', '#1d1426'],
  Red: ['#ff9f87', '#e8553f', '#b9302c', '#5e1620'],
  Green: ['#c8f59b', '#6fc455', '#3f9440', '#1c4a26'],
  Blue: ['#a9dcff', '#4f9be6', '#2f6cbf', '#16305c'],
} as const;
/**
 * Derived from the table, so a new row in `KEYS` widens this type and also yields two more
 * pictures, such as `keyGold` and `keyGoldDown`.
 */
export type KeyColor = keyof typeof KEYS;
/**
 * `Object.keys` is typed as plain strings, hence the cast; the order is that of the table.
 */
export const KEY_COLORS = Object.keys(KEYS) as KeyColor[];

/**
 * Upper and lower colour of the gradient. There is no Dark here, so a `KeyColor` is not always a
 * `BarColor`.
 */
const BARS = {
  Gold: ['#ffe9ae', '#f0a83c'],
  Red: ['#ff9b83', '#d33c34'],
  Green: ['#c3f19a', '#4fae49'],
  Blue: ['#a9dcff', '#3f86d8'],
} as const;
export type BarColor = keyof typeof BARS;
/**
 * Drives the generation at the end of `PARTS`, where a colour yields both a `bar` and a `fill`
 * picture.
 */
export const BAR_COLORS = Object.keys(BARS) as BarColor[];

/**
 * The radius of 10 is half the height, which makes the ends round. The light strip is inset by 5
 * on either side, so a length of 32 leaves it 22 wide and a length of 280 leaves it 270. A length
 * of 10 or less would leave it no width.
 */
const bar = (id: string, colors: readonly string[], length: number): Part =>
  picture(
    length,
    20,
    fade(id, ...colors) +
      rect([0, 0, length, 20, 10], `url(#${id})`) +
      rect([5, 3, length - 10, 5, 2.5], '#fff', 'fill-opacity="0.35"'),
  );

/**
 * A dark disc with a lit one on top, 4 units smaller in radius and 1 unit higher, so that the rim
 * looks heavier below. With x = 86 and radius 26 it spans 60 to 112 on the switch of 116; the off
 * state at x = 30 mirrors this, spanning 4 to 56.
 */
const knob = (id: string, x: number, y: number, radius: number): string =>
  `${fade(id, '#fff8e6', '#ffc85e')}<circle cx="${x}" cy="${y}" r="${radius}" fill="#7c431b"/><circle cx="${x}" cy="${y - 1}" r="${radius - 4}" fill="url(#${id})"/>`;

/**
 * The centre and radii are fixed for a canvas of 76 by 76. It returns a fragment, so that the
 * caller can draw a ring or a sign over it.
 */
const disc = (id: string, [light, , deep, edge]: readonly string[]): string =>
  `${fade(id, light, deep)}<circle cx="38" cy="39" r="36" fill="${edge}"/><circle cx="38" cy="37" r="32" fill="url(#${id})"/>`;

/**
 * Just the definition: a shape has to refer to it by `url(#id)`. Both stops have the same colour
 * and only the opacity falls to 0, so the glow fades without turning grey. A gradient is fitted to
 * the shape it fills, which is why `ground` gets a flat, oval glow.
 */
const halo = (id: string, color: string, opacity: number): string =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${color}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;

/**
 * A single slice number holds for all four edges, and a list goes left, top, right, bottom. The
 * slice has to reach past the rounded corner, or the corner is stretched: `tab` has a radius of 18
 * and a slice of 22, which leaves 64 - 44 = 20 units to stretch. Gradient ids share one document,
 * so they must differ between entries; that is why the switches pass `on` and `off` and the keys
 * pass their full picture name. `GLYPHS` is spread first, so an entry here with the same name
 * replaces the glyph.
 */
const PARTS: Pictures = {
  ...GLYPHS,
  disc: [
    picture(
      76,
      76,
      `${disc('disc', KEYS.Dark)}<circle cx="38" cy="37" r="32.5" fill="none" stroke="#c9975a" stroke-width="3"/>`,
    ),
  ],
  more: [
    picture(
      76,
      76,
      `${disc('more', KEYS.Green)}<path d="M38 22v30M23 37h30" stroke="#fff" stroke-width="10" stroke-linecap="round"/>`,
    ),
  ],
  dot: [picture(24, 24, '<circle cx="12" cy="12" r="11" fill="#fff"/>')],
  knob: [picture(56, 56, knob('knob', 28, 28, 27))],
  switchOn: [
    picture(
      116,
      60,
      rect([0, 0, 116, 60, 30], '#1c4a26') + rect([3, 3, 110, 54, 27], '#5cb94f') + knob('on', 86, 30, 26),
    ),
  ],
  switchOff: [
    picture(
      116,
      60,
      rect([0, 0, 116, 60, 30], '#5a4560') + rect([3, 3, 110, 54, 27], COLOR.ink) + knob('off', 30, 30, 26),
    ),
  ],
  tab: [picture(64, 64, rect([1, 1, 62, 62, 18], '#4e3c55') + rect([3, 3, 58, 58, 16], '#2b2033')), 22],
  tabOn: [
    picture(
      64,
      64,
      fade('tabOn', '#ffe9ae', '#f3ab45') +
        rect([0, 0, 64, 64, 19], '#7c431b') +
        rect([3, 3, 58, 58, 16], 'url(#tabOn)'),
    ),
    22,
  ],
  selected: [picture(64, 64, rect([3, 3, 58, 58, 17], 'none', 'stroke="#fff3c8" stroke-width="6"')), 24],
  veil: [picture(48, 48, rect([1, 1, 46, 46, 16], COLOR.ink, 'fill-opacity="0.86"')), 20],
  hint: [
    picture(48, 44, rect([1, 1, 46, 42, 21], '#8f6532') + rect([3, 3, 42, 38, 19], COLOR.ink)),
    [22, 0, 22, 0],
  ],
  stamp: [
    picture(48, 48, rect([3, 3, 42, 42, 10], '#fff', 'fill-opacity="0.1" stroke="#fff" stroke-width="4"')),
    16,
  ],
  band: [
    picture(
      48,
      64,
      `${fade('band', '#33243d', '#1d1525')}<path d="M0 0h48v64H0z" fill="url(#band)"/><path d="M0 2h48" stroke="#8f6532" stroke-width="4"/><path d="M0 3h48" stroke="#e9b566" stroke-width="2"/>`,
    ),
    12,
  ],
  rule: [
    picture(
      160,
      12,
      '<linearGradient id="rule"><stop offset="0" stop-color="#e9b566" stop-opacity="0"/><stop offset="1" stop-color="#e9b566"/></linearGradient><rect y="5" width="150" height="2.5" fill="url(#rule)"/><path d="M153 0l6 6-6 6-6-6z" fill="#e9b566"/>',
    ),
    [0, 0, 16, 0],
  ],
  glow: [
    picture(128, 128, `${halo('glow', '#ffcf7a', 0.4)}<circle cx="64" cy="64" r="64" fill="url(#glow)"/>`),
  ],
  ground: [
    picture(
      260,
      64,
      `${halo('ground', '#ffcf7a', 0.5)}<ellipse cx="130" cy="35" rx="128" ry="28" fill="#17111d"/><ellipse cx="130" cy="29" rx="126" ry="26" fill="#4d3d5e" stroke="#c9975a" stroke-width="3"/><ellipse cx="130" cy="29" rx="110" ry="22" fill="url(#ground)"/>`,
    ),
  ],
  frame: [
    picture(
      112,
      112,
      `${fade('frame', '#453248', '#2c2036', '#211829')}
      ${rect([1, 3, 110, 108, 30], '#000', 'fill-opacity="0.35"')}
      ${rect([1, 1, 110, 108, 30], '#8f6532')}
      ${rect([4, 4, 104, 102, 27], '#e9b566')}
      ${rect([7, 7, 98, 96, 24], '#3a2616')}
      ${rect([9, 9, 94, 92, 22], 'url(#frame)')}`,
    ),
    40,
  ],
  plate: [
    picture(64, 64, `${rect([1, 1, 62, 62, 16], '#5a4560')}${rect([3, 3, 58, 58, 14], '#35283f')}`),
    22,
  ],
  plateOn: [
    picture(
      64,
      64,
      `${fade('plateOn', '#6b4c35', '#4a3340')}${rect([1, 1, 62, 62, 16], '#ffcf7a')}${rect([4, 4, 56, 56, 13], 'url(#plateOn)')}`,
    ),
    22,
  ],
  well: [picture(48, 48, `${rect([1, 1, 46, 46, 14], '#4e3c55')}${rect([3, 3, 42, 42, 12], '#17111d')}`), 18],
  ribbon: [
    picture(
      240,
      64,
      `${fade('ribbon', '#b5432f', '#7c2428')}
      <path d="M4 14h232l-16 22 16 22H4l16-22z" fill="#4a1518"/>
      <path d="M26 4h188v50H26z" fill="url(#ribbon)"/>
      <path d="M26 8h188M26 50h188" stroke="#ffd58a" stroke-width="2.5" fill="none"/>`,
    ),
    [60, 0, 60, 0],
  ],
  close: [
    picture(
      76,
      76,
      `${fade('close', '#ff9f87', '#b9302c')}
      <circle cx="38" cy="39" r="36" fill="#5e1620"/><circle cx="38" cy="37" r="32" fill="url(#close)"/>
      <path d="M27 26l22 22M49 26L27 48" stroke="#fff3e0" stroke-width="8" stroke-linecap="round"/>`,
    ),
  ],
  barBack: [
    picture(40, 28, `${rect([0, 0, 40, 28, 14], '#5a4560')}${rect([2, 2, 36, 24, 12], '#17111d')}`),
    14,
  ],
  badge: [
    picture(
      44,
      44,
      `${fade('badge', '#ff8a70', '#d8261f')}<circle cx="22" cy="22" r="21" fill="#fff3e0"/><circle cx="22" cy="22" r="17.5" fill="url(#badge)"/>`,
    ),
  ],
  tipBack: [
    picture(
      480,
      84,
      `<linearGradient id="tip"><stop offset="0" stop-color="#17111d" stop-opacity="0"/><stop offset="0.09" stop-color="#17111d" stop-opacity="0.97"/><stop offset="0.91" stop-color="#17111d" stop-opacity="0.97"/><stop offset="1" stop-color="#17111d" stop-opacity="0"/></linearGradient>
      <linearGradient id="tipLine"><stop offset="0" stop-color="#ffd58a" stop-opacity="0"/><stop offset="0.5" stop-color="#ffd58a"/><stop offset="1" stop-color="#ffd58a" stop-opacity="0"/></linearGradient>
      <rect width="480" height="84" fill="url(#tip)"/><rect width="480" height="2.5" fill="url(#tipLine)"/><rect y="81.5" width="480" height="2.5" fill="url(#tipLine)"/>`,
    ),
  ],
  finger: [
    picture(
      96,
      112,
      `<path d="M34 8c8 0 12 6 12 13v25c2-4 15-4 16 3 4-4 14-2 14 5 5-2 13 1 13 9v14c0 20-11 32-29 32-17 0-24-8-31-21L15 62c-5-10 5-17 12-9V21c0-8 2-13 7-13z" fill="#fff3e0" stroke="#54300f" stroke-width="5" stroke-linejoin="round"/>
      <path d="M46 46v14M62 50v11M76 55v9" stroke="#d9b48a" stroke-width="4" stroke-linecap="round"/>`,
    ),
  ],
  ring: [
    picture(
      96,
      96,
      '<circle cx="48" cy="48" r="42" fill="none" stroke="#ffd58a" stroke-width="7" stroke-opacity="0.9"/>',
    ),
  ],
  up: [
    picture(
      40,
      40,
      '<path d="M20 4l15 17h-9v14H14V21H5z" fill="#8fe388" stroke="#1c4a26" stroke-width="3" stroke-linejoin="round"/>',
    ),
  ],
  down: [
    picture(
      40,
      40,
      '<path d="M20 36L5 19h9V5h12v14h9z" fill="#ff7a66" stroke="#5e1620" stroke-width="3" stroke-linejoin="round"/>',
    ),
  ],
  emptyBag: [
    picture(
      120,
      120,
      `<path d="M44 36L32 10q28 10 56 0L76 36q34 24 32 54-2 22-48 22T12 90q-2-30 32-54z" fill="#4d3d5e"/>
      <path d="M40 38h40M42 72h8M70 72h8M50 92q10-8 20 0" fill="none" stroke="#8d7aa0" stroke-width="6" stroke-linecap="round"/>`,
    ),
  ],
  tick: [
    picture(
      40,
      40,
      '<path d="M7 21l9 10L33 9" fill="none" stroke="#8fe388" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>',
    ),
  ],
  ...Object.fromEntries(
    KEY_COLORS.flatMap((color) => [
      [`key${color}`, [key(`key${color}`, KEYS[color]), 34]],
      [`key${color}Down`, [key(`key${color}Down`, KEYS[color], true), 34]],
    ]),
  ),
  ...Object.fromEntries(
    BAR_COLORS.flatMap((color) => [
      [`bar${color}`, [bar(`bar${color}`, BARS[color], 32), 10]],
      // An image that is filled is stretched whole, so this one is about as long as it is shown.
      [`fill${color}`, [bar(`fill${color}`, BARS[color], 280)]],
    ]),
  ),
};

/** The pictures of the package "base". */
export const SKIN = sheetFor('skin', PARTS);
