/*
 * Draws the hero's titles as small SVG banners centred on x = 0. Each entry of TITLE_BANNERS goes
 * through banner, which stacks its pieces in paint order: tails or wings first, then the cloth
 * bar, the lettering, and studs or a crown on top. Giving wings replaces the tails.
 */
import { box, oval, type Part, part, path, shade, shine, soft } from './drawing';
import { GOLD, glint, PALE_GOLD, placed } from './iconKit';

/**
 * Drawings of the right half get a twin flipped over x = 0, so a stud at 72 also appears at -72.
 */
const mirrored = (svg: string): string => `${svg}<g transform="scale(-1 1)">${svg}</g>`;

/**
 * The inner edge at 60 lies under the cloth bar, which reaches 72, so no gap opens between them.
 */
const TAILS = (cloth: string): string =>
  mirrored(path('M60,-12 H98 L87,5 L98,22 H60Z', cloth) + shade('M60,-10 H95 L85,5 L95,20 H60Z', 0.3));
const WINGS = (color: string): string =>
  mirrored(
    path(
      'M64,-14 C78,-18 92,-22 101,-30 C102,-20 98,-13 92,-9 L100,-8 C98,0 93,4 86,5 L93,9 C88,17 76,19 64,16Z',
      color,
    ),
  );

const banner = (name: string, cloth: string, ink: string, behind = TAILS(cloth), upon = ''): Part =>
  part(
    [-104, -36, 208, 64],
    behind +
      box(-72, -22, 144, 41, 7, cloth) +
      shine('M-68,-18 H68 V-8 H-68Z', 0.14) +
      soft(
        `<text y="8" font-size="26" font-weight="bold" font-family="sans-serif" text-anchor="middle" fill="${ink}">${name}</text>`,
      ) +
      upon,
  );

const CROWN = placed(0, -26, 1, path('M-14,5 L-17,-6 L-7,-1 L0,-8 L7,-1 L17,-6 L14,5Z', GOLD));
const STUDS = (color: string): string => mirrored(oval(72, -1, 6, 6, color));

/** The same picture stands in the lists and over the hero's head. */
export const TITLE_BANNERS: Readonly<Record<string, Part>> = {
  title2999: banner('无名之辈', '#8d8799', '#fff8e6'),
  title3001: banner('斩妖人', '#b8433c', PALE_GOLD),
  title3002: banner('初出茅庐', '#3f8f5a', '#f3f7e4'),
  title3003: banner('踏雪无痕', '#3f6fc4', '#ffffff', WINGS('#dff6ff'), STUDS('#9fe3ff')),
  title3004: banner('名动江湖', '#6b3fc0', PALE_GOLD, WINGS('#d9c2ff'), STUDS(GOLD) + glint(56, -22)),
  title3005: banner(
    '天下无双',
    '#8f1f2e',
    PALE_GOLD,
    WINGS(GOLD),
    CROWN + STUDS('#ff6a55') + glint(-56, -22),
  ),
};
