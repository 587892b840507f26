/*
 * Gives three timed prefabs and two skeletons their looks, each by one theme and one ready manner.
 */
import { type EffectPlans, eff, timed } from '../EffectPlan';

export const effects: EffectPlans = timed({
  fbgh: ['dark', 'corruption', 2.6],
  dzjd: ['thunder', 'discharge', 2.4],
  yunshi_hit: ['fire', 'boom', 1.3],
});

export const skeletons: EffectPlans = {
  'art/frostWave': eff('ice', 'crest'),
  'art/meteor': eff('fire', 'meteor'),
};
