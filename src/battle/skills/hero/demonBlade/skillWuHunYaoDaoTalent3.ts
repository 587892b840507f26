import { param } from '../../param';
import { KnifeWindow, WINDOW_S, windowSeconds } from './KnifeWindow';

/** For a while after a knife hit the main skill raises electric damage. */
export class skillWuHunYaoDaoTalent3 extends KnifeWindow {
  @param(0) damageRatio = 0;
  @param(1, windowSeconds) baseDurationTime = WINDOW_S;

  protected override readonly attribute = 'ELECTRIC_DAMAGE_INCREASE';

  getDamageRatio(): number {
    return this.damageRatio;
  }
}
