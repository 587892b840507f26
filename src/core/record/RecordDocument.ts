import { storage } from '../../platform/engine/storage';
import { Timer } from '../flow/Timer';

export type RecordFault = 'missing' | 'unreadable' | 'empty' | 'version';

/** One JSON document kept as text in the device's storage: read once, changed in memory, written back on request. */
export class RecordDocument {
  record: Record<string, any> = {};
  private bNeedFlush = false;
  private flushTimer: Timer | null = null;

  constructor(
    public key: string,
    private readonly version: number,
  ) {}

  /** Takes over what is stored. Otherwise says why it can't, and the record stays as it was. */
  read(): RecordFault | null {
    const text = storage.getItem(this.key);
    if (!text) return 'missing';
    let record: any;
    try {
      record = JSON.parse(text);
    } catch {
      return 'unreadable';
    }
    if (!record) return 'empty';
    if (record.__version__ !== this.version) return 'version';
    this.record = record;
    return null;
  }

  requestFlush(): void {
    this.bNeedFlush = true;
  }

  /** Looks every `spanS` seconds whether a write was asked for. */
  startFlushing(spanS: number): void {
    this.flushTimer?.stop();
    this.flushTimer = Timer.callLoop(spanS, () => this.flush(), true);
  }

  flush(): void {
    if (this.bNeedFlush) this.write();
  }

  /** A write that fails waits for the next request: the data stays in memory. */
  write(): void {
    this.bNeedFlush = false;
    storage.setItem(this.key, JSON.stringify(this.record));
  }
}
