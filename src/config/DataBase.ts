export type Rule = 'm' | 'mm' | 'ma' | 'a';
export type Key = string | number;
/** Returning true stops the walk. */
type Walk<A extends unknown[]> = (...args: A) => unknown;

/** A table as it stands in the bundle. */
export interface TableEntry {
  rule: Rule;
  name: string;
  datas: any;
  fieldName_2_type: Record<string, string>;
  i18nTextFieldNames?: string[];
}

const OBJECT = Object.prototype;
const ARRAY = Array.prototype;

/**
 * Ids reach lookups from texts and replies. Rows and the containers of rows are objects, while what every
 * container inherits ("constructor", "toString") is a function or its prototype: that is no row.
 */
function memberOf(container: any, key: Key): any {
  const found = container[key];
  return typeof found === 'object' && found !== OBJECT && found !== ARRAY ? found : null;
}

/** True when the callback stopped the walk. */
function walk(container: any, visit: (key: any, value: any) => unknown): boolean {
  if (Array.isArray(container)) return container.some((value, i) => visit(i, value) === true);
  for (const key in container) {
    const value = container[key];
    if (value != null && visit(key, value) === true) return true;
  }
  return false;
}

/** One table: the parsed rows themselves, without copies or index. */
export class DataBase implements TableEntry {
  readonly rule: Rule;
  readonly name: string;
  readonly datas: any;
  readonly fieldName_2_type: Record<string, string>;
  readonly i18nTextFieldNames?: string[];

  constructor(entry: TableEntry) {
    this.rule = entry.rule;
    this.name = entry.name;
    this.datas = entry.datas;
    this.fieldName_2_type = entry.fieldName_2_type;
    this.i18nTextFieldNames = entry.i18nTextFieldNames;
  }

  /** A row, or the map or list of rows under a first key. */
  _get1(key: Key, quiet = false): any {
    const found = memberOf(this.datas, key);
    if (found === null && !quiet) console.error(`在表[${this.name}]中找不到id[${key}]`);
    return found;
  }

  _get2(key: Key, second: Key, quiet = false): any {
    const inner = memberOf(this.datas, key);
    const found = inner && memberOf(inner, second);
    if (!found && !quiet) {
      console.error(
        inner ? `在表[${this.name}][${key}]中找不到id[${second}]` : `在表[${this.name}]中找不到id[${key}]`,
      );
    }
    return found;
  }

  _foreachData1(visit: Walk<[key: any, value: any]>): void {
    walk(this.datas, visit);
  }

  _foreachData2(visit: Walk<[key: any, second: any, row: any]>): void {
    if (this.rule === 'm' || this.rule === 'a') walk(this.datas, visit as Walk<[any, any]>);
    else walk(this.datas, (key, inner) => walk(inner, (second, row) => visit(key, second, row)));
  }

  _getAnyData(): any {
    let row: any = null;
    this._foreachData2((...found) => {
      row = found.at(-1);
      return true;
    });
    return row;
  }
}
