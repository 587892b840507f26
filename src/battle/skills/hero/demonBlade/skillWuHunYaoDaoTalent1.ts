/*
 * Pushes a damage factor, keyed by this skill's entry id, into a knife hit on a boss or an elite
 * before the hit takes effect.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import { isKnifeHit } from './bladeChecks';

/** Knives hurt bosses and elites more. */
export class skillWuHunYaoDaoTalent1 extends SkillBase {
  @param(0) damageAddRatio = 0;

  override onAttackBeforeEffect({ category }: FightActor, fightParams: FightParams): void {
    if (isKnifeHit(fightParams) && (category === 'BOSS' || category === 'ELITE'))
      fightParams.hitFactors.push({ k: this.entryId, v: this.damageAddRatio });
  }
}
