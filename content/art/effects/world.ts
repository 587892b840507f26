/*
 * Plans effects used all over the game: the hero's blade strokes, the states a fighter can suffer,
 * and marks such as stars and puffs.
 */
import { clips, type EffectPlan, type EffectPlans, ROLE, timed } from '../EffectPlan';

/**
 * Shared by the base and the gold prefab, so a changed stroke changes in both.
 */
const BLADES: EffectPlan['clips'] = {
  atk1: 'slash',
  atk2: 'slashUp',
  atk3: 'thrust',
  atk4: 'spin',
  double_atk1: 'cross',
  double_atk2: 'slashUp',
  double_atk3: 'spin',
};

/**
 * EffBuff is one prefab with a clip per state. The shield dun has no entry in its themes, unlike
 * the other states.
 */
export const effects: EffectPlans = {
  [`${ROLE}role_atk_d`]: clips('base', BLADES),
  [`${ROLE}role_atk_s_d`]: clips('gold', BLADES),
  'game/effect/EffBuff': {
    theme: 'base',
    clips: {
      zhongdu: 'fumes',
      dongshang: 'frost',
      ranshao: 'fire',
      gandian: 'crackle',
      jingu: 'circle',
      dun: 'shield',
    },
    themes: { zhongdu: 'poison', dongshang: 'ice', ranshao: 'fire', gandian: 'thunder', jingu: 'dark' },
    onBody: ['dongshang', 'ranshao', 'jingu'],
  },
  /** Marks the training ground on the main screen. */
  'game/Chuansongmen_01': clips('base', { idle: 'circle' }, 1.4),
  ...timed({
    chuguai_01: ['dark', 'puff'],
    xuanyun: ['gold', 'stars'],
    dianji_baokai: ['gold', 'burst'],
    room_kqq_blue: ['base', 'circle'],
    room_kqq_purple: ['thunder', 'circle'],
  }),
};
