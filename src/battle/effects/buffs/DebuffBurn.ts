import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import { AbnormalDebuff, type ResonanceTrigger } from '../AbnormalDebuff';

/** Parameters: damage factor per layer, duration, max layers, fall-off gap, damage interval. */
export class DebuffBurn extends AbnormalDebuff {
  static override readonly rules = { life: 1, resisted: true, maxLevel: 2, subGap: 3, debuff: true };

  static override readonly capSkills = {
    SKILL_GONG_MING_BASE_HUO: 'getBurnLayer',
    SKILL_GONG_MING_HUO_WU: 'getLayerAdd',
  };
  static override readonly triggers: readonly ResonanceTrigger[] = [
    { skill: 'SKILL_GONG_MING_HUO3', intervalS: 1, consume: 'getConsumeLayerPerSecond', call: 'triggerHurt' },
    { skill: 'SKILL_GONG_MING_HUO_LEI', call: 'triggerLeiJi' },
    { skill: 'SKILL_GONG_MING_HUO_DU', call: 'triggerDu' },
    { skill: 'SKILL_GONG_MING_HUO_BING', call: 'triggerBing' },
  ];

  override update(dt: number): void {
    if (this.actor.bDead) return;
    this.tickHurt(dt, this.num(4));
    super.update(dt);
    this.updateTriggers(dt);
  }

  protected override hurt(source: FightActor): void {
    const fightParams = this.hurtParams(source, HURT_TYPE.BURN, 'FIRE');
    fightParams.factors.push({ k: this.entryId, v: this.num(0) * this.level, bStright: true });
    source.abnormalAttackProcess(this.actor, fightParams);
  }

  override addLayer(count: number): void {
    super.addLayer(count);
    this.skillOf('SKILL_GONG_MING_BING_HUO')?.updateEnemyExtraFreezeLayer(this.actor, this.level);
  }
}
