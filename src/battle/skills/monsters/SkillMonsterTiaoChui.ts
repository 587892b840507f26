/*
 * Describes one leap for `LeapCast` to run.
 */
import { type Leap, LeapCast } from './LeapCast';

export class SkillMonsterTiaoChui extends LeapCast {
  protected readonly row: Leap = {
    clip: 'skill1',
    // A 1 s clip flies from 0.33 to 0.59 s.
    flight: (clipS) => [0.33 * clipS, 0.59 * clipS],
    hitAt: 0.35,
    shape: 'MON_12_SKILL',
  };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/mon_12_skill_d', anim: 'skill' };
}
