/*
 * Gives `BreathCast` its parameters, its effects and, in `doAtk`, the blow to strike. Both effects
 * come from one prefab and differ only in the animation.
 */
import { param } from '../param';
import { BreathCast } from './BreathCast';

const prefab = 'game/effMonsterAtk/boss_04_skill2_d';

/** A breath of fire. */
export class SkillMonsterXuLiPenHuo extends BreathCast {
  @param(0) override damageFactor = 0;
  @param(1) duration = 0;
  @param(2) damageInterval = 0;
  @param(3) stance = 0;
  protected override readonly effect = { prefab, anim: 'skill2' };
  protected readonly stream = { prefab, anim: 'skill2_2' };

  protected doAtk(): void {
    this.strike('BOSS_4_SKILL_2');
  }
}
