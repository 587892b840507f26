/*
 * Builds the plans of a chest, two portals and two animals from SVG parts and stepped clips. The
 * chest and the portals come from functions that take colours, so variants share shapes, joints
 * and motion; the pig reuses the sheep's plan with other drawings. In a pose a plain number is a
 * turn, and a size of 0 hides a part.
 */
import { box, line, oval, part, path, shade, shine, soft } from '../drawing';
import type { Step } from '../motion';
import type { ThingPlan } from '../thing';

// ---- 宝箱 ----

const CLOSED: readonly Step[] = [[0, { lid: 0, gleam: { wide: 0, high: 0 } }]];
/**
 * The chest ducks before the lid flies up. The lid swings too far, to 72, falls back to 62 and
 * rests at 64. The gleam keeps size 0 until 0.2, so no light shows while the lid is shut. The last
 * pose stays open, which makes this a clip to play once, not a loop.
 */
const OPENED: readonly Step[] = [
  [0, { lid: 0, chest: 0, gleam: { wide: 0, high: 0 } }],
  [0.2, { lid: 0, chest: { high: 0.88, wide: 1.06 }, gleam: { wide: 0, high: 0 } }],
  [0.45, { lid: 72, chest: { high: 1.08 }, gleam: { wide: 1.2, high: 1.3 } }, 'settle'],
  [0.7, { lid: 62, chest: 0, gleam: { wide: 1, high: 1 } }],
  [1, { lid: 64, chest: 0, gleam: { wide: 1, high: 1 } }],
];
/**
 * The lid turns around its left end. Its joint lies at x -38 and its drawing runs from -2 to 78,
 * so when shut it spans -40 to 40, just the width of the chest. Moving the joint means redrawing
 * the lid by the same amount. Gleam and lid hang from the chest and are squashed with it.
 */
export const chestOf = (wood: string, metal: string): ThingPlan => ({
  joints: { chest: [0, 0], gleam: [0, 40, 'chest'], lid: [-38, 36, 'chest'] },
  parts: {
    gleam: part(
      [-44, -62, 88, 66],
      soft(
        path('M-30,0 L-40,-48 L-14,-30 L0,-60 L14,-30 L40,-48 L30,0Z', '#fff2a8', 'opacity=".85"') +
          path('M-18,0 L-20,-30 L0,-44 L20,-30 L18,0Z', '#fff'),
      ),
    ),
    chest: part(
      [-46, -42, 92, 48],
      box(-40, -38, 80, 40, 6, wood) +
        shade('M-40,-14 L40,-14 L40,2 L-40,2Z') +
        path('M-40,-38 L-30,-38 L-30,2 L-40,2Z M30,-38 L40,-38 L40,2 L30,2Z', metal) +
        line('M-28,-18 L28,-18', '#5a3324', 2.4) +
        box(-9, -34, 18, 18, 5, metal) +
        soft(oval(0, -26, 3, 3.6, '#3a2018')),
    ),
    lid: part(
      [-6, -32, 92, 40],
      path('M-2,2 C-2,-18 8,-28 22,-28 L54,-28 C68,-28 78,-18 78,2Z', wood) +
        shine('M6,-10 C10,-20 16,-23 24,-23 L50,-23 C30,-20 16,-18 10,-6Z', 0.3) +
        path(
          'M-2,2 C-2,-10 2,-20 8,-24 L16,-27 C10,-18 8,-8 8,2Z M78,2 C78,-10 74,-20 68,-24 L60,-27 C66,-18 68,-8 68,2Z',
          metal,
        ),
    ),
  },
  clips: { idle: CLOSED, open: OPENED },
  shadow: 104,
});
export const TREASURE_BOX = chestOf('#a8623a', '#f5c04a');

// ---- 传送门 ----

const turning: readonly Step[] = [
  [0, { whirl: { turn: 0 }, core: { wide: 1, high: 1 } }],
  [0.5, { whirl: { turn: 180 }, core: { wide: 1.12, high: 1.08 } }, 'even'],
  [1, { whirl: { turn: 360 }, core: { wide: 1, high: 1 } }, 'even'],
];
/**
 * It ends at a turn of 360, which looks the same as the 0 at which the endless turning begins, so
 * one clip can follow the other without a jump.
 */
const opening: readonly Step[] = [
  [0, { whirl: { wide: 0.1, high: 0.1 }, core: { wide: 0.1, high: 0.1 } }],
  [0.6, { whirl: { turn: 200, wide: 1.15, high: 1.1 }, core: { wide: 1.2, high: 1.15 } }, 'settle'],
  [1, { whirl: { turn: 360 }, core: {} }],
];
/**
 * Gives the drawings alone; joints and clips are added by the function below. The core is an
 * ellipse 84 high to either side of its joint at 92, so it fills the heights from 8 to 176 under
 * an arch that opens up to 190. Its half width of 50 is slightly more than the opening there, so
 * no gap shows beside the frame.
 */
const portal = (light: string, middle: string, dark: string): ThingPlan['parts'] => ({
  frame: part(
    [-86, -228, 172, 236],
    path(
      'M-80,2 L-72,-120 C-70,-200 -40,-222 0,-222 C40,-222 70,-200 72,-120 L80,2 L52,2 L46,-116 C44,-168 26,-190 0,-190 C-26,-190 -44,-168 -46,-116 L-52,2Z',
      '#6d7687',
    ) +
      shade('M-80,2 L-72,-120 C-70,-190 -48,-216 -16,-221 C-44,-206 -58,-180 -60,-118 L-64,2Z') +
      line('M-70,-70 L-52,-66 M70,-70 L52,-66 M-62,-150 L-46,-140 M62,-150 L46,-140', '#4c5363', 3) +
      oval(0, -206, 11, 11, middle) +
      soft(oval(-2, -209, 4, 4, '#fff')),
  ),
  core: part(
    [-54, -88, 108, 176],
    soft(
      oval(0, 0, 50, 84, dark) +
        oval(0, 0, 42, 74, middle, 'opacity=".8"') +
        oval(0, 0, 24, 46, light, 'opacity=".7"'),
    ),
  ),
  whirl: part(
    [-46, -46, 92, 92],
    line(
      'M0,0 C14,-22 40,-14 38,12 M0,0 C-14,22 -40,14 -38,-12 M0,0 C22,14 14,40 -12,38 M0,0 C-22,-14 -14,-40 12,-38',
      light,
      6,
    ),
  ),
});
/**
 * Lists the parts anew with the frame last, so that it covers the rim of the core. The exclamation
 * marks rest on the caller passing all three parts, since the type does not promise them. Both
 * clips are entered twice, under the plain name and under one with the prefix, such as
 * blue_chuxian for the opening.
 */
const door = (clips: string, { core, whirl, frame }: ThingPlan['parts']): ThingPlan => ({
  joints: { core: [0, 92], whirl: [0, 92], frame: [0, 0] },
  parts: { core: core!, whirl: whirl!, frame: frame! },
  clips: { idle: turning, open: opening, [`${clips}_chuxian`]: opening, [`${clips}_xunhuan`]: turning },
  shadow: 190,
});
export const DOOR = door('blue', portal('#e8fbff', '#59c8ff', '#1f4fa8'));
export const BOSS_DOOR = door('purple', portal('#fbe8ff', '#c06bff', '#54208f'));

// ---- 小羊: what enemies are turned into ----

export const SHEEP: ThingPlan = {
  joints: { legs: [0, 0], body: [0, 30], head: [26, 10, 'body'] },
  parts: {
    legs: part(
      [-26, -24, 54, 28],
      line('M-14,-20 L-14,0 M-2,-20 L-2,0 M10,-20 L10,0 M20,-20 L20,0', '#3a2a35', 8),
    ),
    body: part(
      [-38, -30, 78, 60],
      path(
        'M-28,14 C-42,6 -38,-14 -24,-14 C-22,-28 -2,-30 4,-20 C16,-30 32,-20 28,-8 C40,-2 36,16 24,16 C16,26 -2,26 -6,18 C-14,26 -26,24 -28,14Z',
        '#fffaf0',
      ) + shade('M-28,14 C-42,6 -38,-14 -24,-14 C-30,0 -16,12 4,14 L-6,18 C-14,26 -26,24 -28,14Z', 0.12),
    ),
    head: part(
      [-18, -24, 44, 44],
      oval(4, 0, 15, 17, '#4a3644') +
        soft(oval(9, -3, 3.4, 4.4, '#fff') + oval(10, -2, 1.8, 2.8, '#1d1026')) +
        oval(2, -15, 11, 7, '#fffaf0') +
        path('M-9,-6 L-18,0 L-8,4Z', '#4a3644'),
    ),
  },
  clips: {
    idle: [
      [0, { head: 0 }],
      [0.5, { head: -14, body: { high: 1.04 } }],
      [1, { head: 0 }],
    ],
    move: [
      [0, { body: 0, legs: 0 }],
      [0.25, { body: { y: 12, turn: 6 }, legs: { y: 8, wide: 1.2 }, head: 8 }],
      [0.5, { body: 0, legs: { wide: 0.8 } }],
      [0.75, { body: { y: 12, turn: -4 }, legs: { y: 8, wide: 1.2 }, head: -6 }],
      [1, { body: 0, legs: 0 }],
    ],
  },
  shadow: 64,
};

/**
 * Joints, clips and shadow are the sheep's, so a change to its hop changes the pig's too. The
 * parts are replaced as a whole and must keep the names legs, body and head, to which joints and
 * poses refer. The tail is drawn before the body, which hides its root.
 */
export const PIG: ThingPlan = {
  ...SHEEP,
  parts: {
    legs: part(
      [-26, -24, 54, 28],
      line('M-14,-20 L-14,0 M-2,-20 L-2,0 M10,-20 L10,0 M20,-20 L20,0', '#c9708a', 8),
    ),
    body: part(
      [-48, -30, 88, 60],
      line('M-30,-6 C-46,-4 -44,-20 -37,-15', '#c9708a', 4) + oval(0, -1, 33, 23, '#ffb3c2'),
    ),
    head: part(
      [-18, -30, 50, 52],
      path('M-10,-8 L-8,-26 L4,-14Z', '#f08aa2') +
        oval(4, 0, 17, 16, '#ffb3c2') +
        oval(19, 4, 8, 7, '#f08aa2') +
        soft(
          oval(7, -4, 2.4, 3.2, '#1d1026') + oval(17, 4, 1.3, 2, '#1d1026') + oval(22, 4, 1.3, 2, '#1d1026'),
        ),
    ),
  },
};
