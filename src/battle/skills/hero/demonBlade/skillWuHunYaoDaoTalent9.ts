import { param } from '../../param';
import { KnifeWindow, WINDOW_S, windowSeconds } from './KnifeWindow';

/** For a while after a knife hit lightning strikes and thunderclaps hurt more. */
export class skillWuHunYaoDaoTalent9 extends KnifeWindow {
  @param(0) lightningDamageRatio = 0;
  @param(1) thunderDamageRatio = 0;
  @param(2, windowSeconds) baseDurationTime = WINDOW_S;

  getLightningDamageRatio(): number {
    return this.lightningDamageRatio;
  }
  getThunderDamageRatio(): number {
    return this.thunderDamageRatio;
  }
}
