import { clips, type EffectPlans, each, eff, ROLE, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  ...each(`${ROLE}shengLongJi_`, { base_1: 'base', lei_1: 'thunder', ice_1: 'ice' }, (theme) =>
    clips(theme, { shangceng: 'slashUp', xiaceng: 'charge' }, 1.3),
  ),
  ...each(`${ROLE}shengLongJi_`, { base_2: 'base', lei_2: 'thunder', ice_2: 'ice' }, (theme) =>
    clips(theme, { shangceng: 'slashUp' }, 1.6),
  ),
  ...each(`${ROLE}shengLongJi_`, { base_3: 'base', lei_3: 'thunder', ice_3: 'ice' }, (theme) =>
    clips(theme, { xian: 'line' }),
  ),
  [`${ROLE}wuLianZhan_xuli`]: eff('base', 'charge', 1.1, 'role_xuli'),
  ...Object.fromEntries(
    (['base', 'fire', 'thunder'] as const).flatMap((theme) =>
      (['thrust', 'slashUp', 'thrust', 'slash', 'spin'] as const).map((manner, i) => [
        `${ROLE}wuLianZhan_${theme}_${i + 1}`,
        eff(theme, manner, 1.25),
      ]),
    ),
  ),
  ...each(`${ROLE}guiYingShan_`, { base: 'base', poison: 'poison', fire: 'fire' }, (theme) =>
    eff(theme, 'spin', 1.8, `guiyingshan_${{ base: 'jichu', poison: 'du', fire: 'fire' }[theme as 'base']}`),
  ),
  ...each(`${ROLE}lieDiZhan_`, { base: 'base', ice: 'ice', fire: 'fire' }, (theme) =>
    eff(theme, 'quake', 1.5, `liedizhan_${theme === 'base' ? 'jichu' : theme}`),
  ),
  ...each(`${ROLE}lieDiZhan_`, { base_2: 'base', ice_2: 'ice', fire_2: 'fire' }, (theme) => ({
    theme,
    clips: { skill_bottom: 'quake', skill_top: 'burst' },
    size: 1.5,
    skeleton: `2d/spine/liedizhan_${theme === 'base' ? 'jichu' : theme}02_d/liedizhan_${theme === 'base' ? 'jichu' : theme}02`,
  })),
  ...each(`${ROLE}baiGuiYeXing_`, { base: 'dark', poison: 'poison', thunder: 'thunder' }, (theme) =>
    clips(theme, { xunhuan: 'ghost', bao: 'burst' }),
  ),
  [`${ROLE}fuWenZhiLiBuff`]: clips('gold', { xuli: 'charge', xunhuan_xiaceng: 'circle' }),
  ...Object.fromEntries(
    (['base', 'ice', 'poison'] as const).flatMap((theme) =>
      ['', '_2', '_3'].map((step, i) => [
        `${ROLE}fuWenZhiLiBullet_${theme}${step}`,
        eff(theme, 'bolt', 1 + i * 0.25),
      ]),
    ),
  ),
  ...timed({
    baiguiyexing_zidan_dian: ['thunder', 'ghost'],
    baiguiyexing_zidan_du: ['poison', 'ghost'],
    baiguiyexing_zidan_jichu: ['dark', 'ghost'],
    bgyx_hit_du: ['poison', 'hit'],
    bgyx_hit_jichu: ['dark', 'hit'],
    bgyx_hit_lei: ['thunder', 'hit'],
    gys_du: ['poison', 'spin'],
    gys_fire: ['fire', 'spin'],
    gys_jichu: ['base', 'spin'],
    slj_ice_01: ['ice', 'slashUp'],
    slj_ice_02: ['ice', 'burst'],
    slj_jichu_01: ['base', 'slashUp'],
    slj_jichu_02: ['base', 'burst'],
    slj_lei_01: ['thunder', 'slashUp'],
    slj_lei_02: ['thunder', 'burst'],
    wyz_fire: ['fire', 'cross'],
    wyz_jichu: ['base', 'cross'],
    wyz_lei: ['thunder', 'cross'],
    san_du: ['poison', 'puff'],
    san_jichu: ['dark', 'puff'],
    san_lei: ['thunder', 'puff'],
  }),
};

export const skeletons: EffectPlans = {
  '2d/spine/baiGui_d/baiGui': clips('dark', {
    idle: 'ghost',
    move: 'ghost',
    atk: 'burst',
    xunhuan: 'ghost',
    bao: 'burst',
  }),
};
