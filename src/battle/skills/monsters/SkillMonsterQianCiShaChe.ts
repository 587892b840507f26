/*
 * Gives `ChargeCast` the run clip, brake clip and effect of this charge.
 */
import { type Charge, ChargeCast } from './ChargeCast';

export class SkillMonsterQianCiShaChe extends ChargeCast {
  protected readonly row: Charge = {
    runClip: 'skill2_1',
    brakeClip: 'skill2_2',
    effect: { prefab: 'game/effMonsterAtk/s_mon_06_skill2_d', anim: 'skill' },
  };
}
