/*
 * Counts the poisoned enemies within the search range and turns that number into two ratios, one
 * for poison damage and one for the hits that the hero takes.
 */
import { MAX_SEARCH_RANGE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const isPoisoned = (enemy: FightActor): boolean => enemy.isInAbnormal('POISONING');

/** Toxin protection: each poisoned enemy makes poison hurt more and the hero suffer less. */
export class SkillBDDuSuBaoHu extends SkillBase {
  @param(0) perPoisonDamageRatio = 0;
  @param(1) perLossDamageRatio = 0;

  protected override factors: FactorRule[] = [
    {
      hook: 'onHitBeforeEffect',
      // Counted anew at each evaluation, so it follows the current field: three poisoned enemies
      // at 0.1 give 0.7.
      value: () => 1 - this.perLossDamageRatio * this.countPoisoned(),
      bStright: true,
    },
  ];

  getPoisonDamageRatio(): number {
    return this.perPoisonDamageRatio * this.countPoisoned();
  }

  private countPoisoned(): number {
    return this.controller.getEnemiesByRange(this.actor, MAX_SEARCH_RANGE, false, isPoisoned).length;
  }
}
