/*
 * Describes one blow for `StrikeCast`: clip, moment, shape, stance and a plain effect.
 */
import { StrikeCast } from './StrikeCast';

/** An upward sweep. */
export class SkillMonsterXuLiShangTiao extends StrikeCast {
  protected readonly row = { clip: 'skill1', hitAt: 0.4, shape: 'BOSS_6_SKILL_1', bStance: true };
  protected override readonly plainEffects = [{ prefab: '2d/animNode/prefab/517_boss_06_skill1' }];
}
