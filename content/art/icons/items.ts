/*
 * Draws the common item icons and the two warehouse chests. Pieces are strings of SVG joined in
 * paint order, with the back first, and icon() turns the joined string into a finished Part.
 * Shapes needed more than once, the ore lump and the coin, stay bare strings so that they can be
 * scaled and combined before that last step.
 */
import { box, INK, line, oval, type Part, path, shade, shine, soft } from '../drawing';
import {
  GOLD,
  glint,
  type Icons,
  icon,
  PALE_GOLD,
  placed,
  SIGNS,
  STEEL,
  stone,
  ticket,
  turned,
  WOOD,
} from '../iconKit';

/**
 * Bare SVG around (0, 0), not yet an icon: "ore" shows it at full size, while "ore_piece" places
 * two smaller lumps, the lower left one in front.
 */
const ORE =
  path('M-36,14 L-26,-16 L-2,-31 L26,-20 L38,10 L22,30 L-18,31Z', '#8d93a8') +
  shade('M36,10 L21,28 L-17,29 L6,12 L25,-18Z', 0.28) +
  shine('M-24,-15 L-2,-28 L22,-19 L-2,-8Z') +
  soft(path('M-22,4 L-12,-2 L-7,8 L-16,14Z', '#e9a56a') + path('M10,-4 L18,-6 L19,4 L12,6Z', '#e9a56a'));

/**
 * The position is the coin's centre. The radius is 30 before scaling, so the front coin of the
 * pair, at (-8, 8) and scale 1.05, spans x from -39.5 to 23.5 and overlaps the one behind it.
 */
const coin = (x: number, y: number, scale: number): string =>
  placed(
    x,
    y,
    scale,
    oval(0, 0, 30, 30, '#f5b93a') +
      soft(oval(0, 0, 22, 22, '#ffdf7a')) +
      shine('M-25,-6 A26,26 0 0 1 -4,-25 L-3,-20 A21,21 0 0 0 -20,-5Z', 0.7) +
      box(-8, -8, 16, 16, 1, '#b86e1e'),
  );

/**
 * The keys are the art names, so renaming one changes the name the icon is found by. Signs that
 * are enlarged sit in a group with a thinner stroke, because scaling widens the outline as well:
 * 1.6 at scale 2 comes out as 3.2, and the star's 1.7 at 1.8 as about 3.1.
 */
const ITEMS = {
  diamond: icon(
    path('M-22,-28 H22 L39,-7 L0,37 L-39,-7Z', '#ff4f72') +
      shine('M-21,-26 H0 L-15,-7 H-36Z', 0.55) +
      shine('M0,-26 L15,-7 H-15Z', 0.3) +
      shade('M15,-7 H36 L0,34Z', 0.22) +
      shine('M-15,-7 H15 L0,34Z', 0.2) +
      glint(24, -28, 1.3),
  ),
  coin: icon(coin(13, -11, 0.9) + coin(-8, 8, 1.05) + glint(30, 24)),
  energy: icon(placed(0, 0, 2, `<g stroke-width="1.6">${path(SIGNS.bolt, '#ffd84a')}</g>`) + glint(-22, -24)),
  ad_free: ticket('#ff8f7a', 'play'),
  exp: icon(
    oval(0, 0, 33, 33, '#58c98a') +
      shade('M-30,10 A32,32 0 0 0 31,-6 A38,38 0 0 1 -30,10Z', 0.22) +
      shine('M-25,-10 A27,27 0 0 1 -4,-27 L-3,-21 A21,21 0 0 0 -19,-8Z', 0.6) +
      path(SIGNS.up, '#f2ffe6'),
  ),
  create: ticket('#ffc85e', 'cross'),
  star: icon(
    placed(0, 2, 1.8, `<g stroke-width="1.7">${path(SIGNS.star, '#c9a8ff')}</g>`) +
      shine('M0,-28 L9,-8 L0,2 L-29,-7 L-9,-9Z') +
      glint(29, -28) +
      glint(-33, 24, 0.7),
  ),
  pick: icon(
    turned(
      38,
      box(-5, -30, 10, 74, 5, WOOD) +
        path('M-40,-12 C-24,-40 24,-40 40,-12 C22,-24 -22,-24 -40,-12Z', STEEL) +
        box(-8, -36, 16, 18, 3, GOLD),
    ),
  ),
  prop_ticket: ticket('#7fc4ff', 'star'),
  reset_stone: stone('#b48cf0', 'ring'),
  element_ticket: ticket('#6fd6b8', 'flame'),
  chaos_ticket: ticket('#a37be0', 'moon'),
  enhance_stone: stone('#5aa2e8', 'up'),
  ore_piece: icon(placed(14, -14, 0.6, ORE) + placed(-12, 13, 0.72, ORE)),
  ore: icon(ORE + glint(24, -24)),
  offering: icon(
    line('M-12,0 L-17,-32 M0,0 V-38 M12,0 L17,-32', '#c9563c', 4) +
      soft(oval(-17, -33, 4, 4, PALE_GOLD) + oval(0, -39, 4, 4, PALE_GOLD) + oval(17, -33, 4, 4, PALE_GOLD)) +
      path('M-22,26 L-26,40 H-15 L-10,28 M22,26 L26,40 H15 L10,28', '#c98f2e') +
      path('M-31,4 C-34,40 34,40 31,4Z', GOLD) +
      shade('M29,6 C30,30 -4,36 -20,26 C4,28 18,22 20,6Z') +
      box(-36, -4, 72, 11, 5, PALE_GOLD),
  ),
  exp_potion: icon(
    path('M-9,-28 H9 V-15 A28,28 0 1 1 -9,-15Z', '#dff3ff') +
      soft(path('M-24,4 Q-12,-2 0,4 T24,4 A25,25 0 1 1 -24,4Z', '#58d37a')) +
      shine('M-20,6 A20,20 0 0 0 -10,28 L-7,24 A16,16 0 0 1 -15,7Z', 0.6) +
      box(-12, -40, 24, 13, 4, WOOD),
  ),
  egg_1: icon(
    path('M0,-39 C20,-39 31,-6 31,10 C31,48 -31,48 -31,10 C-31,-6 -20,-39 0,-39Z', '#c8f2e6') +
      soft(oval(-11, 14, 8, 7, '#5cbfb0') + oval(13, -6, 6, 6, '#5cbfb0') + oval(12, 24, 5, 4, '#5cbfb0')) +
      shade('M29,4 C34,40 -10,44 -24,28 C4,36 24,26 29,4Z') +
      shine('M-20,-8 C-17,-22 -10,-31 -3,-32 C-8,-24 -12,-16 -14,-6Z', 0.8),
  ),
};

/**
 * Unlike coin, this returns a finished icon. The order matters: the metal straps go over the
 * shaded wood, the lid line crosses the straps, and the lock plate, from y -11 to 10, covers the
 * middle of that line at -3 before the keyhole is set in it.
 */
const chest = (wood: string, metal: string): Part =>
  icon(
    path('M-38,34 V-10 C-38,-38 38,-38 38,-10 V34Z', wood) +
      shade('M-36,-2 H36 V32 H-36Z', 0.2) +
      path('M-27,34 V-25 L-17,-29 V34Z M27,34 V-25 L17,-29 V34Z', metal) +
      line('M-38,-3 H38', INK) +
      box(-8, -11, 16, 21, 4, metal) +
      soft(oval(0, 0, 3, 4, INK)),
  );

export const icons: Icons = {
  '2d/icon/item': ITEMS,
  '2d/icon/warehouse': { warehouse_1: chest(WOOD, STEEL), warehouse_2: chest('#b8433c', GOLD) },
};
