import { clips, type EffectPlans, eff, ROLE, RUNE, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  [`${ROLE}HuoKuLouAtk`]: eff('fire', 'boom'),
  [`${RUNE}ranBao`]: clips('fire', { shang: 'boom' }),
  [`${RUNE}ranBao2`]: clips('fire', { shang: 'boom' }, 1.4),
  [`${RUNE}juDuGuangHuan`]: eff('poison', 'circle', 2),
  ...timed({
    tffw_she_hit: ['poison', 'hit'],
  }),
};

export const skeletons: EffectPlans = {
  '2d/spine/duShe_d/duShe': clips('poison', { come: 'puff', idle: 'ghost', atk: 'burst', out: 'puff' }),
  '2d/spine/huoKuLou_d/huoKuLou': clips('fire', { idle: 'ghost', move: 'ghost', atk: 'boom' }),
};
