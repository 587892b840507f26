import { db } from '../../../../config/db';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import type { SkillTalentQiRenJingTong } from './SkillTalentQiRenJingTong';

/** Blade energy: base slashes bring layers, which strengthen every attack until a weapon skill spends them. */
export class SkillTalentQiRen extends SkillBase {
  @param(0) maxQiRenLayer = 0;
  curQiRenLayer = 0;

  private get mastery(): SkillTalentQiRenJingTong | undefined {
    return this.skillOf('SKILL_QI_REN_JING_TONG');
  }

  getQiRenLayer(): number {
    return this.curQiRenLayer;
  }
  getMaxQiRenLayer(): number {
    return this.maxQiRenLayer + (this.mastery?.getExtraQiRenLayerMax() ?? 0);
  }
  getBaseSkillAddQiRenLayer(): number {
    return 1 + (this.mastery?.getExtraQiRenLayerAdd() ?? 0);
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

  override onAttackBeforeEffect(_target: FightActor, fightParams: FightParams): void {
    const row = db.get_from_qi_ren_layer_db(this.curQiRenLayer);
    if (row) this.addFactor(fightParams, row.increaseRatio);
  }
}
