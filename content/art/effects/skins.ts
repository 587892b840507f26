import { clips, type EffectPlans, type OwnManner } from '../EffectPlan';

/** Small flames that rise on both sides of a body and leave its face free. */
const EMBERS: OwnManner = {
  seconds: 1.4,
  bEndless: true,
  layers: [-62, -44, -52, 46, 64, 54].map((x, i) => ({
    part: 'flame',
    x,
    y: [
      [0, -80 + (i % 3) * 32],
      [1, -20 + (i % 3) * 32],
    ],
    size: [
      [0, 0.55],
      [1, 0.2],
    ],
    alpha: [
      [0, 0],
      [0.15 + (i % 4) * 0.12, 1],
      [0.8, 0.7],
      [1, 0],
    ],
  })),
};

export const effects: EffectPlans = {
  'game/effSkin/skin_2_front': clips('fire', { skill: EMBERS }),
};
