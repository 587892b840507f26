/*
 * Heals the hero after each attack that carries the strike type.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Lightning-breath healing: each strike restores a share of the missing HP. */
export class SkillBDLeiXiYuHen extends SkillBase {
  @param(0) recoverHpRatio = 0;

  override onAttackAfterEffect(_target: FightActor, { hurtTypes }: FightParams): void {
    const { actor } = this;
    // HP is the maximum and hp what is left: at 400 of 1000, a ratio of 0.1 restores 60, and at
    // full health nothing.
    if (hurtTypes.includes(HURT_TYPE.LIGHTNING_HIT))
      actor.recoverHp((actor.HP - actor.hp) * this.recoverHpRatio);
  }
}
