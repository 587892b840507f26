import { param } from '../param';
import { SkillBase } from '../SkillBase';

/** Ice hurts the bearer more: it multiplies what he takes more of it already. */
export class skillBaoLuBing extends SkillBase {
  @param(0) ratio = 0;
  protected override scales = { ICE_INJURED_INCREASE: () => this.ratio };
}
