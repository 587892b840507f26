import { ensureBuff } from '../../../effects/ensureBuff';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const LAYER_GAP_S = 1;

/** Dose aggravation: for each second that an enemy spends in the plague halo, poison hurts it more. */
export class SkillBDDuLiangJiaJu extends SkillBase {
  @param(0) debuffId = '';

  /** By uuid: seconds in the halo since the enemy's last layer. */
  private readonly enemyStayTime = new Map<number, number>();

  override onUpdate(dt: number): void {
    const halo = this.skillOf('SKILL_BD_WEN_YI_ZHI_YUAN');
    if (!halo) return;
    const { actor, enemyStayTime } = this;
    for (const enemy of this.controller.getEnemiesByRange(actor, halo.getHaloRange())) {
      const stayed = (enemyStayTime.get(enemy.uuid) ?? 0) + dt;
      const bFull = stayed >= LAYER_GAP_S;
      enemyStayTime.set(enemy.uuid, bFull ? 0 : stayed);
      if (bFull) ensureBuff(enemy, this.debuffId, { source: actor, again: 'layer' });
    }
  }

  override clearSkillEff(): void {
    this.enemyStayTime.clear();
  }
}
