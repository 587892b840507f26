import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Every hit hurts less. The parry that it costs is gone before the battle: see `PET_CONVERSIONS`. */
export class SkillPetYingHuaPiFu extends SkillBase {
  @param(0) damageCut = 0;
  protected override factors: FactorRule[] = [
    { hook: 'onHitBeforeEffect', value: () => 1 - this.damageCut, bStright: true },
  ];
}
