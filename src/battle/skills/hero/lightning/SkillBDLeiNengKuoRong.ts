import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Thunder energy expansion: each whole percent of the critical attributes enlarges the pool. */
export class SkillBDLeiNengKuoRong extends SkillBase {
  @param(0) critUpKuangLeiLimit = 0;
  @param(1) critDamageUpKuangLeiLimit = 0;

  getKuangLeiLimitUpRatio(): number {
    const { CRITICAL_RATIO, CRITICAL_DAMAGE } = this.actor;
    return (
      Math.floor(100 * CRITICAL_RATIO) * this.critUpKuangLeiLimit +
      Math.floor(100 * CRITICAL_DAMAGE) * this.critDamageUpKuangLeiLimit
    );
  }
}
