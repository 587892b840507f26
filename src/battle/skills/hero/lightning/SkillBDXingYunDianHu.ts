/*
 * Gives a strike that hits a chance to put part of the maximum energy back into the pool, if the
 * hero has that rune.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Lucky arc: a strike may refill a share of the pool. */
export class SkillBDXingYunDianHu extends SkillBase {
  @param(0) recoverProb = 0;
  @param(1) recoverRatio = 0;

  override onAttackAfterEffect(_target: FightActor, { hurtTypes }: FightParams): void {
    // The draw stands last, so hits of another type take none.
    if (!hurtTypes.includes(HURT_TYPE.LIGHTNING_HIT) || !this.chance('幸运电弧', this.recoverProb)) return;
    const pool = this.skillOf('SKILL_BD_LEI_DIAN_ZHI_QU');
    // Rounded down to whole points: a maximum of 110 at 0.25 brings 27.
    pool?.recoverKuangLeiEnergy(Math.floor(pool.final_maxKuangLeiEnergy * this.recoverRatio));
  }
}
