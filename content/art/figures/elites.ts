/*
 * Plans five fighters, each a skeleton joined with a set of drawn parts. The skeletons spread TALL
 * and override only the joints and scale that differ, while the makers from monsterParts supply
 * limbs, trunks and heads from a few colours. A part is a frame of left, top, width and height
 * around its own origin, with a string of shapes in which later ones cover earlier ones. Parts are
 * matched to slots by key, so where two spreads give the same key the later one wins.
 */
import { box, line, oval, part, path, shine } from '../drawing';
import type { Build, FighterPlan } from '../fighter';
import {
  BONE,
  BUILD,
  claws,
  darker,
  eyes,
  GOLD,
  head,
  limb,
  limbs,
  STEEL,
  spots,
  trunk,
} from './monsterParts';

/**
 * The spread is shallow, so the plans that don't set their own shoulder share this one array.
 * Replace it in a plan; never change it in place.
 */
const TALL: Build = { ...BUILD, neck: 35, shoulder: [14, -17, 23], scale: 1.22 };

// ---- 夜鸦刺客 ----

const FEATHER = '#3d3a5e';
/**
 * The grip lies around the origin and the blade rises into negative y. The tip at -68 and the
 * grip's end at 12 each keep 4 units inside the frame, which leaves room for the outline.
 */
const shortSword = part(
  [-14, -72, 30, 88],
  path('M-4,-10 L-5,-52 L6,-68 L6,-10Z', STEEL) +
    box(-3, -8, 7, 20, 2, '#7c3440') +
    box(-10, -12, 22, 5, 2, GOLD),
);

/**
 * One sword picture fills both weapon slots, so a change to it shows in both hands. Only the tail
 * joint and the scale depart from TALL.
 */
export const CROW: FighterPlan = {
  build: { ...TALL, tail2: [-12, 26], scale: 1.15 },
  parts: {
    head: head(
      FEATHER,
      path('M-6,-52 L-30,-72 L-22,-52 L-46,-54 L-26,-34Z', FEATHER),
      eyes('#ff5a4a', -26) +
        path('M14,-19 C30,-24 50,-16 60,-2 C44,-4 28,2 14,-2Z', GOLD) +
        line('M18,-9 L50,-6', '#9a6b3f', 2.2) +
        path('M-28,-40 C-8,-46 14,-46 29,-42 L31,-35 C12,-39 -10,-39 -29,-32Z', '#d9433f'),
    ),
    tail2: part(
      [-76, -52, 86, 92],
      path(
        'M6,0 C-10,-36 -44,-48 -71,-44 L-54,-28 L-70,-18 L-50,-10 L-62,6 L-40,6 L-46,26 L-24,16 L-20,34Z',
        '#2f2c4c',
      ) + line('M-6,-2 L-50,-30 M-8,4 L-46,-8 M-8,8 L-34,10', '#6a63a8', 2.4),
    ),
    body: trunk(FEATHER, '#57528a', '#2b2840', path('M-20,-38 L20,-38 L16,-27 L-8,-24 L-18,-10Z', '#d9433f')),
    weapon: shortSword,
    weaponB: shortSword,
    ...limbs(FEATHER, '#d9433f', '#2b2840', GOLD),
  },
};

// ---- 金蟾巫祝 ----

const WART = '#d8b040';

/**
 * The head is built by hand because the eyes sit on either side of the skull in drawing order. The
 * eye at x 28 comes before the skull, whose edge there is near y -39, so its lower part is hidden;
 * the eye at x -4 comes after and stands whole in front. Pupils must follow both.
 */
export const TOAD: FighterPlan = {
  build: { ...TALL, hip: 32, neck: 28, scale: 1.2 },
  parts: {
    head: part(
      [-44, -84, 94, 96],
      path('M-12,-40 L-26,-76 L-6,-58 L2,-80 L10,-56 L22,-72 L16,-40Z', '#38b0c8') +
        oval(28, -40, 12, 12, WART) +
        oval(4, -18, 41, 26, WART) +
        oval(-4, -40, 13, 13, WART) +
        spots('#fff', [-2, -41, 9], [29, -41, 8]) +
        line('M-5,-41 L3,-41 M26,-41 L33,-41', '#2c1b2b', 4.4) +
        line('M-12,-16 C6,-6 28,-6 43,-18', '#2c1b2b', 3) +
        spots(darker(WART), [-26, -22, 4], [-20, -8, 3], [-30, -12, 2.4]),
    ),
    body: trunk(
      '#a62f3a',
      '#f6e8b0',
      '#7c3440',
      spots('#38b0c8', [-8, -24, 4], [2, -19, 4], [12, -19, 4], [20, -24, 4]),
    ),
    weapon: part(
      [-26, -104, 52, 134],
      box(-3, -64, 7, 90, 3, '#7b5136') +
        oval(0, -78, 21, 21, '#d9433f') +
        oval(0, -78, 15, 15, BONE) +
        line('M-7,-78 A7,7 0 1 1 0,-71 A3,3 0 1 1 1,-79', '#d9433f', 3),
    ),
    ...limbs(WART, '#38b0c8', '#a62f3a', WART),
  },
  manners: { atk: 'thrust' },
};

// ---- 铁臂山魈 ----

const APE_FUR = '#5c5046';
/**
 * The arm ends at y 26, just where the fist's oval begins (41 - 15). The iron band from 14 to 34
 * is drawn after both, and so hides that seam.
 */
const fist = (fur: string, iron: string) =>
  part(
    [-22, -16, 46, 76],
    path('M-12,-4 C-10,-15 11,-15 13,-4 L15,26 L-13,26Z', fur) +
      oval(1, 41, 16, 15, fur) +
      box(-17, 14, 36, 20, 5, iron) +
      spots(GOLD, [-8, 24, 3], [1, 24, 3], [10, 24, 3]),
  );

/**
 * The limbs are spread first so that the two fists below replace any arms among them; spread last,
 * they would win instead. The undefined given to eyes counts as an argument left out, so only the
 * height is set here.
 */
export const APE: FighterPlan = {
  build: { ...TALL, neck: 30, shoulder: [-4, 20, 28], scale: 1.35 },
  parts: {
    ...limbs(APE_FUR, STEEL, APE_FUR, '#3a322e'),
    head: head(
      APE_FUR,
      path('M-26,-30 L-38,-40 L-24,-46 L-24,-62 L-8,-56 L2,-72 L12,-54Z', APE_FUR) +
        path('M-4,0 L14,20 L28,-4Z', GOLD),
      path('M-6,-36 C6,-42 24,-42 33,-34 L36,-6 C28,8 4,8 -4,-6Z', '#5aa0e0') +
        eyes(undefined, -29) +
        path('M11,-26 L17,-26 L24,-8 L9,-8Z', '#e0483e', 'stroke-width="2"') +
        line('M0,-18 L6,-12 M31,-18 L26,-13', '#dff0ff', 2.4) +
        path('M4,-4 L30,-4 L26,7 L23,-1 L11,-1 L8,7Z', '#fff', 'stroke-width="2"'),
    ),
    body: trunk(APE_FUR, '#b8a48a', '#b8443c'),
    armF: fist(APE_FUR, '#9aa6b6'),
    armB: fist(darker(APE_FUR), '#737d8c'),
  },
};

// ---- 白额虎卫 ----

const TAWNY = '#f0923a';
/**
 * One ink and width for the stripes on head, trunk and tail.
 */
const stripes = (d: string) => line(d, '#3a2430', 3.6);

/**
 * Takes TALL as it is, scale 1.22 included. The strokes of 王 on the brow must follow their pale
 * disc, which reaches from y -55 to -31 and would otherwise cover them.
 */
export const TIGER: FighterPlan = {
  build: TALL,
  parts: {
    head: head(
      TAWNY,
      oval(-18, -52, 11, 11, TAWNY) + oval(21, -53, 10, 10, TAWNY) + spots(BONE, [-18, -54, 5], [22, -55, 5]),
      spots(BONE, [11, -43, 12]) +
        line('M4,-49 L18,-48 M5,-44 L17,-43 M3,-38 L19,-38 M11,-48 L11,-38', '#3a2430', 2.2) +
        stripes('M-27,-30 L-14,-27 M-26,-19 L-13,-18 M-22,-8 L-11,-10') +
        eyes('#8cf0a0', -26) +
        oval(19, -7, 18, 12, BONE) +
        path('M15,-17 L27,-17 L21,-10Z', '#d9536a', 'stroke-width="2"') +
        path('M10,-3 L13,7 L17,-3Z M25,-3 L28,7 L31,-3Z', '#fff', 'stroke-width="2"'),
    ),
    body: trunk(TAWNY, BONE, '#2f6b6b', stripes('M-23,-24 L-12,-22 M-26,-13 L-13,-12')),
    tail2: part(
      [-46, -52, 54, 62],
      limb('M2,2 C-34,6 -16,-30 -36,-42', TAWNY, 7) +
        stripes('M-16,-5 L-20,2 M-20,-18 L-27,-17 M-25,-35 L-30,-30'),
    ),
    weapon: claws(STEEL, 42),
    weaponB: claws('#9fb0c4', 42),
    ...limbs(TAWNY, '#2f6b6b', '#2f6b6b', TAWNY),
  },
};

// ---- 马面先锋 ----

const BAY = '#a8643c';

/**
 * The muzzle is laid down first, then its pale end, nostril, mouth and bridle, and the forelock
 * comes last so that it falls over the brow. The spear runs from -112 to 40 in a frame from -116
 * to 44, so a longer shaft or point needs a taller frame.
 */
export const HORSE: FighterPlan = {
  build: { ...TALL, neck: 38, scale: 1.28 },
  parts: {
    head: head(
      BAY,
      path('M0,-58 C-30,-70 -50,-30 -44,16 L-32,4 L-26,16 L-16,-4Z', '#30283c') +
        path('M-14,-50 L-14,-76 L2,-54Z M10,-54 L18,-76 L24,-48Z', BAY),
      path('M6,-22 L30,-34 C40,-24 54,-14 54,-2 C52,14 30,16 20,8 C10,2 4,-10 6,-22Z', BAY) +
        path('M34,-16 C44,-18 54,-12 54,-2 C52,14 32,16 26,10 C24,0 28,-10 34,-16Z', '#e8c8a8') +
        spots('#5a3630', [45, -5, 3.4]) +
        line('M30,7 L46,8', '#2c1b2b', 2.2) +
        line('M36,-21 L20,6 M26,-8 L-8,-10', '#d9433f', 3.6) +
        eyes('#fff', -33) +
        path('M-4,-56 C10,-64 24,-54 20,-42 C12,-48 4,-46 -4,-56Z', '#30283c'),
    ),
    body: trunk(BAY, STEEL, '#3f5f9a', oval(10, -18, 7, 7, GOLD)),
    tail2: part(
      [-36, -12, 44, 48],
      path('M4,-4 C-24,-14 -34,8 -30,30 L-20,22 L-14,30 C-14,14 -8,6 4,4Z', '#30283c'),
    ),
    weapon: part(
      [-16, -116, 32, 160],
      box(-3, -80, 6, 120, 3, '#6b3f3a') +
        path('M-11,-62 L0,-80 L11,-62 L4,-66 L0,-58 L-4,-66Z', '#e0483e', 'stroke-width="2"') +
        path('M0,-112 L9,-86 L0,-76 L-9,-86Z', STEEL) +
        shine('M0,-106 L5,-87 L0,-81Z', 0.7),
    ),
    ...limbs(BAY, STEEL, '#3f5f9a', '#30283c'),
  },
  manners: { atk: 'thrust' },
};
