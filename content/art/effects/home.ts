/*
 * Builds the effects of fires, a roast, a training dummy, a furnace and an ice boss, most of them
 * as endless `idle` clips. `flame` and `embers` return layers that several scenes reuse, and
 * `looping` wraps a scene with its theme and the pictures drawn here. Movement in a loop has to
 * end where it began, so `waving` is given whole numbers of swings, and things that travel fade
 * out before they jump back.
 */
import { box, line, oval, type Part, part, path, shade, shine, soft } from '../drawing';
import { clips, type EffectPlan, type EffectPlans, eff, type OwnLayer, TIMED } from '../EffectPlan';
import type { Theme } from '../effectParts';
import { standing } from '../fighter';
import { ICE_DEMON } from '../figures/iceDemon';
import { DUMMY } from '../figures/monsters';
import { placed } from '../iconKit';
import { breathing, sampled, shown, swell, type Track, track } from '../tracks';

/**
 * A single key holds its value for the whole clip. As `alpha` it means fully opaque; as `wide` it
 * keeps a width of 1.
 */
const SOLID = track(0, 1);

/**
 * The `placed` used here takes position and scale first and the SVG last. The swirl is one blade
 * drawn at four quarter turns, so it looks the same after every 90 degrees.
 */
const PARTS: Readonly<Record<string, Part>> = {
  roast: part(
    [-124, -44, 248, 88],
    box(-118, -4, 236, 8, 4, '#c99a62') +
      path('M34,-10 L62,-24 L66,-16 L44,2Z M34,10 L62,24 L66,16 L44,-2Z', '#fff3dc') +
      path('M-58,0 C-58,-44 34,-42 46,-8 V8 C34,42 -58,44 -58,0Z', '#d9823a') +
      shade('M-54,10 C-30,26 20,22 43,6 C32,38 -46,40 -54,10Z', 0.28) +
      shine('M-44,-12 C-34,-28 -4,-28 12,-22 C-10,-22 -30,-18 -44,-12Z', 0.55) +
      line('M-26,-10 L-16,8 M-6,-12 L4,8 M14,-10 L22,5', '#8a4426', 3),
    4,
  ),
  dummy: part([-70, -170, 140, 180], standing(DUMMY)),
  boss: {
    box: [-190, -320, 380, 340],
    svg: placed(0, 0, 1.6, standing(ICE_DEMON, { armF: -40, weapon: 50, armB: 25 })),
  },
  furnace: part(
    [-96, -150, 192, 160],
    path('M-48,-30 L-62,2 H-42 L-26,-24Z M48,-30 L62,2 H42 L26,-24Z', '#8a5f2a') +
      path('M-58,-84 H-88 V-126 H-74 V-98 H-58Z M58,-84 H88 V-126 H74 V-98 H58Z', '#b9812f') +
      path('M-58,-108 C-92,-50 -50,-14 0,-14 C50,-14 92,-50 58,-108Z', '#3f9a8c') +
      shade('M40,-104 H56 C86,-52 48,-17 0,-17 C44,-30 60,-64 40,-104Z', 0.3) +
      shine('M-52,-98 C-64,-76 -62,-56 -52,-44 C-54,-62 -52,-80 -42,-98Z') +
      box(-68, -120, 136, 17, 7, '#f5c04a') +
      oval(0, -60, 29, 27, '#f5c04a') +
      oval(0, -60, 20, 18, '#ff7a2f') +
      soft(oval(0, -57, 11, 10, '#fff3b0')),
    4,
  ),
  swirl: {
    box: [-72, -72, 144, 144],
    svg: [0, 90, 180, 270]
      .map((turn) =>
        path(
          'M0,0 C24,-6 40,-40 4,-70 C60,-50 46,6 0,0Z',
          '#d9a8ff',
          `fill-opacity="0.8" transform="rotate(${turn})"`,
        ),
      )
      .join(''),
  },
};
/**
 * A plan needs this object for its layers to use the parts above; plans without it, such as
 * `shengji`, name only parts that are not drawn here.
 */
const pictures = { path: 'art/home', parts: PARTS };

const endless = (seconds: number, layers: readonly OwnLayer[]) => ({ seconds, bEndless: true, layers });
const looping = (theme: Theme, seconds: number, layers: readonly OwnLayer[]): EffectPlan => ({
  ...clips(theme, { idle: endless(seconds, layers) }),
  pictures,
});

/** Swings so many times in one round of the clip; `phase` is a share of one swing. */
const waving = (middle: number, by: number, swings: number, phase = 0): Track =>
  sampled(8 * swings, (at) => middle + by * Math.sin((at * swings + phase) * 2 * Math.PI));

/**
 * Height, width and lean swing 5, 4 and 3 times a round, so the flicker does not visibly repeat
 * within the clip, yet all three are back at their start when it ends. The lean depends on the
 * place: x = -30 sways around 7.5 degrees and x = 30 around -7.5.
 */
const flame = (x: number, y: number, size: number, phase: number): OwnLayer => ({
  part: 'flame',
  x,
  y,
  size: waving(size, size * 0.11, 5, phase),
  wide: waving(size, size * 0.08, 4, phase + 0.4),
  turn: waving(-x / 4, 5, 3, phase),
  alpha: SOLID,
});

/** Sparks that rise one after another, and fade. */
const embers = (count: number, from: number, height: number): OwnLayer[] =>
  Array.from({ length: count }, (_, i) => {
    // Starts are spread over the first 0.6 of the clip and a spark lives for 0.39, so even the
    // last is gone before the round ends: with 9 sparks it starts at 0.533 and ends at 0.923.
    const start = (0.6 * i) / count;
    // The extra 0.001 keeps the second key after the one at 0 for the first spark, whose start is
    // 0. The remainders scatter the sparks without random numbers: x is centred on -35, 2, -31, 6
    // and so on.
    return {
      part: 'glow',
      size: 0.09 + 0.02 * (i % 3),
      x: waving(((i * 37) % 70) - 35, 14, 2, i / 3),
      y: track(0, from, start + 0.001, from, start + 0.39, from + height + 20 * (i % 4)),
      alpha: shown(start + 0.001, start + 0.2, start + 0.39),
    };
  });

/**
 * Alpha swings between 0 and 1, so a fly goes out completely once a round. Its phase of i / 7
 * spreads the seven evenly, so that they do not blink together.
 */
const FIREFLIES = [
  [-430, 150],
  [-330, 40],
  [-60, 260],
  [130, 70],
  [-470, -20],
  [150, 300],
  [-150, 190],
].map(
  ([x, y], i): OwnLayer => ({
    part: 'glow',
    theme: 'poison',
    size: 0.17,
    x: waving(x, 16, 1, i / 5),
    y: waving(y, 10, 1, i / 3),
    alpha: waving(0.5, 0.5, 1, i / 7),
  }),
);

/**
 * The roast changes only in height, from 0.84 to 1, while `wide` holds its length, which looks
 * like turning on a spit. The swirl makes one full turn a round, so its loop has no seam.
 */
export const effects: EffectPlans = {
  'game/effect/uiFire': looping('fire', 3.6, [
    { part: 'glow', y: 50, size: 3.6, alpha: waving(0.3, 0.06, 5) },
    flame(-30, 0, 0.85, 0.2),
    flame(30, 0, 0.9, 0.65),
    flame(0, 2, 1.45, 0),
    flame(-8, -6, 0.7, 0.45),
    ...embers(9, 70, 190),
    ...FIREFLIES,
  ]),
  'game/effect/uiFireFightPower': looping('fire', 3.6, [
    { part: 'glow', y: 18, size: 0.8, alpha: waving(0.5, 0.1, 5) },
    flame(0, 0, 0.58, 0),
  ]),
  [`${TIMED}kaorou`]: looping('fire', 4, [
    { part: 'roast', size: waving(0.92, 0.08, 1), wide: SOLID, alpha: SOLID },
  ]),
  'game/mtr': looping('earth', 3, [{ part: 'dummy', turn: breathing(0, 2.5), alpha: SOLID }]),
  [`${TIMED}ts_02_d`]: looping('thunder', 4, [
    { part: 'glow', size: 1.5, alpha: breathing(0.7, 0.15) },
    { part: 'swirl', turn: track(0, 0, 1, 360), alpha: SOLID },
    { part: 'glow', size: breathing(0.5, 0.1), alpha: SOLID },
  ]),
  [`${TIMED}w_boss01_dimian`]: looping('ice', 2.4, [
    { part: 'glow', size: 2.6, high: 0.35, alpha: breathing(0.6, 0.2) },
  ]),
  [`${TIMED}w_boss01_dimian2`]: looping('ice', 3.6, [
    flame(-128, 0, 0.6, 0),
    flame(128, 0, 0.6, 0.5),
    ...embers(6, 10, 200),
  ]),
  [`${TIMED}w_boss01_quan`]: eff('ice', 'circle', 1.2),
};

/**
 * The boss's intro ends at size 0.8, the value that its idle clip breathes around; change both
 * together, or it jumps between them. The furnace comes after its flames in the list, so that it
 * hides their feet behind its rim.
 */
export const skeletons: EffectPlans = {
  '2d/spine/zjm_boss_01_d/zjm_boss_01': {
    ...clips('ice', {
      intro: {
        seconds: 1.5,
        layers: [
          { part: 'boss', size: swell(0, 0.6, 0.3, 0.8), alpha: track(0, 0, 0.3, 1) },
          { part: 'ring', high: 0.35, size: swell(0.2, 0.9, 0.4, 2.6), alpha: shown(0.2, 0.5, 0.9) },
        ],
      },
      idle: endless(2.4, [
        { part: 'boss', size: breathing(0.8, 0.014), wide: breathing(0.8, -0.008), alpha: SOLID },
      ]),
    }),
    pictures,
  },
  '2d/spine/paiqishan_d/paiqishan': looping('fire', 3.6, [
    flame(-28, 112, 0.5, 0.2),
    flame(28, 112, 0.5, 0.65),
    flame(0, 112, 0.75, 0),
    { part: 'furnace', alpha: SOLID },
    { part: 'glow', y: 60, size: 0.9, alpha: waving(0.45, 0.2, 3) },
    ...embers(6, 130, 70),
  ]),
  '2d/spine/shengji_d/shengji': clips('gold', {
    skill: {
      seconds: 1.1,
      layers: [
        { part: 'glow', y: 70, size: swell(0, 0.6, 0.6, 1.7), alpha: shown(0, 0.3, 0.9, 0.7) },
        ...[0, 0.15, 0.3].map(
          (start): OwnLayer => ({
            part: 'ring',
            size: 0.7,
            high: 0.3,
            y: swell(start, start + 0.65, 0, 150),
            alpha: shown(start + 0.001, start + 0.3, start + 0.65),
          }),
        ),
        ...[-52, -30, -8, 16, 36, 56].map(
          (x, i): OwnLayer => ({
            part: 'spark',
            x,
            size: 0.5,
            y: swell(0, 0.95, 10, 100 + 30 * (i % 3)),
            alpha: shown(0.05, 0.6, 0.95),
          }),
        ),
      ],
    },
  }),
};
