/*
 * Raises the poison damage its carrier takes with each layer; additions of zero layers are
 * ignored.
 */
import { type AttributeAdds, BuffBase, DEFAULT_GAP_S } from '../BuffBase';

/** Parameters: poison damage-taken increase per layer, duration, max layers, fall-off gap. */
export class DebuffPoisonResistanceAbnormal extends BuffBase {
  static override readonly rules = { life: 1, resisted: true, maxLevel: 2, debuff: true };

  protected override adds: AttributeAdds = {
    POISON_INJURED_INCREASE: () => this.num(0) * this.level,
  };

  override onSetParam(): void {
    super.onSetParam();
    // A gap of 0 also falls back to the default, because `||` is used.
    this.subGap = this.num(3) || DEFAULT_GAP_S;
  }

  override addLayer(count: number): void {
    if (count !== 0) super.addLayer(count);
  }
}
