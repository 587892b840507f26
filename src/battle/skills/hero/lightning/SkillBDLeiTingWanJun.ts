/*
 * Holds two shares for SkillBDHongLei, which lowers its chance by one and raises its factor by the
 * other.
 */
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Overwhelming thunder: fewer thunderclaps, and harder ones. */
export class SkillBDLeiTingWanJun extends SkillBase {
  /**
   * At 0.3, a chance of 0.5 becomes 0.35.
   */
  @param(0) reduceRatio = 0;
  @param(1) damageIncreaseRatio = 0;

  getReduceRatio(): number {
    return this.reduceRatio;
  }
  getDamageIncreaseRatio(): number {
    return this.damageIncreaseRatio;
  }
}
