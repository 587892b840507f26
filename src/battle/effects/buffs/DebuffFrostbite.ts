import { AbnormalDebuff } from '../AbnormalDebuff';
import type { AttributeAdds } from '../BuffBase';

/**
 * Parameters: attack-speed loss, move-speed loss and damage-taken increase per layer, duration, max layers,
 * fall-off gap, freeze time.
 */
export class DebuffFrostbite extends AbnormalDebuff {
  static override readonly rules = { life: 3, resisted: true, maxLevel: 4, subGap: 5, debuff: true };

  protected override adds: AttributeAdds = {
    SPEED: () => -this.num(1) * this.level,
    RAPID: () => -this.num(0) * this.level,
  };

  protected override hitFactor(): number {
    return this.num(2) * this.level;
  }

  /** The last layer freezes the carrier. */
  override addLayer(count: number): void {
    super.addLayer(count);
    if (this.level < this.getMaxLevel() || this.actor.isFrozen()) return;
    this.attackSource?.addControlToEnemy('FREEZE', this.actor, this.num(6));
  }
}
