import { param } from '../../param';
import { KnifeWindow, WINDOW_S, windowSeconds } from './KnifeWindow';

/** For a while after a knife hit the main skill raises the gain of anger. */
export class skillWuHunYaoDaoTalent4 extends KnifeWindow {
  @param(0) angerEfficiencyRatio = 0;
  @param(1, windowSeconds) baseDurationTime = WINDOW_S;

  protected override readonly attribute = 'ANGER_GET_RATIO';

  getDamageRatio(): number {
    return this.angerEfficiencyRatio;
  }
}
