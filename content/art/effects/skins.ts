/*
 * Gives four skins an effect in two prefabs: small lights rising in front of the body, and a
 * circle under the plain skin path. The lights come from rising, which takes only the part to
 * draw, so skins differ by part and theme while the movement stays the same.
 */
import { clips, type EffectPlans, each, eff, type OwnManner } from '../EffectPlan';

/** Small lights that rise on both sides of a body and leave its face free. */
const rising = (part: string): OwnManner => ({
  seconds: 1.4,
  bEndless: true,
  layers: [-62, -44, -52, 46, 64, 54].map((x, i) => ({
    part,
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
});

/**
 * The numbers here have to match between the front entries and the circles, as both halves of a
 * skin take the same theme.
 */
export const effects: EffectPlans = {
  'game/effSkin/skin_2_front': clips('fire', { skill: rising('flame') }),
  'game/effSkin/skin_4_front': clips('ice', { skill: rising('shard') }),
  'game/effSkin/skin_5_front': clips('thunder', { skill: rising('spark') }),
  'game/effSkin/skin_6_front': clips('dark', { skill: rising('flame') }),
  ...each('game/effSkin/skin_', { 2: 'fire', 4: 'ice', 5: 'thunder', 6: 'dark' }, (theme) =>
    eff(theme, 'circle', 0.8),
  ),
};
