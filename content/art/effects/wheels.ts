/*
 * Composes the bursts that reveal a prize and the charge that gathers before one. Helpers such as
 * rush, flare and line make key tracks, around places sparks in a ring, and plan wraps the layers
 * into a single clip called skill. A burst throws its parts outwards from the centre, while the
 * charge draws rings and sparks in.
 */
import { range } from '../../../src/config/enumerations';
import { type EffectPlan, type EffectPlans, type OwnLayer, type OwnPictures, TIMED } from '../EffectPlan';
import { THEMES, type Theme } from '../effectParts';
import { rays } from '../rays';

/**
 * Positions, sizes and turns borrow the type of alpha, since the helpers below build the same
 * lists of time and value for all of them.
 */
type Track = OwnLayer['alpha'];

/**
 * One picture of rays for each theme that burst is called with. A burst names its rays by its
 * theme, so a further theme has to be added here first.
 */
const PICTURES: OwnPictures = {
  path: 'art/effect_wheels',
  parts: Object.fromEntries(
    (['base', 'thunder', 'gold', 'blood'] as const).map((theme) => [
      theme,
      rays(`rays_${theme}`, THEMES[theme][1]),
    ]),
  ),
};

/** From a start on, fast at first. */
const rush = (from: number, to: number, start = 0): Track =>
  [0, 0.6, 0.9, 1].map((share, i) => [
    start + (1 - start) * [0, 0.12, 0.4, 1][i],
    from + (to - from) * share,
  ]);
/**
 * Lights up within the first 6% of its span, still has 0.85 halfway and then fades. From 0 to 0.6
 * that means full at 0.036 and gone at 0.6.
 */
const flare = (start: number, end: number): Track =>
  [0, 1, 0.85, 0].map((alpha, i) => [start + (end - start) * [0, 0.06, 0.5, 1][i], alpha]);

/** Points all round, at uneven distances. */
const around = (count: number, reach: number) =>
  range(0, count - 1).map((i) => {
    // The remainder gives a fixed but uneven distance from 0.6 to 0.99 of the reach: points 0, 1,
    // 2 and 3 lie at 0.6, 0.97, 0.94 and 0.91.
    const far = reach * (0.6 + ((i * 37) % 40) / 100);
    const angle = (2 * Math.PI * (i + 0.3)) / count;
    // The angle is in radians, but layers turn in degrees, hence the conversion. It points away
    // from the centre, and burst takes 90 off it for its sparks and shards.
    return { i, x: far * Math.cos(angle), y: far * Math.sin(angle), turn: (angle * 180) / Math.PI };
  });

const plan = (theme: Theme, seconds: number, layers: OwnLayer[]): EffectPlan => ({
  theme,
  pictures: PICTURES,
  clips: { skill: { seconds, layers } },
});

/** The better the prize, the more rings and sparks. */
const burst = (theme: Theme, splendour: number): EffectPlan =>
  plan(theme, 1.2, [
    { part: theme, turn: rush(0, 40), size: rush(0.3, 1.6 + 0.3 * splendour), alpha: flare(0, 1) },
    { part: 'glow', size: rush(1, 4 + splendour), alpha: flare(0, 0.6) },
    ...range(0, splendour - 1).map(
      (i): OwnLayer => ({
        part: 'ring',
        size: rush(0.4, 4.6 - 0.7 * i, 0.07 * i),
        alpha: flare(0.07 * i, 0.45 + 0.07 * i),
      }),
    ),
    ...around(8 + 4 * splendour, 380).map(
      ({ i, x, y, turn }): OwnLayer => ({
        part: i % 3 ? 'spark' : 'shard',
        x: rush(0, x),
        y: rush(0, y),
        turn: turn - 90,
        size: rush(2.4, 1),
        alpha: flare(0, 0.7 + 0.1 * (i % 4)),
      }),
    ),
  ]);

/**
 * Two keys at an even pace. Without start and end it spans the whole clip.
 */
const line = (from: number, to: number, start = 0, end = 1): Track => [
  [start, from],
  [end, to],
];

/**
 * Each of the three rings shrinks for 0.6 of the clip, and the last starts at 0.4, so it closes
 * exactly at the end. The arcs start between 0.3 and 0.72, and multiplying by 3 before the
 * remainder keeps neighbours from flashing in turn.
 */
const charge = plan('thunder', 0.8, [
  { part: 'glow', size: line(1, 4), alpha: line(0, 0.9) },
  ...[0, 0.2, 0.4].map(
    (start): OwnLayer => ({
      part: 'ring',
      size: line(4.4, 0.4, start, start + 0.6),
      alpha: flare(start, start + 0.6),
    }),
  ),
  ...around(18, 380).map(({ i, x, y }): OwnLayer => {
    // The 18 sparks leave in six groups of three. The last group starts at 0.4 and arrives at
    // 0.95, within the clip.
    const span = [0.08 * (i % 6), 0.08 * (i % 6) + 0.55] as const;
    return {
      part: 'spark',
      x: line(x, 0, ...span),
      y: line(y, 0, ...span),
      size: 1.8,
      alpha: flare(...span),
    };
  }),
  ...around(8, 190).map(
    ({ i, x, y, turn }): OwnLayer => ({
      part: 'arc',
      x,
      y,
      turn,
      size: 1.8,
      alpha: flare(0.3 + 0.06 * ((3 * i) % 8), 0.55 + 0.06 * ((3 * i) % 8)),
    }),
  ),
]);

/**
 * The second number sets rings and sparks together: 1 gives one ring and 12 sparks, 4 gives four
 * rings and 24 sparks.
 */
export const effects: EffectPlans = {
  [`${TIMED}dan_po_blue`]: burst('base', 1),
  [`${TIMED}dan_po_purple`]: burst('thunder', 2),
  [`${TIMED}dan_po_gold`]: burst('gold', 3),
  [`${TIMED}dan_po_red`]: burst('blood', 4),
  [`${TIMED}huli_xuli`]: charge,
  [`${TIMED}huli_baokai`]: burst('thunder', 3),
};
