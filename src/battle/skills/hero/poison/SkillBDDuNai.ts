import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Poison nourishment: poison damage heals the hero, and poisoned enemies heal less. */
export class SkillBDDuNai extends SkillBase {
  /** The share of the missing hp that is healed. */
  @param(0) recoverHpPercent = 0;
  @param(1) reduceEffectPercent = 0;

  getReduceEffectPercent(): number {
    return this.reduceEffectPercent;
  }

  override onAbnormalAttackBefore(_target: FightActor, { hurtTypes }: FightParams): void {
    const { actor } = this;
    if (hurtTypes.includes('POISON'))
      actor.recoverHp(Math.ceil((actor.HP - actor.hp) * this.recoverHpPercent));
  }
}
