/*
 * Keeps a counter in memory that is restored from the local record on load. Each new id is the
 * counter raised by one, written back under the manager's key with a flush request.
 */
import { Storage } from '../record/Storage';
import { WillResetRecordManager } from './WillResetRecordManager';

/** Hands out ids that are unique on this device. */
export class mgrUUID extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrUUID';
  private static _UUID_ = 0;

  static override onLoad(): void {
    super.onLoad();
    mgrUUID.loadRecord();
  }

  static override loadRecord(): void {
    mgrUUID._UUID_ = Storage.getData(mgrUUID.RECORD_KEY)?._UUID_ ?? 0;
  }

  static newUUId(): number {
    mgrUUID._UUID_++;
    mgrUUID.record._UUID_ = mgrUUID._UUID_;
    Storage.setData(mgrUUID.RECORD_KEY, mgrUUID.record);
    Storage.requestFlush();
    return mgrUUID._UUID_;
  }
}
