import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { BuffBase, DEFAULT_GAP_S } from '../BuffBase';

/**
 * Gathers layers until the lightning resistance breaks, then lasts one duration.
 * Parameters: lightning damage-taken increase after the break, duration, max layers, fall-off gap.
 */
export class DebuffElectricalResistanceAbnormal extends BuffBase {
  static override readonly rules = { life: 1, maxLevel: 2, debuff: true };
  private bBroken = false;

  override onSetParam(): void {
    super.onSetParam();
    this.subGap = this.num(3) || DEFAULT_GAP_S;
    this.maxLife = this.resist(this.duration);
    this.life = -1;
    this.bBroken = false;
  }

  override addLayer(count: number): void {
    if (count === 0 || this.bBroken) return;
    super.addLayer(count);
    if (this.level >= this.getMaxLevel()) this.breakResistance();
  }

  breakResistance(): void {
    this.bBroken = true;
    this.subGap = 0;
    this.life = this.duration;
  }

  protected override hitFactor(_attacker: FightActor, fightParams: FightParams): number | undefined {
    return this.bBroken && fightParams.attackAttributeTypes.includes('ELECTRIC') ? this.num(0) : undefined;
  }
}
