import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Spark brand: each spark strengthens the later ones on the same enemy. */
export class SkillBDHuoHuaLaoYin extends SkillBase {
  @param(0) damageRatio = 0;
  @param(1) maxAddCount = 0;

  /** Only the raise: 0 on an enemy without brands. */
  getDamageRatio(enemy: FightActor): number {
    return this.damageRatio * enemy.sparkImprint;
  }
  addEnemyCount(enemy: FightActor): void {
    if (enemy.sparkImprint < this.maxAddCount) enemy.sparkImprint++;
  }

  override onAttackAfterEffect(target: FightActor, { hurtTypes }: FightParams): void {
    if (hurtTypes.includes(HURT_TYPE.ELECTRIC_SPARK)) this.addEnemyCount(target);
  }
}
