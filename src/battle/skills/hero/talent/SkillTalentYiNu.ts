import type { AttributeAdds } from '../../../effects/BuffBase';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Held anger: for a while after a counter, less anger counts as full. */
export class SkillTalentYiNu extends SkillBase {
  @param(0) angerReduceRatio = 0;
  @param(1) duration = 0;
  restSkillTime = 0;
  /** Stays on through the update that uses the time up. */
  bInSkill = false;

  protected override adds: AttributeAdds = {
    ANGER_LIMIT_REDUCE_RATIO: () => (this.bInSkill ? this.angerReduceRatio : 0),
  };

  override triggerSkill(): boolean {
    this.restSkillTime = this.duration;
    return super.triggerSkill();
  }

  override onUpdate(dt: number): void {
    const bInSkill = this.restSkillTime > 0;
    if (bInSkill) this.restSkillTime -= dt;
    if (bInSkill === this.bInSkill) return;
    this.bInSkill = bInSkill;
    this.markAttributes();
  }

  override updateShowBuffParams(): void {
    this.showIcon('yi_nu', { active: this.restSkillTime / this.duration });
  }
}
