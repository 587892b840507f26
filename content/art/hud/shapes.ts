/*
 * Holds the figures that the battle's screen and several icon folders share, as functions and
 * constants that return bare SVG text. None of them sets a box; the caller does that, for example
 * with icon or lined. Small private shapes are combined into larger signs through placed, which
 * moves, turns and scales them, and edged, which draws a line twice to give it a border. Later
 * text covers earlier text, so the order of the joined strings decides what is in front. halo
 * defines a gradient, so calls with different colours need different ids.
 */
import { INK, line, oval, path, shade, shine, soft } from '../drawing';

// Signs that buttons, props and buffs share. Each fills about 80 × 80 around its middle.

/** Light that ends softly. */
export const halo = (id: string, color: string, radius: number, strength = 1): string =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${color}" stop-opacity="${strength}"/><stop offset=".55" stop-color="${color}" stop-opacity="${strength * 0.45}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>${soft(oval(0, 0, radius, radius, `url(#${id})`))}`;

/**
 * SVG applies the list from right to left: scale, then turn, then move. The offset is therefore
 * neither scaled nor turned: with x -15 and scale 0.46, the point (100, 0) lands at x 31. Positive
 * angles turn clockwise, and strokes shrink with the scale.
 */
export const placed = (svg: string, x: number, y: number, scale = 1, turnDeg = 0): string =>
  `<g transform="translate(${x} ${y}) rotate(${turnDeg}) scale(${scale})">${svg}</g>`;

/**
 * Points up and reaches from -42 to 43. The colour given changes the blade alone; grip, guard and
 * pommel keep theirs. The origin lies on the blade, so a turn through placed swings the sword
 * around that point.
 */
const sword = (blade = '#e6eef7'): string =>
  path('M0-42 8-31 7 14H-7L-8-31Z', blade) +
  soft(path('M0-38 6-30 5 12H0Z', '#3a1040', 'fill-opacity=".18"')) +
  path('M-4 20H4V36H-4Z', '#8a4a2c') +
  path('M-16 13H16V21H-16Z', '#f5b93a') +
  oval(0, 38, 5, 5, '#f5b93a');

/** A line with the dark edge of a figure. */
const edged = (d: string, color: string, width: number): string =>
  line(d, INK, width + 5) + line(d, color, width);

/** Looks right from its neck at (0, 0), and is about 200 long. */
export const DRAGON_HEAD =
  path(
    'M16-34C-6-52-30-54-52-48-42-42-40-36-42-30-52-28-62-22-68-12-56-14-48-10-44-4-54 4-58 14-58 26-48 18-40 20-34 24-36 34-34 44-26 52-20 40-6 40 14 30Z',
    '#e8402c',
  ) +
  soft(
    path(
      'M6-28C-10-40-22-40-32-38-26-30-30-22-46-16-32-12-30-2-40 10-26 8-20 16-20 32-12 26-4 24 6 22Z',
      '#ff9b2f',
    ),
  ) +
  edged('M18-34C8-56-14-72-44-80M-6-62C-4-72-6-80-12-86M4-52C-8-52-18-56-26-62', '#fff3d0', 6) +
  path('M30-2 92-6 84 28 30 18Z', '#7a1424') +
  path('M36 10C54 4 66 18 92 12 78 26 52 22 36 18Z', '#ff6a6a') +
  path('M34 30C40 44 38 54 30 62 46 60 52 52 54 46 58 52 58 58 56 62 68 56 72 46 70 36Z', '#e8402c') +
  path('M72 28 79 12 84 31ZM56 24 61 14 66 26ZM78-4 84 13 91-5ZM60-2 65 9 71-3ZM44 0 48 8 54-1Z', '#fff') +
  path('M4 8 36 14C52 24 70 28 86 28 92 36 82 44 68 42 44 42 14 36 0 22Z', '#ffdf8a') +
  path(
    'M-16-18C-6-40 26-46 46-30 58-22 70-22 80-28 90-40 110-30 105-13 103-4 92-2 78-3L40 2C32 6 32 12 36 16 22 30-8 30-18 12-22 2-20-10-16-18Z',
    '#ffc23a',
  ) +
  shine('M-8-20C2-36 24-39 38-30 20-33 6-30-8-20Z', 0.6) +
  line('M8-6C-2 0 0 14 12 16M58-20 54-12M68-19 64-11', '#e07a1c', 2.5) +
  path('M20-22 48-16C42-6 24-6 20-22Z', '#fffbe0') +
  soft(oval(36, -14, 4.5, 5, '#e2201c') + oval(36.5, -14, 1.6, 4, INK) + oval(94, -21, 4, 3, INK)) +
  path('M52-16C40-32 26-38 6-42 12-34 10-30 4-26 22-26 36-22 52-16Z', '#e8402c') +
  edged('M92-10C112-4 128-16 124-36S112-62 130-72', '#fff3d0', 2.5);

/** Points up from its middle, and is about 190 long. */
export const DEMON_BLADE =
  path('M-8 38C-14-10-10-62 10-102 18-60 14-8 8 38Z', '#3a1445') +
  soft(path('M-6 36C-12-10-8-58 9-96 1-56-2-10 1 36Z', '#ffe3ea')) +
  line('M4 30C3-4 5-40 9-70', '#ff3b5c', 3) +
  path('M-5 46H5L6 84H-6Z', '#8f1530') +
  line('M-5 54 5 60-5 66 5 72-5 78', '#ffd75a', 2) +
  path('M-8 84H8L0 94Z', '#f0b640') +
  path('M0 32C10 34 18 32 25 22 26 42 14 52 0 54-14 52-26 42-25 22-18 32-10 34 0 32Z', '#f0b640') +
  oval(0, 43, 8, 6, '#ff3b5c') +
  soft(oval(0, 43, 1.8, 5, INK));
/**
 * Bare path data, not an element, so that callers can fill it with different colours.
 */
const BOLT = 'M12-40-26 6H-4L-12 40 26-10H4Z';
/**
 * Four points at distance 40 with inner corners at 10, the same after every quarter turn.
 */
const SPARK = 'M0-40 10-10 40 0 10 10 0 40-10 10-40 0-10-10Z';

/**
 * Also the base of blood and venom, which pass their own colour. The shine has a fixed place, so a
 * change of the outline must keep the left side under it.
 */
const drop = (color = '#4aa8f5'): string =>
  path('M0-38C10-20 28-6 28 11A28 27 0 0 1-28 11C-28-6-10-20 0-38Z', color) +
  shine('M-19 8C-19 20-12 27-4 28-11 22-14 16-14 6Z', 0.7);
/**
 * Takes no colour because the spots are matched to the purple; contagion and blast reuse it at
 * smaller scales.
 */
const venom = (): string =>
  drop('#9a3fd0') +
  soft(oval(8, 16, 9, 9, '#c8f56a') + oval(-2, -2, 6, 6, '#c8f56a') + oval(5, -15, 3, 3, '#c8f56a'));
/**
 * The rim is a full shield and the face a smaller one on top, which leaves a border about 10 wide:
 * the tops lie at -38 and -28, the lowest points at 39 and 29.
 */
const shield = (color = '#6fb7f2', rim = '#ffd58a'): string =>
  path('M0-38C10-31 22-29 33-29 35 6 24 28 0 39-24 28-35 6-33-29-22-29-10-31 0-38Z', rim) +
  path('M0-28C8-23 16-22 24-21 24 4 17 20 0 29-17 20-24 4-24-21-16-22-8-23 0-28Z', color) +
  shine('M0-26C-8-21-15-20-22-19-22 4-15 18 0 27Z', 0.3);

/**
 * Entries are functions, so a caller picks colours per use and gets the defaults otherwise. What
 * they return is text that still needs a box.
 */
export const SIGN = {
  heart: (color = '#f0524a') =>
    path('M0 34C-52 0-36-40-14-32-7-30-2-25 0-20 2-25 7-30 14-32 36-40 52 0 0 34Z', color) +
    shine('M-27-12C-27-24-16-27-10-21-18-21-23-17-27-12Z', 0.7),
  drop,
  // The drop in red; it accepts no colour, unlike drop itself.
  blood: () => drop('#d81f3a'),
  venom,
  /** Poison that passes from one to the next. */
  contagion: () =>
    edged('M0-10-24 22M0-10 24 22', '#fff6e6', 4) +
    placed(venom(), 0, -16, 0.66) +
    placed(venom(), -25, 22, 0.48) +
    placed(venom(), 25, 22, 0.48),
  // The core is drawn second and sits low in the flame, its lowest point at 35 against 38 for the
  // outer shape.
  flame: (color = '#ff7a2f', core = '#ffe27a') =>
    path('M2-40C6-22 30-12 30 11A30 27 0 0 1-30 11C-30 0-24-8-19-15-17-8-14-5-11-4-13-19-7-32 2-40Z', color) +
    soft(path('M1-4C4 6 15 10 15 21A15 14 0 0 1-15 21C-15 11-3 8 1-4Z', core)),
  bolt: (color = '#ffe45c') => path(BOLT, color),
  // The white copy comes second and lies over the coloured one where the two meet.
  bolts: (color = '#ffe45c') =>
    placed(path(BOLT, color), -14, 0, 0.85) + placed(path(BOLT, '#fff'), 14, 0, 0.85),
  // The cloud is drawn after the bolt and hides its upper end: the bolt spans about -14 to 42, and
  // the cloud reaches down to -2.
  storm: (color = '#ffe45c') =>
    placed(path(BOLT, color), 0, 14, 0.7) +
    path('M-24-2C-42-2-42-24-26-26-24-42 2-46 10-32 24-40 34-30 32-22 44-16 38-2 26-2Z', '#e6eef7'),
  spark: (color = '#ffe45c') => path(SPARK, color) + soft(oval(0, 0, 8, 8, '#fff')),
  // Three sizes, 0.66, 0.5 and 0.32, with the white one between the coloured two.
  sparks: (color = '#ffe45c') =>
    placed(path(SPARK, color), -13, 12, 0.66) +
    placed(path(SPARK, '#fff'), 20, -16, 0.5) +
    placed(path(SPARK, color), -20, -26, 0.32),
  // Three lines through the middle, 60 degrees apart, make six arms. The dark strokes for all
  // three come before the coloured ones; drawn arm by arm, a later dark stroke would cut across an
  // earlier arm. Widths 12 and 6 leave an edge of 3 on both sides. The pairs mix text and numbers,
  // hence the conversions before line gets them.
  flake: (color = '#d5f6ff') =>
    [
      [INK, 12],
      [color, 6],
    ]
      .flatMap(([stroke, width]) =>
        [0, 60, 120].map((turn) =>
          placed(line('M0-34V34M-10-30 0-20 10-30M-10 30 0 20 10 30', `${stroke}`, +width!), 0, 0, 1, turn),
        ),
      )
      .join(''),
  shield,
  // The crack runs past the top and down to the tip, so the shield looks split right through.
  brokenShield: () => shield('#e8553f') + line('M3-36-8-12 8 2-6 16 0 38', INK, 6),
  skull: (color = '#f4ead8') =>
    path('M0-34C22-34 33-19 33-3 33 9 27 15 20 18V32H-20V18C-27 15-33 9-33-3-33-19-22-34 0-34Z', color) +
    soft(oval(-13, -2, 9, 10, INK) + oval(13, -2, 9, 10, INK) + path('M0 8 5 17H-5Z', INK)) +
    line('M-7 24V32M7 24V32', INK),
  // The body is a stroke of 19 under one of 13, which leaves an edge of 3. The tongue is drawn
  // before the head, so the head, which reaches x 28, covers its root at x 24.
  snake: (color = '#7fd64a') =>
    [
      [INK, 19],
      [color, 13],
    ]
      .map(([stroke, width]) =>
        line('M-30 30C-10 38 28 36 24 18 20 2-20 12-20-10-20-22-10-26 0-26', `${stroke}`, +width),
      )
      .join('') +
    line('M24-22H34M34-22 39-27M34-22 39-17', '#f0524a') +
    path('M-6-34C6-42 26-34 28-24 26-14 6-12-6-18Z', color) +
    soft(oval(10, -29, 3.5, 3.5, INK)),
  ghost: (color = '#e9dcff') =>
    path('M-28 36V-6A28 30 0 0 1 28-6V36L18 26 9 36 0 26-9 36-18 26Z', color) +
    soft(oval(-11, -6, 6, 8, INK) + oval(11, -6, 6, 8, INK) + oval(0, 11, 5, 6, INK)),
  // The horns come first so that the head covers their roots. Both halves mirror each other around
  // x 0, so a change on one side needs the same change on the other.
  demon: (color = '#e2463c') =>
    path(
      'M-24-14C-36-20-38-32-33-42-29-32-21-28-11-26ZM24-14C36-20 38-32 33-42 29-32 21-28 11-26Z',
      '#ffe9ae',
    ) +
    path('M0-28C20-28 30-15 30 2 30 22 14 38 0 38S-30 22-30 2C-30-15-20-28 0-28Z', color) +
    path('M-22-7-5 1C-10 8-20 6-22-7ZM22-7 5 1C10 8 20 6 22-7Z', '#ffe45c') +
    path('M-15 17H15L10 28 6 21H-6L-10 28Z', '#fff'),
  // The head hangs to the right of its neck, so it is moved left as well as scaled: its span of
  // -68 to 130 becomes about -46 to 45, close to centred.
  dragon: () => placed(DRAGON_HEAD, -15, 5, 0.46),
  // On the diagonal the blade fits a square although it is long: 196 by 0.55 is 108, which takes
  // about 76 in width and in height.
  demonBlade: () => placed(DEMON_BLADE, 0, 0, 0.55, 45),
  eye: (color = '#4aa8f5') =>
    path('M-38 0C-20-30 20-30 38 0 20 30-20 30-38 0Z', '#fff6e6') +
    oval(0, 0, 16, 16, color) +
    soft(oval(0, 0, 7, 7, INK) + oval(-5, -6, 3.5, 3.5, '#fff')),
  // The glyph is a single open line: a stem with a zigzag from its upper part.
  rune: (color = '#7fe3d0') =>
    path('M0-38 30 0 0 38-30 0Z', color) + line('M-4-18V18M-4-14 10-6-4 2 10 12', INK, 4),
  // The four ticks run from 37 in to 17, so they cross the ring's edge at 27 but leave the inner
  // disc of radius 13 free.
  mark: (color = '#c8f56a') =>
    oval(0, 0, 27, 27, color) +
    oval(0, 0, 13, 13, '#fff6e6') +
    line('M0-37V-17M0 17V37M-37 0H-17M17 0H37', INK, 5),
  // Turned by 45 degrees, the tip points to the upper right. Without a blade colour the default of
  // sword applies.
  sword: (blade?: string) => placed(sword(blade), 0, 0, 1, 45),
  // The blades cross at the origin, and the one leaning right lies on top.
  swords: (blade?: string) => placed(sword(blade), 0, 0, 0.95, -40) + placed(sword(blade), 0, 0, 0.95, 40),
  crescent: (color = '#f4ead8') =>
    path('M-30-34C10-44 42-18 36 14 32 30 18 38 2 38 26 14 14-24-30-34Z', color),
  // The shaded facets reuse corner points of the outline, so the two paths have to be changed
  // together.
  spikes: (color = '#f4ead8') =>
    path('M-36 36-40 4-18 36ZM-20 36-12-18 6 36ZM4 36 32-40 34 36Z', color) +
    shade('M-40 4-18 36H-28ZM-12-18 6 36H-8ZM32-40 34 36H21Z', 0.3),
  rock: () =>
    path('M-34 32-38 2-18-30 14-34 36-8 36 32Z', '#b9bcc8') +
    shade('M14-34 36-8V32H8L16 0Z', 0.25) +
    line('M-8-30-2-12-14 2-8 16M-2-12 16 0', INK, 3.5),
  // The drop in the middle is the venom shape at less than half size.
  blast: () =>
    path('M0-40 9-19 30-31 22-9 41-2 21 8 31 31 8 21 0 41-9 21-30 30-21 8-41 0-21-8-29-31-9-20Z', '#ffd75a') +
    placed(venom(), 0, 0, 0.46),
  // The circles of radius 34 and 19 are made of two half arcs each, because an SVG arc that ends
  // where it starts draws nothing.
  waves: (color = '#fff6e6') =>
    edged('M-34 0A34 34 0 1 0 34 0 34 34 0 1 0-34 0ZM-19 0A19 19 0 1 0 19 0 19 19 0 1 0-19 0Z', color, 5) +
    oval(0, 0, 7, 7, color),
  // A spiral of half circles whose ends lie on y 2. The radius is half of the step: from 12 to -14
  // is 26, so 13. Moving an end point means changing the radius too.
  daze: (color = '#fff6e6') =>
    edged('M0 2A6 6 0 0 1 12 2 13 13 0 0 1-14 2 20 20 0 0 1 26 2 28 28 0 0 1-30 2Q-30-20-12-30', color, 6) +
    placed(path(SPARK, '#ffe45c'), 26, -26, 0.4),
  // Two chevrons, the lower one about 30 below the upper.
  rise: (color = '#fff6e6') => path('M0-38 32-6V10L0-20-32 10V-6ZM0-8 32 22V38L0 10-32 38V22Z', color),
  // One wing is drawn on the right and mirrored around x 0 by a scale of -1, so both stay alike.
  // The ring above them comes last.
  wings: () =>
    [1, -1]
      .map(
        (side) =>
          `<g transform="scale(${side} 1)">${path('M4 22C2 0 18-12 42-16 42-6 38 0 32 3 36 10 30 16 24 17 24 28 12 34 4 22Z', '#fffdf2')}</g>`,
      )
      .join('') + edged('M-17-27A17 7 0 1 0 17-27 17 7 0 1 0-17-27Z', '#ffd75a', 4),
  // The shackle ends at y -4, just inside the body that starts at -6, so the body drawn later
  // hides its open ends. Its strokes of 13 and 7 are written out because edged would add 5, not 6.
  lock: (color = '#c3b09a') =>
    line('M-15-4V-16A15 16 0 0 1 15-16V-4', INK, 13) +
    line('M-15-4V-16A15 16 0 0 1 15-16V-4', color, 7) +
    path('M-26-6H26V26Q26 32 20 32H-20Q-26 32-26 26Z', color) +
    soft(oval(0, 9, 6, 6, INK) + path('M-3 10H3V22H-3Z', INK)),
};
