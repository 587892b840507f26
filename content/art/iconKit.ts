/*
 * Common ground for the icon folders: colours, a fixed box and a few ready drawings. icon turns
 * SVG text into a Part of 96 by 96 around the origin, so drawings meant for it use coordinates
 * from -48 to 48. ticket and stone go further and build whole icons from a colour and the name of
 * a mark in SIGNS.
 */
import { INK, line, type Part, part, path, shade, shine, soft } from './drawing';

/** Folder → the icons in it, as the tables name them. */
export type Icons = Readonly<Record<string, Readonly<Record<string, Part>>>>;

export const GOLD = '#f5c04a';
export const PALE_GOLD = '#ffe39a';
export const RED = '#e0483e';
export const STEEL = '#e4edf6';
export const WOOD = '#a8713f';

export const icon = (svg: string): Part => part([-48, -48, 96, 96], svg);
export const turned = (degrees: number, svg: string): string =>
  `<g transform="rotate(${degrees})">${svg}</g>`;
/**
 * The arguments stand in another order than in the placed of the hud's shapes: the text is last,
 * the scale is required, and there is no turn.
 */
export const placed = (x: number, y: number, scale: number, svg: string): string =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${svg}</g>`;
/**
 * A four-pointed sparkle, 18 across at scale 1.
 */
export const glint = (x: number, y: number, scale = 1): string =>
  soft(placed(x, y, scale, path('M0,-9 Q1,-1 9,0 Q1,1 0,9 Q-1,1 -9,0 Q-1,-1 0,-9Z', '#fff')));

/** Marks on tickets, stones and runes; about 40 across. */
export const SIGNS = {
  bolt: 'M5,-20 L-13,4 L-2,4 L-6,20 L13,-6 L2,-6Z',
  star: 'M0,-20 L6,-7 L20,-6 L9,4 L12,18 L0,10 L-12,18 L-9,4 L-20,-6 L-6,-7Z',
  flame: 'M1,-20 C4,-10 15,-5 14,7 C13,22 -14,22 -14,6 C-14,0 -10,-3 -8,-8 L-4,-2 C-5,-9 -3,-15 1,-20Z',
  drop: 'M0,-19 C5,-9 14,-2 14,7 C14,23 -14,23 -14,7 C-14,-2 -5,-9 0,-19Z',
  play: 'M-9,-14 L15,0 L-9,14Z',
  up: 'M0,-17 L15,0 L6,0 L6,16 L-6,16 L-6,0 L-15,0Z',
  moon: 'M6,-18 A18,18 0 1 0 17,7 A14,14 0 0 1 6,-18Z',
  cross: 'M-5,-16 H5 V-5 H16 V5 H5 V16 H-5 V5 H-16 V-5 H-5Z',
  ring: 'M0,-16 A16,16 0 1 0 16,0 L22,0 L12,-12 L2,0 L8,0 A8,8 0 1 1 0,-8Z',
} as const;
/**
 * Follows the keys of SIGNS, so a mark added there can be used by ticket and stone at once.
 */
export type Sign = keyof typeof SIGNS;

/**
 * The arcs at both ends bite notches of radius 8 into the paper. The mark sits 6 right of the
 * middle, clear of the dashed line at x -20, and leans with the paper.
 */
export const ticket = (paper: string, sign: Sign): Part =>
  icon(
    turned(
      -14,
      path('M-38,-24 H38 V-8 A8,8 0 0 0 38,8 V24 H-38 V8 A8,8 0 0 0 -38,-8Z', paper) +
        shine('M-35,-21 H35 V-13 H-35Z') +
        soft(line('M-20,-17 V-10 M-20,-4 V4 M-20,10 V17', INK, 2)) +
        placed(6, 1, 0.85, path(SIGNS[sign], '#fff8e6')),
    ),
  );

/**
 * The mark keeps its full size of about 40 on a stone 70 wide, and is drawn last so that shade and
 * shine do not cover it.
 */
export const stone = (color: string, sign: Sign, signColor = '#fff8e6'): Part =>
  icon(
    path('M-14,-38 L20,-35 L35,-8 L29,27 L2,39 L-29,29 L-35,-10Z', color) +
      shade('M33,-8 L27,26 L2,37 L-27,28 L-4,27 L19,18Z', 0.25) +
      shine('M-13,-35 L18,-32 L10,-26 L-11,-27 L-31,-10Z') +
      path(SIGNS[sign], signColor),
  );
