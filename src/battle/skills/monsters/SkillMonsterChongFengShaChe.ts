/*
 * Supplies ChargeCast with its clips and looping effect; the run itself is inherited.
 */
import { type Charge, ChargeCast } from './ChargeCast';

export class SkillMonsterChongFengShaChe extends ChargeCast {
  protected readonly row: Charge = {
    runClip: 'skill1_1',
    brakeClip: 'skill1_2',
    effect: { prefab: 'game/effMonsterAtk/s_mon_05_skill1_d', anim: 'skill' },
  };
}
