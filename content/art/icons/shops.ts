/*
 * Draws the keys, coins and charm among the items, two closed chests, ten badges and four fires.
 * The items are finished pictures, while badges and fires come from functions that take a level
 * and are called once for each number by `numbered`. The chests are not drawn anew: `closed` takes
 * the parts of the shop figures and has `resting` turn them into markup.
 */
import { range } from '../../../src/config/enumerations';
import { box, INK, line, oval, type Part, path, shade, shine, soft } from '../drawing';
import { RUNE_CHEST, SHOP_BOX } from '../figures/shopBoxes';
import { GOLD, glint, type Icons, icon, PALE_GOLD, placed, SIGNS, turned } from '../iconKit';
import { resting, type ThingPlan } from '../thing';

/**
 * The sparkle is added outside `turned`, so it stays at the upper left however far the key is
 * tilted.
 */
const key = (metal: string, jewel: string): Part =>
  icon(
    turned(
      40,
      path('M-5,-8 H5 V18 H17 V26 H5 V31 H20 V40 H-5Z', metal) +
        oval(0, -22, 21, 21, metal) +
        path('M0,-35 L12,-22 L0,-9 L-12,-22Z', jewel) +
        shine('M0,-32 V-22 H-9Z', 0.6),
    ) + glint(-26, -26),
  );

const ITEMS = {
  gem_key: key(GOLD, '#5fd0ff'),
  rune_key: key('#c9a8ff', '#ff6f91'),
  god_demon_coin: icon(
    path('M0,-41 L28,-26 V24 L0,41 L-28,24 V-26Z', GOLD) +
      soft(path('M0,-31 L20,-20 V19 L0,31Z', '#7a2f8f') + path('M0,-31 L-20,-20 V19 L0,31Z', '#fff3cf')) +
      placed(0, 0, 0.8, path(SIGNS.flame, '#ff7a4a')) +
      glint(28, -30),
  ),
  dream_coin: icon(
    oval(0, 0, 35, 35, '#8f9dff') +
      soft(oval(0, 0, 27, 27, '#3b3a8f')) +
      path(SIGNS.moon, PALE_GOLD) +
      glint(12, -8, 0.8) +
      glint(30, -28),
  ),
  chiling: icon(
    turned(
      32,
      path('M0,-44 C26,-26 24,2 14,10 L18,13 C12,24 6,27 0,29 C-22,20 -28,-20 0,-44Z', '#ef4f3c') +
        soft(oval(0, -14, 9, 13, '#ffc24d') + oval(0, -13, 4, 6, '#b3262e')) +
        line('M0,2 V43', PALE_GOLD, 4),
    ),
  ),
};

/**
 * One metal serves three levels, so these four reach as far as level 12. Badges beyond that need
 * another colour here.
 */
const BADGE_METALS = ['#d08a52', '#cfdbe8', GOLD, '#d59bff'];

/** Every third level has a nobler metal, and the stars count the levels within it. */
function badge(level: number): Part {
  // Level 5 gives 4 % 3 + 1 = 2 stars on the metal with index 1; level 10 gives one star on the
  // last metal.
  const stars = ((level - 1) % 3) + 1;
  // `i` counts from 1, and the row is centred on 0: two stars stand at -11 and 11, three at -22, 0
  // and 22.
  const star = (i: number) => placed(22 * (i - (stars + 1) / 2), 30, 0.56, path(SIGNS.star, PALE_GOLD));
  return icon(
    path(
      'M-32,20 L-41,-24 L-18,-8 L0,-38 L18,-8 L41,-24 L32,20Z',
      BADGE_METALS[Math.floor((level - 1) / 3)],
    ) +
      shine('M-36,-17 L-18,-3 L0,-32 V8 H-31Z', 0.3) +
      shade('M-31,10 H31 L30,18 H-30Z') +
      line('M-9,-9 L0,8 L9,-9', INK, 5) +
      range(1, stars).map(star).join(''),
  );
}

/** A phoenix's fire, which burns lower as she tires. */
const fire = (level: number): Part =>
  icon(
    placed(0, 6 * level - 14, 2.1 - 0.3 * level, path(SIGNS.flame, level < 4 ? '#ff7a3c' : '#9a8fa8')) +
      soft(placed(0, 3 * level + 2, 1 - 0.15 * level, path(SIGNS.drop, PALE_GOLD))) +
      box(-30, 26, 60, 13, 6, GOLD),
  );

/**
 * `parts` is replaced as a whole, so nothing but chest and lid is drawn. The rest of the plan is
 * that of `SHOP_BOX` for both chests.
 */
const closed = ({ chest, lid }: ThingPlan['parts']): Part => ({
  box: [-140, -240, 280, 280],
  svg: resting({ ...SHOP_BOX, parts: { chest, lid } }),
});

const numbered = (name: string, most: number, draw: (number: number) => Part) =>
  Object.fromEntries(range(1, most).map((number) => [`${name}_${number}`, draw(number)]));

/**
 * The flame's scale falls from 1.8 at level 1 to 0.9 at level 4 and would reach zero at level 7,
 * so more fires need another formula.
 */
export const icons: Icons = {
  '2d/icon/item': ITEMS,
  '2d/icon/box': { gem: closed(SHOP_BOX.parts), rune: closed(RUNE_CHEST) },
  '2d/icon/vip': { ...numbered('badge', 10, badge), ...numbered('fire', 4, fire) },
};
