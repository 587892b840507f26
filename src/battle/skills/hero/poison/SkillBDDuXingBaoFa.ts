import type { FactorRule } from '../../FactorRule';
import { SkillBase } from '../../SkillBase';
import { param } from '../../param';
import { isHelpless } from './isHelpless';

/** Toxic outburst: every attack hurts a helpless enemy more. */
export class SkillBDDuXingBaoFa extends SkillBase {
  @param(0) damageRatio = 0;

  protected override factors: FactorRule[] = [{ when: isHelpless, value: () => this.damageRatio }];
}
