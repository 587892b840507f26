import { param } from '../param';
import { SkillBase } from '../SkillBase';

/** Fire hurts the bearer more: it multiplies what he takes more of it already. */
export class skillBaoLuHuo extends SkillBase {
  @param(0) ratio = 0;
  protected override scales = { FIRE_INJURED_INCREASE: () => this.ratio };
}
