/*
 * Describes a leap for `LeapCast`, with two plain effects, one of them in the back category.
 */
import { type Leap, LeapCast } from './LeapCast';

/** A leaping chop. */
export class SkillMonsterTiaoPi extends LeapCast {
  protected readonly row: Leap = {
    clip: 'skill4',
    // A 2 s clip flies from 0.3 to 0.9 s.
    flight: (clipS) => [0.15 * clipS, 0.45 * clipS],
    hitAt: 0.5,
    shape: 'BOSS_6_SKILL_2',
  };
  protected override readonly plainEffects = [
    { prefab: '2d/animNode/prefab/517_boss_06_skill4_top' },
    { prefab: '2d/animNode/prefab/517_boss_06_skill4_bottom', category: 'EFFECT_BACK' as const },
  ];
}
