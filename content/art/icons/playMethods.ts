/*
 * Draws the icons of the game's features and of a few other entries such as mail and rank. Small
 * helpers and shared pieces return bare SVG text around (0, 0), and the two tables put them
 * together by placing, scaling and turning them. The export at the end wraps each drawing as an
 * icon and sets its fineness, so the tables hold no finished Parts. Text that comes later is
 * painted on top, which makes the order within a drawing part of its look.
 */
import type { PLAY_METHOD } from '../../../src/config/PLAY_METHOD';
import { box, finer, INK, line, oval, path, shade, shine, soft } from '../drawing';
import { HERO } from '../figures/hero';
import { SIGN } from '../hud/shapes';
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
  turned,
  WOOD,
} from '../iconKit';

/**
 * Colours shared by several drawings here, besides those from the icon kit. DARK_WOOD has the same
 * value as the corner studs of headerFrame3999 in looks.ts, where it is written out, so a change
 * here does not reach them.
 */
const PAPER = '#fff3dc';
const IRON = '#7f8aa3';
const JADE = '#4fc2a6';
const VIOLET = '#9a62e0';
const DARK_WOOD = '#7a4e2c';

/** The notice of a new feature shows its icon large. */
const FINENESS = 1.5;

/**
 * An outlined stroke made of two lines: the ink below is 6 wider, so an edge of 3 shows on either
 * side, and a rod of width 4 covers 10. When one path holds several strokes, all their ink lies
 * below all their colour. The crossed strokes on the EXPLORE map therefore merge where they meet,
 * which two separate rods would not do.
 */
const rod = (d: string, color: string, width: number): string =>
  line(d, INK, width + 6) + line(d, color, width);
/**
 * Spreads copies evenly round (0, 0), the first one unturned: a count of 4 gives 0, 90, 180 and
 * 270 degrees. Draw the copy where it should stand at the top, and move the whole ring with
 * placed() afterwards. The index is passed on so that copies may differ, as the wheel of
 * WISH_LOTTERY does: its six wedges take three colours by i % 3, so opposite wedges match.
 */
const around = (count: number, svg: (i: number) => string): string =>
  Array.from({ length: count }, (_, i) => turned((360 * i) / count, svg(i))).join('');

/**
 * The head is painted after the handle and hides its upper end, from y -8 to -4. It stands upright
 * here; users turn it first and then place it, so that it turns about its own centre and not about
 * the icon's.
 */
const HAMMER =
  box(-4, -8, 8, 46, 3, WOOD) + box(-19, -24, 38, 20, 4, STEEL) + shade('M-17,-12 H17 V-6 H-17Z');
/**
 * Stands left of and below the middle, with its top at y -8, which leaves the upper right free for
 * the hammer and the upper left for the spark in FORGE1.
 */
const ANVIL =
  path('M-43,-8 H36 V6 Q18,8 16,20 Q18,28 28,30 V39 H-24 V30 Q-12,28 -11,18 Q-34,14 -43,-8Z', IRON) +
  shine('M-38,-5 H33 V0 H-35Z', 0.5) +
  shade('M-22,32 H26 V37 H-22Z', 0.3);
/**
 * A cut stone seen from the side, not the many-sided one of gems.ts. The ink line at y -6 marks
 * its widest level, 26 to either side. INSET scales it by 0.95 to 24.7, which just fits in the
 * dark disc of radius 26.
 */
const gem = (color: string): string =>
  path('M-14,-20 H14 L26,-6 L0,24 L-26,-6Z', color) +
  shine('M-13,-17 H0 L-8,-7 H-21Z', 0.6) +
  shade('M9,-5 H22 L1,20Z', 0.25) +
  line('M-26,-6 H26', INK, 2);
/**
 * The radius is 20, so the scale tells the size: 16 on the shop's counter, 8.4 on the warehouse
 * gable and 23 under the GROWTH_FUND plant.
 */
const COIN =
  oval(0, 0, 20, 20, GOLD) +
  box(-6, -6, 12, 12, 1, DARK_WOOD) +
  shine('M-15,-2 Q-13,-14 -1,-15 Q-10,-10 -15,-2Z', 0.8);
/**
 * The coloured strip covers the sheet from its top edge at -34 down to -14. Its upper corners are
 * curved by 8 like those of the sheet, so a change to one radius needs the other changed as well.
 * Writing belongs below -14.
 */
const sheetOfPaper = (top: string): string =>
  box(-33, -34, 66, 74, 8, PAPER) + path('M-33,-14 V-26 Q-33,-34 -25,-34 H25 Q33,-34 33,-26 V-14Z', top);
/**
 * The stroke scales with the mark: 8 becomes 9.2 on the SIGN sheet and 3.6 in the rows of
 * DAILYTASK.
 */
const tick = (x: number, y: number, scale: number): string =>
  placed(x, y, scale, line('M-15,0 L-4,11 L16,-12', '#3f9440', 8));
/**
 * One storey of the tower: a wall 20 high starting at y, and a roof over it that peaks near y -
 * 16. The wall stands 12 in from the eaves on both sides, so half must be more than 12; a half of
 * 42 gives a wall from -30 to 30. Storeys are drawn from the bottom up, so that the wall above,
 * from -2 to 18, covers the peak of the roof below at 4.
 */
const roof = (y: number, half: number): string =>
  box(12 - half, y, 2 * half - 24, 20, 0, PAPER) +
  path(
    `M${-half},${y} Q${-half / 3},${y - 2} 0,${y - 16} Q${half / 3},${y - 2} ${half},${y} L${half - 8},${y + 7} H${8 - half}Z`,
    RED,
  );

/**
 * Typed as a Record over PLAY_METHOD, so the compiler asks for a drawing when a method is added
 * and rejects a key it does not know. Some drawings lean on numbers that belong together. In SHOP
 * an awning stripe is 13 wide at the top and 17 below, and its top starts at 0.75 of its lower x:
 * the stripe at -43 starts at -32.25 and ends at -26, where the next begins. In TARGET the discs
 * go from radius 35 down to 6, as a larger one drawn later would hide the smaller ones.
 */
const FEATURES: Readonly<Record<PLAY_METHOD, string>> = {
  SHOP:
    box(-33, -10, 66, 48, 3, DARK_WOOD) +
    box(-39, 18, 78, 22, 4, WOOD) +
    path('M-32,-38 H32 L43,-12 H-43Z', PAPER) +
    [-43, -26, -9, 9, 26]
      .map((x, i) => path(`M${x * 0.75},-38 h13 L${x + 17},-12 a8.5,9 0 0 1 -17,0Z`, i % 2 ? PAPER : RED))
      .join('') +
    placed(0, 20, 0.8, COIN),
  PROP: turned(
    16,
    box(-6, -44, 12, 12, 3, DARK_WOOD) +
      path(
        'M0,-35 C20,-35 22,-14 10,-7 C38,2 36,42 0,42 C-36,42 -38,2 -10,-7 C-22,-14 -20,-35 0,-35Z',
        '#f0a03c',
      ) +
      shade('M14,-2 C34,10 30,40 0,40 C20,32 24,14 14,-2Z', 0.22) +
      shine('M-21,18 Q-21,5 -9,1 Q-16,9 -16,20Z M-11,-20 Q-10,-29 -2,-30 Q-7,-26 -7,-19Z', 0.7) +
      box(-13, -11, 26, 8, 4, RED) +
      path('M-11,-7 Q-30,-12 -38,4 L-30,4 L-30,12 Q-24,-2 -11,-4Z', RED) +
      placed(1, 20, 0.6, path(SIGNS.bolt, PAPER)),
  ),
  EXPLORE:
    path('M-42,-26 L-14,-35 L14,-26 L42,-35 V28 L14,37 L-14,28 L-42,37Z', '#f3dca6') +
    shade('M-14,-33 L14,-24 V35 L-14,26Z', 0.14) +
    soft(path('M-36,-2 L-26,-20 L-18,-8 L-12,-16 L-2,-2Z', '#5fa36f')) +
    `<g stroke-dasharray="2 8">${line('M-32,24 Q-14,4 0,16 T22,-4', DARK_WOOD, 4)}</g>` +
    rod('M18,-22 L32,-8 M32,-22 L18,-8', RED, 4),
  TALENT:
    path('M-43,0 L0,6 L43,0 V34 L0,41 L-43,34Z', '#3f6fae') +
    path('M-37,-6 Q-16,-12 0,2 Q16,-12 37,-6 V27 Q16,22 0,35 Q-16,22 -37,27Z', PAPER) +
    line('M0,2 V35', INK, 2) +
    line('M-29,5 Q-18,3 -9,9 M-29,15 Q-18,13 -9,19 M29,5 Q18,3 9,9 M29,15 Q18,13 9,19', '#c3a57a', 2.5) +
    placed(0, -23, 1.05, path(SIGNS.star, GOLD)) +
    glint(-29, -27, 0.8) +
    glint(30, -22, 0.6),
  PET:
    path(
      'M0,-2 C14,-2 18,10 27,18 C36,30 24,42 12,38 Q0,34 -12,38 C-24,42 -36,30 -27,18 C-18,10 -14,-2 0,-2Z',
      '#ffb38a',
    ) +
    shine('M-16,14 Q-8,2 2,3 Q-6,8 -10,18Z', 0.6) +
    [-58, -20, 20, 58]
      .map((turn) => placed(0, 12, 1, turned(turn, oval(0, -37, 10, 14, '#ffb38a'))))
      .join(''),
  FORGE1: ANVIL + placed(12, -22, 0.8, turned(-62, HAMMER)) + soft(placed(-26, -24, 0.36, SIGN.spark())),
  FORGE2:
    rod('M-20,26 L-26,40 M20,26 L26,40 M-30,-4 H-39 V-18 M30,-4 H39 V-18', '#b9812f', 5) +
    placed(
      0,
      -24,
      1.05,
      path(SIGNS.flame, '#ff8a2f') + soft(placed(0, 7, 0.5, path(SIGNS.flame, PALE_GOLD))),
    ) +
    path('M-31,-6 H31 C38,42 -38,42 -31,-6Z', JADE) +
    shade('M18,-4 H29 C32,18 18,28 0,28 Q22,20 18,-4Z', 0.25) +
    box(-35, -12, 70, 10, 4, GOLD) +
    path('M0,4 L9,13 L0,22 L-9,13Z', GOLD),
  TRANSFER:
    placed(0, 0, 1.05, SIGN.swords()) +
    placed(0, 8, 0.72, SIGN.shield(RED)) +
    placed(0, 7, 0.6, path(SIGNS.star, PALE_GOLD)),
  WUHUN:
    placed(0, 0, 1.1, SIGN.flame('#59a8ff', '#d5f6ff')) +
    soft(path('M-17,10 L-4,16 Q-14,24 -17,10Z M17,10 L4,16 Q14,24 17,10Z', '#24306b')),
  WAREHOUSE:
    box(-33, -8, 66, 46, 2, '#e8cf9a') +
    path('M-44,-6 Q-16,-14 0,-40 Q16,-14 44,-6 L36,3 H-36Z', '#5b6f9e') +
    box(-15, 10, 30, 28, 2, WOOD) +
    line('M0,10 V38', INK, 2.5) +
    placed(0, -14, 0.42, COIN),
  EXTRACT: placed(0, 0, 1.1, SIGN.rune()) + glint(31, -31) + glint(-33, 28, 0.7),
  INSET:
    around(4, () => path('M-11,-28 L0,-44 L11,-28Z', GOLD)) +
    oval(0, 0, 33, 33, GOLD) +
    oval(0, 0, 26, 26, DARK_WOOD) +
    placed(0, 1, 0.95, gem('#ff5d7a')),
  REFORGE:
    around(2, () => rod('M-36,-6 A36,36 0 0 1 20,-30', JADE, 6) + path('M12,-20 L36,-16 L28,-41Z', JADE)) +
    placed(0, -2, 0.8, turned(35, HAMMER)),
  REFINEMENT:
    placed(-8, 0, 1.05, turned(38, SIGN.sword())) +
    placed(25, 21, 1.05, path(SIGNS.up, '#8fe388')) +
    glint(-24, -24, 1.3),
  SEAL: turned(
    10,
    box(-22, -42, 44, 84, 3, '#ffd75a') +
      line(
        'M-11,-32 L0,-24 L11,-32 M0,-24 V-12 M-12,-14 H12 M-10,16 H10 L-8,25 H9 M0,12 V34',
        '#c9302c',
        3.5,
      ) +
      `<circle r="9" cy="1" fill="none" stroke="#c9302c" stroke-width="3.5"/>`,
  ),
  CORRUPTION:
    around(7, () => path('M-10,-27 Q-6,-40 8,-44 Q3,-36 10,-27Z', '#5b2a86')) +
    oval(0, 0, 30, 30, VIOLET) +
    path('M-22,0 Q0,-22 22,0 Q0,22 -22,0Z', '#c8f56a') +
    soft(oval(0, 0, 4, 11, INK)),
  ENCHANTMENT:
    rod('M-34,36 L8,-8', VIOLET, 7) +
    placed(14, -14, 1.4, turned(18, path(SIGNS.star, GOLD))) +
    glint(-26, -22, 1.2) +
    glint(28, 28),
  WORLD_BOSS: placed(0, 0, 1.1, SIGN.demon()),
  CHAOS_DUNGEONS:
    oval(0, 0, 40, 40, '#54208f') +
    around(3, () => line('M0,0 C14,-4 22,-18 6,-31', '#d9a8ff', 6)) +
    soft(oval(0, 0, 8, 8, '#fff')),
  ELEMENT_DUNGEONS:
    placed(0, -17, 0.66, SIGN.flame()) +
    placed(-22, 20, 0.56, SIGN.flake()) +
    placed(23, 20, 0.6, SIGN.bolt()),
  GOD_DEMON_TOWER:
    rod('M0,-42 V-30', GOLD, 2) +
    roof(20, 42) +
    roof(-2, 35) +
    roof(-22, 28) +
    box(-7, 29, 14, 12, 3, DARK_WOOD),
  TARGET:
    rod('M-18,24 L-26,41 M18,24 L26,41', WOOD, 5) +
    [35, 25, 15, 6].map((radius, i) => oval(0, -4, radius, radius, i % 2 ? RED : PAPER)).join('') +
    rod('M2,-6 L32,-34', WOOD, 3) +
    path('M26,-28 L28,-42 L34,-36 L42,-32Z', JADE),
  SIGN: sheetOfPaper(RED) + rod('M-16,-41 V-28 M16,-41 V-28', GOLD, 4) + tick(0, 13, 1.15),
  DAILYTASK:
    sheetOfPaper('#3f86d8') +
    [-1, 14, 29].map((y) => tick(-17, y, 0.45) + line(`M-3,${y} H23`, '#c3a57a', 4)).join(''),
  WAR_ORDER:
    path('M-20,-30 L0,-44 L20,-30 L30,-22 V26 L0,43 L-30,26 V-22Z', GOLD) +
    path('M0,-31 L21,-17 V21 L0,33 L-21,21 V-17Z', '#b5302f') +
    placed(0, 1, 0.62, SIGN.sword()),
  PRIVILEGE_SHOP:
    oval(0, -6, 20, 20, PALE_GOLD) +
    path('M-44,-14 Q-20,4 0,4 Q20,4 44,-14 C40,22 24,32 0,32 C-24,32 -40,22 -44,-14Z', GOLD) +
    shade('M36,2 C30,24 18,30 -8,30 Q24,22 36,2Z', 0.25) +
    shine('M-36,-3 Q-24,7 -10,9 Q-24,16 -30,11Z', 0.6) +
    glint(26, -29, 1.2),
  FIRST_CHARGE_GIFT:
    box(-31, -4, 62, 44, 4, RED) +
    shade('M-29,6 H29 V13 H-29Z', 0.3) +
    box(-37, -16, 74, 20, 4, '#f2685a') +
    box(-7, -16, 14, 56, 1, GOLD) +
    path('M0,-16 C-12,-50 -44,-26 -14,-16Z M0,-16 C12,-50 44,-26 14,-16Z', GOLD),
  GROWTH_FUND:
    rod('M0,4 V-18', '#6fc455', 4) +
    path(
      'M0,-14 C-8,-36 -30,-34 -36,-28 C-30,-12 -12,-8 0,-14Z M0,-18 C4,-42 26,-44 36,-38 C32,-20 14,-12 0,-18Z',
      '#6fc455',
    ) +
    placed(0, 19, 1.15, COIN),
  WISH_LOTTERY:
    oval(0, 2, 40, 40, GOLD) +
    placed(
      0,
      2,
      1,
      around(6, (i) => path('M0,0 L-16,-28 A32,32 0 0 1 16,-28Z', [RED, PAPER, '#3f86d8'][i % 3])) +
        oval(0, 0, 8, 8, GOLD),
    ) +
    path('M-9,-44 H9 L0,-24Z', JADE),
};

/** Ways in that are no feature of their own. */
const OTHERS: Readonly<Record<string, string>> = {
  role:
    path('M-27,43 C-27,16 31,16 31,43Z', '#2d9c93') +
    placed(-18, -18, 0.58, HERO.parts.tail!.svg) +
    placed(2, 60, 0.95, HERO.parts.collar!.svg) +
    placed(3, 20, 0.92, HERO.parts.head!.svg),
  skin:
    path(
      'M-12,-36 L-29,-28 L-44,6 L-29,13 L-21,-4 L-29,41 H29 L21,-4 L29,13 L44,6 L29,-28 L12,-36Z',
      '#e86a9a',
    ) +
    shade('M12,-18 L20,-4 L27,39 H10Z') +
    path('M-12,-36 L0,-20 L12,-36 L18,-33 L-7,2 H-15 L-5,-13 L-18,-33Z', PAPER) +
    box(-23, 1, 46, 9, 2, GOLD),
  rank:
    line('M-20,-24 C-44,-26 -38,4 -16,2 M20,-24 C44,-26 38,4 16,2', GOLD, 6) +
    box(-5, 8, 10, 20, 0, GOLD) +
    path('M-24,-36 H24 C26,24 -26,24 -24,-36Z', GOLD) +
    box(-22, 26, 44, 13, 4, DARK_WOOD) +
    glint(-8, -18),
  mail:
    box(-40, -28, 80, 58, 7, PAPER) +
    shade('M-37,27 L0,-2 L37,27Z', 0.12) +
    path('M-38,-26 H38 L0,8Z', '#f3dca6') +
    oval(0, 6, 10, 10, RED),
  vip:
    path('M-32,24 L-41,-20 L-18,-2 L0,-32 L18,-2 L41,-20 L32,24Z', GOLD) +
    shine('M-29,16 L-34,-9 L-17,4 L-2,-20 L-10,14Z', 0.4) +
    box(-34, 22, 68, 13, 4, '#e8932a') +
    path('M0,-4 L9,7 L0,18 L-9,7Z', RED),
  activity:
    rod('M0,-44 V-30 M0,30 V43', GOLD, 3) +
    oval(0, -2, 38, 29, RED) +
    line('M-8,-30 C-28,-16 -28,12 -8,26 M8,-30 C28,-16 28,12 8,26 M0,-30 V26', PALE_GOLD, 2) +
    box(-16, -36, 32, 9, 3, GOLD) +
    box(-16, 23, 32, 9, 3, GOLD),
  online:
    path(
      'M-23,-32 H23 C23,-8 6,-6 6,0 C6,6 23,8 23,32 H-23 C-23,8 -6,6 -6,0 C-6,-6 -23,-8 -23,-32Z',
      '#d5f0ff',
    ) +
    soft(path('M-15,-17 H15 L1,-2 V16 L19,30 H-19 L-1,16 V-2Z', GOLD)) +
    box(-30, -42, 60, 11, 4, WOOD) +
    box(-30, 31, 60, 11, 4, WOOD),
  energy: turned(
    40,
    rod('M0,10 V32', PAPER, 8) +
      oval(-6, 37, 7, 7, PAPER) +
      oval(6, 37, 7, 7, PAPER) +
      path('M0,-44 C36,-44 32,-2 8,18 H-8 C-32,-2 -36,-44 0,-44Z', '#d9823a') +
      shine('M-17,-22 Q-16,-36 -2,-37 Q-11,-31 -12,-18Z', 0.6),
  ),
  buff:
    oval(0, 0, 39, 39, '#3f9440') + oval(0, 0, 31, 31, '#6fc455') + placed(0, -1, 0.66, SIGN.rise(PALE_GOLD)),
};

/**
 * Both tables are merged into one folder, and OTHERS is spread last, so it would win if a name
 * stood in both; the names differ in case today, as with SHOP and skin. The drawings are built
 * when the module loads. The role icon reads the hero's tail, collar and head without a check, so
 * loading fails if HERO loses one of these parts.
 */
export const icons: Icons = {
  '2d/icon/playMethod': Object.fromEntries(
    Object.entries({ ...FEATURES, ...OTHERS }).map(([name, svg]) => [name, finer(icon(svg), FINENESS)]),
  ),
};
