/*
 * Gives one damage-taken factor that depends on neither the attacker nor the blow.
 */
import { BuffBase } from '../BuffBase';

/** Parameters: damage-taken factor, duration. */
export class DebuffShenTou extends BuffBase {
  static override readonly rules = { life: 1, resisted: true, debuff: true };

  protected override hitFactor(): number {
    return this.num(0);
  }
}
