import { db } from '../../../../config/db';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Blade energy: base slashes bring layers, which strengthen every attack until a weapon skill spends them. */
export class SkillTalentQiRen extends SkillBase {
  @param(0) maxQiRenLayer = 0;
  curQiRenLayer = 0;

  protected override factors: FactorRule[] = [
    { value: () => db.get_from_qi_ren_layer_db(this.curQiRenLayer)?.increaseRatio },
  ];

  getQiRenLayer(): number {
    return this.curQiRenLayer;
  }
  getMaxQiRenLayer(): number {
    return this.maxQiRenLayer + (this.skillOf('SKILL_QI_REN_JING_TONG')?.getExtraQiRenLayerMax() ?? 0);
  }
  getBaseSkillAddQiRenLayer(): number {
    return 1 + (this.skillOf('SKILL_QI_REN_JING_TONG')?.getExtraQiRenLayerAdd() ?? 0);
  }

  /** Layers above a cap that has sunk stay until they are spent. */
  triggerBaseSkillAddQiRenLayer(): void {
    const max = this.getMaxQiRenLayer();
    if (this.curQiRenLayer >= max) return;
    this.curQiRenLayer = Math.min(max, this.curQiRenLayer + this.getBaseSkillAddQiRenLayer());
  }
  useQiRenLayer(count: number): void {
    this.curQiRenLayer = Math.max(0, this.curQiRenLayer - count);
  }
}
