import type { Kind, RowOf, Table } from './fields';
import { activitiesTables } from './tables/activities';
import { battleTables } from './tables/battle';
import { channelTables } from './tables/channel';
import { coreTables } from './tables/core';
import { equipmentTables } from './tables/equipment';
import { itemsTables } from './tables/items';
import { modesTables } from './tables/modes';
import { petsTables } from './tables/pets';
import { roleTables } from './tables/role';
import { shopTables } from './tables/shop';
import { tasksTables } from './tables/tasks';
import { wheelsTables } from './tables/wheels';

/** The catalogue: every table once. Accessors, row types and sample bundles come from it. */
export const TABLES = {
  ...activitiesTables,
  ...battleTables,
  ...channelTables,
  ...coreTables,
  ...equipmentTables,
  ...itemsTables,
  ...modesTables,
  ...petsTables,
  ...roleTables,
  ...shopTables,
  ...tasksTables,
  ...wheelsTables,
};

type Tables = typeof TABLES;
export type TableName = keyof Tables;
export type TableOf<K extends Kind> = {
  [T in TableName]: Tables[T] extends Table<K> ? T : never;
}[TableName];

/** A row of the table, as `Row<'item_db'>`. Rows are the store's own objects, writable and shared. */
export type Row<T extends TableName> = RowOf<Tables[T]['fields']>;
