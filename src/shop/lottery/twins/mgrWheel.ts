/*
 * Ties the shared twin-wheel manager to one wheel by overriding its static members, and leaves all
 * behaviour to the base class.
 */
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { kept } from '../../../core/managers/managerRecord';
import type { PushHandlers } from '../../../core/managers/WillResetRecordManager';
import { TWIN_PLACES, TwinManagerBase } from './TwinManagerBase';
import { MIRACLE_WHEEL } from './twinWheels';

/** The miracle wheel, on which skins are won. */
export class mgrWheel extends TwinManagerBase {
  static override readonly RECORD_KEY: string = 'mgrWheel';
  static override readonly wheel = MIRACLE_WHEEL;
  protected static override readonly feature = PLAY_METHOD.WISH_LOTTERY;

  static override readonly recordFields = kept(this, TWIN_PLACES);

  protected static override readonly pushes: PushHandlers = {
    // Both push names are the stem of MIRACLE_WHEEL with a suffix, as the Pushes interface
    // declares them.
    wheel_info_sync: (record) => this.onWheelInfoSync(record),
    wheel_free: (draws, { code }) => this.onFreeDraw(draws, code),
  };
}
