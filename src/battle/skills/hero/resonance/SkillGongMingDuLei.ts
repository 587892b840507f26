import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { ResonancePair } from './ResonancePair';
import { strikeWithLightning } from './resonanceBlows';

export class SkillGongMingDuLei extends ResonancePair {
  @param(1) lightningProb = 0;
  @param(2) lightningDamageProb = 0;
  @param(3) sparkNum = 0;
  /** The damage factor of each spark. */
  @param(4) factor = 0;
  @param(5) weaponDamageProb = 0;

  /** Set when a weapon skill starts, until a hit of it finds an enemy that passes the gate. */
  canTriggerSpark = false;

  protected readonly gateState = 'POISONING';
  protected override factors = [
    this.onWeaponHit('POISON', {
      value: () => this.weaponDamageProb,
      after: (enemy) => this.tryBurst(enemy),
    }),
  ];

  setCanTriggerSpark(bCan: boolean): void {
    this.canTriggerSpark = bCan;
  }

  /** Called after each poison tick. */
  triggerLightning(enemy: FightActor, layers: number): void {
    if (this.isInEffectLayer(layers) && this.chance('SkillGongMingDuLei', this.lightningProb)) {
      strikeWithLightning(this, enemy, this.lightningDamageProb);
    }
  }

  private tryBurst(enemy: FightActor): void {
    if (!this.canTriggerSpark) return;
    this.canTriggerSpark = false;
    for (let i = 0; i < this.sparkNum; i++) {
      this.controller.skillBDDianHuoHuaSystem.generateElectricSpark(this.actor, enemy, this.factor);
    }
  }
}
