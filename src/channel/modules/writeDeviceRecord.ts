import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { Storage } from '../../core/record/Storage';

/** The framework's hook alone would leave the value in memory until some manager happens to save. */
export function writeDeviceRecord(key: string, value: unknown): void {
  FrameworkAdapter.RecordManager_setData(key, value);
  Storage.requestFlush();
}
