/*
 * Describes a stance blow for `StrikeCast`, sharing its shape with `SkillMonsterZaDi`.
 */
import { StrikeCast } from './StrikeCast';

/** A heavy blow, long drawn out. */
export class SkillMonsterXuLiZhongJi extends StrikeCast {
  protected readonly row = { clip: 'skill2', hitAt: 0.5, shape: 'BOSS_1_SKILL_1', bStance: true };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/boss_01_skill2_d', anim: 'skill2' };
}
