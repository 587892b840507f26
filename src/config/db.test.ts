/*
 * Runs the config tables from bundle to lookup: a bundle is put in `bundles`, the mocked asset
 * loader hands it to `DbManager`, and the accessors on `db` read the tables that result. The tests
 * share one table store and depend on their order. The first needs a state in which nothing was
 * loaded yet, the parameterised one fills the store from `DOCUMENT`, and the later ones read what
 * it left there.
 */
import { gzipSync, strToU8, zlibSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { doors } from '../platform/engine/doors';
import { DbManager } from './DbManager';
import { db } from './db';
import type { TableDocument } from './tableStore';

/**
 * The rule becomes part of the table's name, so an expected error text such as `在表[mm表]` shows
 * which kind of table reported it.
 */
const entry = (rule: 'm' | 'mm' | 'ma' | 'a', datas: unknown) => ({
  rule,
  name: `${rule}表`,
  datas,
  fieldName_2_type: {},
});

/**
 * Holds one table of each rule plus the awkward cases: mixed integer and text keys written out of
 * order, a row that is null (`gone`) and a whole table that is null (`shop_db`).
 */
const DOCUMENT: TableDocument = {
  __export_date: '2024-03-07',
  item_db: entry('m', { b: { id: 'b' }, 7: { id: '7' }, a: { id: 'a' }, 2: { id: '2' }, gone: null }),
  monster_db: entry('mm', {
    1: { 10: { monsterId: '10' }, 11: { monsterId: '11' } },
    2: { 10: { monsterId: '10' } },
  }),
  drop_db: entry('ma', {
    d1: [
      { id: 'd1', n: 1 },
      { id: 'd1', n: 2 },
    ],
    d2: [{ id: 'd2', n: 3 }],
  }),
  vip_db: entry('a', [{ id: 0 }, { id: 1 }]),
  shop_db: null,
};

/**
 * Keyed by asset path; a path without an entry makes the mocked loader answer with an error.
 */
const bundles: Record<string, unknown> = {};
/**
 * Resolves to the `done` mock whether or not it was called, so a test can assert success or
 * failure. Its timer is set after the one of the mocked loader and thus fires once the answer has
 * been handled.
 */
const load = (name?: string) => {
  const done = vi.fn();
  DbManager.loadDb(done, name);
  return new Promise<typeof done>((resolve) => setTimeout(() => resolve(done), 1));
};
const packed = (document: unknown, pack: (bytes: Uint8Array) => Uint8Array = zlibSync) =>
  new Uint8Array([...strToU8('zip-json'), ...pack(strToU8(JSON.stringify(document)))]);

/** Still a good stream of good JSON, but a 5 of the document has become a 4. */
function withWrongBit(pack: typeof zlibSync): Uint8Array {
  // Level 0 stores the bytes uncompressed, so the digits can be found in the packed stream.
  const bundle = packed({ vip_db: entry('a', [{ id: 55555 }]) }, (bytes) => pack(bytes, { level: 0 }));
  // The character 5 is 0x35, and flipping its lowest bit gives 0x34, a 4: the id reads 45555.
  // Length and syntax stay valid, so only the checksum can tell.
  bundle[Buffer.from(bundle).indexOf('55555')] ^= 1;
  return bundle;
}

let error: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  error = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // Answers from a timer, so the callback never runs inside the call that asked for the asset.
  vi.spyOn(doors.assets, 'load').mockImplementation((path, _kind, answer) => {
    const raw = bundles[path];
    setTimeout(() => (raw ? answer(null, raw) : answer(new Error('missing'))), 0);
  });
});
afterEach(() => vi.restoreAllMocks());

test('enumerations are there before any table', () => {
  expect(db.ENTRY_LOGIC_ID.SKILL_BD_CAN_DU).toBe('SKILL_BD_CAN_DU');
  expect(db.ITEM_CHANGE_REASON.CDK).toBe(1002);
  const enumerations = [db.ENTRY_ID, db.ENTRY_LOGIC_ID, db.AD_EVENT_DB_ID, db.SHOP_DB_ID, db.SPINE_DB_ID];
  expect(enumerations.filter((ids) => !Object.keys(ids).length)).toEqual([]);
  const entries = Object.keys(db.ENTRY_ID);
  expect([entries[0], entries.at(-1)]).toEqual(['BuffJianShi', 'skillWuHunYaoDaoTalent9_lv5']);
  // Accessors are added by the first load, so this holds only while no earlier test has loaded a
  // bundle.
  expect(db.get_item_db).toBeUndefined();
});

test.each([
  ['a document', DOCUMENT],
  ['a zlib stream', packed(DOCUMENT)],
  ['a gzip stream', packed(DOCUMENT, gzipSync)],
])('tables from %s', async (_, bundle) => {
  // Without this, tables of the previous case would stay and could hide a form of bundle that
  // fails to load.
  DbManager.dbs.clear();
  bundles['cfg/db'] = bundle;
  DbManager.reloadDb();
  expect(await load()).toHaveBeenCalledOnce();
  expect(DbManager.ExportDateString).toBe('2024-03-07');
  // Neither the export date nor the null `shop_db` becomes a table.
  expect([...DbManager.dbs.keys()]).toEqual(['item_db', 'monster_db', 'drop_db', 'vip_db']);
  expect(db.get_from_item_db(7)).toBe(db.get_from_item_db('7'));
});

test('lookups and walks of each kind of table', () => {
  const seen: string[] = [];
  // Rows are written as empty text, so a visit with key 2 and its row gives `2/`, while a key
  // alone gives `2`.
  const see = (...found: unknown[]) => {
    seen.push(found.map((one) => (typeof one === 'object' ? '' : one)).join('/'));
  };
  const walked = () => seen.splice(0).join(' ');

  db.foreach_from_item_db(see);
  // Objects list integer-like keys first in ascending order, then the others as inserted: 2, 7, b,
  // a. The null row `gone` is passed over.
  expect(walked()).toBe('2/ 7/ b/ a/');
  db.foreach_from_item_db((id) => {
    see(id);
    return id === '7';
  });
  expect(walked()).toBe('2 7');
  db.foreach_from_monster_db(see);
  expect(walked()).toBe('1/10/ 1/11/ 2/10/');
  db.foreach_from_monster_db((stage, id) => {
    see(stage, id);
    return id === '11';
  });
  // Stopping at 11 ends the outer walk too; otherwise `2/10` would follow.
  expect(walked()).toBe('1/10 1/11');
  db.foreachMap_from_monster_db(see);
  db.foreach_from_drop_db(see);
  db.foreachArr_from_drop_db(see);
  db.foreach_from_vip_db(see);
  // Four walks in a row: maps by first key (1, 2), single rows of the lists with their position
  // (d1/0 to d2/0), whole lists (d1, d2), and the plain array by index (0, 1).
  expect(walked()).toBe('1/ 2/ d1/0/ d1/1/ d2/0/ d1/ d2/ 0/ 1/');

  expect(db.get_from_monster_db(1, 11)!.monsterId).toBe('11');
  expect(Object.keys(db.getMap_from_monster_db(1)!)).toEqual(['10', '11']);
  expect(db.get_from_drop_db('d1', 0)).toBe(db.getArr_from_drop_db('d1')![0]);
  expect(db.get_from_vip_db(1)!.id).toBe(1);
  expect(db.get_vip_db()).toHaveLength(2);
  expect(db.getDataBase('monster_db')!._getAnyData()).toEqual({ monsterId: '10' });
  expect(error).not.toHaveBeenCalled();
});

test('what is missing is reported once and gives null', () => {
  // The quiet flag suppresses the report, but the result is still null.
  expect(db.get_from_item_db('x', true)).toBeNull();
  expect(error).not.toHaveBeenCalled();
  expect(db.get_from_item_db('gone')).toBeNull();
  expect(db.get_from_drop_db('d1', 2)).toBeNull();
  expect(db.get_from_monster_db(9, 1)).toBeNull();
  // Each failed lookup makes one report. It names the key that failed: for `d1` the list exists,
  // so position 2 is reported, while for the pair 9, 1 the first key is already missing.
  expect(error.mock.calls.flat()).toEqual([
    '在表[m表]中找不到id[gone]',
    '在表[ma表][d1]中找不到id[2]',
    '在表[mm表]中找不到id[9]',
  ]);
  // What every object inherits is no row, though ids come from texts and replies.
  for (const id of ['constructor', '__proto__', 'toString', 'length']) {
    expect([db.get_from_item_db(id), db.get_from_drop_db('d1', id), db.get_from_vip_db(id)]).toEqual([
      null,
      null,
      null,
    ]);
  }
  // `sound_db` is in the catalogue, so its accessor exists, but no bundle here contained it; that
  // throws instead of giving null.
  expect(() => db.get_from_sound_db(1)).toThrow('sound_db');
});

test('a later bundle replaces its own tables only; a bad one changes nothing', async () => {
  bundles['cfg/more'] = { vip_db: entry('a', [{ id: 5 }]) };
  await load('more');
  expect([db.get_from_vip_db(0)!.id, db.get_from_item_db('a')!.id]).toEqual([5, 'a']);
  expect(DbManager.ExportDateString).toBe('2024-03-07');
  // Five ways to fail: a stream cut off 32 bytes after the marker, data without the marker, a
  // wrong bit under each kind of checksum, and an asset that cannot be loaded.
  const bad = {
    torn: packed(DOCUMENT).slice(0, 40),
    other: strToU8('unknown'),
    zlib: withWrongBit(zlibSync),
    gzip: withWrongBit(gzipSync),
    none: undefined,
  };
  for (const [name, bundle] of Object.entries(bad)) {
    bundles[`cfg/${name}`] = bundle;
    expect(await load(name), name).not.toHaveBeenCalled();
  }
  expect(db.get_from_vip_db(0)!.id).toBe(5);
  // One report for each of the five bad bundles.
  expect(error).toHaveBeenCalledTimes(5);
});
