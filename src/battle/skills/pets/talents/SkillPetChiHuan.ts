import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Every attack is harder. The attack speed that it costs is gone before the battle: see `PET_CONVERSIONS`. */
export class SkillPetChiHuan extends SkillBase {
  @param(0) damageFactor = 0;
  protected override factors: FactorRule[] = [{ value: () => this.damageFactor }];
}
