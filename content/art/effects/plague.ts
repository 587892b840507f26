/*
 * Plans fire, blood and poison effects by prefab path. Both ranBao prefabs share the ignite manner
 * and differ in theme and size.
 */
import { clips, type EffectPlans, eff, ROLE, RUNE, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  [`${ROLE}HuoKuLouAtk`]: clips('fire', { atk: 'boom' }, 1.2),
  [`${RUNE}ranBao`]: clips('fire', { shang: 'ignite' }),
  [`${RUNE}ranBao2`]: clips('blood', { shang: 'ignite' }, 1.5),
  [`${RUNE}juDuGuangHuan`]: eff('poison', 'miasma'),
  ...timed({
    tffw_she_hit: ['poison', 'hit'],
  }),
};
