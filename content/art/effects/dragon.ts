import { clips, type EffectPlans, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  'game/effWuHun/longHunIdle': clips('gold', { intro: 'charge', idle: 'aura' }),
  'game/effWuHun/longHun': {
    ...clips('gold', { atk01: 'boom' }, 2),
    skeleton: '2d/spine/skill_sl_01_d/skill_sl_01',
  },
  ...timed({
    skill_lx_01: ['gold', 'charge'],
    skill_lx_02: ['gold', 'boom'],
    skill_sl_05: ['gold', 'burst'],
    skill_sl_06: ['gold', 'thrust'],
    skill_sl_07: ['gold', 'boom'],
  }),
};
