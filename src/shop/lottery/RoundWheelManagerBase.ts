import { WheelManagerBase } from './WheelManagerBase';

/** A wheel that has rounds, a pity counter and an animation that the player can switch off. */
export class RoundWheelManagerBase extends WheelManagerBase {
  static round = 0;
  static baodiCount = 0;
  static bJumpEff = false;

  static getRound(): number {
    return this.round;
  }

  static getBaodiCount(): number {
    return this.baodiCount;
  }

  static isJumpEff(): boolean {
    return this.bJumpEff;
  }

  static doEffectChange(callback?: (ok: boolean) => void): void {
    this.bJumpEff = !this.bJumpEff;
    this.saveRecord();
    callback?.(true);
  }
}
