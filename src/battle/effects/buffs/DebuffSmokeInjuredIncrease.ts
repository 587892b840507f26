/*
 * Gives a constant damage-taken factor for a limited life, without regard to layers.
 */
import { BuffBase } from '../BuffBase';

/** Parameters: damage-taken factor, life. */
export class DebuffSmokeInjuredIncrease extends BuffBase {
  static override readonly rules = { life: 1, resisted: true };

  protected override hitFactor(): number {
    return this.num(0);
  }
}
