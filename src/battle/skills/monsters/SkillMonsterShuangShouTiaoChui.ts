/*
 * Describes this leap as data for `LeapCast`.
 */
import { type Leap, LeapCast } from './LeapCast';

/** A leap with both fists. */
export class SkillMonsterShuangShouTiaoChui extends LeapCast {
  protected readonly row: Leap = {
    clip: 'skill2',
    // A clip of 2 s gives a flight from 0.3 to 0.8 s.
    flight: (clipS) => [0.15 * clipS, 0.4 * clipS],
    hitAt: 0.5,
    shape: 'S_MON_3_TIAO_CHUI',
  };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/s_mon_03_skill2_d', anim: 'skill' };
}
