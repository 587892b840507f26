import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Toxin self-harm: poison damage costs the hero hp, and grows with what he has lost. */
export class SkillBDDuSuZiCan extends SkillBase {
  @param(0) lossHpRatio = 0;
  /** What poison damage gains for each whole percent of hp that the hero lacks. */
  @param(1) addDamageRatio = 0;

  getAddDamageRatio(): number {
    return this.addDamageRatio * Math.floor(100 * (1 - this.actor.hpRatio));
  }

  override onAttackAfterEffect(_target: FightActor, { hurtTypes }: FightParams): void {
    const { actor } = this;
    if (hurtTypes.includes('POISON')) actor.hp -= actor.hp * this.lossHpRatio;
  }
}
