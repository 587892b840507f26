import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import { isHelpless } from './isHelpless';

/** Toxic outburst: every attack hurts a helpless enemy more. */
export class SkillBDDuXingBaoFa extends SkillBase {
  @param(0) damageRatio = 0;

  protected override factors: FactorRule[] = [{ when: isHelpless, value: () => this.damageRatio }];
}
