/*
 * Supplies the shared pieces from which monster plans are put together. Some functions return a
 * finished Part with its own box, such as arm, trunk, barrel and head; others return bare SVG,
 * such as eyes, spots and belt, meant to be passed in as the face or the extra drawing of a Part.
 * Whatever is passed in lands in that Part's coordinates and must fit its fixed box. Boxes read as
 * x, y, width, height, with y growing downwards.
 */
import { INK, line, oval, type Part, part, path, shade, soft } from '../drawing';
import type { Build } from '../fighter';

export const BONE = '#f6ecd4';
export const STEEL = '#d3dde8';
export const GOLD = '#f0b640';

/**
 * HUGE and other builds spread this one, so a change here reaches each field that they leave
 * alone.
 */
export const BUILD: Build = {
  hip: 36,
  neck: 32,
  shoulder: [12, -14, 20],
  legs: [9, -10],
  arm: 29,
  tail: [-22, 40],
  tail2: [-18, 2],
};

/** A trouser leg and its foot. */
export const leg = (cloth: string, foot: string) =>
  part(
    [-15, -8, 34, 46],
    path('M-10,-5 L10,-5 L9,21 L-9,21Z', cloth) +
      path('M-10,17 L9,17 C11,22 17,25 17,30 C17,33 14,34 10,34 L-10,34Z', foot) +
      shade('M-10,-5 L-4,-5 L-4,34 L-10,34Z'),
  );
/** An arm with its hand, and a band above it. */
export const arm = (skin: string, band: string) =>
  part(
    [-14, -10, 28, 50],
    path('M-8,-4 C-5,-10 6,-10 9,-4 C12,8 10,18 8,25 L-7,25 C-9,16 -10,6 -8,-4Z', skin) +
      shade('M-8,-4 C-10,6 -9,16 -7,25 L-2,25 C-4,14 -4,4 -3,-6Z') +
      oval(1, 29, 8, 8, skin) +
      path('M-9,15 L10,15 L9,21 L-8,21Z', band),
  );
/**
 * The default colour also applies when undefined is passed, which eyes relies on when it is called
 * without a colour.
 */
export const angryEye = (x: number, y: number, color = '#ffe14d'): string =>
  path(
    `M${x - 6},${y - 4} L${x + 5},${y - 1} C${x + 4},${y + 5} ${x - 4},${y + 5} ${x - 6},${y - 4}Z`,
    color,
    'stroke-width="2.4"',
  ) + soft(oval(x, y + 1, 1.9, 2.6, '#3a1224'));

/** A round belly over a loincloth. */
export const trunk = (fur: string, belly: string, cloth: string, more = '') =>
  part(
    [-32, -42, 66, 56],
    path('M-18,-36 C-30,-22 -30,2 -20,9 C-8,14 12,14 22,8 C32,-2 28,-24 16,-36Z', fur) +
      path('M0,-32 C14,-32 24,-20 22,-4 C12,2 2,0 -2,-6 C-6,-16 -4,-26 0,-32Z', belly, 'stroke="none"') +
      shade('M-18,-36 C-30,-22 -30,2 -20,9 C-14,12 -8,12 -4,12 C-16,0 -18,-20 -12,-36Z') +
      path('M-26,-6 C-10,2 14,2 28,-6 L24,8 C10,15 -8,15 -20,10Z', cloth) +
      line('M-26,-6 C-10,2 14,2 28,-6', '#e0b25c', 3.4) +
      more,
  );

/** The colour of what is on the far side. */
export const darker = (color: string): string =>
  color.replace(/\w\w/g, (hex) =>
    Math.round(Number.parseInt(hex, 16) * 0.78)
      .toString(16)
      .padStart(2, '0'),
  );

/**
 * The far limbs are the same drawings in darker colours. Each pair of hex digits is multiplied by
 * 0.78 and padded back to two digits: #f0b640 becomes #bb8e32, and a pair 0a becomes 08. Colour
 * names and three-digit colours do not survive this.
 */
export const limbs = (skin: string, band: string, cloth: string, foot: string) => ({
  armF: arm(skin, band),
  armB: arm(darker(skin), darker(band)),
  legF: leg(cloth, foot),
  legB: leg(darker(cloth), darker(foot)),
});

/** A round head between what is behind it, ears and horns, and its face. */
export const head = (fur: string, behind: string, face: string): Part =>
  part(
    [-58, -98, 126, 122],
    behind +
      path(
        'M-28,-24 C-32,-50 -8,-58 8,-54 C26,-50 32,-36 32,-22 C32,-2 14,8 -2,8 C-20,8 -27,-4 -28,-24Z',
        fur,
      ) +
      shade('M-28,-24 C-27,-4 -20,8 -2,8 C6,8 12,6 18,2 C0,4 -18,-8 -20,-40 C-25,-36 -28,-30 -28,-24Z') +
      face,
  );

/**
 * The pair sits at x 3 and 22, right of the middle, so that the face looks to the right. To move
 * the eyes but keep the default colour, pass undefined first.
 */
export const eyes = (color?: string, y = -28): string => angryEye(3, y, color) + angryEye(22, y, color);

/** A coloured stroke with the dark line around it. */
export const limb = (d: string, color: string, width: number): string =>
  line(d, INK, width + 6) + line(d, color, width);

/**
 * The size is the horizontal radius, and the height follows at 0.8 of it: [10, -20, 5] gives radii
 * of 5 and 4.
 */
export const spots = (
  color: string,
  ...places: readonly (readonly [x: number, y: number, size: number])[]
): string => soft(places.map(([x, y, size]) => oval(x, y, size, size * 0.8, color)).join(''));

/** Three claws in place of a weapon. */
export const claws = (color: string, length = 34): Part =>
  part(
    [-22, -length - 8, 50, length + 16],
    [-8, 0, 8]
      .map((x) =>
        path(`M${x - 4},0 Q${x * 1.6 - 5},${-length * 0.7} ${x * 1.6 + 8},${-length} L${x + 4},0Z`, color),
      )
      .join(''),
    2.4,
  );

/**
 * Goes with barrel: its top edge is at -46 where that of trunk is at -36, so the neck rises from
 * 32 to 44 to match.
 */
export const HUGE: Build = {
  ...BUILD,
  neck: 44,
  shoulder: [20, -26, 27],
  legs: [15, -16],
  tail2: [-8, 22],
  scale: 1.65,
};

/** The round body of a boss. */
export const barrel = (fur: string, belly: string, more: string) =>
  part(
    [-48, -54, 98, 80],
    path('M-28,-46 C-46,-28 -46,2 -32,12 C-12,20 18,20 36,11 C48,-2 44,-30 28,-46Z', fur) +
      path('M4,-42 C26,-42 40,-22 37,0 C24,14 2,14 -6,0 C-12,-20 -6,-36 4,-42Z', belly, 'stroke="none"') +
      shade('M-28,-46 C-46,-28 -46,2 -32,12 C-24,15 -16,16 -10,16 C-28,-2 -28,-28 -18,-46Z') +
      more,
  );
/**
 * Drawn in the coordinates of barrel, to be passed as its last argument, which is painted over the
 * fur and the shade.
 */
export const belt = (cloth: string) =>
  path('M-41,-6 C-14,4 20,4 43,-6 L37,14 C16,23 -12,23 -33,15Z', cloth) +
  line('M-41,-6 C-14,4 20,4 43,-6', GOLD, 4);
