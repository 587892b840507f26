/*
 * Turns short, hand-written rows into a complete table document of the shape that `readTables`
 * takes. It walks the catalogue, and for each table merges the rows of all parts, filling in keys
 * and empty values from the field codes. Tables without rows still get an entry.
 */
import type { Key, Rule } from './DataBase';
import type { Kind } from './fields';
import type { TableDocument } from './tableStore';
import { type Row, TABLES, type TableName, type TableOf } from './tables';

/** A row with only the fields that matter; the others get empty values. */
type Source<T extends TableName> = Partial<Row<T>>;

/** Rows as they are written by hand: by key, by two keys, or in lists. */
export type TableRows = {
  [T in TableOf<'one'>]?: { readonly [key in Key]: Source<T> };
} & {
  [T in TableOf<'two'>]?: { readonly [key in Key]: { readonly [second in Key]: Source<T> } };
} & {
  [T in TableOf<'list'>]?: { readonly [key in Key]: readonly Source<T>[] };
};

const RULES: Readonly<Record<Kind, Rule>> = { one: 'm', two: 'mm', list: 'ma' };
/**
 * Codes not listed here are the array ones, for which `rowOf` falls back to a new empty array.
 */
const EMPTY: Readonly<Record<string, () => unknown>> = { S: () => '', I: () => 0, B: () => false };

/** A bundle with all tables, in which rows hold their keys and every field that they may not lack. */
export function tableDocument(...parts: readonly TableRows[]): TableDocument {
  const document: TableDocument = {};
  for (const [table, { kind, fields }] of Object.entries(TABLES).sort(([a], [b]) => (a < b ? -1 : 1))) {
    const codes = Object.entries((fields ?? {}) as Record<string, string>);
    const rowOf = (source: object, ...keys: Key[]) => {
      const row: Record<string, unknown> = {};
      codes.forEach(([name, code], i) => {
        if (i < keys.length) row[name] = code === 'I' ? Number(keys[i]) : keys[i];
        else if (!code.endsWith('?')) row[name] = (EMPTY[code] ?? (() => []))();
      });
      // The source goes in last, so a value written by hand wins over a filled one, even over a
      // key.
      return Object.assign(row, source);
    };
    const datas: Record<string, unknown> = {};
    for (const part of parts) {
      const rows = (part as Record<string, Record<string, any>>)[table] ?? {};
      for (const [key, value] of Object.entries(rows)) {
        // Two-key tables may repeat a first key across parts, as their inner rows are merged;
        // there only a repeated pair is an error.
        if (Object.hasOwn(datas, key) && kind !== 'two') throw new Error(`${table} has two rows ${key}`);
        if (kind === 'one') datas[key] = rowOf(value, key);
        else if (kind === 'list') datas[key] = value.map((row: object) => rowOf(row, key));
        else {
          const inner = (datas[key] ??= {}) as Record<string, unknown>;
          for (const [second, row] of Object.entries<object>(value)) {
            if (Object.hasOwn(inner, second)) throw new Error(`${table} has two rows ${key}, ${second}`);
            inner[second] = rowOf(row, key, second);
          }
        }
      }
    }
    document[table] = {
      rule: RULES[kind],
      name: table,
      datas,
      fieldName_2_type: Object.fromEntries(codes.map(([name, code]) => [name, code.replace('?', '')])),
      i18nTextFieldNames: [],
    };
  }
  return document;
}
