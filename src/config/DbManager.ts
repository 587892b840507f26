/*
 * Fetches a configuration asset, turns it into a table document and hands that to the shared table
 * store. A JSON asset is used as parsed; a binary one must first pass the head check, then is
 * inflated and parsed. After the tables are read, the global initialiser runs, and last the
 * caller's callback, so the callback can count on both.
 */
import { time } from '../core/helpers/clock';
import { assets } from '../platform/engine/assets';
import { BinaryAsset, JsonAsset } from '../platform/engine/dataAssets';
import type { DataBase } from './DataBase';
import { inflate } from './inflate';
import { readTables, type TableDocument, tables } from './tableStore';

const HEAD = 'zip-json';

/** Loads the tables. A failed load throws, and what was loaded before stays as it is. */
export class DbManager {
  static readonly dbs = tables;
  private static _exportDateString: string | undefined;

  static get ExportDateString(): string | undefined {
    return DbManager._exportDateString;
  }

  static loadDb(done?: (() => void) | null, name?: string): void {
    const beginTime = time();
    assets.load(`cfg/${name || 'db'}`, 'any', (error, asset) => {
      if (error) throw new Error('DbManager配置表加载失败！', { cause: error });
      if (asset instanceof JsonAsset) DbManager.parseDbJson(asset.json);
      else if (asset instanceof BinaryAsset) DbManager.parseDbJson(unpack(asset.bytes));

      // Looked up inside the callback, so the initialiser may be registered after loadDb was
      // called.
      const install = (globalThis as { _AutoExportDb_init?: () => void })._AutoExportDb_init;
      if (!install) {
        throw new Error(
          'DbManager配置表加载失败！_AutoExportDb_init not found! 请更新prj.qvscriptkit_tools3.x后重新导出配置表。',
        );
      }
      install();
      console.log('DbManager加载配置表耗时：', time() - beginTime);
      done?.();
    });
  }

  /** Reads the file again. */
  static reloadDb(done?: () => void): void {
    // Must come before loadDb, which without a name loads this same path.
    assets.dropPath('cfg/db', 'any');
    DbManager.loadDb(done);
  }

  static getDataBase(name: string): DataBase | undefined {
    return tables.get(name);
  }

  static parseDbJson(document: TableDocument): void {
    // A document without a date keeps the earlier one.
    DbManager._exportDateString = readTables(document) ?? DbManager._exportDateString;
  }

  static checkHead(data: Uint8Array, head: Uint8Array): boolean {
    // The length test makes short data fail.
    return data.length >= head.length && head.every((byte, i) => data[i] === byte);
  }

  static stringToUint8Array(text: string): Uint8Array {
    return Uint8Array.from(text, (sign) => sign.charCodeAt(0));
  }
}

function unpack(bytes: Uint8Array): TableDocument {
  if (!DbManager.checkHead(bytes, DbManager.stringToUint8Array(HEAD))) {
    throw new Error('DbManager配置表加载失败！data.bin出现未知文件头。');
  }
  // subarray skips the eight head bytes without copying.
  return JSON.parse(new TextDecoder().decode(inflate(bytes.subarray(HEAD.length))));
}
