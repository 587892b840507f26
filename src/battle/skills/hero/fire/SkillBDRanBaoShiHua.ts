import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import { resistedDuration } from '../../../effects/resistedDuration';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** A blast turns its target to stone: for longer inside the plague halo, and each time for less long. */
export class SkillBDRanBaoShiHua extends SkillBase {
  @param(0) stoneDuration = 0;
  @param(1) minStoneRatio = 0;
  @param(2) maxStoneRatio = 0;
  @param(3) stoneResistance = 0;

  override onAttackBeforeEffect(target: FightActor, { hurtTypes }: FightParams): void {
    if (!hurtTypes.includes('EXPLOSIVE')) return;
    const seconds = resistedDuration(
      this.stoneDuration * (1 + this.getHaloBonus(target)),
      target.stoneResistance,
    );
    if (!seconds) return;
    target.stoneResistance += this.stoneResistance;
    this.actor.addControlToEnemy('STONE', target, seconds);
  }

  /** What nearness adds is rounded down to a whole number, so it is mostly nothing. */
  private getHaloBonus(target: FightActor): number {
    const radius = this.skillOf('SKILL_BD_WEN_YI_ZHI_YUAN')?.getHaloRange() ?? 0;
    const distance = this.controller.calcFightActorDis(this.actor, target);
    if (radius <= 0 || distance > radius) return 0;
    return (
      this.minStoneRatio + Math.floor((1 - distance / radius) * (this.maxStoneRatio - this.minStoneRatio))
    );
  }
}
