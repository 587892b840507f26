/*
 * Draws portraits, portrait frames, robes and name banners as SVG markup and lists them in `icons`
 * by folder and picture name. Four helpers hold the shapes that a group has in common, while each
 * entry passes in its colours and extra pieces. Pieces are joined as strings, so whatever comes
 * later in a sum is painted over what stands before it.
 */
import { box, INK, line, oval, type Part, part, path, shade, soft } from '../drawing';
import { GOLD, glint, type Icons, icon, PALE_GOLD, placed, RED, WOOD } from '../iconKit';

const SKIN = '#ffd9b3';
const HAIR = '#3d2b4f';

const portrait = (ground: string, robe: string, headwear: string): Part =>
  icon(
    box(-45, -45, 90, 90, 10, ground) +
      path('M-32,45 C-30,16 30,16 32,45Z', robe) +
      oval(0, 0, 24, 24, SKIN) +
      soft(oval(-9, 4, 3, 4.5, INK) + oval(9, 4, 3, 4.5, INK)) +
      line('M-4,14 Q0,17 4,14', INK, 2) +
      headwear,
  );
/**
 * Handed over as headwear, which `portrait` paints last, so the hair covers the top of the face.
 * In `touxiang_1` the order within the headwear counts as well: the knot lies behind the fringe
 * and the red band over it.
 */
const FRINGE = path('M-25,2 C-32,-36 32,-36 25,2 L17,-11 L4,-7 L-2,-13 L-16,-8Z', HAIR);

/**
 * The even-odd rule leaves the inner square open, which makes a border 8 wide, from 35 to 43. The
 * corner piece is drawn about its own origin and set at the four points 38 out, near the middle of
 * that border.
 */
const frame = (color: string, corner: string): Part =>
  icon(
    path('M-43,-43 H43 V43 H-43Z M-35,-35 V35 H35 V-35Z', color, 'fill-rule="evenodd"') +
      [-38, 38].flatMap((x) => [-38, 38].map((y) => placed(x, y, 1, corner))).join(''),
  );

const robe = (cloth: string, trim: string, more = ''): Part =>
  icon(
    path('M-12,-38 L-29,-30 L-44,6 L-29,13 L-21,-4 L-30,41 H30 L21,-4 L29,13 L44,6 L29,-30 L12,-38Z', cloth) +
      shade('M12,-20 L20,-4 L28,39 H10Z') +
      path('M-12,-38 L0,-22 L12,-38 L18,-35 L-7,2 H-15 L-5,-14 L-18,-35Z', trim) +
      box(-23, 1, 46, 9, 2, trim) +
      more,
  );

/**
 * Uses `part` with its own wide box, 200 by 56, where the other helpers use `icon`. The name goes
 * into the markup as it stands, so it must hold no `<` or `&`.
 */
const banner = (cloth: string, ink: string, name: string): Part =>
  part(
    [-100, -28, 200, 56],
    path('M-96,-14 H96 L84,4 L96,22 H-96 L-84,4Z', cloth) +
      shade('M-94,-12 H94 L82,4 L93,20 H-93 L-82,4Z', 0.3) +
      box(-72, -23, 144, 40, 6, cloth) +
      soft(
        `<text y="6" font-size="26" font-weight="bold" font-family="sans-serif" text-anchor="middle" fill="${ink}">${name}</text>`,
      ),
  );

export const icons: Icons = {
  '2d/icon/header': {
    touxiang_999: portrait('#a9d58a', '#c9b48a', path('M0,-40 L40,-8 Q0,0 -40,-8Z', '#e2bd72')),
    touxiang_1000: portrait('#b9c2d4', '#7f8aa3', FRINGE),
    touxiang_1: portrait(
      '#7fc4ff',
      '#3f6fae',
      oval(0, -31, 10, 9, HAIR) + FRINGE + box(-23, -21, 46, 7, 3, RED),
    ),
  },
  '2d/icon/headerFrame': {
    headerFrame3999: frame(WOOD, box(-7, -7, 14, 14, 2, '#7a4e2c')),
    headerFrame4001: frame(GOLD, path('M0,-9 L9,0 L0,9 L-9,0Z', RED)),
  },
  '2d/icon/skin': {
    skin_1: robe('#c9b48a', '#7c8f4e'),
    skin_2: robe('#8f1f2e', GOLD, oval(-28, -26, 12, 8, GOLD) + oval(28, -26, 12, 8, GOLD) + glint(36, 30)),
  },
  '2d/icon/title': {
    title2999: banner('#8d8799', '#fff8e6', '无名之辈'),
    title3001: banner('#b8433c', PALE_GOLD, '斩妖人'),
  },
};
