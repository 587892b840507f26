/*
 * Puts the buff named by its parameter on an enemy after a blow marked BAI_GUI; other blows leave
 * nothing. An enemy that already has the buff gets it refreshed.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { ensureBuff } from '../../effects/ensureBuff';
import { param } from '../param';
import { PetSkill } from './PetSkill';

/** Each strike of a ghost leaves a debuff. */
export class SkillPetBaiGuiYeXing2 extends PetSkill {
  @param(0) buffEntryId = '';

  override onAttackAfterEffect(enemy: FightActor, { hurtTypes }: FightParams): void {
    if (hurtTypes.includes(HURT_TYPE.BAI_GUI))
      ensureBuff(enemy, this.buffEntryId, { source: this.actor, again: 'refresh' });
  }
}
