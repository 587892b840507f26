import { clips, type EffectPlans, eff, RUNE, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  [`${RUNE}leiJi`]: eff('thunder', 'strike'),
  [`${RUNE}hongLei`]: clips('blood', { skill_top: 'strike', skill_bottom: 'quake' }, 1.2),
  [`${RUNE}leiBao`]: clips('thunder', { skill_top: 'strike', skill_bottom: 'burst' }, 1.5),
  [`${RUNE}leiDianHuDun`]: eff('thunder', 'shield'),
  [`${RUNE}dianHuoHuaEff`]: clips('thunder', { xunhuan: 'bolt', caizhong: 'burst', hit: 'hit' }, 0.8),
  [`${RUNE}dianLian`]: eff('thunder', 'line'),
  ...timed({
    lightning_mb: ['thunder', 'strike'],
  }),
};

export const skeletons: EffectPlans = {
  '2d/spine/dianHuoHua_d/dianHuoHua': clips('thunder', { idle: 'bolt', xunhuan: 'bolt' }, 0.8),
};
