import { DataBase, type TableEntry } from './DataBase';

/** The loaded tables by lookup name. */
export const tables = new Map<string, DataBase>();

/** How often tables were read. */
export const loads = { count: 0 };

/** The bundle's document: one entry a table, and the date on which they were exported. */
export interface TableDocument {
  __export_date?: string;
  [table: string]: TableEntry | string | null | undefined;
}

/** Takes over the document's tables; those that it lacks stay. Gives its export date. */
export function readTables(document: TableDocument): string | undefined {
  loads.count++;
  let exportDate: string | undefined;
  for (const name of Object.keys(document)) {
    const entry = document[name];
    if (entry == null) continue;
    if (name === '__export_date') exportDate = entry as string;
    else tables.set(name, new DataBase(entry as TableEntry));
  }
  return exportDate;
}
