/*
 * Describes two summoned things, a snake and a burning skull, as joints, parts and clips. A joint
 * may name a parent as its third value and then moves along with it, so a pose on the root carries
 * the whole thing. Joints count y upward while drawings count it downward: the neck is drawn up to
 * y -55, and the head's joint sits at 54 on it. A clip lists steps from 0 to 1, each with a pose
 * and sometimes the name of an easing.
 */
import { INK, line, oval, part, path, shade, shine, soft } from '../drawing';
import type { Step } from '../motion';
import type { ThingPlan } from '../thing';

// ---- 毒蛇: rises out of its coils and spits ----

const SCALES = '#6cc93f';
const BELLY = '#f1f7a8';
const SPOTS = '#7a3fa8';
/**
 * The ink goes below and 6 wider, so a rim of 3 shows on both sides: a coil of width 18 lies on a
 * line of 24. The group rounds the ends of both lines.
 */
const coil = (d: string, width: number): string =>
  `<g stroke-linecap="round">${line(d, INK, width + 6)}${line(d, SCALES, width)}</g>`;
/**
 * Flattening the coils is enough to hide the whole snake, since the neck hangs from them and the
 * tongue and the head from the neck. Coming starts with this pose and going ends with it.
 */
const IN_THE_GROUND = { coils: { wide: 0.2, high: 0 } };

/**
 * While idle, the head turns against the neck by the same 5, so it stays level as the neck sways.
 * The attack first leans back with the tongue drawn in, then swings the neck from 26 to -26 and
 * stretches the tongue to 1.3. The tongue's joint lies 26 to the right of the head's, inside the
 * snout, which reaches 32.
 */
export const SNAKE: ThingPlan = {
  joints: { coils: [0, 0], neck: [6, 22, 'coils'], tongue: [34, 52, 'neck'], head: [8, 54, 'neck'] },
  parts: {
    coils: part(
      [-62, -44, 110, 52],
      coil('M-30,-10 C-46,-10 -54,-18 -52,-34', 8) +
        coil('M-28,-9 C-14,-3 16,-3 32,-10', 18) +
        coil('M-20,-23 C-8,-17 12,-17 24,-24', 16) +
        soft([-20, -2, 18].map((x) => path(`M${x - 5},-5 l5,-5 l5,5 l-5,5Z`, SPOTS)).join('')),
    ),
    neck: part(
      [-32, -68, 60, 82],
      coil('M2,0 C16,-14 -18,-26 -12,-44 C-10,-52 -2,-55 6,-55', 16) +
        line('M8,0 C20,-18 -12,-28 -6,-43', BELLY, 5) +
        soft(path('M-19,-40 l4,-6 l4,6 l-4,6Z', SPOTS) + path('M-7,-19 l4,-5 l4,5 l-4,5Z', SPOTS)),
    ),
    tongue: part([-4, -10, 30, 20], line('M0,0 H14 M14,0 L22,-5 M14,0 L22,5', '#f0424a')),
    head: part(
      [-20, -22, 58, 42],
      path('M18,6 L21,16 L25,5Z', '#fff', 'stroke-width="2"') +
        path('M-14,0 C-16,-16 6,-20 20,-12 C30,-8 34,-2 32,2 C26,10 -10,16 -14,0Z', SCALES) +
        shine('M-8,-8 C-2,-15 10,-15 18,-10 C8,-12 0,-12 -8,-8Z') +
        oval(11, -5, 6, 5, '#ffe45c', 'stroke-width="2"') +
        soft(oval(12, -5, 1.6, 4.4, INK) + oval(27, -2, 1.4, 1.2, INK)),
    ),
  },
  clips: {
    come: [
      [0, IN_THE_GROUND],
      [0.6, { coils: { high: 1.2 }, neck: 14 }, 'settle'],
      [1, {}],
    ],
    idle: [
      [0, { neck: 5, head: -5, tongue: { wide: 0.1 } }],
      [0.5, { neck: -5, head: 5 }],
      [1, { neck: 5, head: -5, tongue: { wide: 0.1 } }],
    ],
    atk: [
      [0, {}],
      [0.22, { neck: 26, head: -12, tongue: { wide: 0.1 } }, 'settle'],
      [0.38, { neck: { turn: -26, high: 1.2 }, head: 24, tongue: { wide: 1.3 } }, 'strike'],
      [1, {}],
    ],
    out: [
      [0, {}],
      [1, IN_THE_GROUND, 'strike'],
    ],
  },
  shadow: 84,
};

// ---- 火骷髅: a skull that hops along in its own flame ----

const flicker = (hop: number, lean: number): readonly Step[] => [
  [0, { skull: -lean, flame: lean * 2 + 4 }],
  [0.25, { skull: { y: hop, turn: -lean }, flame: { turn: lean * 2 - 4, high: 1.15 }, jaw: { y: -5 } }],
  [0.5, { skull: -lean, flame: lean * 2 + 4 }],
  [0.75, { skull: { y: hop, turn: -lean }, flame: { turn: lean * 2 - 4, high: 1.2 }, jaw: { y: -5 } }],
  [1, { skull: -lean, flame: lean * 2 + 4 }],
];
const BONE = '#fff3dc';

/**
 * Jaw and flame hang from the skull, so its hops and its size carry them along. Moving is the idle
 * clip with a hop of 16 instead of 4 and a lean of 10: the skull turns by -10 and the flame swings
 * between 24 and 16. The attack swells the skull to 1.4, shrinks it to nothing at 0.15 and holds
 * that pose to the end, so nothing is left to see.
 */
export const FIRE_SKULL: ThingPlan = {
  joints: { skull: [0, 44], flame: [0, 0, 'skull'], jaw: [4, -18, 'skull'] },
  parts: {
    flame: part(
      [-44, -80, 88, 112],
      soft(
        path(
          'M-4,-76 C4,-58 18,-56 20,-40 C26,-44 28,-50 28,-56 C44,-34 44,-4 30,14 C16,30 -18,30 -32,12 C-44,-8 -40,-32 -30,-50 C-28,-42 -24,-38 -20,-38 C-20,-52 -8,-60 -4,-76Z',
          '#e2362c',
        ) + path('M-2,-56 C6,-40 34,-34 32,-6 C30,28 -32,28 -32,-6 C-32,-30 -8,-36 -2,-56Z', '#ffb43a'),
      ),
    ),
    jaw: part(
      [-18, -8, 36, 24],
      path('M-13,-4 H14 V7 Q0,15 -13,7Z', BONE) + line('M-4,-3 V5 M5,-3 V5', INK, 2),
    ),
    skull: part(
      [-30, -30, 62, 56],
      path(
        'M0,-25 C18,-25 27,-14 27,-2 C27,8 22,12 18,13 V19 H-10 V13 C-20,12 -25,6 -25,-2 C-25,-14 -17,-25 0,-25Z',
        BONE,
      ) +
        shade('M-25,-2 C-25,6 -20,12 -10,13 C-18,4 -18,-12 -12,-23 C-21,-18 -25,-11 -25,-2Z') +
        soft(path('M-11,-8 L2,-3 C2,8 -13,8 -11,-8Z', INK) + path('M22,-8 L9,-3 C9,8 24,8 22,-8Z', INK)) +
        soft(
          oval(-4, 0, 2.6, 2.6, '#ff9b2f') + oval(16, 0, 2.6, 2.6, '#ff9b2f') + path('M5,7 l3,6 h-6Z', INK),
        ),
    ),
  },
  clips: {
    idle: flicker(4, 0),
    move: flicker(16, 10),
    atk: [
      [0, { skull: { wide: 1.4, high: 1.4 }, jaw: { y: -10 } }],
      [0.15, { skull: { wide: 0, high: 0 } }, 'strike'],
      [1, { skull: { wide: 0, high: 0 } }],
    ],
  },
  shadow: 50,
};
