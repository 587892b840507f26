/*
 * Drives CloudStorage by the messages that a host would send, and checks which copy of the record
 * survives and how long the next upload waits.
 */
import { expect, test, vi } from 'vitest';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { CloudStorage } from './CloudStorage';
import { TimeVersion } from './TimeVersion';

// The device's copy has age 5 in each case. Versions are compared as text, so the one from 2999
// sorts after this build and is refused despite its age of 9.
test.each([
  { name: 'with more changes wins', _AGE_: 6, _VERSION_: TimeVersion.time, kept: 'cloud' },
  { name: 'wins a tie', _AGE_: 5, _VERSION_: '1969年12月31日-23时59分59秒', kept: 'cloud' },
  { name: 'with fewer changes loses', _AGE_: 4, _VERSION_: TimeVersion.time, kept: 'device' },
  { name: 'of a later build is refused', _AGE_: 9, _VERSION_: '2999年01月01日-00时00分00秒', kept: 'device' },
])("the cloud's copy $name", ({ _AGE_, _VERSION_, kept }) => {
  const cloud = new CloudStorage({ _AGE_: 5, from: 'device' });
  const storage = JSON.stringify({ _AGE_, _VERSION_, from: 'cloud' });
  MsgHandler.sendMsg(BaseMsg.SDK_GET_USER_CLOUD_STORAGE_REAULT, { bSuccess: true, storage });
  expect(cloud.record.from).toBe(kept);
});

test.each([
  { bSuccess: true, pauseS: 60, next: ['sound'] },
  { bSuccess: false, pauseS: 10, next: ['sound', 'guide'] },
])('after an upload with success $bSuccess the next waits $pauseS s', ({ bSuccess, pauseS, next }) => {
  const cloud = new CloudStorage({});
  const upload = vi.spyOn(cloud, 'upload');
  cloud.markDirty('guide');
  cloud.update(1);
  // Marked while the first upload is unanswered. After a failure 'guide' is put back behind it,
  // hence the order 'sound', 'guide'.
  cloud.markDirty('sound');
  MsgHandler.sendMsg(BaseMsg.SDK_SET_USER_CLOUD_STORAGE_REAULT, { bSuccess });
  // Leaves one second of the pause, so nothing may be sent yet; the next update brings it to 0.
  cloud.update(pauseS - 1);
  expect(upload).toHaveBeenCalledOnce();
  cloud.update(1);
  expect(upload.mock.calls).toEqual([[['guide']], [next]]);
});
