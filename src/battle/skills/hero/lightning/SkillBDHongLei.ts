import { HURT_TYPE } from '../../../../config/Const';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Thunderclap: a strike may fall much harder. */
export class SkillBDHongLei extends SkillBase {
  @param(0) ratio = 0;
  @param(1) factor = 0;

  tryTriggerHongLei(hurtTypes: readonly HURT_TYPE[] = []): boolean {
    let { ratio } = this;
    if (hurtTypes.includes(HURT_TYPE.YAO_ZHAN_MIE))
      ratio *= this.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT7')?.hongLeiRatio ?? 1;
    ratio *= 1 - (this.skillOf('SKILL_BD_LEI_TING_WAN_JUN')?.getReduceRatio() ?? 0);
    return this.chance('轰雷', ratio);
  }

  /** Only one of the two bonuses counts: the rune's, where the hero has it. */
  getFactor(): number {
    const rune = this.skillOf('SKILL_BD_LEI_TING_WAN_JUN');
    if (rune) return this.factor * (1 + rune.getDamageIncreaseRatio());
    const blade = this.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT9');
    return blade?.isInSkillActive() ? this.factor * (1 + blade.getThunderDamageRatio()) : this.factor;
  }
}
