import type { FactorRule } from '../FactorRule';
import { param } from '../param';
import { PetSkill } from './PetSkill';

/** Rune bullets hit harder; the extra hits that other pet skills add do not. */
export class SkillPetFuWenZhiLi3 extends PetSkill {
  @param(0) damageFactor = 0;
  protected override factors: FactorRule[] = [{ hurtType: 'FU_WEN_ZHI_LI', value: () => this.damageFactor }];
}
