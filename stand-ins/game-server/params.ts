import type { Key } from '../../src/config/DataBase';
import { db } from '../../src/config/db';
import type { MemberOf } from '../../src/config/enumerations';
import type { Row, TableOf } from '../../src/config/tables';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { Refusal } from './Refusal';

// Anybody can send anything, so a handler gets its parameters as `unknown`. Each of these gives one its type or
// refuses the command.

/** The fields that the protocol names, with whatever was sent in them. */
export type Unchecked<T> = { readonly [K in keyof NonNullable<T>]?: unknown };

function demand(holds: boolean): asserts holds {
  if (!holds) throw new Refusal(SERVER_ERROR_CODE.INVAILD_PARAM);
}

/** Both ends are allowed. */
export function whole(value: unknown, least: number, most = Number.MAX_SAFE_INTEGER): number {
  demand(typeof value === 'number' && Number.isInteger(value) && value >= least && value <= most);
  return value;
}

export function between(value: unknown, least: number, most: number): number {
  demand(typeof value === 'number' && value >= least && value <= most);
  return value;
}

export function flag(value: unknown): boolean {
  demand(typeof value === 'boolean');
  return value;
}

export function text(value: unknown, mostLength = 200): string {
  demand(typeof value === 'string' && value.length <= mostLength);
  return value;
}

export function memberOf<E extends object>(value: unknown, enumeration: E): MemberOf<E> {
  // A numeric enumeration also holds its names, under their numbers.
  demand(
    Object.entries(enumeration).some(([name, member]) => member === value && Number.isNaN(Number(name))),
  );
  return value as MemberOf<E>;
}

/** The key has been through `whole` or `text`: the table would take 1, "1" and [1] for the same. */
export function rowOf<T extends TableOf<'one'>>(
  table: T,
  key: Key,
  code: SERVER_ERROR_CODE = SERVER_ERROR_CODE.NO_CONFIG,
): Row<T> {
  const row = db.getDataBase(table)?._get1(key, true);
  if (!row) throw new Refusal(code);
  return row;
}

/** The id of a row, in a table whose ids are texts. */
export function idIn(table: TableOf<'one'>, value: unknown, code?: SERVER_ERROR_CODE): string {
  const id = text(value);
  rowOf(table, id, code);
  return id;
}

export function listOf<T>(value: unknown, mostLength: number, read: (element: unknown) => T): T[] {
  demand(Array.isArray(value) && value.length <= mostLength);
  return value.map((element) => read(element));
}

export function fieldsOf<T>(value: unknown): Unchecked<T> {
  demand(typeof value === 'object' && value !== null && !Array.isArray(value));
  return value;
}
