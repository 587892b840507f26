import { clips, type EffectPlans, ROLE } from '../EffectPlan';

export const effects: EffectPlans = {
  [`${ROLE}juHe`]: clips('gold', { xuli: 'charge', daoguang: 'thrust' }, 1.4),
  [`${ROLE}shuangDao`]: clips('gold', { shuangdaozhan: 'cross' }, 1.5),
  [`${ROLE}shiPo`]: clips('base', { xuli: 'charge', shipo: 'cross' }, 1.2),
  [`${ROLE}shiPo_s`]: clips('gold', { xuli: 'charge', shipo: 'cross' }, 1.2),
};
