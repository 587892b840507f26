/*
 * Draws field props as bare SVG around their middle and then turns them into parts. PROP_PARTS
 * shifts the standing ones up until their foot is at y 0: the doll reaches down to 54 and is moved
 * by -54, the totem to 52 and is moved by -52. Note that placed takes the drawing first here,
 * before x, y, scale and turn, unlike the one used for the pets.
 */
import { box, INK, line, oval, type Part, part, path, shade, soft } from '../drawing';
import { placed, SIGN } from '../hud/shapes';

// The doll, the totem and the banner fill about 110 × 110 around their middle, and serve as icons too.

export const DOLL =
  path('M-14 2-40 12-36 25-17 21-25 50-8 54 0 38 8 54 25 50 17 21 36 25 40 12 14 2Z', '#8a4fc0') +
  oval(0, -22, 31, 28, '#e8cf9f') +
  oval(-12, -24, 8, 8, '#e2463c') +
  line('M6-30 18-18M18-30 6-18M-12-7H12M-6-11V-3M5-11V-3', INK, 3.5) +
  line('M2 20 44-8', '#e6eef7', 4) +
  oval(46, -10, 7, 7, '#e2463c');

/**
 * The side pieces come first, so that the post covers their inner edges.
 */
export const TOTEM =
  path('M-20-26-54-38C-52-16-38-6-20-6ZM20-26 54-38C52-16 38-6 20-6Z', '#7fd03c') +
  box(-23, -48, 46, 100, 9, '#b9793f') +
  shade('M-21-42H-13V50H-21Z') +
  line('M-23 6H23M-8-6H8', INK, 4) +
  oval(-10, -26, 7, 8, '#fff3b0') +
  oval(10, -26, 7, 8, '#fff3b0') +
  placed(SIGN.heart('#8fe86a'), 0, 29, 0.45);

/** Its pole stands at x = −35. */
export const BANNER_CLOTH =
  path('M-32-40C-8-52 18-30 52-42L40-12 52 16C18 28-8 6-32 18Z', '#4a86e8') +
  line('M4-12C12-12 12-24 2-25-12-26-16-6-2 0 10 5 24-4 25-18', '#fff', 5);
/**
 * Grows downwards from y -46, so the knob stays put whatever the length. The field's pole is 154
 * long: its foot is at 108, and the shift by 35.5 and -108 brings it to (0, 0).
 */
export const bannerPole = (length: number): string =>
  box(-40, -46, 9, length, 4, '#b9793f') + oval(-35.5, -48, 8, 8, '#ffd58a');

/** What props show on the field. Those that stand are drawn from their foot. */
export const PROP_PARTS: Readonly<Record<string, Part>> = {
  doll: part([-60, -112, 120, 118], placed(DOLL, 0, -54)),
  totem: part([-60, -106, 120, 112], placed(TOTEM, 0, -52)),
  pole: part([-14, -168, 28, 174], placed(bannerPole(154), 35.5, -108)),
  cloth: part([-2, -44, 96, 86], placed(BANNER_CLOTH, 35.5, 10)),
  smoke: {
    box: [-48, -36, 96, 68],
    svg: soft(
      [
        [-22, 6, 24],
        [22, 8, 22],
        [0, -8, 26],
      ]
        .map(
          ([x, y, size]) =>
            oval(x, y, size, size, '#aab2c2') + oval(x - 2, y - 4, size - 6, size - 7, '#e6eaf2'),
        )
        .join(''),
    ),
  },
  dial: part(
    [-60, -60, 120, 120],
    `<g fill="none">${oval(0, 0, 54, 54, '#9ff1ff', 'fill-opacity=".25" stroke="#ffd75a" stroke-width="6"')}</g>` +
      Array.from({ length: 12 }, (_, i) => placed(line('M0-47V-39', '#fff', 3), 0, 0, 1, 30 * i)).join(''),
  ),
  hand: part([-8, -48, 16, 58], path('M0-44 5-4 0 6-5-4Z', '#ffd75a'), 2),
};
