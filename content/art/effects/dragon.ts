import { type EffectPlan, type EffectPlans, type OwnLayer, type OwnManner, TIMED } from '../EffectPlan';
import { DRAGON_PICTURES, dragonLayers, type Spine } from '../figures/dragon';
import { breathing, shown, swell, track } from '../tracks';

const TURN = 2 * Math.PI;
const clamped = (value: number): number => Math.min(1, Math.max(0, value));

/** The distance between the places at which the dragon's bend is worked out. */
const STRIDE = 4;

/** The dragon rears behind the hero with its head above his, and waves run down its body. */
const rearing: Spine = (at, behind) => {
  let [x, y] = [-22, 262 + 8 * Math.sin(at * TURN)];
  for (let done = 0; done < behind; done += STRIDE) {
    const bend = clamped(done / 70);
    const heading =
      bend * (1.35 + 1.3 * Math.sin((done - 20) / 44)) + 0.2 * Math.sin(done / 60 - at * TURN) - 0.1;
    const step = Math.min(STRIDE, behind - done);
    x -= Math.cos(heading) * step;
    y -= Math.sin(heading) * step;
  }
  return { x, y, alpha: 1 };
};

/** It comes out of the ground into that pose. */
const emerging: Spine = (at, behind) => {
  const { x, y } = rearing(0, behind + 440 * (1 - at) ** 2);
  return { x, y, alpha: clamped((y + 40) / 30) };
};

/** It winds up out of the hero, ever faster. */
const rising: Spine = (at, behind) => {
  const way = 760 * at + 1150 * at ** 4 - behind * 0.72;
  return { x: 85 * Math.sin(way / 68), y: way + 20, alpha: clamped(way / 40) * clamped((1 - at) / 0.12) };
};

/** The landing's clip, and the part of it at which the battle deals the damage. */
const LANDING_S = 1.3;
const IMPACT = 0.16 / LANDING_S;

/** Its jaws reach the ground at the impact; the body follows into the fire. */
const diving: Spine = (at, behind) => {
  const head = at < IMPACT ? 620 - (450 * at) / IMPACT : 170 - 2600 * (at - IMPACT) ** 1.5;
  const y = head + behind * 0.86;
  return {
    x: 60 * Math.sin((y - 150) / 85) * clamped((y - 120) / 160),
    y,
    alpha: clamped(at / 0.04) * clamped((y - 20) / 70),
  };
};

/** Flames that run outwards over the ground. */
const fireRing = (count: number, reach: number, from: number, until: number, size: number): OwnLayer[] =>
  Array.from({ length: count }, (_, i) => ((i + 0.5) / count) * TURN)
    .sort((a, b) => Math.sin(b) - Math.sin(a))
    .map((angle, i) => ({
      part: 'flame',
      x: swell(from, until, 0, Math.cos(angle) * reach),
      y: swell(from, until, 0, Math.sin(angle) * reach * 0.5),
      turn: -22 * Math.cos(angle),
      size: track(
        0,
        0.3,
        from + 0.001,
        0.3,
        (2 * from + until) / 3,
        size * (0.8 + (i % 3) * 0.2),
        until,
        0.3,
      ),
      alpha: shown(from, until - 0.15, until),
    }));

const embers = (count: number, spread: number, height: number, from: number): OwnLayer[] =>
  Array.from({ length: count }, (_, i) => {
    const side = ((i * 7) % count) / (count - 1) - 0.5;
    return {
      part: 'spark',
      x: swell(from, 1, side * spread * 0.4, side * spread),
      y: swell(from, 1, 0, height * (0.4 + (0.6 * i) / count)),
      size: track(0, 1.1, 1, 0.3),
      alpha: shown(from, 0.6, 1),
    };
  });

const groundRing = (from: number, until: number, size: number): OwnLayer => ({
  part: 'ring',
  high: 0.5,
  size: swell(from, until, 0.3, size),
  alpha: shown(from, (from + until) / 2, until, 0.9),
});

const FIRE_FLOOR: OwnLayer = { part: 'rune', size: 1.05, alpha: breathing(0.75, 0.2) };

const plan = (clips: Readonly<Record<string, OwnManner>>): EffectPlan => ({
  theme: 'fire',
  pictures: DRAGON_PICTURES,
  clips,
});
const skill = (seconds: number, layers: OwnLayer[], bEndless = false): EffectPlan =>
  plan({ skill: { seconds, layers, bEndless } });

export const effects: EffectPlans = {
  'game/effWuHun/longHunIdle': plan({
    intro: {
      seconds: 0.7,
      layers: [FIRE_FLOOR, ...dragonLayers(emerging, 0.9), ...fireRing(8, 130, 0, 0.9, 0.9)],
    },
    idle: {
      seconds: 1.8,
      bEndless: true,
      layers: [FIRE_FLOOR, ...dragonLayers(rearing, 0.9), ...embers(6, 220, 280, 0)],
    },
  }),
  'game/effWuHun/longHun': {
    ...plan({ atk01: { seconds: 1.5, layers: dragonLayers(rising, 1.35) } }),
    skeleton: '2d/spine/skill_sl_01_d/skill_sl_01',
  },
  // The fire that it rises from.
  [`${TIMED}skill_sl_05`]: {
    ...skill(1.4, [
      groundRing(0, 0.5, 2.8),
      groundRing(0.2, 0.7, 2.2),
      ...fireRing(8, 150, 0, 0.7, 0.8),
      ...embers(10, 300, 520, 0.05),
    ]),
    onBody: ['skill'],
  },
  // The dive with its explosion, and what that leaves on the ground.
  [`${TIMED}skill_sl_06`]: skill(LANDING_S, [
    { part: 'glow', y: 60, size: swell(IMPACT, 0.7, 2, 7), high: 0.8, alpha: shown(IMPACT, 0.3, 0.7, 0.85) },
    {
      part: 'burst',
      y: 30,
      size: swell(IMPACT, 0.45, 0.8, 3.4),
      high: 0.7,
      alpha: shown(IMPACT, 0.25, 0.45),
    },
    ...dragonLayers(diving, 1.7),
    ...fireRing(7, 120, IMPACT + 0.08, 0.9, 2.1),
    ...fireRing(16, 320, IMPACT, 0.8, 1.4),
    ...embers(12, 620, 460, IMPACT),
  ]),
  [`${TIMED}skill_sl_07`]: skill(3, [
    { part: 'scorch', size: swell(0.05, 0.15, 0.6, 2.2), high: 0.5, alpha: shown(0.05, 0.6, 1) },
    groundRing(0.05, 0.25, 4.6),
    groundRing(0.1, 0.35, 3.8),
  ]),
  // The roar, and the mark that it leaves.
  [`${TIMED}skill_lx_01`]: skill(1, [
    ...[0, 0.15, 0.3].map(
      (from): OwnLayer => ({
        part: 'ring',
        x: 90,
        y: 150,
        size: swell(from, from + 0.6, 0.4, 5.5),
        alpha: shown(from, from + 0.15, from + 0.6, 0.7),
      }),
    ),
    {
      part: 'head',
      x: -30,
      y: 170,
      turn: track(0, 25, 0.2, -8, 1, 0),
      size: swell(0, 1, 0.9, 2.2),
      alpha: shown(0, 0.5, 0.9, 0.85),
    },
  ]),
  [`${TIMED}skill_lx_02`]: skill(
    1.2,
    [
      { part: 'glow', y: 20, size: 0.6, alpha: breathing(0.7, 0.2) },
      { part: 'head', x: -8, y: breathing(18, 3), size: 0.26, alpha: track(0, 1) },
    ],
    true,
  ),
};
