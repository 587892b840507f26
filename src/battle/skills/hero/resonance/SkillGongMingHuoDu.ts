/*
 * Lets a deep burn eat into the enemy's hp with poison damage at intervals, and strengthens
 * explosive blows on such an enemy.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';
import { dealCappedDamage } from './resonanceBlows';

export class SkillGongMingHuoDu extends ResonancePair {
  @param(1) interval = 0;
  @param(2) hpRatio = 0;
  @param(3) maxAttackRatio = 0;
  @param(4) burnDamageRatio = 0;

  protected readonly gateState = 'BURN';
  protected override factors: FactorRule[] = [
    { hurtType: 'EXPLOSIVE', when: this.passesGate, value: () => this.burnDamageRatio },
  ];

  getInterval(): number {
    return this.interval;
  }

  triggerDu(enemy: FightActor): void {
    // The share is of the hp left: 0.5 of 1,000,000 hp is cut to 300 by a cap of 3 times an
    // `ATTACK` of 100.
    dealCappedDamage(this.actor, enemy, {
      amount: enemy.hp * this.hpRatio,
      maxAttackRatio: this.maxAttackRatio,
      origin: 'GONG_MING_HUO',
      element: 'POISON',
    });
  }
}
