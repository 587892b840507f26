import { type EffectPlans, eff } from '../EffectPlan';

export const effects: EffectPlans = {
  'game/effSkin/skin_2_front': eff('fire', 'aura', 0.9),
};
