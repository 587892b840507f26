import { HURT_TYPE } from '../../../config/Const';
import { param } from '../param';
import { RecurringAffix } from './RecurringAffix';

/** The spirit shield stops the first hits of each period. Charges that are left over are lost. */
export class skillWBossLingDun extends RecurringAffix {
  @param(0) resistanceCount = 0;
  restCount = 0;

  protected recur(): void {
    this.restCount = this.resistanceCount;
  }

  override onHitBeforeEffect(): boolean {
    if (this.restCount <= 0) return false;
    this.controller.showHurtValue(this.actor, 0, [HURT_TYPE.INVINCIBLE]);
    this.restCount--;
    return true;
  }
}
