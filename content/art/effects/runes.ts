/*
 * Builds endless glows and rising sparks for runes and for the doors of the trials. Two shared
 * layer sets, GLOW and SPARKS, carry no colour, and endless pairs them with a theme and a size.
 */
import { CORES } from '../../cores';
import { type EffectPlan, type EffectPlans, type OwnLayer, TIMED } from '../EffectPlan';
import type { Theme } from '../effectParts';

const endless = (theme: Theme, layers: readonly OwnLayer[], size = 1): EffectPlan => ({
  theme,
  size,
  clips: { skill: { seconds: 2.4, bEndless: true, layers } },
});

/**
 * The glow ends at the 0.55 where it began, and the ring is invisible at both ends, so its leap
 * from 1.5 back to 0.7 is not seen.
 */
const GLOW: readonly OwnLayer[] = [
  {
    part: 'glow',
    size: 2,
    alpha: [
      [0, 0.55],
      [0.5, 0.9],
      [1, 0.55],
    ],
  },
  {
    part: 'ring',
    size: [
      [0, 0.7],
      [1, 1.5],
    ],
    alpha: [
      [0, 0],
      [0.3, 0.55],
      [1, 0],
    ],
  },
];

/**
 * The product i * 2 % 5 mixes the order, so the sparks peak at 0.15, 0.47, 0.79, 0.31 and 0.63
 * from left to right.
 */
const SPARKS = [-70, -35, 0, 35, 70].map(
  (x, i): OwnLayer => ({
    part: 'spark',
    x,
    y: [
      [0, -70 + 25 * (i % 3)],
      [1, 50 + 25 * (i % 3)],
    ],
    size: 0.6,
    alpha: [
      [0, 0],
      [0.15 + 0.16 * ((i * 2) % 5), 1],
      [1, 0],
    ],
  }),
);

export const effects: EffectPlans = {
  ...Object.fromEntries(
    Object.values(CORES).flatMap(({ theme }) => [
      [`game/effect/coreGlow_${theme}`, endless(theme, GLOW, 1.3)],
      [`game/effect/coreSparks_${theme}`, endless(theme, SPARKS, 1.3)],
    ]),
  ),
  // The doors of the trials: the light in each, and what rises before it.
  [`${TIMED}zhuanzhi_01`]: endless('thunder', GLOW, 0.9),
  [`${TIMED}zhuanzhi_02`]: endless('thunder', SPARKS),
  [`${TIMED}zhuanzhi_04`]: endless('poison', GLOW, 0.9),
  [`${TIMED}zhuanzhi_03`]: endless('poison', SPARKS),
  [`${TIMED}ui_baoshi_02`]: endless('gold', GLOW, 0.9),
};
