/*
 * Keeps a key-value record in memory and has it written to storage with a delay. `onLoad` reads
 * the stored document, replaces it when it is unusable, and starts the periodic flushing; from
 * then on writes change the memory and only ask for a flush. Every replacement is announced as
 * `RECORD_RESET`, so that other managers load their part again.
 */
import { BaseMsg } from '../bus/BaseMsg';
import { MsgHandler } from '../bus/MsgHandler';
import { RecordDocument, type RecordFault } from '../record/RecordDocument';
import { Manager } from './Manager';

const RECORD_VERSION_VALUE = 2;
/**
 * Differs from `RECORD_VERSION_VALUE`, so a record carrying it fails the version check on the next
 * read.
 */
const DELETED_VERSION = 1000002;
const FLUSH_SPAN_S = 0.1;

/** Why a record was replaced, as the reset's listeners are told. */
const RESETS: Readonly<Record<RecordFault, { code: string; text?: string }>> = {
  missing: { code: '9001', text: 'RecordManager._readRecord 存档未找到！重置存档！' },
  empty: { code: '9002', text: 'RecordManager._readRecord 存档数据损坏！重置存档！' },
  version: { code: '9003', text: 'RecordManager._readRecord 存档版本改变！重置存档！' },
  unreadable: { code: '9004' },
};
const DELETED_CODE = '9005';

/** The framework's own record. The game switches it off and keeps everything in `Storage`. */
export class RecordManager extends Manager {
  private static readonly doc = new RecordDocument('record_qvscriptkit_sample3.6.0', RECORD_VERSION_VALUE);
  private static _bDebugBanWrite = false;

  static override onLoad(): void {
    super.onLoad();
    const fault = RecordManager.doc.read();
    if (fault) {
      const { code, text } = RESETS[fault];
      if (text) console.log(text);
      RecordManager.resetRecord(code);
    }
    RecordManager.doc.startFlushing(FLUSH_SPAN_S);
  }

  /**
   * Hands out the stored value itself. Changing an object in place asks for no flush, so pass it
   * to `setData` afterwards.
   */
  static getData(key: string): any {
    if (!RecordManager.checkEnabled()) return undefined;
    const { record } = RecordManager.doc;
    // The own-key check keeps names such as "constructor" from finding something on the prototype.
    return Object.hasOwn(record, key) ? record[key] : undefined;
  }

  static setData(key: string, value: unknown): void {
    if (!RecordManager.checkEnabled()) return;
    const { record } = RecordManager.doc;
    record[key] = value;
    // Counts the writes since the last reset; a record without an age starts at 1.
    record.__age__ = (record.__age__ ?? 0) + 1;
    RecordManager.requestFlush();
  }

  static resetRecord(reasonCode = ''): void {
    if (RecordManager.checkEnabled()) RecordManager.replaceRecord(RECORD_VERSION_VALUE, reasonCode);
  }

  /** The next start finds a version that it does not know, and resets again. */
  static deleteRecord(): void {
    if (RecordManager.checkEnabled()) RecordManager.replaceRecord(DELETED_VERSION, DELETED_CODE);
  }

  /**
   * Call it before `onLoad`, which reads the record.
   */
  static setDataKeyInStorage(key: string): void {
    RecordManager.doc.key = key;
  }

  static _setDebugBanWrite(flag: boolean): void {
    RecordManager._bDebugBanWrite = flag;
  }

  /**
   * The new record is in place before the message goes out, because listeners read it at once in
   * their `loadRecord`.
   */
  private static replaceRecord(version: number, reasonCode: string): void {
    RecordManager.doc.record = { __age__: 0, __version__: version };
    RecordManager.requestFlush();
    MsgHandler.sendMsg(BaseMsg.RECORD_RESET, reasonCode);
  }

  private static requestFlush(): void {
    // Under the ban the request is dropped, not postponed; the change stays in memory.
    if (!RecordManager._bDebugBanWrite) RecordManager.doc.requestFlush();
  }
}
