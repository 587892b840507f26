/*
 * Raises blows marked BAI_GUI by damageFactor, read through a function because parameters are set
 * after construction.
 */
import type { FactorRule } from '../FactorRule';
import { param } from '../param';
import { PetSkill } from './PetSkill';

/** Ghosts strike harder. */
export class SkillPetBaiGuiYeXing4 extends PetSkill {
  @param(0) damageFactor = 0;
  protected override factors: FactorRule[] = [{ hurtType: 'BAI_GUI', value: () => this.damageFactor }];
}
