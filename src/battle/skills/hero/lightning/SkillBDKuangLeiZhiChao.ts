import { SKILL_TYPE } from '../../../../config/Const';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Frenzied thunder tide: every hit of the weapon skill spends thunder energy for more damage. */
export class SkillBDKuangLeiZhiChao extends SkillBase {
  @param(0) costRatio = 0;
  @param(1) damageUpRatio = 0;
  @param(2) minKuangLeiValue = 0;

  protected override factors: FactorRule[] = [
    {
      skillType: SKILL_TYPE.MAIN_WEAPON,
      when: () => this.isCanTrigger(),
      value: () => this.costKuangLeiEnergy(),
    },
  ];

  override isCanTrigger(): boolean {
    return this.skillOf('SKILL_BD_LEI_DIAN_ZHI_QU')?.holds(this.minKuangLeiValue) ?? false;
  }

  /** Answers the factor that the spent energy brings. */
  costKuangLeiEnergy(): number {
    const spent = this.skillOf('SKILL_BD_LEI_DIAN_ZHI_QU')?.spendShare(this.costRatio);
    if (spent !== undefined) return this.damageUpRatio * spent;
    console.error('消耗狂雷失败 返回倍率0');
    return 0;
  }
}
