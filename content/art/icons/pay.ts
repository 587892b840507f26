/*
 * Draws the icons of the pay shop: the currency, packs of it, cards and presents. The seal is
 * drawn once and reused at smaller scales for the packs, so a change to it shows in all of them.
 * Cards and presents come from small functions that take colours, and in a card's case a sign.
 */
import { box, oval, path, shade, shine, soft } from '../drawing';
import { GOLD, glint, type Icons, icon, PALE_GOLD, placed, RED, SIGNS, turned, WOOD } from '../iconKit';

/** The pay currency: a wax seal stamped with a phoenix. */
const SEAL =
  path(
    'M0,-40 L12,-35 L25,-33 L31,-22 L39,-12 L37,0 L39,13 L30,22 L24,33 L11,35 L0,40 L-12,35 L-25,32 L-31,22 L-39,12 L-37,0 L-39,-13 L-30,-22 L-24,-33 L-11,-35Z',
    RED,
  ) +
  soft(oval(0, 0, 29, 29, PALE_GOLD) + oval(0, 0, 26, 26, '#a8232b')) +
  soft(
    path(
      'M0,2 C-8,0 -16,-6 -21,-13 C-24,2 -16,10 -5,10 L-9,21 L0,17 L9,21 L5,10 C16,10 24,2 21,-13 C16,-6 8,0 0,2Z',
      GOLD,
    ) + placed(0, -9, 0.6, path(SIGNS.flame, PALE_GOLD)),
  );

/**
 * Places are centres, painted in the order given, so a later seal overlaps an earlier one.
 */
const seals = (scale: number, ...places: [number, number][]): string =>
  places.map(([x, y]) => placed(x, y, scale, SEAL)).join('');

/**
 * The seals are painted between the lid and the body so that they seem to lie inside. At scale 0.5
 * a seal reaches 20 from its centre, so those at y -8 end at 12 and the body, starting at 6, hides
 * their lowest part.
 */
const coffer = (wood: string): string =>
  box(-40, -26, 80, 34, 10, wood) +
  shade('M-37,-20 H37 V8 H-37Z', 0.4) +
  seals(0.5, [-21, -8], [21, -8], [0, -15]) +
  box(-42, 6, 84, 36, 4, wood) +
  path('M-32,6 H-22 V42 H-32Z M22,6 H32 V42 H22Z', GOLD) +
  box(-8, 10, 16, 18, 4, GOLD);

/**
 * The position sets the name: the first entry becomes pack_1 and the last pack_8, so inserting one
 * renames those after it. Seals shrink as their number grows, from 0.7 for one to 0.42 for six.
 */
const PACKS = [
  seals(0.7, [0, 4]),
  seals(0.62, [17, -4], [-15, 12]),
  seals(0.56, [0, -14], [-22, 16], [22, 16]),
  seals(0.48, [-15, -16], [15, -16], [-29, 18], [29, 18], [0, 22]),
  seals(0.42, [0, -26], [-15, -2], [15, -2], [-29, 24], [29, 24], [0, 24]),
  coffer(WOOD),
  coffer('#4f7fd0') + glint(36, -32),
  coffer('#b0409a') + glint(36, -34, 1.3) + glint(-38, -30),
];

const MOON = placed(0, 0, 1.1, path(SIGNS.moon, '#f2f8ff'));
/**
 * Two squares, one turned by 45 degrees, make an eight-pointed star whose tips reach 16 * √2,
 * about 22.6, from the centre; the pale disc covers the middle.
 */
const SUN =
  [0, 45].map((degrees) => turned(degrees, box(-16, -16, 32, 32, 1, '#ff9a3c'))).join('') +
  oval(0, 0, 13, 13, '#fff1b0');

/**
 * The face is 6 smaller than the rim on each side. The sign is bare SVG around (0, 0) and tilts
 * with the card, while the glint stays outside the turn.
 */
const card = (color: string, rim: string, sign: string) =>
  icon(
    turned(
      8,
      box(-31, -41, 62, 82, 8, rim) +
        soft(box(-25, -35, 50, 70, 4, color)) +
        shine('M-25,-35 H10 L-25,10Z', 0.2) +
        sign,
    ) + glint(32, -34),
  );

/**
 * The bow comes first so that the lid covers its knot. The ribbon comes last and runs from the
 * lid's top at -19 to the box's foot at 38.
 */
const present = (paper: string) =>
  icon(
    path('M0,-18 C-34,-52 -34,-8 0,-18 C34,-52 34,-8 0,-18Z', GOLD) +
      box(-31, -6, 62, 44, 4, paper) +
      shade('M-29,-2 H29 V7 H-29Z', 0.25) +
      box(-37, -19, 74, 19, 4, paper) +
      box(-7, -19, 14, 57, 1, GOLD),
  );

export const icons: Icons = {
  '2d/icon/item': {
    pay_currency: icon(SEAL + glint(28, -26)),
    god_card_1: card('#3f63c8', '#cfe2ff', MOON),
    god_card_2: card('#c8402e', GOLD, SUN),
  },
  '2d/icon/pay': {
    ...Object.fromEntries(PACKS.map((svg, i) => [`pack_${i + 1}`, icon(svg)])),
    month_card: card('#2f9a86', '#d5f5ea', path(SIGNS.star, '#f2fffa')),
    month_card_plus: card(
      '#8a3fc8',
      GOLD,
      path('M-19,14 L-21,-12 L-9,-2 L0,-17 L9,-2 L21,-12 L19,14Z', PALE_GOLD),
    ),
    gift: present(RED),
    gift_blue: present('#4f8fe0'),
    gift_purple: present('#9a55d6'),
  },
};
