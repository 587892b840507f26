import { BuffBase, DEFAULT_GAP_S } from '../BuffBase';

/** Endless. Parameters: poison damage ratio per layer, duration, max layers, fall-off gap. */
export class DebuffDuLiangJiaJu extends BuffBase {
  static override readonly rules = { maxLevel: 2, debuff: true };

  override onSetParam(): void {
    super.onSetParam();
    this.subGap = this.num(3) || DEFAULT_GAP_S;
    this.maxLife = this.num(1);
  }

  /** Read by the poison on the same fighter. */
  getDamageRatio(): number {
    return this.num(0) * this.level;
  }
}
