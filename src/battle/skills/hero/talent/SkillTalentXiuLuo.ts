/*
 * Turns missing HP into damage, resistance and attack speed while the demon state lasts, and gives
 * back a share of it when that state begins or when a normal hit is lucky. The factors work out
 * the missing percent when they are asked, but the attack speed is an attribute and stays as
 * counted until it is marked. The healing by hits does not ask for the demon state.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { AttributeAdds } from '../../../effects/BuffBase';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { MoHuaTalent } from './MoHuaTalent';

/** Asura: a demon grows stronger, harder and faster with each percent of HP that he lacks. */
export class SkillTalentXiuLuo extends MoHuaTalent {
  /** The chance that a normal hit heals. */
  @param(0) restoreHpRatio = 0;
  @param(1) hpRestoreRatio = 0;
  @param(2) moHuaHpRestoreRatio = 0;
  @param(3) damageAddRatio = 0;
  @param(4) damageReduceRatio = 0;
  @param(5) rapidRatio = 0;
  /**
   * No real count is −1 at full HP or less, so the first update marks the attributes.
   */
  private lostTenths = -1;

  protected override adds: AttributeAdds = {
    RAPID: () => (this.isInMoHua() ? this.lostPercent * this.rapidRatio : 0),
  };
  protected override factors: FactorRule[] = [
    { when: () => this.isInMoHua(), value: () => this.lostPercent * this.damageAddRatio },
    {
      hook: 'onHitBeforeEffect',
      when: () => this.isInMoHua(),
      // With 38 percent missing and a ratio of 0.01 this gives 0.62, so a blow of 100 takes 62.
      value: () => 1 - this.lostPercent * this.damageReduceRatio,
      bStright: true,
    },
  ];

  private get lostPercent(): number {
    return Math.floor(100 * (1 - this.actor.hpRatio));
  }

  /** The attack speed follows the HP only from tenth to tenth. */
  override onUpdate(): void {
    const tenths = Math.floor(10 * (1 - this.actor.hpRatio));
    if (tenths === this.lostTenths) return;
    this.lostTenths = tenths;
    this.markAttributes();
  }

  immediatelyRecoverHp(): void {
    this.healLost(this.moHuaHpRestoreRatio);
  }

  override onAttackAfterEffect(_target: FightActor, { hurtTypes }: FightParams): void {
    if (!hurtTypes.includes(HURT_TYPE.NORMAL_EFFECT) && !hurtTypes.includes(HURT_TYPE.NORMAL)) return;
    if (this.chance('修罗', this.restoreHpRatio)) this.healLost(this.hpRestoreRatio);
  }

  private healLost(share: number): void {
    const { actor } = this;
    // A share of what is missing, not of the whole: at 505 of 1000 HP, 0.1 gives 49.5, rounded
    // down to 49.
    const amount = Math.floor((actor.HP - actor.hp) * share);
    if (amount > 0) actor.recoverHp(amount);
  }
}
