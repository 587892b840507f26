/*
 * Keeps the pool of energy that the hero's electric damage grows with. Strikes and sparks fill it
 * after their attack, at a rate that SkillBDLeiNengShunYong raises and up to a maximum that
 * SkillBDLeiNengKuoRong extends. SkillBDKuangLeiZhiChao asks holds first and then takes its part
 * with spendShare. The electric factor reads the pool whenever it is worked out, so spending
 * lowers it from then on.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Lightning drive: the pool of thunder energy. Strikes and sparks fill it, and it strengthens all that is electric. */
export class SkillBDLeiDianZhiQu extends SkillBase {
  @param(0) getKuangLeiEnergy = 0;
  @param(1) getKuangLeiEnergyFromElectricSpark = 0;
  @param(2) maxKuangLeiEnergy = 0;
  @param(3) kuangLeiEnergyDamageRatio = 0;
  currentKuangLeiEnergy = 0;

  protected override factors: FactorRule[] = [
    { element: 'ELECTRIC', value: () => this.kuangLeiEnergyDamageRatio * this.currentKuangLeiEnergy },
  ];

  get extraKuangNengRatio(): number {
    return this.skillOf('SKILL_BD_LEI_NENG_SHUN_YONG')?.getShunYongRatio() ?? 0;
  }
  get final_getKuangLeiEnergy(): number {
    return this.getKuangLeiEnergy * (1 + this.extraKuangNengRatio);
  }
  get final_getKuangLeiEnergyFromElectricSpark(): number {
    return this.getKuangLeiEnergyFromElectricSpark * (1 + this.extraKuangNengRatio);
  }
  get final_maxKuangLeiEnergy(): number {
    // The extension is added as points, in spite of its name: 100 and 30 make 130.
    return (
      this.maxKuangLeiEnergy + (this.skillOf('SKILL_BD_LEI_NENG_KUO_RONG')?.getKuangLeiLimitUpRatio() ?? 0)
    );
  }

  getCurrentKuangLeiEnergy(): number {
    return this.currentKuangLeiEnergy;
  }
  holds(amount: number): boolean {
    return this.currentKuangLeiEnergy >= amount;
  }

  tryConsumeKuangLeiValue(amount: number): boolean {
    // All or nothing: a pool that is too small is left untouched.
    if (!this.holds(amount)) return false;
    this.currentKuangLeiEnergy -= amount;
    return true;
  }
  /** Answers the whole points spent, or nothing when they are more than it holds. */
  spendShare(share: number): number | undefined {
    // Rounded down: a share of 0.5 of 55 spends 27 and leaves 28. A nearly empty pool may answer
    // 0, which is a success and differs from undefined.
    const amount = Math.floor(this.currentKuangLeiEnergy * share);
    return this.tryConsumeKuangLeiValue(amount) ? amount : undefined;
  }

  /** What lies above the maximum stays until the fighter's next hit. */
  recoverKuangLeiEnergy(amount: number): void {
    this.currentKuangLeiEnergy += amount;
  }
  recoverKuangLeiEnergyByPercent(share: number): void {
    const max = this.final_maxKuangLeiEnergy;
    // The share is of the maximum, not of what is held: at 40 of 100, a share of 0.3 gives 70.
    this.currentKuangLeiEnergy = Math.min(this.currentKuangLeiEnergy + max * share, max);
  }

  override onAttackAfterEffect(_target: FightActor, { hurtTypes }: FightParams): void {
    if (hurtTypes.includes(HURT_TYPE.ELECTRIC_SPARK))
      this.currentKuangLeiEnergy += this.final_getKuangLeiEnergyFromElectricSpark;
    if (hurtTypes.includes(HURT_TYPE.LIGHTNING_HIT))
      this.currentKuangLeiEnergy += this.final_getKuangLeiEnergy;
    // Stands outside both checks, so a hit of another type also trims the pool, for instance after
    // the critical attributes and with them the maximum have dropped.
    this.currentKuangLeiEnergy = Math.min(this.currentKuangLeiEnergy, this.final_maxKuangLeiEnergy);
  }
}
