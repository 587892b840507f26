import { storage } from '../../platform/engine/storage';
import { Timer } from '../flow/Timer';
import { isObject } from '../helpers/values';

export type RecordFault = 'missing' | 'unreadable' | 'empty' | 'version';

/** One JSON document kept as text in the device's storage: read once, changed in memory, written back on request. */
export class RecordDocument {
  record: Record<string, any> = {};
  /** The text that was read or written last. */
  private stored: string | null = null;
  private bNeedFlush = false;
  private flushTimer: Timer | null = null;

  constructor(
    public key: string,
    private readonly version: number,
  ) {}

  /** Takes over what is stored. Otherwise says why it can't, and the record stays as it was. */
  read(): RecordFault | null {
    this.stored = storage.getItem(this.key);
    if (!this.stored) return 'missing';
    const record = parse(this.stored);
    if (record === undefined) return 'unreadable';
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
    this.takeOver();
    const text = JSON.stringify(this.record);
    storage.setItem(this.key, text);
    this.stored = text;
  }

  /** Takes over what another tab of the browser has written since: it may play another player. */
  takeOver(): void {
    const found = storage.getItem(this.key);
    if (found === this.stored) return;
    const theirs = parse(found);
    if (theirs?.__version__ !== this.version) return;
    this.record = merge(parse(this.stored), this.record, theirs);
    this.stored = found;
  }
}

function parse(text: string | null): any {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** What both have changed since `before` stays ours. */
function merge(before: any, ours: any, theirs: any): any {
  if (isSame(before, theirs)) return ours;
  if (!isObject(ours) || !isObject(theirs)) return isSame(before, ours) ? theirs : ours;
  const merged = { ...ours };
  for (const key of Object.keys({ ...before, ...theirs })) {
    merged[key] = merge(before?.[key], ours[key], theirs[key]);
    if (merged[key] === undefined) delete merged[key];
  }
  return merged;
}

function isSame(a: unknown, b: unknown): boolean {
  return JSON.stringify(a) === JSON.stringify(b);
}
