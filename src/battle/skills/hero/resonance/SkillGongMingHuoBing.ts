/*
 * Adds ice to deep burns: `triggerBing` deals an ice blow at the pace of `getInterval`, and fire
 * hits of a weapon skill hurt more and may freeze.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import { fillBlow } from '../../../effects/blow';
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';

export class SkillGongMingHuoBing extends ResonancePair {
  @param(1) interval = 0;
  @param(2) iceDamageRatio = 0;
  @param(3) freezeProb = 0;
  @param(4) freezeTime = 0;
  @param(5) addDamageRatio = 0;

  protected readonly gateState = 'BURN';
  protected override factors = [
    this.onWeaponHit('FIRE', {
      value: () => this.addDamageRatio,
      after: (enemy) => this.tryFreeze(enemy, this.freezeProb, this.freezeTime),
    }),
  ];

  getInterval(): number {
    return this.interval;
  }

  /**
   * It looks at neither the layers nor the time, so both the gate and the pace rest with the
   * caller.
   */
  triggerBing(enemy: FightActor): void {
    const blow = fillBlow(this.actor, {
      key: this.entryId,
      factor: this.iceDamageRatio,
      origin: 'GONG_MING_HUO',
      element: 'ICE',
      attackType: 'SINGLE',
    });
    this.actor.attackProcess(enemy, blow);
  }
}
