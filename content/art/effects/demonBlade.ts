/*
 * Draws a blade, a cut, a moon, cracked glass and two seals as SVG, and moves them in short clips
 * keyed by effect name. A clip is a list of layers; a layer names a picture and gives it tracks
 * for size, turn and alpha, whose times are shares of the clip from 0 to 1. `plan` gives all the
 * lists the same theme and pictures, and `cutHit` and `mark` build the repeated ones.
 */
import { line, oval, part, path } from '../drawing';
import { type EffectPlan, type EffectPlans, type OwnLayer, type OwnPictures, TIMED } from '../EffectPlan';
import { DEMON_BLADE, halo, placed } from '../hud/shapes';
import { breathing, shown, swell, track } from '../tracks';

const CRIMSON = '#ff3b5c';
const NIGHT = '#24043c';

/** Cracks that run out from a blow on glass, and those that join them. */
function cracks(): string {
  const SPOKES = 13;
  // The modulo makes spoke 13 the same point as spoke 0, so the last join closes its ring. Sines
  // replace random numbers, so the cracks are the same on each run.
  const point = (spoke: number, ring: number): string => {
    const angle =
      ((spoke % SPOKES) / SPOKES) * 2 * Math.PI + 0.13 * Math.sin((spoke % SPOKES) * 5.3 + ring * 2.1);
    // The factor stays between 0.76 and 1, so no point lies further out than 290 and the drawing
    // fits its box of 300 each way.
    const radius = [0, 44, 104, 190, 290][ring] * (0.88 + 0.12 * Math.sin((spoke % SPOKES) * 7.7 + ring * 4));
    return `${(Math.cos(angle) * radius).toFixed(0)},${(Math.sin(angle) * radius).toFixed(0)}`;
  };
  const d = Array.from({ length: SPOKES }, (_, spoke) => {
    // Leaves gaps in the web: spoke 0 loses its join on ring 2, spoke 2 those on rings 1 and 3,
    // and odd spokes keep all three.
    const joins = [1, 2, 3]
      .filter((ring) => (spoke + ring * 2) % 4 !== 0)
      .map((ring) => `M${point(spoke, ring)} ${point(spoke + 1, ring)}`);
    return `M${[0, 1, 2, 3, 4].map((ring) => point(spoke, ring)).join(' ')}${joins.join('')}`;
  }).join('');
  return `<g opacity=".5">${line(d, CRIMSON, 4)}</g>${line(d, '#fff', 1.3)}`;
}

/**
 * The curve reaches only half way to its control point, so `width` is the full thickness: 44 gives
 * 22 to each side, inside the 24 of the box of `cut`.
 */
const lens = (length: number, width: number, fill: string, more = ''): string =>
  path(`M${-length},0Q0,${-width} ${length},0Q0,${width} ${-length},0Z`, fill, more);
const sheet = (fill: string) => ({ box: [-16, -16, 32, 32] as const, svg: path('M-16-16H16V16H-16Z', fill) });
const seal = (fill: string, turns: readonly number[]) =>
  part(
    [-30, -30, 60, 60],
    path('M0-22 22 0 0 22-22 0Z', fill) +
      turns.map((turn) => placed(lens(27, 9, '#fff', 'stroke-width="2"'), 0, 0, 1, turn)).join(''),
  );

const PICTURES: OwnPictures = {
  path: 'art/effect_demonBlade',
  parts: {
    blade: part([-30, -106, 60, 204], DEMON_BLADE),
    cut: {
      box: [-250, -24, 500, 48],
      svg: lens(248, 44, '#a020f0', 'opacity=".45"') + lens(240, 24, CRIMSON) + lens(220, 11, '#fff'),
    },
    moon: {
      box: [-150, -150, 300, 300],
      svg:
        halo('bloodMoon', CRIMSON, 148) +
        oval(0, 0, 92, 92, '#d81e48') +
        path('M30-87A92 92 0 1 1-78 49 96 96 0 0 0 30-87Z', '#ff8f9c'),
    },
    cracks: { box: [-300, -300, 600, 600], svg: cracks() },
    night: sheet(NIGHT),
    flash: sheet('#fff'),
    zhan: seal('#d81e48', [-45]),
    mie: seal('#7a2fd0', [-45, 45]),
  },
};

/** A sheet of this size covers any screen. */
const WHOLE_SCREEN = 110;

const plan = (seconds: number, layers: OwnLayer[], bEndless = false, clip = 'skill'): EffectPlan => ({
  theme: 'blood',
  pictures: PICTURES,
  clips: { [clip]: { seconds, layers, bEndless } },
});

/**
 * Each further cut starts 0.12 of the clip later, which is 0.054 s, but all reach their full
 * length together at 0.6.
 */
const cutHit = (turns: readonly number[], length: number): EffectPlan =>
  plan(0.45, [
    { part: 'glow', size: swell(0, 1, 0.5, 1.6), alpha: shown(0, 0.2, 0.7, 0.8) },
    ...turns.map(
      (turn, i): OwnLayer => ({
        part: 'cut',
        turn,
        size: track(0, 1, 1, 0.1),
        wide: swell(i * 0.12, 0.6, 0.1, length),
        alpha: shown(i * 0.12, 0.6, 1),
      }),
    ),
  ]);

const mark = (name: string): EffectPlan =>
  plan(1.2, [{ part: name, size: breathing(0.72, 0.06), alpha: track(0, 0.95) }], true);

/** The clip of phase 2, and the part of it at which the screen bursts. */
const NIGHT_S = 2;
/**
 * This is 0.71. Some layers have fixed times up to 0.55 before it, so a `NIGHT_S` above about 2.58
 * would put their keys out of order.
 */
const BURST = 1.42 / NIGHT_S;

/**
 * In `zhan_01` the flash peaks at the burst and fades until 0.77, which covers the moment when
 * night, moon and cracks vanish; the rest of the clip is empty.
 */
export const effects: EffectPlans = {
  [`${TIMED}zhan`]: mark('zhan'),
  [`${TIMED}mie`]: mark('mie'),
  [`${TIMED}zhan_hit_01`]: cutHit([32], 0.62),
  [`${TIMED}zhan_hit_02`]: cutHit([50, -50], 0.55),
  // Night falls, the blade stands before a red moon, and the screen cracks.
  [`${TIMED}zhan_01`]: plan(NIGHT_S, [
    {
      part: 'night',
      size: WHOLE_SCREEN,
      alpha: track(0, 0, 0.06, 0.72, BURST, 0.72, BURST + 0.03, 0),
    },
    {
      part: 'moon',
      size: swell(0, BURST, 1.2, 2.3),
      alpha: track(0, 0, 0.08, 0.8, 0.3, 0.55, BURST, 0.4, BURST + 0.02, 0),
    },
    {
      part: 'blade',
      turn: track(0, 40, 0.12, 172, 0.2, 180),
      size: swell(0, 0.3, 1.2, 2.6),
      alpha: track(0, 0, 0.04, 1, 0.2, 1, 0.3, 0),
    },
    { part: 'cracks', size: 1.1, turn: 100, alpha: shown(0.42, BURST, BURST + 0.02) },
    { part: 'cracks', size: 2.6, alpha: shown(0.55, BURST, BURST + 0.02) },
    { part: 'flash', size: WHOLE_SCREEN, alpha: track(0, 0, BURST - 0.02, 0, BURST, 0.4, BURST + 0.06, 0) },
  ]),
  // A knife crosses the screen, and its cut stays until the burst.
  [`${TIMED}zhan_ci`]: plan(1.1, [
    {
      part: 'cut',
      size: track(0, 1, 0.06, 2.8, 0.25, 0.8, 1, 0.4),
      wide: track(0, 0.4, 0.08, 3.6),
      alpha: shown(0, 0.8, 1),
    },
    { part: 'burst', size: swell(0, 0.25, 0.4, 2), alpha: shown(0.02, 0.08, 0.25) },
    { part: 'blade', turn: -90, size: 1.8, x: track(0, -520, 0.2, 700), alpha: shown(0, 0.16, 0.2) },
  ]),
};

/**
 * The spark has faded out by 0.6, when its fall ends, so its jump back to the top is not seen when
 * the clip starts again.
 */
export const skeletons: EffectPlans = {
  '2d/spine/yaoDao_d/yaoDao': plan(
    1,
    [
      { part: 'glow', y: 20, size: 0.75, high: 2.6, alpha: breathing(0.7, 0.2) },
      { part: 'blade', size: 0.85, alpha: track(0, 1) },
      {
        part: 'spark',
        x: 3,
        y: track(0, -20, 0.6, 82),
        size: track(0, 0.2, 0.4, 0.7, 0.6, 0.2),
        alpha: shown(0, 0.5, 0.6),
      },
    ],
    true,
    'idle',
  ),
};
