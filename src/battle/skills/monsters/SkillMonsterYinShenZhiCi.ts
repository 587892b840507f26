/*
 * Describes a stab for `StrikeCast` halfway through its clip, without setting `bStance`.
 */
import { StrikeCast } from './StrikeCast';

export class SkillMonsterYinShenZhiCi extends StrikeCast {
  protected readonly row = { clip: 'skill2_2', hitAt: 0.5, shape: 'S_MON_4_SKILL_2' };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/s_mon_04_skill2_2_d', anim: 'skill2_2' };
}
