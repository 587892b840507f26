import type { AttributeAdds } from '../../../effects/BuffBase';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Composure: each counter brings a layer, which shortens the wait for the next. */
export class SkillTalentLenJing extends SkillBase {
  /** Seconds for each layer. */
  @param(0, Number.parseFloat) maxCdReduce = 0;
  @param(1, Number.parseFloat) maxLayer = 0;
  curLayer = 0;

  protected override adds: AttributeAdds = {
    ANGER_GET_RATIO: () => (this.skillOf('SKILL_CHU_BEI')?.getAngerRate() ?? 0) * this.curLayer,
  };

  getReduceCd(): number {
    return this.maxCdReduce * this.curLayer;
  }

  /** Answers whether a layer was added. */
  override triggerSkill(): boolean {
    super.triggerSkill();
    if (this.curLayer >= this.maxLayer) return false;
    this.curLayer++;
    this.markAttributes();
    return true;
  }

  override updateShowBuffParams(): void {
    const icon = { value: this.curLayer, bActive: this.curLayer > 0 };
    this.showIcon('len_jing', icon);
    if (this.skillOf('SKILL_CHU_BEI')) this.showIcon('jian_zhao_chai_zhao', icon, 1);
  }
}
