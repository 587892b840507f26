/*
 * Spreads poison from deep electrification: lightning adds poison layers, and electric hits of a
 * weapon skill get a bonus and set off a separate poison blow.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';
import { dealCappedDamage } from './resonanceBlows';

export class SkillGongMingLeiDu extends ResonancePair {
  @param(1) hpRatio = 0;
  @param(2) maxAttackRatio = 0;
  @param(3) weaponDamageProb = 0;
  @param(4) poisonLayer = 0;

  protected readonly gateState = 'ELECTRIFY';
  protected override factors = [
    this.onWeaponHit('ELECTRIC', {
      value: () => this.weaponDamageProb,
      after: (enemy) => this.triggerDu(enemy),
    }),
  ];

  /** Called when lightning strikes an electrified enemy. */
  addPoisonLayer(enemy: FightActor, layers: number): void {
    if (this.isInEffectLayer(layers))
      this.actor.addAbnormalDebuffToEnemy('POISONING', enemy, this.poisonLayer);
  }

  private triggerDu(enemy: FightActor): void {
    // The hp left sets the amount: 1e-4 of 1,000,000 hp gives 100, which is below a cap of 3 times
    // 100. This blow is dealt before the hit that sets it off.
    dealCappedDamage(this.actor, enemy, {
      amount: enemy.hp * this.hpRatio,
      maxAttackRatio: this.maxAttackRatio,
      origin: 'GONG_MING_LEI',
      element: 'POISON',
    });
  }
}
