/*
 * Describes attack effects as lists of layers, each a drawn part with a place, size, turn and
 * opacity. A value is either a fixed number or a track of keys whose times run from 0 to 1 over
 * the clip. The small helpers make tracks, the larger ones whole layers, and both feed the two
 * tables at the end: one for clips that play through, one for clips that repeat. The tables are
 * built once, when the module loads.
 */
import type { Layer } from './effectManners';
import type { EffectPart } from './effectParts';

type Track = Layer['alpha'];

/** From one value to another between two moments of the clip. */
const change = (from: number, to: number, start = 0, end = 1): Track => [
  [start, from],
  [end, to],
];
/** Comes at once, stays, and fades in its second half. */
const shown = (start: number, end: number, alpha = 1): Track => [
  [start, 0],
  [start + 0.03, alpha],
  [(start + end) / 2 + 0.02, alpha],
  [end, 0],
];
/**
 * The last key repeats the first, so a clip that starts over does not jump.
 */
const sway = (from: number, to: number): Track => [
  [0, from],
  [0.5, to],
  [1, from],
];
const STEADY: Track = [[0, 1]];
/**
 * `make` may return one item or a list, because flat takes away one level of nesting. An item that
 * is itself an array must therefore be wrapped in another, or it would be torn into its elements.
 */
const times = <T>(count: number, make: (i: number) => T | T[]): T[] =>
  Array.from({ length: count }, (_, i) => make(i)).flat() as T[];

/** Breaks out of the ground at the moment, and sinks back. */
const erupting = (part: EffectPart, [x, y]: readonly [number, number], at: number, size: number): Layer => {
  // Keeps the last keys inside the clip: the tenth spike of a ground wave starts at 0.748 and
  // would otherwise sink until 1.198. The size keys stay in order as long as `at` is below 0.86.
  const end = Math.min(1, at + 0.45);
  return {
    part,
    x,
    y,
    size: [
      [at, size * 0.2],
      [at + 0.07, size * 1.1],
      [at + 0.14, size],
      [end, size * 0.8],
    ],
    alpha: shown(at, end),
  };
};

/** The wave runs as fast as the windows of its hit area reach out. */
const groundWave = (part: EffectPart, size: number): Layer[] => [
  ...times(
    3,
    (i): Layer => ({ part: 'crack', x: 200 + i * 270, size: 1.1, alpha: shown(0.1 + i * 0.24, 1) }),
  ),
  { part: 'burst', x: 90, y: 10, high: 0.6, size: change(0.3, 1.4, 0.1, 0.3), alpha: shown(0.1, 0.36) },
  ...times(10, (i) =>
    erupting(part, [130 + i * 80, i % 2 ? -36 : 22], 0.1 + i * 0.072, size * (0.8 + (i % 3) * 0.18)),
  ),
  { part: 'slash', x: change(60, 850, 0.1, 0.82), y: 90, turn: -80, size: 1.1, alpha: shown(0.1, 0.95) },
];

/** Rows from the back to the front. */
const SPIKE_BED = [
  [-130, 60],
  [0, 70],
  [130, 60],
  [-210, 0],
  [-70, 0],
  [70, 0],
  [210, 0],
  [-130, -60],
  [0, -70],
  [130, -60],
] as const;

/** A straight cut through the point. */
const cut = ([x, y]: readonly [number, number], turn: number, at: number, size: number): Layer => ({
  part: 'trail',
  x,
  y,
  turn,
  high: 0.7,
  size: change(size * 0.4, size, at, at + 0.08),
  alpha: shown(at, at + 0.3),
});

/** Things that go round the fighter once in the clip. */
const circling = (part: EffectPart, count: number, reach: number, y: number, size: number): Layer[] =>
  times(count, (i): Layer => {
    // Thirteen keys make twelve steps of 30°, and the last meets the first again after a full
    // turn. `i / count` spaces the things evenly: three start at 0°, 120° and 240°. The extra
    // brackets keep `times` from flattening the pairs.
    const around = (wave: (angle: number) => number): Track =>
      times(13, (j) => [[j / 12, wave((j / 12 + i / count) * 2 * Math.PI)] as const]);
    // The height gets 0.35 of the reach, which flattens the circle into an ellipse: reach 100
    // around y 26 runs from -100 to 100 across but from -9 to 61 upwards.
    const x = around((angle) => Math.cos(angle) * reach);
    return { part, x, y: around((angle) => y + Math.sin(angle) * reach * 0.35), size, alpha: STEADY };
  });

/** Crescents one behind the other, flying to the right. */
const runeBlade = (count: number): Layer[] => [
  { part: 'glow', size: 1.1, alpha: sway(0.4, 0.7) },
  ...times(
    count,
    (i): Layer => ({ part: 'slash', x: -34 - i * 30, turn: -98, size: 0.75 - i * 0.1, alpha: STEADY }),
  ),
  { part: 'glyph', x: -10, size: 0.9, alpha: STEADY },
];

/**
 * Nothing links the moments of different layers, so shifting one means shifting its companions. In
 * a ground wave the spikes stand at x 130 to 850 and start between 0.1 and 0.748, while the slash
 * crosses from 60 to 850 between 0.1 and 0.82.
 */
export const WEAPON_MANNERS = {
  groundWave: groundWave('spike', 1),
  fireWave: groundWave('flame', 1.5),
  spikeBed: SPIKE_BED.map((at, i) =>
    erupting('spike', at, 0.08 + (i % 4) * 0.03, 1.6 - Math.abs(at[0]) / 300),
  ),
  spikeGround: [
    { part: 'glow', size: 4.4, high: 0.5, alpha: shown(0, 0.9, 0.7) },
    ...[-50, 0, 50].map((y): Layer => ({ part: 'crack', y, size: y ? 1.3 : 1.8, alpha: shown(0, 1) })),
  ],
  /** Wind behind one who rushes. */
  rushWind: [30, 70, 110].map(
    (y, i): Layer => ({
      part: 'trail',
      x: -70 - (i % 2) * 40,
      y,
      size: 0.5,
      high: 0.6,
      alpha: shown(0, 0.4),
    }),
  ),
  /** What the fighter kicks up where he starts. */
  dust: [
    { part: 'ring', high: 0.35, size: change(0.4, 1.6, 0, 0.6), alpha: shown(0, 0.6) },
    ...times(
      3,
      (i): Layer => ({
        part: 'cloud',
        x: change(0, -50 - i * 45),
        y: 14 + i * 8,
        size: 0.7,
        alpha: shown(0, 0.8),
      }),
    ),
  ],
  /** A cut upwards, and a whirl that climbs after it. */
  risingCut: [
    { part: 'ring', x: 100, high: 0.35, size: change(0.5, 2.4, 0.05, 0.6), alpha: shown(0.05, 0.6) },
    {
      part: 'trail',
      x: 110,
      y: change(155, 290, 0.05, 0.5),
      turn: 90,
      size: 1,
      high: 2,
      alpha: shown(0.05, 0.85),
    },
    {
      part: 'slash',
      x: 70,
      y: change(70, 190, 0, 0.4),
      turn: change(-150, -40, 0, 0.3),
      size: 1.6,
      alpha: shown(0, 0.6),
    },
    ...times(4, (i): Layer => {
      // The rings start at 0.08, 0.16, 0.24 and 0.32, each 80 higher than the one before, which
      // makes the whirl climb.
      const at = 0.08 + i * 0.08;
      // Higher rings grow less, to 1.2, 1.05, 0.9 and 0.75, so the whirl narrows towards the top.
      const size = change(0.5, 1.2 - i * 0.15, at, at + 0.3);
      return {
        part: 'ring',
        x: 110,
        y: 60 + i * 80,
        turn: i % 2 ? 12 : -12,
        high: 0.3,
        size,
        alpha: shown(at, at + 0.5),
      };
    }),
    { part: 'spark', x: 110, y: change(120, 470, 0.05, 0.55), size: 2.6, alpha: shown(0.05, 0.85) },
  ],
  /** The three windows of the flash, all round the fighter. */
  flashCuts: [
    { part: 'trail', x: -170, y: 70, size: 1, high: 1.4, alpha: shown(0, 0.3) },
    ...times(
      3,
      (i): Layer => ({
        part: 'ghost',
        x: -90 - i * 80,
        y: 80,
        size: 1.5 - i * 0.25,
        alpha: shown(0.04, 0.4 - i * 0.06, 0.7),
      }),
    ),
    ...[0.26, 0.46, 0.66].flatMap((at, i): Layer[] => [
      {
        part: 'slash',
        y: 70,
        turn: change(i * 120, i * 120 - 200, at, at + 0.28),
        size: 1.8,
        alpha: shown(at, at + 0.28, 0.8),
      },
      cut([0, 70], [24, -28, 186][i], at, 1.25),
    ]),
  ],
  /** What a dash leaves where it has passed. */
  passingCut: [
    cut([-130, 70], 8, 0, 1.1),
    { part: 'burst', x: -140, y: 70, size: change(0.2, 0.8, 0, 0.3), alpha: shown(0, 0.4) },
  ],
  passingCutUp: [
    cut([-130, 80], 32, 0, 1.1),
    { part: 'slash', x: -110, y: 50, turn: 20, size: 1.3, alpha: shown(0, 0.5) },
  ],
  passingCutDown: [
    cut([-130, 80], -32, 0, 1.1),
    { part: 'slash', x: -110, y: 100, turn: 160, size: 1.3, alpha: shown(0, 0.5) },
  ],
  passingStar: [
    ...times(4, (i) => cut([-140, 80], 20 + i * 45, i * 0.05, 1.1)),
    { part: 'ring', x: -140, y: 80, size: change(0.4, 2.6, 0.15, 0.7), alpha: shown(0.15, 0.7) },
  ],
  /** Cuts that cross in its place. */
  crossCuts: [
    { part: 'glow', size: change(0.6, 2, 0, 0.3), alpha: shown(0, 0.6) },
    ...times(3, (i) => cut([0, 0], 30 + i * 60, i * 0.06, 0.55)),
  ],
  /** As wide as its hit area, and flat, so that it hides nobody. */
  groundBlast: [
    { part: 'glow', high: 0.5, size: change(1, 6, 0, 0.4), alpha: shown(0, 0.7, 0.6) },
    { part: 'burst', high: 0.5, size: change(0.6, 3, 0, 0.25), alpha: shown(0, 0.45, 0.8) },
    { part: 'ring', high: 0.5, size: change(1, 5.4, 0, 0.5), alpha: shown(0, 0.6) },
  ],
  ghostBurst: [
    { part: 'ring', high: 0.4, size: change(0.5, 4, 0.25, 0.9), alpha: shown(0.25, 0.9) },
    ...times(7, (i): Layer => {
      // Seven wraiths fan out from -72° to 72°, with the fourth going straight up.
      const turn = (i - 3) * 24;
      // The upright unit vector turned by the same angle as the picture: 0° gives (0, 1) and 72°
      // about (-0.95, 0.31).
      const [x, y] = [-Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
      // Neighbours start at different moments, 0.2, 0.28 or 0.36, but all arrive at the end of the
      // clip.
      const at = 0.2 + (i % 3) * 0.08;
      return {
        part: 'wraith',
        x: change(x * 40, x * 300, at),
        y: change(60, 80 + y * 280, at),
        turn,
        size: 0.8,
        alpha: shown(at, 1),
      };
    }),
  ],
  runeGather: [
    { part: 'rune', size: change(2, 1), alpha: change(0, 1, 0, 0.3) },
    { part: 'glow', y: 90, size: change(0.4, 2.2), alpha: shown(0.2, 1, 0.7) },
    ...times(6, (i): Layer => {
      // Six glyphs 60° apart close in from a wide ellipse to a circle of 70 around y 100. The
      // second goes from about (130, 273) to (35, 161).
      const [x, y] = [Math.cos((i * Math.PI) / 3), Math.sin((i * Math.PI) / 3)];
      return {
        part: 'glyph',
        x: change(x * 260, x * 70),
        y: change(100 + y * 200, 100 + y * 70),
        size: 1.2,
        alpha: change(0, 1, 0, 0.25),
      };
    }),
  ],
} satisfies Record<string, readonly Layer[]>;

/**
 * Each track here ends on the value it began with, so these clips can repeat without a visible
 * seam. New entries need the same: `change` would jump and `shown` would go dark at each repeat.
 */
export const ENDLESS_WEAPON_MANNERS = {
  wraith: [
    { part: 'glow', size: 0.9, alpha: sway(0.4, 0.7) },
    { part: 'wraith', turn: sway(-8, 8), alpha: STEADY },
  ],
  ghostGate: [
    { part: 'glow', size: 3.2, high: 0.4, alpha: STEADY },
    { part: 'rune', size: 1.7, alpha: STEADY },
    ...times(
      4,
      (i): Layer => ({
        part: 'flame',
        x: (i - 1.5) * 110,
        y: i % 3 ? 56 : 0,
        size: sway(0.6, 0.8),
        alpha: STEADY,
      }),
    ),
  ],
  umbrella: [
    { part: 'glow', size: 2.2, alpha: sway(0.3, 0.6) },
    { part: 'umbrella', y: sway(0, 12), turn: sway(-4, 4), alpha: STEADY },
  ],
  runeCircle: [{ part: 'rune', alpha: sway(0.7, 1) }, ...circling('glyph', 3, 100, 26, 0.8)],
  runeBlade: runeBlade(1),
  runeBlade2: runeBlade(2),
  runeBlade3: runeBlade(3),
} satisfies Record<string, readonly Layer[]>;
