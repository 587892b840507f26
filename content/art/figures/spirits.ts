/*
 * Describes five monsters as plans: a build that places the joints, SVG parts drawn around those
 * joints, and sometimes manners that replace a motion. The plans start from the shared build and
 * override what differs, such as the hip or the root of tail2. Small makers take colours, so a
 * front limb and its darker twin behind share one shape. Inside a part the strings are joined from
 * back to front, and the four numbers before them are left, top, width and height of its box.
 */
import { box, line, oval, part, path, shade, shine, soft } from '../drawing';
import type { FighterPlan } from '../fighter';
import { at } from '../fighterClips';
import type { Step } from '../motion';
import { BONE, BUILD, darker, eyes, GOLD, head, limb, limbs, STEEL, spots, trunk } from './monsterParts';

// ---- 雪团精 ----

const SNOW = '#f0f7ff';
/**
 * The twig hangs from its joint at (0,0) down to (2,30), with two fingers branching off at (2,22).
 * The box reaches down to y 42, which leaves room below the fingertips at 34 for the thick stroke.
 */
const stick = (color: string) =>
  part([-14, -8, 30, 50], limb('M0,0 L2,30 M2,22 L-8,34 M2,22 L11,34', color, 4));
/**
 * The sole lies 22 below the joint, close to the hip of 24 in the build that uses it. A longer
 * boot needs a higher hip.
 */
const boot = (color: string) =>
  part([-14, -8, 34, 34], path('M-8,-4 L8,-4 L8,9 C16,10 18,20 12,22 L-9,22Z', color));

/**
 * The overrides follow the spread, or the shared values would win. In the head the brim is drawn
 * before the crown of the hat, whose lower edge at y -38 then lies on top of it. The body is a
 * ball of radius 32 around y -19, so it spans -51 to 13 and fits the box from -56 to 18.
 */
export const SNOWBALL: FighterPlan = {
  build: { ...BUILD, hip: 24, neck: 30, shoulder: [22, -20, 24], legs: [10, -10] },
  parts: {
    head: part(
      [-36, -62, 80, 72],
      oval(2, -18, 26, 24, SNOW) +
        shade('M-24,-18 C-24,-2 -10,6 2,6 C-10,-2 -14,-18 -10,-38 C-18,-34 -24,-28 -24,-18Z', 0.1) +
        eyes('#5ac8ff', -23) +
        path('M14,-16 L40,-10 L14,-8Z', '#ff8a3a') +
        line('M0,-2 L6,1 L12,0 L18,1', '#4c6a8c', 3) +
        path('M-24,-34 C-14,-42 18,-44 28,-34 L24,-30 L-20,-30Z', '#6a5cb0') +
        path('M-14,-38 L-8,-60 L18,-58 L20,-38Z', '#8074c8'),
    ),
    body: part(
      [-36, -56, 74, 74],
      oval(0, -19, 32, 32, SNOW) +
        shade('M-32,-19 C-32,2 -14,13 0,13 C-16,2 -22,-20 -14,-47 C-26,-42 -32,-32 -32,-19Z', 0.1) +
        path('M-24,-40 C-8,-32 12,-32 26,-40 L28,-30 C12,-22 -10,-22 -27,-30Z', '#e0564a') +
        spots('#4c6a8c', [10, -14, 4], [11, -2, 4]) +
        line('M-16,0 Q-8,7 2,6', '#c0d8ee', 4),
    ),
    armF: stick('#8a5a3c'),
    armB: stick('#6b4430'),
    legF: boot('#7a5136'),
    legB: boot('#5f3c2a'),
  },
};

// ---- 冰晶蝠 ----

const FROST = '#6a8fd8';
/**
 * Odd steps, at 0.25 and 0.75, squash tail2 to 0.45 of its height and shift bip by 7, and even
 * steps stretch the wings to 1.1. That makes two beats in one round, and since the first and the
 * last pose are equal, the loop closes without a jump.
 */
const BEATING: readonly Step[] = [0, 0.25, 0.5, 0.75, 1].map((share, i) => [
  share,
  at(i % 2 ? { tail2: { high: 0.45, wide: 1.08 }, bip: { y: 7 } } : { tail2: { high: 1.1 } }),
]);
/** Spreads to the left of its root. */
const wing =
  path('M0,6 L-22,-42 L-74,-46 Q-58,-26 -70,-4 Q-50,-8 -46,14 Q-28,2 -18,22 Q-10,10 0,14Z', '#4a62b0') +
  line('M-22,-42 L-69,-5 M-22,-42 L-45,12 M-22,-42 L-18,20', '#a8dcff', 2.2) +
  limb('M0,4 L-22,-42 L-72,-45', '#c9f4ff', 3);

/**
 * Both wings sit in the single part tail2, so one change of its height beats them together. The
 * right wing is the left one mirrored by the negative scale: its tip at x -74 lands at 10 + 0.9 *
 * 74 = 76.6, while the left tip lands at -82. Both stay inside the box from -92 to 84. Standing
 * still and moving share one clip, so the wings beat in both.
 */
export const ICE_BAT: FighterPlan = {
  build: { ...BUILD, hip: 46, neck: 14, tail2: [0, 16] },
  parts: {
    tail2: part(
      [-92, -64, 176, 96],
      `<g transform="translate(10 0) scale(-.9 .95)">${wing}</g><g transform="translate(-8 0)">${wing}</g>`,
    ),
    body: part(
      [-26, -30, 54, 54],
      path('M-20,-18 C-22,4 -8,18 0,20 C10,18 24,4 20,-18Z', FROST) +
        path('M-4,-14 C-6,2 2,14 6,14 C14,10 18,-2 16,-14Z', '#dff4ff', 'stroke="none"') +
        path('M-10,16 L-12,24 L-4,18Z M8,16 L12,24 L14,14Z', '#c9f4ff', 'stroke-width="2"'),
    ),
    head: head(
      FROST,
      path('M-26,-36 L-38,-82 L-4,-54Z M8,-54 L28,-84 L32,-36Z', FROST) +
        soft(path('M-24,-44 L-32,-70 L-12,-53Z M16,-54 L25,-72 L27,-44Z', '#a8dcff')),
      eyes('#ff5a7a', -28) +
        oval(18, -12, 6, 4, '#3a4a80') +
        path('M4,-4 C12,0 26,0 32,-6 L28,6 L24,0 L14,1 L10,9 L6,0Z', '#fff', 'stroke-width="2"'),
    ),
  },
  manners: { idle: BEATING, move: BEATING },
};

// ---- 焰灵 ----

const CINDER = '#6a3440';

/**
 * The flames on the head are two nested shapes, a large orange one and a paler one drawn over it.
 * The spread of limbs adds the arms and legs, and as it comes last it would replace a part of the
 * same name written above it. The attack is given by name here, not as steps.
 */
export const FIRE_IMP: FighterPlan = {
  build: { ...BUILD, tail2: [-16, 4] },
  parts: {
    tail2: part(
      [-50, -46, 58, 60],
      path('M6,4 C-14,8 -30,-2 -32,-20 L-44,-14 L-36,-42 L-16,-26 L-26,-22 C-22,-10 -8,-8 6,-6Z', '#ff8a2a'),
    ),
    head: head(
      CINDER,
      path(
        'M-28,-22 C-50,-34 -40,-56 -46,-72 C-30,-66 -28,-60 -22,-56 C-24,-76 -8,-82 -6,-96 C6,-84 8,-74 12,-66 C18,-76 24,-78 28,-88 C38,-66 40,-46 32,-26Z',
        '#ff8a2a',
      ) +
        soft(
          path(
            'M-20,-40 C-30,-46 -28,-54 -32,-60 C-18,-56 -16,-50 -12,-48 C-12,-66 -2,-70 0,-80 C6,-64 10,-60 14,-54 C20,-62 24,-62 26,-70 C30,-56 30,-46 26,-36Z',
            '#ffe08a',
          ),
        ),
      eyes('#ffe08a') + path('M2,-12 L10,-8 L16,-12 L22,-8 L30,-13 C28,2 8,4 2,-12Z', '#ffb03a'),
    ),
    body: trunk(CINDER, '#ff8a2a', '#40283a', line('M-20,-24 L-12,-18 L-16,-10', '#ff8a2a', 3)),
    ...limbs(CINDER, '#ff8a2a', '#40283a', CINDER),
  },
  manners: { atk: 'toss' },
};

// ---- 白骨卒 ----

const boneLimb = (color: string, band: string) =>
  part(
    [-16, -12, 34, 54],
    limb('M0,-2 L0,26', color, 6) +
      oval(0, -3, 7, 6, color) +
      oval(1, 29, 8, 7, color) +
      path('M-7,12 L8,12 L8,20 L-7,20Z', band),
  );
/**
 * The shoe starts at y 19, above the end of the bone at 22, and is drawn later, so it covers the
 * ankle.
 */
const shin = (color: string, shoe: string) =>
  part(
    [-14, -8, 36, 46],
    limb('M0,-2 L0,22', color, 6) + path('M-9,19 L8,19 C10,24 17,26 17,31 C17,34 14,34 10,34 L-10,34Z', shoe),
  );
/** A skull's face: dark sockets with a light in each. */
export const skullFace = (light: string): string =>
  soft(
    oval(5, -26, 9, 10, '#2c1b2b') +
      oval(25, -26, 7, 9, '#2c1b2b') +
      oval(7, -25, 3.6, 4, light) +
      oval(26, -25, 3.2, 3.6, light),
  ) +
  path('M14,-15 L18,-15 L16,-10Z', '#2c1b2b', 'stroke="none"') +
  path('M0,-8 L30,-10 L28,6 L4,7Z', BONE, 'stroke-width="2.4"') +
  line('M8,-8 L9,6 M15,-9 L16,6 M22,-9 L22,5', '#2c1b2b', 2);
/**
 * The spine comes first so that the ribs cross over it. Each rib starts 2 further in on both sides
 * than the one above: the first runs from x -18 to 20, the second from -16 to 18, the third from
 * -14 to 16. The bend lies 10 below the left end.
 */
export const ribcage = (bone: string): string =>
  line('M0,-36 L0,8', bone, 7) +
  [-30, -20, -10]
    .map((y, i) => limb(`M${-18 + 2 * i},${y - 2} Q2,${y + 8} ${20 - 2 * i},${y - 3}`, bone, 4))
    .join('');

/**
 * The limbs behind get a darkened bone colour, which sets them apart from the equal ones in front.
 * The red band follows the face in the string and so lies over the forehead, and the rag covers
 * the lower end of the spine. The weapon is drawn around its grip: the handle lies at the origin
 * and the blade rises to y -80.
 */
export const SKELETON: FighterPlan = {
  build: BUILD,
  parts: {
    head: head(
      BONE,
      '',
      skullFace('#8cf0c0') +
        path('M-30,-34 C-10,-44 16,-46 32,-38 L32,-30 C14,-36 -8,-36 -29,-25Z', '#a8343c') +
        line('M-20,-48 L-14,-40 L-18,-34', '#b8a888', 2.4),
    ),
    tail: part(
      [-34, -10, 40, 40],
      path('M4,-4 C-10,-8 -20,2 -30,0 L-22,8 L-28,18 C-14,18 -4,8 4,4Z', '#a8343c'),
    ),
    body: part(
      [-30, -42, 62, 60],
      ribcage(BONE) + path('M-20,-2 C-8,4 10,4 22,-2 L18,12 L10,8 L2,14 L-8,8 L-16,12Z', '#5a4a58'),
    ),
    armF: boneLimb(BONE, '#8a5a3c'),
    armB: boneLimb(darker(BONE), '#6b4430'),
    legF: shin(BONE, '#5a4a58'),
    legB: shin(darker(BONE), '#443844'),
    weapon: part(
      [-16, -84, 34, 102],
      path('M-6,-12 L-8,-58 C-8,-72 2,-80 14,-80 C8,-66 8,-40 7,-12Z', '#a8b4b8') +
        soft(spots('#b8743c', [0, -40, 3], [3, -56, 2.4], [-3, -26, 2.4])) +
        box(-11, -14, 24, 6, 2, '#8a5a3c') +
        box(-4, -8, 8, 22, 3, '#5a3630'),
    ),
  },
};

// ---- 魔殿卫 ----

const MAIL = '#4a3c68';

/**
 * The pole reaches from y -84 to 40, so the joint of the weapon lies partway along it and not at
 * its end. The gold collar has to be the last shape, because it hides where pole and blades meet.
 * The cape takes the slot tail2, whose root this build sets itself.
 */
export const DEMON_GUARD: FighterPlan = {
  build: { ...BUILD, neck: 36, shoulder: [15, -17, 24], tail2: [-14, 30], scale: 1.3 },
  parts: {
    tail2: part(
      [-46, -14, 62, 78],
      path('M14,-8 C-10,-12 -30,10 -40,54 L-28,46 L-22,56 L-12,44 L-4,52 L6,34Z', '#8a2c44') +
        shade('M4,-8 C-10,-6 -30,14 -40,54 L-30,47 C-26,24 -10,8 8,0Z'),
    ),
    head: head(
      MAIL,
      path(
        'M-22,-38 C-46,-44 -50,-66 -38,-84 C-36,-66 -26,-58 -10,-52Z M24,-40 C46,-46 50,-68 40,-84 C38,-68 30,-58 14,-53Z',
        BONE,
      ),
      path('M-6,-34 L34,-34 L33,-18 L-2,-16Z', '#1f1830') +
        soft(path('M4,-30 L14,-25 L4,-22Z M30,-30 L20,-25 L30,-22Z', '#ff5a4a')) +
        path('M8,-16 L24,-16 L16,8Z', GOLD) +
        line('M12,-54 L14,-34', GOLD, 5) +
        shine('M-14,-46 C-8,-51 2,-52 8,-51 C0,-48 -8,-44 -12,-38Z', 0.4),
    ),
    body: trunk(
      MAIL,
      '#6a5890',
      '#2c2240',
      path('M-18,-36 L16,-36 L20,-22 L0,-14 L-20,-22Z', GOLD) + oval(2, -26, 5, 5, '#ff5a4a'),
    ),
    weapon: part(
      [-34, -122, 68, 166],
      box(-3, -84, 7, 124, 3, '#3a2630') +
        path('M2,-118 L9,-90 L-5,-90Z', STEEL) +
        path('M4,-92 C24,-98 32,-84 30,-66 C22,-74 14,-74 4,-70Z', STEEL) +
        path('M0,-92 C-20,-98 -30,-84 -28,-66 C-18,-74 -10,-74 0,-70Z', '#aab8c8') +
        box(-6, -92, 13, 24, 3, GOLD),
    ),
    ...limbs(MAIL, GOLD, '#2c2240', '#1f1830'),
  },
  manners: { atk: 'spin' },
};
