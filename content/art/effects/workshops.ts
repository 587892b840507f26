/*
 * Plans an endless row of twelve sparks rising along a button, from 132 left of its middle to 132
 * right, and a plume of fumes.
 */
import { range } from '../../../src/config/enumerations';
import { clips, type EffectPlans, eff, type OwnLayer, TIMED } from '../EffectPlan';

/** Sparks that rise one after the other all along a button. */
const risingSparks = range(0, 11).map((i): OwnLayer => {
  // Steps of 5 in 12 reach each start once without going in order. The latest is 11/18, so its
  // spark is gone at 0.99.
  const start = ((i * 5) % 12) / 18;
  return {
    part: 'spark',
    x: 24 * i - 132,
    y: [
      [start, 24],
      [start + 0.38, 76],
    ],
    size: 1.2,
    alpha: [
      [start, 0],
      [start + 0.1, 1],
      [start + 0.38, 0],
    ],
  };
});

export const effects: EffectPlans = {
  [`${TIMED}ui_tqsd_jh`]: clips('gold', { skill: { seconds: 1.6, bEndless: true, layers: risingSparks } }),
  [`${TIMED}ui_fuhua_smoke`]: eff('blood', 'fumes'),
};
