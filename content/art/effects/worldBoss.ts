import { type EffectPlans, MONSTER, monsterEff, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  [`${MONSTER}w_boss01_skill1_d`]: monsterEff('ice', 'quake'),
  [`${MONSTER}w_boss01_skill2_d`]: monsterEff('ice', 'spin'),
  [`${MONSTER}w_boss01_skill3_d`]: monsterEff('ice', 'rain'),
  [`${MONSTER}w_boss01_skill4_1_d`]: monsterEff('ice', 'charge'),
  [`${MONSTER}w_boss01_skill4_2_d`]: monsterEff('ice', 'rain'),
  [`${MONSTER}w_boss01_skill4_3_d`]: monsterEff('ice', 'boom'),
  [`${MONSTER}w_boss01_skill5_1_d`]: monsterEff('ice', 'charge'),
  [`${MONSTER}w_boss01_skill5_2_d`]: monsterEff('ice', 'thrust'),
  ...timed({
    w_boss01_atk2_hit: ['ice', 'hit'],
    w_boss01_dimian: ['ice', 'circle'],
    w_boss01_dimian2: ['ice', 'quake'],
    w_boss01_quan: ['ice', 'circle'],
  }),
};
