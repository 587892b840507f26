import { HURT_TYPE } from '../../../../config/Const';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Ultimate thunderstorm: a thunderclap may spend thunder energy to fall harder still. */
export class SkillBDZhongJiLeiBao extends SkillBase {
  @param(0) becomeLeiBaoRatio = 0;
  @param(1) consumeKuangLeiRatio = 0;
  @param(2) perKuangLeiDamageUpRatio = 0;
  @param(3) factor = 0;
  @param(4) minKuangLeiValue = 0;

  /** Takes its draw also when the energy is lacking. */
  override isCanTrigger(hurtTypes: readonly HURT_TYPE[] = []): boolean {
    let ratio = this.becomeLeiBaoRatio;
    if (hurtTypes.includes(HURT_TYPE.YAO_ZHAN_MIE))
      ratio *= this.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT7')?.leiBaoRatio ?? 1;
    if (!this.chance('终极雷暴', ratio)) return false;
    return this.skillOf('SKILL_BD_LEI_DIAN_ZHI_QU')?.holds(this.minKuangLeiValue) ?? false;
  }

  /** Answers the thunderstorm's factor. */
  tryConsumeKuangLeiValue(): number {
    const spent = this.skillOf('SKILL_BD_LEI_DIAN_ZHI_QU')?.spendShare(this.consumeKuangLeiRatio);
    if (spent !== undefined) return this.factor * (1 + spent * this.perKuangLeiDamageUpRatio);
    console.error('消耗狂雷失败 返回倍率1');
    return 1;
  }
}
