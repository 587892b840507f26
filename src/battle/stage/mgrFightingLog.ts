/*
 * Holds fight events in a static list and sends them scrambled, in batches. `start` empties the
 * list and sets the limit, and `checkLogUpload` calls `uploadLogs` once that many are there.
 */
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SimpleEncryption } from './SimpleEncryption';

declare module '../../net/Protocol' {
  interface Protocol {
    fighting_log_verify(param: { verifyData: string }): void;
  }
}

/** Keeps events of the fight and uploads them when there are enough. */
export class mgrFightingLog {
  static logs: unknown[] = [];
  static startTime = 0;
  /** 0: never upload. */
  static maxLogCount = 0;

  static start(maxLogCount: number): void {
    this.logs = [];
    this.startTime = Date.now();
    this.maxLogCount = maxLogCount;
  }

  static checkLogUpload(): void {
    if (this.maxLogCount !== 0 && this.logs.length >= this.maxLogCount) this.uploadLogs();
  }

  static uploadLogs(): void {
    request(CLIENT_2_SERVER_CMD.FIGHTING_LOG_VERIFY, { verifyData: SimpleEncryption.encrypt(this.logs) });
    // The text has been made by now, so a new list can begin without sending an event twice.
    this.logs = [];
  }

  static endLogs(): unknown[] {
    return this.logs;
  }
}
