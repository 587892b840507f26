import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Thunder energy surge: the pool fills faster. */
export class SkillBDLeiNengShunYong extends SkillBase {
  @param(0) shunYongRatio = 0;

  getShunYongRatio(): number {
    return this.shunYongRatio;
  }
}
