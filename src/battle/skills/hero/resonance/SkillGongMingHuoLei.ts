/*
 * Calls lightning down on deeply burning enemies at intervals, and raises the damage of fire blows
 * on them. Nothing here tests the layers or the time before a strike, so that is up to the caller.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';
import { strikeWithLightning } from './resonanceBlows';

export class SkillGongMingHuoLei extends ResonancePair {
  @param(1) strikeInterval = 0;
  @param(2) factor = 0;
  /** Despite its name it counts for every fire attack, burn ticks too. */
  @param(3) weaponDamageProb = 0;

  protected readonly gateState = 'BURN';
  protected override factors: FactorRule[] = [
    { element: 'FIRE', when: this.passesGate, value: () => this.weaponDamageProb },
  ];

  getInterval(): number {
    return this.strikeInterval;
  }

  triggerLeiJi(enemy: FightActor): void {
    strikeWithLightning(this, enemy, this.factor);
  }
}
