/*
 * Sets the cost of loading and reading the tables against bare work: inflating and parsing the
 * same bundle, and plain member access. The figures are ratios, so that the machine's own speed
 * largely cancels out. Loading runs first, with the asset door replaced by one that hands over a
 * bundle from memory; the lookups then parse small tables of their own.
 */
import { decompressSync } from 'fflate';
import { zipJson } from '../../content/tables/packTables';
import { DbManager } from '../../src/config/DbManager';
import { db } from '../../src/config/db';
import { doors } from '../../src/platform/engine/doors';
import type { Figure } from './Figure';
import { milliseconds } from './milliseconds';

/** 20 MB of rows. */
function bigTable(): Record<string, { id: string; quality: number; params: string[]; desc: string }> {
  return Object.fromEntries(
    Array.from({ length: 125_000 }, (_, i) => {
      // The last field varies from 40 to 139 characters: row 1 gets 40 + 7919 % 100 = 59.
      const id = `item_${i}`;
      return [
        id,
        { id, quality: i % 8, params: ['0.2', '5', '10'], desc: 'x'.repeat(40 + ((i * 7919) % 100)) },
      ];
    }),
  );
}

async function loading(): Promise<Figure> {
  const datas = bigTable();
  const bundle = zipJson({ item_db: { rule: 'm', name: 'item_db', datas, fieldName_2_type: {} } });
  // The compressed data begins after the bundle's first eight bytes.
  const plain = await milliseconds(5, () =>
    JSON.parse(new TextDecoder().decode(decompressSync(bundle.subarray(8)))),
  );
  // Answers from a timer, so that loading stays asynchronous though no file is read.
  doors.assets.load = (_path, _kind, answer) => {
    setTimeout(() => answer(null, bundle), 0);
  };
  // The promise settles when reloadDb calls back, so the clock runs until then.
  const load = await milliseconds(5, () => {
    DbManager.dbs.clear();
    return new Promise<void>((done) => DbManager.reloadDb(done));
  });
  return { name: 'loading a bundle of 20 MB', value: load / plain, unit: 'inflate + parse', bound: 1.5 };
}

/** Takes what is looked up, so that no engine leaves the work out. */
export let sink = 0;

async function lookups(): Promise<Figure[]> {
  const ids = Array.from({ length: 2000 }, (_, i) => `item_${i}`);
  const rows = () => Object.fromEntries(ids.map((id, i) => [id, { id, quality: i % 8 }]));
  const plain: any = { item_db: rows(), monster_db: { 1: rows(), 2: rows() } };
  DbManager.parseDbJson({
    item_db: { rule: 'm', name: 'item_db', datas: rows(), fieldName_2_type: {} },
    monster_db: { rule: 'mm', name: 'monster_db', datas: { 1: rows(), 2: rows() }, fieldName_2_type: {} },
  });
  const time = (look: (id: string) => any) =>
    milliseconds(7, () => {
      // Two million lookups a round; a row without a quality counts as 1.
      for (let round = 0; round < 1000; round++) for (const id of ids) sink += look(id).quality ?? 1;
    });
  // Each lookup has a plain access of the same depth beside it, so the second key is paid for on
  // both sides.
  const access = await time((id) => plain.item_db[id]);
  const one = await time((id) => db.get_from_item_db(id));
  const deeper = await time((id) => plain.monster_db[1][id]);
  const two = await time((id) => db.get_from_monster_db(1, id));
  const unit = 'plain member accesses';
  return [
    { name: 'looking a row up', value: one / access, unit, bound: 3 },
    { name: 'looking a row up by two keys', value: two / deeper, unit, bound: 3 },
  ];
}

export async function figures(): Promise<Figure[]> {
  const log = console.log;
  console.log = () => {};
  // One after the other, so that neither timing disturbs the other.
  const found = [await loading(), ...(await lookups())];
  console.log = log;
  return found;
}
