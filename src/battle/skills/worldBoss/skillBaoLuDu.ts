import { param } from '../param';
import { SkillBase } from '../SkillBase';

/** Poison hurts the bearer more: it multiplies what he takes more of it already. */
export class skillBaoLuDu extends SkillBase {
  @param(0) ratio = 0;
  protected override scales = { POISON_INJURED_INCREASE: () => this.ratio };
}
