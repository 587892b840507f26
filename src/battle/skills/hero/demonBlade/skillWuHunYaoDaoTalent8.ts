/*
 * Works after a knife hit: it first lifts the layer limit of an electrify debuff that the target
 * already carries, then adds its own layers.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import { isKnifeHit } from './bladeChecks';

/** Knives electrify, and raise the most layers that an electrified enemy can carry. */
export class skillWuHunYaoDaoTalent8 extends SkillBase {
  @param(0) addElectricCount = 0;
  @param(1) addElectricMaxCountLimit = 0;

  override onAttackAfterEffect(target: FightActor, fightParams: FightParams): void {
    if (!isKnifeHit(fightParams)) return;
    // Comes before the new layers, so that the lifted limit already holds when they are added.
    target.getAbnormalDebuff('ELECTRIFY')?.setAddMaxLevel(this.entryId, this.addElectricMaxCountLimit);
    this.actor.addAbnormalDebuffToEnemy('ELECTRIFY', target, this.addElectricCount);
  }
}
