/*
 * Sets electrified enemies on fire in two ways, each with its own number of burn layers: through
 * lightning, and through electric hits of a weapon skill, which also hurt more.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';

export class SkillGongMingLeiHuo extends ResonancePair {
  @param(1) burnLayer = 0;
  @param(2) weaponBurnLayer = 0;
  @param(3) weaponDamageProb = 0;

  protected readonly gateState = 'ELECTRIFY';
  protected override factors = [
    this.onWeaponHit('ELECTRIC', {
      value: () => this.weaponDamageProb,
      after: (enemy) => this.actor.addAbnormalDebuffToEnemy('BURN', enemy, this.weaponBurnLayer),
    }),
  ];

  /** Called when lightning strikes an electrified enemy. */
  addBurnLayer(enemy: FightActor, layers: number): void {
    // The layers have to be past the threshold: with 2, an enemy with 3 layers burns and one with
    // 2 does not.
    if (this.isInEffectLayer(layers)) this.actor.addAbnormalDebuffToEnemy('BURN', enemy, this.burnLayer);
  }
}
