/*
 * Makes deep poisoning pay off twice, with stronger poison ticks and stronger poison hits of a
 * weapon skill.
 */
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';

export class SkillGongMingDuWu extends ResonancePair {
  @param(1) poisonDamageProb = 0;
  @param(2) weaponDamageProb = 0;

  protected readonly gateState = 'POISONING';
  protected override factors = [this.onWeaponHit('POISON', { value: () => this.weaponDamageProb })];

  getPoisonFactor(layers: number): number {
    // With 0.5 a tick of 40 deals 60.
    return this.isInEffectLayer(layers) ? this.poisonDamageProb : 0;
  }
}
