/*
 * Supplies StrikeCast with a clip, a shape and two plain effects, one of them in the category
 * EFFECT_BACK.
 */
import { StrikeCast } from './StrikeCast';

/** A stomp. */
export class SkillMonsterDuoJiao extends StrikeCast {
  protected readonly row = { clip: 'skill5', hitAt: 0.5, shape: 'BOSS_6_SKILL_5', bStance: true };
  protected override readonly plainEffects = [
    { prefab: '2d/animNode/prefab/517_boss_06_skill5_top' },
    { prefab: '2d/animNode/prefab/517_boss_06_skill5_bottom', category: 'EFFECT_BACK' as const },
  ];
}
