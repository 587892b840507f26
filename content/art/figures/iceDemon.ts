/*
 * Describes one boss as plain data: a build, the moves of a world boss and a drawing for each
 * part. The wing is drawn once, facing left, and used twice in tail2, once mirrored by the
 * negative x scale and once as it is. The copies reach 92 + 12 = 104 to the left and 92 × 0.86 +
 * 14 = 93 to the right, which the box from -110 to 102 has room for.
 */
import { line, oval, part, path, shade, shine, soft } from '../drawing';
import type { FighterPlan } from '../fighter';
import { WORLD_BOSS_MOVES } from '../monsterMoves';
import { BUILD, eyes, head, limb, limbs } from './monsterParts';

/**
 * Needs all six hex digits, as do the other colours handed to limbs: darker works on pairs of
 * digits to tint the far arm and leg. Here it gives #577caf.
 */
const SKIN = '#6f9fe0';
const ARMOUR = '#232a55';
const ICE = '#c9f4ff';
/**
 * Laid over ICE as the right-hand facet of an icicle, whose corners sit at 45% of its length. The
 * tallest one on the head is 36 long, so its corners are 16.2 above its foot and its tip reaches y
 * -88, inside the head box that starts at -98.
 */
const DEEP_ICE = '#5cc4f2';

/** An icicle that stands on (x, y) and leans by so many degrees. */
const icicle = (x: number, y: number, length: number, turnDeg: number, half = 7): string =>
  `<g transform="translate(${x} ${y}) rotate(${turnDeg})">${
    path(
      `M${-half},0 L${-half},${-length * 0.45} L0,${-length} L${half},${-length * 0.45} L${half},0Z`,
      ICE,
    ) + soft(path(`M0,-2 L0,${4 - length} L${half - 1.5},${-length * 0.45} L${half - 1.5},-2Z`, DEEP_ICE))
  }</g>`;

/** Spreads to the left of its root. */
const WING =
  path('M0,0 L-34,-66 L-92,-50 Q-70,-36 -88,-6 Q-62,-8 -62,22 Q-40,8 -26,34 Q-16,14 0,18Z', '#3b4fa8') +
  line('M-34,-66 L-86,-7 M-34,-66 L-61,20 M-34,-66 L-26,30', DEEP_ICE, 2.4) +
  icicle(-34, -62, 26, 8, 5) +
  limb('M0,4 L-34,-66 L-90,-50', ICE, 4);

/**
 * Fields that are not overridden, arm and tail, still follow BUILD.
 */
export const ICE_DEMON: FighterPlan = {
  build: {
    ...BUILD,
    hip: 38,
    neck: 50,
    shoulder: [24, -28, 32],
    legs: [15, -16],
    tail2: [-4, 34],
    scale: 1.95,
  },
  manners: WORLD_BOSS_MOVES,
  parts: {
    tail2: part(
      [-110, -94, 212, 134],
      `<g transform="translate(14 0) scale(-.86 .92)">${WING}</g><g transform="translate(-12 0)">${WING}</g>`,
    ),
    head: head(
      SKIN,
      path('M-24,-44 L-48,-30 L-34,-24 L-50,-6 L-30,-6 L-38,14 L-10,4Z', '#eef8ff') +
        path(
          'M-22,-36 C-48,-42 -52,-70 -34,-94 C-34,-70 -26,-58 -10,-52Z M27,-36 C52,-44 56,-70 40,-94 C40,-70 32,-58 16,-52Z',
          ARMOUR,
        ) +
        icicle(-8, -50, 24, -16, 5) +
        icicle(14, -50, 24, 16, 5) +
        icicle(3, -52, 36, 0, 6),
      eyes('#b8ffff', -29) +
        line('M-6,-38 L10,-31 M31,-38 L16,-31', '#eef8ff', 4) +
        path('M12,-49 L16,-42 L12,-35 L8,-42Z', '#ff5a7a', 'stroke-width="2"') +
        path('M-4,-15 Q13,-9 29,-15 Q26,1 13,1 Q0,1 -4,-15Z', '#1a1840') +
        path('M-1,-14 L3,-4 L7,-12Z M19,-12 L23,-4 L27,-14Z', '#fff', 'stroke-width="1.6"'),
    ),
    body: part(
      [-68, -84, 134, 112],
      icicle(-32, -42, 38, -38) +
        icicle(30, -42, 36, 40) +
        path('M-22,0 L-30,20 L-12,14 L0,24 L12,14 L30,20 L22,0Z', '#3b4fa8') +
        path('M-34,-50 C-42,-30 -28,-14 -22,4 L22,4 C28,-14 42,-30 34,-50Z', ARMOUR) +
        shade('M-34,-50 C-42,-30 -28,-14 -22,4 L-10,4 C-18,-16 -26,-30 -22,-50Z', 0.3) +
        line('M-24,-34 L4,-12 L28,-34', DEEP_ICE, 3) +
        path('M4,-40 L14,-28 L4,-15 L-6,-28Z', ICE) +
        shine('M4,-37 L4,-19 L-3,-28Z', 0.8) +
        path('M-24,-4 L24,-4 L23,5 L-23,5Z', DEEP_ICE) +
        oval(-31, -41, 14, 11, '#3b4fa8') +
        oval(30, -41, 13, 10, '#3b4fa8'),
    ),
    weapon: part(
      [-26, -122, 56, 152],
      limb('M0,-16 L0,22', ARMOUR, 4) +
        path('M-9,-20 L-14,-54 L-21,-64 L-12,-68 L-9,-92 L6,-118 L18,-84 L15,-52 L10,-20Z', ICE) +
        soft(path('M1,-22 L6,-111 L16,-84 L13,-52 L8,-22Z', DEEP_ICE)) +
        path('M-22,-30 L-8,-22 L9,-22 L23,-30 L14,-13 L-13,-13Z', '#3b4fa8') +
        oval(0, -18, 4, 4, '#ff5a7a'),
    ),
    ...limbs(SKIN, ICE, ARMOUR, DEEP_ICE),
  },
};
