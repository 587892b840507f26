/*
 * Draws the lesser beasts as SVG shapes and gathers each into a plan for fighterForm. Every part
 * is drawn around its own joint at (0, 0), with y downwards, so a build and its drawings have to
 * fit each other. Shapes are joined as strings, and what comes later in a string is painted over
 * what came before. Small helpers supply the bodies, feet, legs, pincers and wool that several
 * parts share.
 */
import { box, line, oval, part, path, shade, shine } from '../drawing';
import type { FighterPlan } from '../fighter';
import { SPIT } from '../monsterMoves';
import { angryEye, BONE, BUILD, claws, darker, eyes, head, limb, limbs, spots, trunk } from './monsterParts';

// ---- 毒爆菇 and 孢子菇 ----

const STEM = '#f1e2c2';
/**
 * The mouth is added last and so lies over stem and eyes; it is the one thing in which the two
 * figures' stems differ.
 */
const stem = (mouth: string) =>
  part(
    [-30, -54, 62, 72],
    path('M-16,-50 C-26,-24 -28,4 -18,11 C-6,16 12,16 22,10 C30,0 26,-26 18,-50Z', STEM) +
      shade('M-16,-50 C-26,-24 -28,4 -18,11 L-8,14 C-16,-4 -14,-28 -8,-50Z') +
      angryEye(1, -22, '#fff') +
      angryEye(18, -22, '#fff') +
      mouth,
  );
/**
 * The sole is 22 below the joint, which is exactly the hip height of PUFFBALL. Change the one and
 * the foot floats or sinks unless the other follows.
 */
const foot = (color: string) =>
  part([-12, -4, 30, 30], path('M-6,0 L6,0 L6,13 C16,14 16,22 8,22 L-7,22Z', color));

/**
 * The legs share one shape, the back one darker, so that the two can be told apart as they cross.
 */
export const PUFFBALL: FighterPlan = {
  build: { ...BUILD, hip: 22, neck: 38 },
  parts: {
    body: stem(path('M2,-8 L6,-3 L10,-8 L14,-3 L18,-8 C18,4 2,4 2,-8Z', '#5a2438', 'stroke-width="2"')),
    head: part(
      [-52, -66, 106, 80],
      limb('M2,-42 C0,-52 8,-52 8,-58', '#6b4230', 3) +
        spots('#ffd75a', [9, -59, 6]) +
        path('M-47,0 C-46,-54 48,-58 49,0 C30,10 -28,10 -47,0Z', '#e0483e') +
        shade('M-47,0 C-46,-20 -36,-34 -20,-39 C-32,-24 -32,-8 -26,6Z') +
        spots('#fff3dc', [-22, -18, 8], [6, -28, 9], [30, -12, 7], [2, -6, 5]),
    ),
    legF: foot(STEM),
    legB: foot(darker(STEM)),
  },
};

/**
 * Has no legs among its parts, so its walk shows just in the lean and bob of the rest. SPIT
 * replaces the usual downward cut, as there is no weapon here to cut with.
 */
export const SPORE_CAP: FighterPlan = {
  build: { ...BUILD, hip: 20, neck: 40 },
  parts: {
    tail2: part(
      [-52, -26, 122, 52],
      path(
        'M18,20 C-10,24 -40,10 -46,-10 C-20,-14 4,0 18,14 C34,-2 52,-8 66,-4 C58,14 40,24 18,20Z',
        '#4f9a4a',
      ),
    ),
    body: stem(box(12, -13, 17, 15, 5, STEM) + oval(27, -5.5, 3, 7, '#5a2438')),
    head: part(
      [-46, -76, 94, 90],
      path('M-41,2 C-24,-16 -22,-64 2,-71 C26,-64 26,-16 43,2 C24,11 -22,11 -41,2Z', '#8a55c8') +
        shade('M-41,2 C-24,-16 -22,-64 2,-71 C-10,-50 -12,-16 -22,7Z') +
        spots('#b8f56a', [-8, -18, 7], [8, -44, 6], [19, -10, 6], [-5, -52, 3]),
    ),
  },
  manners: { atk: SPIT },
};

// ---- 毒囊蛛 and 紫尾毒蝎 ----

/** Several legs on one joint, which reach the ground 28 below it. */
const crawlers = (color: string, ...feet: readonly number[]) =>
  part(
    [-66, -26, 132, 62],
    feet.map((x) => limb(`M${x / 5},0 L${x * 0.68},-14 L${x},27`, color, 4)).join(''),
  );

/**
 * The eight legs are two pictures of four, each swinging as one around a joint near the middle. A
 * foot at -50 is drawn from (-10, 0) over a knee at (-34, -14) to (-50, 27), and the hip of 28
 * puts it on the ground. The hind body is tail2, so it lies behind everything and sways with the
 * clips.
 */
export const SPIDER: FighterPlan = {
  build: { ...BUILD, hip: 28, neck: 2, legs: [4, -4], tail2: [-10, 6] },
  parts: {
    tail2: part(
      [-66, -62, 82, 76],
      oval(-25, -24, 36, 33, '#54406e') +
        path('M-44,-44 L-14,-48 L-26,-28 L-10,-10 L-42,-6 L-32,-26Z', '#a2e43c', 'stroke-width="2"') +
        shine('M-54,-34 C-50,-48 -40,-53 -30,-54 C-42,-48 -48,-42 -54,-34Z'),
    ),
    head: part(
      [-12, -36, 64, 68],
      path('M22,8 L26,27 L32,8Z M34,6 L42,23 L43,2Z', BONE, 'stroke-width="2.4"') +
        oval(20, -9, 26, 22, '#6c5490') +
        spots('#ff5a4a', [20, -8, 6], [37, -9, 5], [14, -20, 3], [26, -22, 3], [36, -19, 2.4]),
    ),
    legF: crawlers('#6c5490', -50, -20, 30, 54),
    legB: crawlers('#42325a', -58, -34, 16, 44),
  },
  manners: { atk: SPIT },
};

const CHITIN = '#b8553f';
/** Arms hang down, so a pincer is drawn turned to the front. */
const pincer = (color: string, turn: number) =>
  part(
    [-12, -34, 82, 96],
    `<g transform="rotate(${-turn})">${limb('M0,0 L0,24', color, 8)}${path('M0,18 C-22,24 -20,52 -5,62 L-2,40 L4,40 L7,58 C22,48 22,24 0,18Z', color)}</g>`,
  );

/**
 * The back shoulder, at 34, lies further forward than the front one at 14, so both pincers reach
 * ahead. Turned by 36 a pincer hangs slanting forward, and by 100 it points a little above level.
 * The five rings of the tail are painted from the root up, then the sting and its bulb cover the
 * last one. Attacking with thrust pushes the front pincer out.
 */
export const SCORPION: FighterPlan = {
  build: { ...BUILD, hip: 28, neck: 6, shoulder: [14, 34, 0], legs: [-6, -10], tail2: [-30, 8], scale: 1.25 },
  parts: {
    tail2: part(
      [-44, -110, 106, 126],
      [
        [-6, -2],
        [-20, -18],
        [-26, -38],
        [-22, -58],
        [-10, -76],
      ]
        .map(([x, y]) => oval(x, y, 13, 13, CHITIN))
        .join('') +
        path('M24,-98 C42,-98 54,-84 57,-66 C48,-76 38,-80 26,-78Z', BONE) +
        oval(13, -87, 19, 16, '#8a4fc0') +
        shine('M2,-92 C8,-100 20,-99 25,-94 C16,-96 8,-95 2,-92Z', 0.6),
    ),
    body: part(
      [-48, -34, 84, 52],
      oval(-8, -8, 37, 22, CHITIN) + line('M-28,-25 Q-20,-8 -28,9 M-12,-29 Q-3,-8 -12,13', darker(CHITIN), 3),
    ),
    head: part(
      [-6, -48, 62, 60],
      path('M8,-26 L6,-43 L22,-30 L32,-43 L36,-26Z', '#8a4fc0') +
        oval(25, -12, 25, 20, '#cf6a4c') +
        angryEye(22, -15, '#b8f56a') +
        angryEye(40, -15, '#b8f56a'),
    ),
    armF: pincer('#cf6a4c', 36),
    armB: pincer(darker(CHITIN), 100),
    legF: crawlers(CHITIN, -44, -16, 22),
    legB: crawlers(darker(CHITIN), -54, -28, 38),
  },
  manners: { atk: 'thrust' },
};

// ---- 铁钳蟹 ----

const SHELL = '#d8603c';

/**
 * The shell is the body, and the head is no more than the eyes on their stalks. They sway when tou
 * turns, while the mouth, drawn on the shell, stays where it is.
 */
export const CRAB: FighterPlan = {
  build: { ...BUILD, hip: 30, neck: 8, shoulder: [26, 34, 4], legs: [-2, -8], scale: 1.1 },
  parts: {
    body: part(
      [-58, -50, 116, 72],
      path('M-52,-6 C-54,-44 50,-48 54,-8 C46,18 -44,18 -52,-6Z', SHELL) +
        path('M-40,4 C-20,16 24,16 44,2 C34,16 -26,18 -40,4Z', BONE, 'stroke-width="2"') +
        shade('M-52,-6 C-53,-28 -34,-36 -18,-38 C-36,-26 -38,-4 -26,9 C-40,7 -50,2 -52,-6Z') +
        spots('#f0906a', [-16, -24, 7], [6, -30, 5], [-30, -12, 4]) +
        line('M12,-8 Q24,0 38,-10', '#2c1b2b', 3.4),
    ),
    head: part(
      [-6, -66, 56, 50],
      limb('M10,-22 L8,-42 M30,-22 L34,-42', SHELL, 4) +
        spots('#fff', [8, -48, 9], [35, -48, 9]) +
        angryEye(9, -47, '#fff') +
        angryEye(36, -47, '#fff'),
    ),
    armF: pincer('#e8743c', 40),
    armB: pincer(darker(SHELL), 96),
    legF: crawlers(SHELL, -50, -26, 20),
    legB: crawlers(darker(SHELL), -58, -36, 34),
  },
  manners: { atk: 'thrust' },
};

// ---- 灰鬃狼 ----

const PELT = '#8791a6';

/**
 * The claws take the place of the weapon at the grip, so clips made for a blade swing them without
 * poses of their own. On the muzzle the order counts: nose, line of the mouth and teeth have to
 * come after the fur they lie on.
 */
export const WOLF: FighterPlan = {
  build: BUILD,
  parts: {
    head: head(
      PELT,
      path('M-24,-40 L-24,-76 L0,-52Z M6,-52 L18,-76 L28,-42Z', PELT) +
        path('M-22,-34 L-42,-20 L-30,-16 L-40,-2 L-14,2Z', '#dfe4ee'),
      eyes() +
        path('M8,-18 C20,-24 44,-20 52,-14 C50,-2 34,6 16,5 C8,2 4,-8 8,-18Z', '#dfe4ee') +
        oval(50, -15, 5, 4, '#2c1b2b') +
        line('M16,-5 L44,-4', '#2c1b2b', 2.4) +
        path('M22,-5 L25,4 L29,-5Z M34,-4 L37,4 L40,-4Z', '#fff', 'stroke-width="1.8"'),
    ),
    body: trunk(PELT, '#dfe4ee', '#6b4436'),
    tail2: part(
      [-50, -40, 58, 52],
      path('M4,-4 C-10,-8 -20,-30 -44,-35 C-46,-10 -28,12 2,6Z', PELT) +
        path('M-44,-35 L-26,-26 L-34,-22 L-32,-14 L-41,-16Z', '#fff'),
    ),
    weapon: claws(BONE, 24),
    ...limbs(PELT, '#6b4436', '#6d7688', '#dfe4ee'),
  },
};

// ---- 蛮角羊 ----

const WOOL = '#f3ead8';
const FACE = '#5f4a52';
/**
 * Paints all tufts first and then a smaller patch on each. Where two tufts overlap, as those 16
 * apart on the brow do, the patches cover the rims between them, and the wool reads as one cloud.
 * Doing it tuft by tuft would leave the rims of later tufts visible.
 */
const fleece = (...tufts: readonly (readonly number[])[]) =>
  tufts.map(([x, y]) => oval(x, y, 13, 12, WOOL)).join('') +
  spots(WOOL, ...tufts.map(([x, y]) => [x, y, 11.5] as const));

/**
 * One horn is painted after the wool of the brow, so it curls over it, while the other belongs to
 * the shapes passed before. In the body the large patch of radius 24 fills the hole inside the
 * ring of tufts.
 */
export const RAM: FighterPlan = {
  build: BUILD,
  parts: {
    head: head(
      FACE,
      limb('M16,-50 C30,-68 46,-52 38,-38', '#b58a44', 10),
      eyes('#ff8a4a') +
        oval(26, -8, 16, 12, '#9a7f84') +
        line('M30,-13 L34,-8 L38,-13 M34,-8 L33,-2', '#2c1b2b', 2.4) +
        fleece([-8, -52], [8, -55], [20, -49]) +
        limb('M-8,-46 C-30,-66 -52,-40 -38,-20 C-28,-10 -14,-20 -22,-30', '#e0b25c', 12) +
        line('M-24,-58 L-22,-48 M-42,-48 L-34,-42 M-46,-28 L-36,-29', '#9a6b3f', 2.4),
    ),
    body: part(
      [-40, -48, 82, 68],
      fleece([-14, -30], [14, -30], [-24, -14], [24, -14], [-16, 2], [2, 5], [18, 1]) +
        spots(WOOL, [0, -14, 24]),
    ),
    ...limbs(FACE, WOOL, FACE, '#2f2630'),
  },
  manners: { atk: 'thrust' },
};
