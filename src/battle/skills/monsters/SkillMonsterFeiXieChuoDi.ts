/*
 * Supplies LeapCast with a flight that scales with the clip: in one of 2 s it lasts from 0.24 to
 * 0.8 s.
 */
import { type Leap, LeapCast } from './LeapCast';

/** A leap that stabs into the ground. */
export class SkillMonsterFeiXieChuoDi extends LeapCast {
  protected readonly row: Leap = {
    clip: 'skill1',
    flight: (clipS) => [0.12 * clipS, 0.4 * clipS],
    hitAt: 0.5,
    shape: 'S_MON_6_SKILL',
    bEndsAlone: true,
  };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/s_mon_06_skill1_d', anim: 'skill' };
}
