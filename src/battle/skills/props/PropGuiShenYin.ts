/*
 * Raises damage and critical values while active, in exchange for hp. Using it starts the time and
 * pays once, and ticks can go on paying. getDamageIncrease works from the hp at the moment it is
 * asked, so the bonus grows as hp falls.
 */
import type { FactorRule } from '../FactorRule';
import { param } from '../param';
import { LastingProp } from './LastingProp';

/** The guidance of ghosts and gods: strength for health, more of it the less health is left. */
export class PropGuiShenYin extends LastingProp {
  @param(0) damageRatio = 0;
  @param(1) tickCostRatio = 0;
  @param(2) override duration = 0;
  @param(3) criticalRatio = 0;
  @param(4) criticalDamage = 0;
  @param(5) damagePerLostPercent = 0;
  @param(6) costRatio = 0;
  @param(7) damagePerPaidPercent = 0;
  @param(8) strengthenScale = 0;
  /** The damage bonus that the latest payment in hp has bought. */
  private paidDamageRatio = 0;

  protected override adds = {
    CRITICAL_RATIO: () => (this.isActive() ? this.criticalRatio : 0),
    CRITICAL_DAMAGE: () => (this.isActive() ? this.criticalDamage : 0),
  };
  protected override factors: FactorRule[] = [
    { when: () => this.isActive(), value: () => this.getDamageIncrease() },
  ];

  override triggerSkill(): boolean {
    this.start();
    this.payHp();
    this.playPorpEff();
    this.playSound('ghost_and_god_guidance');
    return super.triggerSkill();
  }

  private payHp(): void {
    if (this.costRatio <= 0) return;
    const { role } = this;
    // At 500 of 1000 hp a cost ratio of 0.2 moves 100 hp into the shield. That is 10 percent of
    // full hp, so 0.01 per percent buys 0.1.
    const cost = role.hp * this.costRatio;
    role.hp -= cost;
    role.addShild(cost, 0);
    this.paidDamageRatio = this.damagePerPaidPercent * wholePercent(cost / role.HP);
  }

  protected override tick(): void {
    // A share of what is left, so a ratio below 1 does not bring hp to 0.
    if (this.tickCostRatio > 0) this.role.hp -= this.role.hp * this.tickCostRatio;
  }

  private getDamageIncrease(): number {
    const { hp, HP } = this.role;
    // 755 of 1000 hp is 24.5 percent lost and counts as 24.
    const lost = this.damagePerLostPercent * wholePercent((HP - hp) / HP);
    const ratio = this.damageRatio + this.paidDamageRatio + lost;
    return ratio * (this.bStrengthen ? this.strengthenScale : 1);
  }

  override playPorpEff(): void {
    this.showLoop({ prefab: 'game/effProp/prop9' });
  }
}

const wholePercent = (ratio: number): number => Math.floor(ratio * 100);
