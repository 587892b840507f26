/*
 * Brings cold to electrified enemies: lightning may add frostbite, and electric hits of a weapon
 * skill on deep layers hurt more and may freeze.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';

export class SkillGongMingLeiBing extends ResonancePair {
  @param(1) addFreezeProb = 0;
  @param(2) freezeProb = 0;
  @param(3) freezeDuration = 0;
  @param(4) weaponDamageProb = 0;

  protected readonly gateState = 'ELECTRIFY';
  protected override factors = [
    this.onWeaponHit('ELECTRIC', {
      value: () => this.weaponDamageProb,
      after: (enemy) => this.tryFreeze(enemy, this.freezeProb, this.freezeDuration),
    }),
  ];

  /** Called when lightning strikes an electrified enemy. */
  addFreezeLayer(enemy: FightActor, layers: number): void {
    // The layers are passed on because the gate holds here too: 2 layers against a threshold of 2
    // add nothing.
    this.tryFrostbite(enemy, layers, this.addFreezeProb);
  }
}
