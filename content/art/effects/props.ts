/*
 * Plans how the items of a battle look, with effects keyed by prefab path and skeletons keyed by
 * skeleton path. Simple items name a ready manner such as aura or boom, while the others are built
 * here from layers whose keys run from 0 to 1 over the clip. The small helpers feed each other:
 * scattered gives places, wavering gives each place its own rhythm, and once or endless wraps the
 * layers into a clip. Plans that show pictures of their own go through drawn, which adds the
 * props' picture set.
 */
import {
  clips,
  type EffectPlan,
  type EffectPlans,
  eff,
  type OwnLayer,
  type OwnManner,
  onBody,
  PROP,
  timed,
} from '../EffectPlan';
import type { Theme } from '../effectParts';
import { PROP_PARTS } from '../figures/props';
import { breathing, sampled, shown, swell, track } from '../tracks';

/** What the hero plants stands a little to his side, so that it does not hide him. */
const BESIDE = -62;
/**
 * A single key, so a layer with this alpha stays fully opaque for the whole clip.
 */
const SOLID = track(0, 1);
/**
 * Key times in the layers are shares of the clip, so a key at 0.5 falls 0.3 seconds in.
 */
const once = (...layers: OwnLayer[]): OwnManner => ({ seconds: 0.6, layers });
/**
 * The clip repeats, so a layer has to end as it began or be invisible at both ends, or it jumps
 * every 1.6 seconds.
 */
const endless = (...layers: OwnLayer[]): OwnManner => ({ seconds: 1.6, bEndless: true, layers });
/**
 * Layers may name a part from PROP_PARTS, such as the dial or the doll, only in a plan that
 * carries these pictures; plain clips leaves them out.
 */
const drawn = (theme: Theme, all: EffectPlan['clips']): EffectPlan => ({
  ...clips(theme, all),
  pictures: { path: 'art/props', parts: PROP_PARTS },
});

/** The ground that a field object covers, in the size at which the battle takes its art to be. */
const ground = (width: number, height: number): OwnLayer => ({
  part: 'pool',
  size: width / 300,
  high: height / width,
  alpha: breathing(0.85, 0.15),
});
/** Places all over such a ground. */
const scattered = (count: number, width: number, height: number): [x: number, y: number][] =>
  Array.from({ length: count }, (_, i) => {
    // The square root spreads the places evenly over the area instead of crowding them in the
    // middle, and the angle of 2.4 radians per step keeps neighbours from lining up. The last
    // place lies at 0.4 of the size, inside the edge at 0.5. With 8 places on 170 by 80, the first
    // is at 0.141 of the width, which gives (24, 0).
    const far = 0.4 * Math.sqrt((i + 1) / count);
    return [Math.round(Math.cos(i * 2.4) * far * width), Math.round(Math.sin(i * 2.4) * far * height)];
  });
/** Swings around a value, each `i` at its own moment. */
const wavering = (i: number, middle: number, by: number) =>
  sampled(8, (at) => middle + by * Math.sin(2 * Math.PI * at + i * 2));

/** Lights that drift by (dx, dy), one after another, along one edge of a zone. */
const drifting = (part: string, size: number, [dx, dy]: readonly number[]): OwnManner =>
  endless(
    ...[-80, 10, 70, -30].map((x, i): OwnLayer => {
      // The four lights start at 0, 0.14, 0.28 and 0.42. With 0.55 of travel the last one ends at
      // 0.97, so each finishes before the clip repeats; a fifth light would run past 1.
      const start = i * 0.14;
      const end = start + 0.55;
      // The light travels half of dx to either side of its x but the full dy upwards from its own
      // height. In alpha, the extra 0.01 keeps the second key apart from the first when start is
      // 0. Alpha is 0 at both ends, which hides the jump back to the start.
      return {
        part,
        size,
        x: track(start, x - dx / 2, end, x + dx / 2),
        y: track(start, 8 * i, end, 8 * i + dy),
        alpha: track(0, 0, start + 0.01, 0, start + 0.2, 0.9, end, 0),
      };
    }),
  );
/**
 * A zone is split over three prefabs, and each of them plays a clip of a different name. Front and
 * back get the same lights, and only the bottom draws the ground, 300 by 100, with a rune
 * breathing on it.
 */
const zone = (prop: string, theme: Theme, lights: OwnManner): EffectPlans => ({
  [`${PROP}${prop}_front`]: clips(theme, { shang: lights }),
  [`${PROP}${prop}_back`]: clips(theme, { xia: lights }),
  [`${PROP}${prop}_bottom`]: clips(theme, {
    skill: endless(ground(300, 100), { part: 'rune', size: 1.05, high: 0.85, alpha: breathing(0.5, 0.15) }),
  }),
});

/** The dial of a watch whose hands run backwards. */
const REWIND = once(
  { part: 'dial', size: swell(0, 0.3, 0.6, 1.7), alpha: shown(0, 0.85, 1) },
  { part: 'hand', size: 1.7, turn: track(0, 0, 1, 720), alpha: shown(0.1, 0.85, 1) },
  { part: 'hand', size: 1.1, turn: track(0, -60, 1, 60), alpha: shown(0.1, 0.85, 1) },
);
/**
 * The dial starts at 1.7, the size to which REWIND has swollen it, so the two clips of prop12 join
 * without a jump.
 */
const SHATTER = once(
  { part: 'ring', y: -70, high: 0.5, size: swell(0, 1, 0.6, 3.2), alpha: shown(0, 0.4, 1) },
  { part: 'dial', size: swell(0, 0.7, 1.7, 3), alpha: shown(0, 0.1, 0.7) },
  { part: 'burst', size: swell(0, 0.6, 0.4, 1.6), alpha: shown(0, 0.2, 0.6) },
);

/**
 * Entries in onBody belong to effects worn by a fighter. prop12 sets its skeleton path by hand,
 * after the spread, so that this path wins over whatever drawn returns.
 */
export const effects: EffectPlans = {
  [`${PROP}prop1`]: onBody(eff('blood', 'aura')),
  [`${PROP}prop2`]: onBody(eff('gold', 'shield')),
  [`${PROP}prop3`]: onBody(eff('base', 'aura')),
  [`${PROP}prop9`]: eff('dark', 'aura'),
  [`${PROP}prop12`]: {
    ...drawn('ice', { xishou: REWIND, baokai: SHATTER }),
    skeleton: '2d/spine/dj_12_d/dj_12',
  },
  [`${PROP}prop13`]: eff('thunder', 'puff', 1.4, 'prop13_puff'),
  ...zone('prop14', 'poison', drifting('spark', 0.5, [0, 60])),
  ...zone('prop15', 'base', drifting('trail', 0.22, [90, 6])),
  [`${PROP}prop16`]: onBody(eff('ice', 'aura')),
  [`${PROP}propGanTanHao`]: clips('gold', { gantanhao: 'warn' }),
  ...timed({
    daoju_lei: ['thunder', 'thunderclap'],
    daoju_huo: ['fire', 'boom', 1.3],
    daoju_du: ['poison', 'boom', 1.3],
    daoju_bing: ['ice', 'boom', 1.3],
    dj_11: ['ice', 'wave'],
  }),
};

/**
 * These clips belong to skeletons and are keyed by the skeleton's own path. The wavering ranges
 * keep sizes and alphas above zero: the rings of prop6 swing between 0.03 and 0.09 in size and
 * between 0.2 and 1 in alpha. The doll of prop10 shakes by 10 degrees, because cos(8π·at) is 1 and
 * -1 by turns at the eighths of the clip.
 */
export const skeletons: EffectPlans = {
  '2d/spine/prop4_d/prop4': clips('fire', {
    xunhuan: endless(
      ground(170, 80),
      { part: 'crack', size: 0.5, alpha: SOLID },
      ...scattered(8, 170, 80).map(([x, y], i) => ({
        part: 'flame',
        x,
        y,
        size: wavering(i, 0.3, 0.08),
        alpha: SOLID,
      })),
    ),
  }),
  '2d/spine/prop6_d/prop6': clips('poison', {
    nianye: endless(
      ground(150, 66),
      { part: 'glow', size: 1.15, high: 0.44, alpha: SOLID },
      ...scattered(8, 150, 66).map(([x, y], i) => ({
        part: 'ring',
        x,
        y,
        size: wavering(i, 0.06, 0.03),
        alpha: wavering(i, 0.6, 0.4),
      })),
    ),
  }),
  'art/smokeBomb': drawn('base', {
    skill: endless(
      ...scattered(12, 280, 180).map(([x, y], i) => ({
        part: 'smoke',
        x: wavering(i, x, 8),
        y: y + 14,
        size: wavering(i + 1, 1, 0.1),
        // Thin enough that the hero is seen in it.
        alpha: wavering(i, 0.3, 0.08),
      })),
    ),
  }),
  '2d/spine/prop10_d/prop10': drawn('dark', {
    chuxian: once(
      { part: 'doll', size: track(0, 0.2, 0.5, 1.2, 1, 1), alpha: SOLID },
      { part: 'cloud', y: 30, size: swell(0, 0.8, 0.5, 1.4), alpha: shown(0, 0.2, 0.8) },
    ),
    xiaoshi: once({
      part: 'doll',
      size: track(0, 1, 1, 1.4),
      turn: sampled(8, (at) => 10 * Math.cos(at * 8 * Math.PI)),
      alpha: SOLID,
    }),
    zzguanghuan: endless(ground(160, 80), { part: 'rune', size: 0.3, alpha: breathing(0.7, 0.2) }),
    baozha: 'boom',
  }),
  '2d/spine/prop14_d/prop14': drawn('poison', {
    skill: endless(
      { part: 'glow', x: BESIDE, y: 55, alpha: breathing(0.6, 0.3) },
      { part: 'totem', x: BESIDE, size: 0.95, alpha: SOLID },
    ),
  }),
  '2d/spine/prop15_d/prop15': drawn('base', {
    skill: endless(
      {
        part: 'cloth',
        x: BESIDE,
        y: 94,
        size: 0.8,
        wide: breathing(0.92, 0.08),
        turn: breathing(0, 2),
        alpha: SOLID,
      },
      { part: 'pole', x: BESIDE, size: 0.8, alpha: SOLID },
    ),
  }),
};
