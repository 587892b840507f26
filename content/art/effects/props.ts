import { clips, type EffectPlans, each, eff, onBody, PROP, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  [`${PROP}prop1`]: onBody(eff('blood', 'aura')),
  [`${PROP}prop2`]: onBody(eff('gold', 'shield')),
  [`${PROP}prop3`]: onBody(eff('base', 'aura')),
  [`${PROP}prop9`]: eff('dark', 'aura'),
  [`${PROP}prop12`]: clips('ice', { xishou: 'shield', baokai: 'burst' }),
  [`${PROP}prop13`]: eff('dark', 'puff', 1, 'prop13_puff'),
  ...each(`${PROP}prop14_`, { back: 'gold', bottom: 'gold', front: 'gold' }, (theme, ending) =>
    eff(theme, ending === 'bottom' ? 'circle' : 'aura', 1.3),
  ),
  ...each(`${PROP}prop15_`, { back: 'base', bottom: 'base', front: 'base' }, (theme, ending) =>
    eff(theme, ending === 'bottom' ? 'circle' : 'aura', 1.3),
  ),
  [`${PROP}prop16`]: onBody(eff('ice', 'aura')),
  [`${PROP}propGanTanHao`]: eff('gold', 'warn'),
  ...timed({
    daoju_lei: ['thunder', 'boom'],
    daoju_huo: ['fire', 'boom'],
    daoju_du: ['poison', 'boom'],
    daoju_bing: ['ice', 'boom'],
    dj_11: ['ice', 'wave'],
  }),
};

export const skeletons: EffectPlans = {
  '2d/spine/prop4_d/prop4': clips('fire', { xunhuan: 'fire' }, 1.5),
  '2d/spine/prop6_d/prop6': clips('poison', { nianye: 'smoke' }, 1.3),
  '2d/spine/prop10_d/prop10': clips('dark', {
    chuxian: 'puff',
    xiaoshi: 'puff',
    zzguanghuan: 'circle',
    baozha: 'boom',
  }),
  '2d/spine/prop14_d/prop14': clips('gold', { skill: 'aura' }),
  '2d/spine/prop15_d/prop15': clips('base', { skill: 'aura' }),
  '2d/spine/dj_12_d/dj_12': clips('ice', { xishou: 'shield' }),
};
