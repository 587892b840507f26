/*
 * Makes deep poisoning pay off: ticks may double, poison hits of a weapon skill add burn, and
 * explosive blows hurt more.
 */
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';

export class SkillGongMingDuHuo extends ResonancePair {
  /** The chance that a tick or a blast is doubled. */
  @param(1) poisonDamageProb = 0;
  @param(2) weaponBurnLayer = 0;
  @param(3) explosiveDamageProb = 0;

  protected readonly gateState = 'POISONING';
  protected override factors: FactorRule[] = [
    this.onWeaponHit('POISON', {
      after: (enemy) => this.actor.addAbnormalDebuffToEnemy('BURN', enemy, this.weaponBurnLayer),
    }),
    { hurtType: 'EXPLOSIVE', when: this.passesGate, value: () => this.explosiveDamageProb },
  ];

  getPoisonFactor(layers: number): number {
    // 1 is the share added to a tick, so 40 becomes 80. The layers are tested first, so no chance
    // is drawn for too few.
    return this.isInEffectLayer(layers) && this.chance('normal', this.poisonDamageProb) ? 1 : 0;
  }
}
