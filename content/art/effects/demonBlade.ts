import { clips, type EffectPlans, ROLE, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  [`${ROLE}YaoDao`]: clips('blood', { idle: 'blade' }),
  ...timed({
    zhan: ['blood', 'cross'],
    zhan_01: ['blood', 'cross'],
    zhan_ci: ['blood', 'thrust'],
    mie: ['dark', 'boom'],
  }),
};
