/*
 * Strikes one shape each time doAtk is called; everyone hit gets frostbite and his own draw
 * against freezeProb, so one blow may freeze some and spare others.
 */
import { BreathCast } from '../monsters/BreathCast';
import { param } from '../param';
import { leaveFrost } from './leaveFrost';

/** The frost cannon. */
export class SkillWBossHanBingPao extends BreathCast {
  @param(0) frostbiteLayer = 0;
  @param(1) freezeProb = 0;
  @param(2) freezeDuration = 0;
  @param(3) override damageFactor = 0;
  @param(4) duration = 0;
  @param(5) damageInterval = 0;
  @param(6) stance = 0;
  protected readonly stream = { prefab: 'game/effMonsterAtk/w_boss01_skill2_d', anim: 'skill' };

  protected doAtk(): void {
    leaveFrost(this, this.strike('W_BOSS_SKILL_2'), '寒冰炮');
  }
}
