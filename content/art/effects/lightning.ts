/*
 * Assigns ready-made manners to the lightning effects by name, so no layers or pictures are built
 * here.
 */
import { clips, type EffectPlans, eff, RUNE, timed } from '../EffectPlan';

/**
 * `leiBao` is gold, but `themes` sets its bottom clip to thunder.
 */
export const effects: EffectPlans = {
  [`${RUNE}leiJi`]: eff('thunder', 'strike'),
  [`${RUNE}hongLei`]: clips('thunder', { skill_top: 'thunderclap', skill_bottom: 'discharge' }),
  [`${RUNE}leiBao`]: {
    ...clips('gold', { skill_top: 'thunderstorm', skill_bottom: 'discharge' }, 1.15),
    themes: { skill_bottom: 'thunder' },
  },
  [`${RUNE}leiDianHuDun`]: eff('thunder', 'cage'),
  [`${RUNE}dianHuoHuaEff`]: clips('thunder', { xunhuan: 'orb', caizhong: 'fizz', hit: 'hit' }, 1.1),
  [`${RUNE}dianLian`]: eff('thunder', 'line'),
  ...timed({
    lightning_mb: ['gold', 'crackle', 1.2],
  }),
};

/**
 * Both clip names show the same orb, far smaller than the 1.1 used above.
 */
export const skeletons: EffectPlans = {
  '2d/spine/dianHuoHua_d/dianHuoHua': clips('thunder', { idle: 'orb', xunhuan: 'orb' }, 0.35),
};
