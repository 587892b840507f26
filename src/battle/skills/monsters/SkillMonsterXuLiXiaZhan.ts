/*
 * Describes a blow for `StrikeCast`; its shape is also used by `SkillMonsterTiaoPi`.
 */
import { StrikeCast } from './StrikeCast';

/** A downward slash. */
export class SkillMonsterXuLiXiaZhan extends StrikeCast {
  protected readonly row = { clip: 'skill2', hitAt: 0.4, shape: 'BOSS_6_SKILL_2', bStance: true };
  protected override readonly plainEffects = [{ prefab: '2d/animNode/prefab/517_boss_06_skill2' }];
}
