/*
 * Ties the shared twin-wheel manager to the soul wheel, and adds the free draw to what its red
 * points count.
 */
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { kept } from '../../../core/managers/managerRecord';
import type { PushHandlers } from '../../../core/managers/WillResetRecordManager';
import { TWIN_PLACES, TwinManagerBase } from './TwinManagerBase';
import { SOUL_WHEEL } from './twinWheels';

/** The martial-soul wheel. Its red points ask for tickets and free draws, never for the secondary price. */
export class mgrWuHunLottery extends TwinManagerBase {
  static override readonly RECORD_KEY: string = 'mgrWuHunLottery';
  static override readonly wheel = SOUL_WHEEL;
  protected static override readonly feature = PLAY_METHOD.SHOP;

  static override readonly recordFields = kept(this, TWIN_PLACES);

  protected static override readonly pushes: PushHandlers = {
    wuhun_wheel_info_sync: (record) => this.onWheelInfoSync(record),
    wuhun_wheel_free: (draws, { code }) => this.onFreeDraw(draws, code),
  };

  static isCanAdLottery(): boolean {
    return this.hasFreeDraw();
  }

  /**
   * A missing round, and also round 0, falls back to the manager's current one.
   */
  static override hasRedPoint(bMultiple: boolean, round?: number): boolean {
    return this.isCostEnough(round || this.round, bMultiple, true);
  }

  /**
   * The free draw counts for one point, and just when the base finds none: 0 becomes 1, but 2
   * stays 2.
   */
  protected static override countRedPoints(): number {
    return super.countRedPoints() || Number(this.isCanAdLottery());
  }
}
