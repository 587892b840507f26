/*
 * Sums the hp the hero loses in phase 1 and turns it into a damage bonus for the burst that ends
 * it. The burst system reads the bonus when the blow lands, so the sum has to outlive phase 1.
 */
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import type { skillWuHunLongXiTalent7 } from './skillWuHunLongXiTalent7';

/** What the hero lost in phase 1 raises the burst that ends it, and that burst heals him. */
export class skillWuHunLongXiSuo1 extends SkillBase {
  @param(0) hpRatio = 0;
  @param(1) damageRatio = 0;
  @param(2) maxDamageRatio = 0;
  @param(3) recoverHpRatio = 0;

  costHpValue = 0;

  override onHitAfterEffect(_attacker: FightActor, fightParams: FightParams): void {
    // A hit taken outside phase 1 clears the sum, even while the burst is still on its way.
    if (this.skillOf('SKILL_WU_HUN_LONG_XI')?.isInPhase1()) this.costHpValue += fightParams.costHp ?? 0;
    else this.clearCostHpValue();
  }
  clearCostHpValue(): void {
    this.costHpValue = 0;
  }

  getFianlDamageRatio(): number {
    // Only whole steps count: 127 lost of 1000 HP at hpRatio 100 is 12.7, cut to 12.
    const lostSteps = Math.floor((this.costHpValue / this.actor.HP) * this.hpRatio);
    return Math.min(lostSteps * this.getDamageRatio(), this.getMaxDamageRatio());
  }
  getDamageRatio(): number {
    return this.ratios.damageRatio;
  }
  getMaxDamageRatio(): number {
    return this.ratios.maxDamageRatio;
  }
  getRecoverHpRatio(): number {
    return this.ratios.recoverHpRatio;
  }

  /**
   * Talent 7 replaces three ratios at once; hpRatio still comes from this lock.
   */
  private get ratios(): skillWuHunLongXiTalent7 {
    return this.skillOf('SKILL_WU_HUN_LONG_XI_TALENT7') ?? this;
  }
}
