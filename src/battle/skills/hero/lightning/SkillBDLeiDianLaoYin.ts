import type { FightActor } from '../../../actors/fight/FightActor';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Lightning brand: each strike strengthens the later ones on the same enemy. */
export class SkillBDLeiDianLaoYin extends SkillBase {
  @param(0) damageRatio = 0;
  @param(1) maxAddCount = 0;

  getDamageRatio(enemy: FightActor): number {
    return this.damageRatio * enemy.thunderboltImprint + 1;
  }
  addEnemyCount(enemy: FightActor): void {
    if (enemy.thunderboltImprint < this.maxAddCount) enemy.thunderboltImprint++;
  }
}
