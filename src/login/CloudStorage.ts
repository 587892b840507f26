import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { TimeVersion } from './TimeVersion';

/** A record with the build that wrote it, and a count that grows with each of its changes. */
export interface AgedRecord {
  _VERSION_?: string;
  _AGE_?: number;
  [section: string]: unknown;
}

const PAUSE_S = { success: 60, failure: 10 };

/**
 * Keeps a record in step with its copy in the host's cloud. The game does not use this: its server holds all.
 */
export class CloudStorage {
  readonly bCallerValid = true;
  private readonly dirty = new Set<string>();
  /** The sections of the upload that the host has not yet answered. */
  private sending: string[] = [];
  private pauseS = 0;

  constructor(public record: AgedRecord) {
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_SET_USER_CLOUD_STORAGE_REAULT]: ({ bSuccess }) => this.onUploaded(bSuccess),
      [BaseMsg.SDK_GET_USER_CLOUD_STORAGE_REAULT]: ({ bSuccess, storage }) => {
        if (bSuccess) this.takeCloudCopy(storage);
      },
    });
  }

  markDirty(section: string): void {
    this.dirty.add(section);
    this.record._AGE_ = (this.record._AGE_ ?? 0) + 1;
    this.record._VERSION_ = TimeVersion.time;
  }

  update(dtS: number): void {
    this.pauseS -= dtS;
    if (this.pauseS > 0 || this.sending.length || !this.dirty.size) return;
    this.sending = [...this.dirty];
    this.dirty.clear();
    this.upload(this.sending);
  }

  /** This step sends nothing: no form for the cloud's copy is agreed with a host. */
  upload(_sections: readonly string[]): void {}

  private onUploaded(bSuccess: boolean): void {
    if (!bSuccess) for (const section of this.sending) this.dirty.add(section);
    this.sending = [];
    this.pauseS = bSuccess ? PAUSE_S.success : PAUSE_S.failure;
  }

  /** A later build's copy is left alone: it may hold what this build would lose. */
  private takeCloudCopy(text: string): void {
    let copy: AgedRecord | null;
    try {
      copy = JSON.parse(text || 'null');
    } catch {
      console.warn('CloudStorage: the copy in the cloud cannot be read');
      return;
    }
    if (typeof copy?._VERSION_ !== 'string' || copy._VERSION_ > TimeVersion.time) return;
    if ((copy._AGE_ ?? 0) >= (this.record._AGE_ ?? 0)) this.record = copy;
  }
}
