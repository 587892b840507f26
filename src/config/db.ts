import type { DataBase, Key } from './DataBase';
import type { Kind } from './fields';
import { AD_EVENT_DB_ID } from './ids/AD_EVENT_DB_ID';
import { CHANNEL_MODULE_DB_ID } from './ids/CHANNEL_MODULE_DB_ID';
import { COLLISION_DETECTION_DB_ID } from './ids/COLLISION_DETECTION_DB_ID';
import { COP_DB_ID } from './ids/COP_DB_ID';
import { ENTRY_ID } from './ids/ENTRY_ID';
import { ENTRY_LOGIC_ID } from './ids/ENTRY_LOGIC_ID';
import { ITEM_CHANGE_REASON } from './ids/ITEM_CHANGE_REASON';
import { ROLE_BUFF_DB_ID } from './ids/ROLE_BUFF_DB_ID';
import { SHOP_DB_ID } from './ids/SHOP_DB_ID';
import { SPINE_DB_ID } from './ids/SPINE_DB_ID';
import { STATISTICAL_SID } from './ids/STATISTICAL_SID';
import { loads, tables } from './tableStore';
import { type Row, TABLES, type TableName, type TableOf } from './tables';

type Rows<R> = Record<string, R>;

/** Returning true from a walk's callback stops it. */
type Accessors = {
  [T in TableOf<'one'> as `get_${T}`]: () => Rows<Row<T>>;
} & {
  [T in TableOf<'two'> as `get_${T}`]: () => Rows<Rows<Row<T>>>;
} & {
  [T in TableOf<'list'> as `get_${T}`]: () => Rows<Row<T>[]>;
} & {
  [T in TableOf<'one'> as `get_from_${T}`]: (key: Key, quiet?: boolean) => Row<T> | null;
} & {
  [T in TableOf<'two' | 'list'> as `get_from_${T}`]: (
    key: Key,
    second: Key,
    quiet?: boolean,
  ) => Row<T> | null;
} & {
  [T in TableOf<'one'> as `foreach_from_${T}`]: (visit: (key: string, row: Row<T>) => unknown) => void;
} & {
  [T in TableOf<'two'> as `foreach_from_${T}`]: (
    visit: (key: string, second: string, row: Row<T>) => unknown,
  ) => void;
} & {
  [T in TableOf<'list'> as `foreach_from_${T}`]: (
    visit: (key: string, position: number, row: Row<T>) => unknown,
  ) => void;
} & {
  [T in TableOf<'two'> as `getMap_from_${T}`]: (key: Key, quiet?: boolean) => Rows<Row<T>> | null;
} & {
  [T in TableOf<'two'> as `foreachMap_from_${T}`]: (
    visit: (key: string, rows: Rows<Row<T>>) => unknown,
  ) => void;
} & {
  [T in TableOf<'list'> as `getArr_from_${T}`]: (key: Key, quiet?: boolean) => Row<T>[] | null;
} & {
  [T in TableOf<'list'> as `foreachArr_from_${T}`]: (visit: (key: string, rows: Row<T>[]) => unknown) => void;
} & {
  getDataBase(table: TableName | (string & {})): DataBase | undefined;
};

const IDS = {
  AD_EVENT_DB_ID,
  CHANNEL_MODULE_DB_ID,
  COLLISION_DETECTION_DB_ID,
  COP_DB_ID,
  ENTRY_ID,
  ENTRY_LOGIC_ID,
  ITEM_CHANGE_REASON,
  ROLE_BUFF_DB_ID,
  SHOP_DB_ID,
  SPINE_DB_ID,
  STATISTICAL_SID,
};

/** The accessors of all tables. They are there from the end of the first load, the enumerations from the start. */
export const db = { ...IDS } as typeof IDS & Accessors;

type Accessor = (table: () => DataBase) => (...args: any[]) => unknown;

// A call of its own for each operation: a shared one by name would cost several times as much.
const get1: Accessor = (table) => (key, quiet) => table()._get1(key, quiet);
const get2: Accessor = (table) => (key, second, quiet) => table()._get2(key, second, quiet);
const foreach1: Accessor = (table) => (visit) => table()._foreachData1(visit);
const foreach2: Accessor = (table) => (visit) => table()._foreachData2(visit);

const ACCESSORS: Readonly<Record<Kind, Readonly<Record<string, Accessor>>>> = {
  one: { get_from_: get1, foreach_from_: foreach1 },
  two: { get_from_: get2, foreach_from_: foreach2, getMap_from_: get1, foreachMap_from_: foreach1 },
  list: { get_from_: get2, foreach_from_: foreach2, getArr_from_: get1, foreachArr_from_: foreach1 },
};

/** Finds a table, once for each load: a look into the store at every call would double what a lookup costs. */
function finderOf(name: string): () => DataBase {
  let found: DataBase | undefined;
  let load = -1;
  return () => {
    if (load !== loads.count) {
      found = tables.get(name);
      load = loads.count;
    }
    if (!found) throw new Error(`The table ${name} is not loaded`);
    return found;
  };
}

/** Puts the accessors on `db`. They read whatever was loaded last, so a later load needs no new ones. */
export function _AutoExportDb_init(): void {
  const accessors = db as unknown as Record<string, unknown>;
  accessors.getDataBase = (name: string) => tables.get(name);
  for (const [name, { kind }] of Object.entries(TABLES)) {
    const table = finderOf(name);
    accessors[`get_${name}`] = () => table().datas;
    for (const [prefix, accessor] of Object.entries(ACCESSORS[kind]))
      accessors[prefix + name] = accessor(table);
  }
}

Object.assign(globalThis, { db, _AutoExportDb_init });
