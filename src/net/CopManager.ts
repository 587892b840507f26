/*
 * Keeps tunable values in three maps: parsed from the table, sent by the host, and the merge of
 * both that the getters read. Every new remote set rebuilds the merge from a clone of the local
 * map. The table has to be loaded first: `processLocalCops` makes the local map the active one, so
 * remote values that came earlier would stop showing until the next merge. The typed getters
 * convert once more on reading, since a value may be missing or may have come without a known
 * type.
 */
import { db } from '../config/db';
import { deepClone } from '../core/helpers/deepClone';
import { links } from '../core/links';
import { Manager } from '../core/managers/Manager';

type Value = number | string | boolean | number[] | string[] | boolean[];
type Values = Map<string, any>;

/**
 * `parseFloat` takes the leading number, so '12px' gives 12, while '' gives NaN and thus 0. A
 * value that is already a number passes unchanged, even NaN.
 */
function toNumber(raw: unknown): number {
  if (typeof raw === 'number') return raw;
  return typeof raw === 'string' ? Number.parseFloat(raw) || 0 : 0;
}

function toBoolean(raw: unknown): boolean {
  if (typeof raw === 'string') return ['true', '1'].includes(raw.toLowerCase());
  return raw === true || raw === 1;
}

/** Items in a text are divided by ";". Anything but a text throws: the whole set then counts as broken. */
const listOf =
  <T>(convert: (piece: string) => T) =>
  (raw: any): T[] =>
    raw ? raw.split(';').map(convert) : [];

/**
 * Keyed by the type column of the table. 'IA' with '10;20;30' gives [10, 20, 30]. An empty text
 * gives [], where a plain split would leave one empty piece and so [0].
 */
const HANDLERS: Readonly<Record<string, (raw: any) => Value>> = {
  I: toNumber,
  // Not converted: a remote number stays a number until `getStringValue` makes a text of it.
  S: (raw) => raw,
  B: toBoolean,
  IA: listOf(toNumber),
  SA: listOf((piece) => piece),
  BA: listOf(toBoolean),
};

/** Values that operators may change without a new build; reading one never fails. */
export class CopManager extends Manager {
  protected static override readonly bIndispensable = true;
  static parseHandlers: typeof HANDLERS = HANDLERS;
  /** From the table. */
  static localCops: Values = new Map();
  /** As the host sent them last. */
  static remoteCops: Values = new Map();
  /** The local ones with the remote ones laid over them. */
  static activeCops: Values = new Map();

  static override onLoad(): void {
    super.onLoad();
    CopManager.processLocalCops();
  }

  static processLocalCops(): void {
    const cops: Values = new Map();
    db.foreach_from_cop_db((id, { type, value }) => {
      cops.set(id, CopManager.parse(type, value));
    });
    // One map serves as both until the first merge, which writes to a clone and leaves this one as
    // parsed.
    CopManager.localCops = CopManager.activeCops = cops;
  }

  static setRemoteCopStr(text: string): void {
    try {
      CopManager.setRemoteCops(JSON.parse(text));
    } catch (error) {
      // Also reached when a handler throws or the text is 'null'. The earlier remote values are
      // dropped too, so the table's values apply again.
      console.warn('CopManager.setRemoteCopStr cop字符串解析失败', error);
      CopManager.setRemoteCops({});
    }
  }

  /** Replaces every earlier remote value. */
  static setRemoteCops(raw: Readonly<Record<string, unknown>>): void {
    // Filled aside and assigned only after the loop, so a handler that throws halfway leaves the
    // earlier remote map untouched.
    const cops: Values = new Map();
    for (const [id, value] of Object.entries(raw)) {
      if (value === null || value === undefined) continue;
      const row = db.get_from_cop_db(id, true);
      // An id without a row has no type, so its value is kept as it came.
      cops.set(id, row ? CopManager.parse(row.type, value) : value);
    }
    CopManager.remoteCops = cops;
    CopManager.processActiveCops();
  }

  static processActiveCops(): void {
    // The clone matters because lists are overwritten in place below. Without it, a remote [5]
    // over [10, 20, 30] would change the table's own list, and the 10 would be lost for later
    // merges.
    const cops: Values = new Map([...CopManager.localCops].map(([id, value]) => [id, deepClone(value)]));
    for (const [id, value] of CopManager.remoteCops) {
      // Only an empty text is passed over here; a parsed false or 0 does replace the local value.
      if (value === undefined || value === null || value === '') continue;
      const local = cops.get(id);
      // Laid over by position: [5] over [10, 20, 30] gives [5, 20, 30], a longer list extends the
      // local one, and an empty one changes nothing.
      if (Array.isArray(value) && Array.isArray(local)) {
        value.forEach((element, i) => {
          local[i] = element;
        });
      } else cops.set(id, value);
    }
    CopManager.activeCops = cops;
  }

  static getActiveCops(): Values {
    return CopManager.activeCops;
  }

  /**
   * Without an index the whole value comes back, a list too, though with a warning. That list is
   * the one held in the active map, so changing it changes what later reads see.
   */
  static getValue(copId: string, index?: number | null): any {
    const value = CopManager.activeCops.get(copId);
    if (index === undefined || index === null) {
      if (Array.isArray(value))
        console.warn(`CopManager.getValue copId=[${copId}]，value为数组类型，需要传入index参数！`);
      return value;
    }
    if (Array.isArray(value)) return value[index];
    console.warn(
      `CopManager.getValue by index, value is not array! 请在cop_db中检查${copId}是否配置为数组类型：SA`,
    );
    return undefined;
  }

  static getArrayValue(copId: string): any {
    const value = CopManager.activeCops.get(copId);
    if (!Array.isArray(value)) console.warn(`CopManager.getArrayValue copId=[${copId}]，value不是数组类型！`);
    return value;
  }

  static getStringValue(copId: string, index?: number | null): string {
    // Only null and undefined become ''; 0 and false read as '0' and 'false'.
    return String(CopManager.getValue(copId, index) ?? '');
  }

  static getBooleanValue(copId: string, index?: number | null): boolean {
    return toBoolean(CopManager.getValue(copId, index));
  }

  static getNumberValue(copId: string, index?: number | null): number {
    // Turns a NaN, which `toNumber` lets through, into 0.
    return toNumber(CopManager.getValue(copId, index)) || 0;
  }

  static override _runInspection(): boolean {
    return CopManager._inspectionDb('cop_db', 'm', { id: 'S', name: 'S', type: 'S', value: 'S' });
  }

  private static parse(type: string, raw: unknown): Value | undefined {
    // The own-key test keeps a type such as 'constructor' from finding an inherited member of the
    // object.
    const handler = Object.hasOwn(CopManager.parseHandlers, type) ? CopManager.parseHandlers[type] : null;
    if (handler) return handler(raw);
    console.warn('CopManager._parseValue invalid type found!', type);
    return undefined;
  }
}

declare module '../core/links' {
  interface Links {
    CopManager: typeof CopManager;
  }
}
links.CopManager = CopManager;
