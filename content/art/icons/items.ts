import { box, INK, line, oval, type Part, path, shade, shine, soft } from '../drawing';
import { skillTile } from '../hud/icons';
import {
  GOLD,
  glint,
  type Icons,
  icon,
  PALE_GOLD,
  placed,
  RED,
  SIGNS,
  STEEL,
  stone,
  ticket,
  turned,
  WOOD,
} from '../iconKit';

const ORE =
  path('M-36,14 L-26,-16 L-2,-31 L26,-20 L38,10 L22,30 L-18,31Z', '#8d93a8') +
  shade('M36,10 L21,28 L-17,29 L6,12 L25,-18Z', 0.28) +
  shine('M-24,-15 L-2,-28 L22,-19 L-2,-8Z') +
  soft(path('M-22,4 L-12,-2 L-7,8 L-16,14Z', '#e9a56a') + path('M10,-4 L18,-6 L19,4 L12,6Z', '#e9a56a'));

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

const ITEMS = {
  diamond: icon(
    path('M-22,-28 H22 L39,-7 L0,37 L-39,-7Z', '#5fd0ff') +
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
  pay_currency: icon(
    path('M-18,34 L-37,-2 L-30,-16 L-16,-8 L0,30Z', '#c95ad8') +
      path('M16,34 L37,2 L32,-11 L18,-5 L2,30Z', '#c95ad8') +
      path('M-12,38 L-18,-20 L0,-41 L18,-20 L12,38Z', '#f08aff') +
      shine('M-15,-19 L0,-37 V36 H-10Z') +
      glint(24, -28),
  ),
  egg_1: icon(
    path('M0,-39 C20,-39 31,-6 31,10 C31,48 -31,48 -31,10 C-31,-6 -20,-39 0,-39Z', '#c8f2e6') +
      soft(oval(-11, 14, 8, 7, '#5cbfb0') + oval(13, -6, 6, 6, '#5cbfb0') + oval(12, 24, 5, 4, '#5cbfb0')) +
      shade('M29,4 C34,40 -10,44 -24,28 C4,36 24,26 29,4Z') +
      shine('M-20,-8 C-17,-22 -10,-31 -3,-32 C-8,-24 -12,-16 -14,-6Z', 0.8),
  ),
};

/** The colours of one series of equipment. */
interface Series {
  cloth: string;
  trim: string;
  jewel: string;
}
const SERIES: readonly Series[] = [
  { cloth: '#5f93c9', trim: '#e8dcc0', jewel: '#6fd6b8' },
  { cloth: '#c9403c', trim: GOLD, jewel: '#ff6b7e' },
];

const sword = (blade: string, grip: string, width: number): Part =>
  icon(
    turned(
      45,
      path(`M${-width},22 V-42 L${width - 3},-57 L${width},-44 V22Z`, blade) +
        shade(`M1,20 V-48 L${width - 3},-54 L${width - 1},-44 V20Z`) +
        box(-5, 26, 10, 28, 3, grip) +
        soft(line('M-4,33 L4,37 M-4,41 L4,45', PALE_GOLD, 2)) +
        box(-16, 19, 32, 9, 4, GOLD),
    ) + glint(16, -30),
  );

const EQUIPMENT: Readonly<Record<string, (series: Series) => Part>> = {
  weapon: ({ cloth }) => sword(STEEL, cloth, 7),
  hand_guard: ({ cloth, trim, jewel }) =>
    icon(
      turned(
        20,
        path('M-19,14 L-33,-8 C-32,-17 -23,-15 -18,-6 V-27 C-18,-42 22,-42 22,-27 V14Z', cloth) +
          line('M-5,-35 V-17 M8,-35 V-17', INK, 2.4) +
          path('M-22,10 H25 L29,36 H-26Z', trim) +
          oval(2, 23, 7, 7, jewel),
      ),
    ),
  necklace: ({ trim, jewel }) =>
    icon(
      line('M-24,-36 C-40,-8 -16,8 0,10 C16,8 40,-8 24,-36 Q0,-44 -24,-36', INK, 9) +
        line('M-24,-36 C-40,-8 -16,8 0,10 C16,8 40,-8 24,-36 Q0,-44 -24,-36', trim, 4) +
        path('M0,2 L18,20 L0,42 L-18,20Z', jewel) +
        shine('M0,6 V21 H-14Z', 0.55),
    ),
  ring: ({ trim, jewel }) =>
    icon(
      path('M0,-16 A28,28 0 1 0 0.1,-16Z M0,-5 A17,17 0 1 1 -0.1,-5Z', trim, 'fill-rule="evenodd"') +
        path('M-11,-37 H11 L19,-25 L0,-6 L-19,-25Z', jewel) +
        shine('M-10,-35 H2 L-4,-25 H-16Z', 0.55) +
        glint(26, -30),
    ),
  headwear: ({ cloth, trim }) =>
    icon(
      line('M-20,12 Q0,54 20,12', cloth, 5) +
        path('M0,-30 L43,10 Q0,28 -43,10Z', '#e2bd72') +
        shade('M2,-26 L40,10 Q28,15 14,17Z') +
        path('M-19,-12 Q0,-5 19,-12 L26,-5 Q0,5 -26,-5Z', cloth) +
        oval(0, -30, 6, 5, trim),
    ),
  top: ({ cloth, trim }) =>
    icon(
      path(
        'M-13,-34 L-30,-27 L-43,4 L-28,11 L-22,-4 L-25,36 H25 L22,-4 L28,11 L43,4 L30,-27 L13,-34Z',
        cloth,
      ) +
        shade('M12,-20 L21,-4 L23,34 H8Z') +
        path('M-13,-34 L0,-18 L13,-34 L19,-31 L-8,10 H-16 L-5,-10 L-19,-31Z', trim) +
        box(-24, 9, 48, 10, 2, '#3d2b4f'),
    ),
  bottoms: ({ cloth, trim }) =>
    icon(
      path('M-22,-28 H22 L36,37 H6 L0,-2 L-6,37 H-36Z', cloth) +
        shade('M12,-24 H21 L34,35 H22Z') +
        box(-25, -37, 50, 13, 3, trim) +
        path('M-3,-28 L-11,-6 L-3,-9 L0,-22 L5,-8 L12,-8 L3,-28Z', trim),
    ),
  boots: ({ cloth, trim }) =>
    icon(
      path('M-26,-28 H8 L6,4 C18,10 34,8 37,26 H-28Z', cloth) +
        shade('M-24,-24 H-14 L-14,24 H-26Z') +
        box(-30, -38, 42, 14, 4, trim) +
        box(-31, 25, 71, 11, 5, '#f3ead8'),
    ),
};

const FOX = icon(
  path('M-34,0 L-35,-38 L-10,-21 H10 L35,-38 L34,0 C44,22 16,36 0,36 C-16,36 -44,22 -34,0Z', '#eafaf6') +
    soft(path('M-30,-29 L-16,-19 L-29,-8Z', '#5cbfb0') + path('M30,-29 L16,-19 L29,-8Z', '#5cbfb0')) +
    soft(oval(-15, 7, 4.5, 6.5, INK) + oval(15, 7, 4.5, 6.5, INK) + oval(0, 20, 4.5, 3.2, INK)) +
    soft(placed(0, -8, 0.4, path(SIGNS.flame, RED))),
);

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
  '2d/icon/equip': {
    ...Object.fromEntries(
      Object.entries(EQUIPMENT).flatMap(([name, draw]) =>
        SERIES.map((series, i) => [`${name}_${i + 1}`, draw(series)]),
      ),
    ),
    weapon_01: sword('#c4ecff', '#3f6fae', 7),
    weapon_02: sword('#ffc9a0', '#8d2f2a', 11),
    weapon_03: sword('#f4f6fb', '#d9543a', 5),
    weapon_04: sword('#6d5a8c', '#2c2140', 8),
    weapon_05: sword('#eadfc8', '#5b3a82', 9),
    weapon_06: sword('#7fe3d0', '#b9812f', 9),
  },
  '2d/icon/pet': {
    pet_1: FOX,
    pet_1_small: FOX,
    SkillPetChiHuan: skillTile('flake', 'ice'),
    SkillPetCiKeBenNeng: skillTile('mark', 'dark'),
  },
  '2d/icon/warehouse': { warehouse_1: chest(WOOD, STEEL), warehouse_2: chest('#b8433c', GOLD) },
};
