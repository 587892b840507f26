/*
 * Plans the effects worn with titles. Each banner picture in TITLE_BANNERS gets its own prefab
 * entry and floats above the head, while the halo, sparkle and frames use shared parts.
 */
import { clips, type EffectPlans, eff, type OwnManner } from '../EffectPlan';
import { TITLE_BANNERS } from '../titles';

const BANNERS = { path: 'art/titles', parts: TITLE_BANNERS };
const OVER_HIS_HEAD = 172;

/**
 * The part name has to be a key of TITLE_BANNERS. The last height equals the first, so the repeat
 * does not show.
 */
const floating = (part: string): OwnManner => ({
  seconds: 2.4,
  bEndless: true,
  layers: [
    {
      part,
      size: 0.72,
      y: [
        [0, OVER_HIS_HEAD],
        [0.5, OVER_HIS_HEAD + 4],
        [1, OVER_HIS_HEAD],
      ],
      alpha: [[0, 1]],
    },
  ],
});

/** Sparks that light up at these places, one after another. */
const twinkling = (places: readonly (readonly [x: number, y: number])[]): OwnManner => ({
  seconds: 1.8,
  bEndless: true,
  layers: places.map(([x, y], i) => {
    // Peaks spread from 0.2 to 0.8, so four places give 0.2, 0.4, 0.6 and 0.8. There have to be at
    // least two places, as one alone would divide 0 by 0.
    const peak = 0.2 + (0.6 * i) / (places.length - 1);
    // With 0.19 on either side of the peak, the keys stay within 0.01 and 0.99 and so remain in
    // order.
    return {
      part: 'spark',
      x,
      y,
      size: 0.6,
      alpha: [
        [0, 0],
        [peak - 0.19, 0],
        [peak, 1],
        [peak + 0.19, 0],
        [1, 0],
      ],
    };
  }),
});
const AROUND_A_FRAME = twinkling([
  [-46, 46],
  [46, -20],
  [-46, -30],
  [30, 46],
  [10, -46],
]);

export const effects: EffectPlans = {
  ...Object.fromEntries(
    Object.keys(TITLE_BANNERS).map((name) => [
      `game/effTitle/${name}`,
      { ...clips('gold', { skill: floating(name) }), pictures: BANNERS },
    ]),
  ),
  'game/effTitle/halo': eff('gold', 'circle', 0.85),
  'game/effTitle/sparkle': clips('gold', {
    skill: twinkling([
      [-84, 14],
      [60, -18],
      [-30, -20],
      [88, 18],
    ]),
  }),
  'game/effTitle/frameIce': clips('ice', { skill: AROUND_A_FRAME }),
  'game/effTitle/frameFire': clips('fire', { skill: AROUND_A_FRAME }),
};
