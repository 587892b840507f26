/*
 * Deals fire damage to its carrier in ticks that grow with the layers, and feeds the resonance
 * skills that live on burning. Each update runs the tick, then the base update, then the triggers,
 * and stops at once when the carrier is dead. A tick's blow is dealt in the name of the source.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import { AbnormalDebuff, resonance } from '../AbnormalDebuff';
import { fillBlow } from '../blow';

/** Parameters: damage factor per layer, duration, max layers, fall-off gap, damage interval. */
export class DebuffBurn extends AbnormalDebuff {
  static override readonly rules = { life: 1, resisted: true, maxLevel: 2, subGap: 3, debuff: true };

  static override readonly triggers = [
    resonance('SKILL_GONG_MING_HUO3', {
      interval: () => 1,
      consume: (skill) => skill.getConsumeLayerPerSecond(),
      act: (skill, carrier) => skill.triggerHurt(carrier),
    }),
    resonance('SKILL_GONG_MING_HUO_LEI', {
      interval: (skill) => skill.getInterval(),
      act: (skill, carrier) => skill.triggerLeiJi(carrier),
    }),
    resonance('SKILL_GONG_MING_HUO_DU', {
      interval: (skill) => skill.getInterval(),
      act: (skill, carrier) => skill.triggerDu(carrier),
    }),
    resonance('SKILL_GONG_MING_HUO_BING', {
      interval: (skill) => skill.getInterval(),
      act: (skill, carrier) => skill.triggerBing(carrier),
    }),
  ];

  override onSetSource(): void {
    // Both skills can raise the layer cap.
    this.raiseCapBy('SKILL_GONG_MING_BASE_HUO', (skill) => skill.getBurnLayer());
    this.raiseCapBy('SKILL_GONG_MING_HUO_WU', (skill) => skill.getLayerAdd());
  }

  override update(dt: number): void {
    if (this.actor.bDead) return;
    // The interval falls back to 1 second when the parameter is not given.
    this.tickHurt(dt, this.num(4, 1));
    super.update(dt);
    this.updateTriggers(dt);
  }

  protected override hurt(source: FightActor): void {
    // With 0.2 per layer and 3 layers the factor is 0.6.
    const blow = fillBlow(source, {
      key: this.entryId,
      factor: this.num(0) * this.level,
      origin: 'BURN',
      hurtTypes: ['BURN'],
      element: 'FIRE',
    });
    source.abnormalAttackProcess(this.actor, blow);
  }

  /**
   * The base adds the layers first, so that the freeze skill is told the new level and not the old
   * one.
   */
  override addLayer(count: number): void {
    super.addLayer(count);
    this.skillOf('SKILL_GONG_MING_BING_HUO')?.updateEnemyExtraFreezeLayer(this.actor, this.level);
  }
}
