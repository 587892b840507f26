/*
 * Triggers on an enemy within maxTriggerDistance and 5 degrees of the horizontal, then hits
 * everyone in one shape with a group blow. The steps that lead there are inherited and take their
 * timing from the row.
 */
import { ATTACK_TYPE, LIFE_EFFECT_MODE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import { param } from '../param';
import { StrikeCast } from './StrikeCast';

const TRIGGER_ANGLE_DEG = 5;

/** Pounds the ground, and spikes of rock strike everyone in a line. */
export class SkillMonsterChuiDiYanTu extends StrikeCast {
  @param(1) maxTriggerDistance = 0;
  protected readonly row = { clip: 'skill1', hitAt: 0.5, shape: 'BOSS_5_SKILL_1' };

  protected override isInPlace(target: FightActor): boolean {
    return this.isWithin(target, this.maxTriggerDistance, TRIGGER_ANGLE_DEG);
  }

  /**
   * Does not call the inherited version, so an effect or plainEffects field added here would not
   * be shown.
   */
  override playAtkEff(): void {
    this.playEffect({
      prefab: 'game/effMonsterAtk/boss_05_skill1_d',
      anim: 'skill',
      animSpeed: this.monster.RAPID,
      mode: LIFE_EFFECT_MODE.NONE,
      pos: this.monster,
    });
  }

  override doAtk(): void {
    this.strikeAll(this.row.shape, { attackType: ATTACK_TYPE.GROUP });
  }
}
