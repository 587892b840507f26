import { clips, type EffectPlans, ROLE, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  [`${ROLE}juHe`]: clips('gold', { xuli: 'charge', daoguang: 'thrust' }, 1.4),
  // The effect starts with the cast, and the blades come down later.
  [`${ROLE}shuangDao`]: {
    ...clips('gold', { shuangdaozhan: 'cross' }, 1.5),
    delays: { shuangdaozhan: 0.27 },
  },
  [`${ROLE}shiPo`]: clips('base', { xuli: 'wave', shipo: 'cross' }, 1.2),
  [`${ROLE}shiPo_s`]: clips('gold', { xuli: 'wave', shipo: 'cross' }, 1.2),
  ...timed({
    moyan_blue: ['base', 'glint'],
    moyan_purple: ['thunder', 'glint'],
    moyan_red: ['blood', 'glint'],
  }),
};
