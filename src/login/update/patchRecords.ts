import { storage } from '../../platform/engine/storage';
import { type PatchInfo, wholeOf } from './patchList';

// What the device remembers of its patches. A reset of the game's own record leaves this alone.

const PATCH_PID = 'PATCH_PID';
const PACKAGE_PID = 'PATCH_PACKAGE_PID';
const CHANNEL = 'PATCH_CHANNEL';
const LIST_NAME = 'patch_file_name';

export const recordedPid = (): number => wholeOf(storage.getItem(PATCH_PID));

export function recordPid(pid: number): void {
  storage.setItem(PATCH_PID, String(pid));
}

export const listName = (): string => storage.getItem(LIST_NAME) || 'patch_info.json';

export function recordListName(name: string): void {
  storage.setItem(LIST_NAME, name);
}

/** Why the installed patches are not this package's; none when they are. */
export function mismatchWith(info: PatchInfo): string | null {
  const pid = wholeOf(info.P_ID);
  const channel = storage.getItem(CHANNEL) ?? '';
  const packagePid = wholeOf(storage.getItem(PACKAGE_PID));
  if (channel !== String(info.CHANNEL ?? ''))
    return `channel not match! package = ${info.CHANNEL}, record = ${channel}`;
  if (packagePid !== pid) return `package pid not match! package = ${pid}, record = ${packagePid}`;
  return pid > recordedPid() ? `package pid is higher! package = ${pid}, record = ${recordedPid()}` : null;
}

export function recordPackage(info: PatchInfo): void {
  recordPid(wholeOf(info.P_ID));
  storage.setItem(PACKAGE_PID, String(wholeOf(info.P_ID)));
  storage.setItem(CHANNEL, String(info.CHANNEL ?? ''));
}
