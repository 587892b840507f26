import { BuffBase } from '../BuffBase';

/** Parameters: damage-taken factor per layer, duration, max layers, fall-off gap. */
export class DebuffKongJu extends BuffBase {
  static override readonly rules = { life: 1, resisted: true, maxLevel: 2, subGap: 3, debuff: true };

  protected override hitFactor(): number {
    return this.num(0) * this.level;
  }
}
