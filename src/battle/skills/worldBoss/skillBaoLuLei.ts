import { param } from '../param';
import { SkillBase } from '../SkillBase';

/** Lightning hurts the bearer more: it multiplies what he takes more of it already. */
export class skillBaoLuLei extends SkillBase {
  @param(0) ratio = 0;
  protected override scales = { ELECTRIC_INJURED_INCREASE: () => this.ratio };
}
