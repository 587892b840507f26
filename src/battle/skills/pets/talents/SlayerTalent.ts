/*
 * Chooses between a bonus and a cut by the target's category, so exactly one of the two rules
 * applies to an attack.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** More damage to enemies of some categories, less to all others. */
export abstract class SlayerTalent extends SkillBase {
  protected abstract readonly prey: readonly FightActor['category'][];
  @param(0) damageFactor = 0;
  @param(1) damageCut = 0;

  /**
   * prey is read inside the functions, because a subclass sets it after this array is built.
   */
  protected override factors: FactorRule[] = [
    { when: ({ category }) => this.prey.includes(category), value: () => this.damageFactor },
    {
      when: ({ category }) => !this.prey.includes(category),
      value: () => 1 - this.damageCut,
      bStright: true,
    },
  ];
}
