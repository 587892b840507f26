import { StrikeCast } from './StrikeCast';

/** A kick that hits can break off only at its beginning. */
export class SkillMonsterDaLiTaiTi extends StrikeCast {
  protected readonly row = {
    clip: 'skill2',
    hitAt: 0.42,
    shape: 'S_MON_5_SKILL_2',
    bStance: true,
    stanceUntil: 0.7,
  };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/s_mon_05_skill2_d', anim: 'skill' };
}
