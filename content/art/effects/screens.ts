/*
 * Pairs one prefab path and eight timed names from the screens with a theme and a ready manner,
 * chiefly circles and bursts.
 */
import { type EffectPlans, eff, timed } from '../EffectPlan';

export const effects: EffectPlans = {
  '2d/animNode/prefab/486_tqdj_glow': eff('gold', 'circle'),
  ...timed({
    baoshi_posui: ['ice', 'burst'],
    ui_baoshi_01: ['ice', 'burst'],
    ui_ct_sx: ['gold', 'burst'],
    ui_hecheng: ['gold', 'charge'],
    ui_tqsd_hysw: ['gold', 'circle'],
    ui_tqsd_yrsw: ['fire', 'circle'],
    ui_xuanwo_purple: ['thunder', 'circle'],
    ui_xuanwo_red: ['blood', 'circle'],
  }),
};
