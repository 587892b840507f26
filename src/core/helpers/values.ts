import { format } from './format';

type Walk<K, V> = (key: K, value: V) => unknown;

/**
 * Visits the entries that are neither null nor absent, in the record's own order or sorted by key.
 * A truthy answer stops the walk.
 */
export function forEachMap<V>(
  map: { readonly [key: string]: V } | readonly V[] | null | undefined,
  visit: Walk<string, NonNullable<V>>,
  sorted = false,
): void {
  if (map == null) return;
  const keys = Object.keys(map);
  if (sorted) keys.sort((a, b) => (a < b ? -1 : 1));
  for (const key of keys) {
    const value = (map as Record<string, V>)[key];
    if (value != null && visit(key, value)) return;
  }
}

/** As `forEachMap`; a list gives its indices as numbers and its null elements too. */
export function forEachAny(value: any, visit: Walk<any, any>): void {
  if (Array.isArray(value)) value.some((element, i) => visit(i, element));
  else forEachMap(value, visit);
}

/** The number of entries that hold something. */
export function getObjSize(value: any): number {
  if (!value) return 0;
  if (Array.isArray(value)) return value.length;
  return Object.keys(value).filter((key) => value[key] != null).length;
}

/** The number of keys, whatever they hold. */
export function getTableCount(value: any): number {
  if (!value) return 0;
  return Array.isArray(value) ? value.length : Object.keys(value).length;
}

/** Names of the kinds of value by their built-in tags. */
export const TYPE_TAGS: Readonly<Record<string, string>> = {
  '[object Boolean]': 'boolean',
  '[object Number]': 'number',
  '[object String]': 'string',
  '[object Function]': 'function',
  '[object Array]': 'array',
  '[object Date]': 'date',
  '[object RegExp]': 'regExp',
  '[object Undefined]': 'undefined',
  '[object Null]': 'null',
  '[object Object]': 'object',
};

export function getType(value: unknown): string | undefined {
  return TYPE_TAGS[Object.prototype.toString.call(value)];
}

export function isArray(value: unknown): value is any[] {
  return Array.isArray(value);
}

export function isObject(value: unknown): value is Record<string, any> {
  return getType(value) === 'object';
}

export function isZero(value: unknown): boolean {
  return value === 0;
}

/** Records are equal only with their fields in the same order. */
export function equal(a: any, b: any): boolean {
  const type = getType(a);
  if (type !== getType(b)) return false;
  if (type === 'array')
    return a.length === b.length && a.every((value: any, i: number) => equal(value, b[i]));
  if (type !== 'object') return a === b;
  const keys = Object.keys(a);
  const others = Object.keys(b);
  return (
    keys.length === others.length &&
    keys.every((key, i) => key === others[i]) &&
    keys.every((key) => equal(a[key], b[key]))
  );
}

/** True when a holds everything that b holds. Lists must be as long as each other. */
export function contain(a: any, b: any): boolean {
  const type = getType(a);
  if (type !== getType(b)) return false;
  if (type === 'array')
    return a.length === b.length && a.every((value: any, i: number) => contain(value, b[i]));
  if (type !== 'object') return a === b;
  const keys = Object.keys(b);
  return Object.keys(a).length >= keys.length && keys.every((key) => contain(a[key], b[key]));
}

/** Logs where two records differ. */
export function compareObj(a: any, b: any, path = ''): void {
  const differ = (key: string | number) => console.log('diff:', `${path}/${key}`, a?.[key], b?.[key]);
  forEachAny(b, (key, value) => {
    if (value != null && a?.[key] == null) differ(key);
  });
  forEachAny(a, (key, value) => {
    const other = b?.[key];
    if (value == null) return;
    if (other == null || typeof other !== typeof value) differ(key);
    else if (typeof value === 'object') compareObj(value, other, `${path}/${key}`);
    else if (value !== other) differ(key);
  });
}

/** Bounds in the wrong order give the lower one. */
export function clamp(value: number, low: number, high: number): number {
  return clampf(value, low, Math.max(low, high));
}

export function clampf(value: number, low: number, high: number): number {
  return value < low ? low : Math.min(value, high);
}

/** Moves a value from one range into another; what lies outside the first is brought to its edge. */
export function scaleInRange(value: number, from1: number, from2: number, to1: number, to2: number): number {
  const inside = clampf(value, Math.min(from1, from2), Math.max(from1, from2));
  return ((inside - from1) / (from2 - from1)) * (to2 - to1) + to1;
}

/** Bit i stands for entry i, up to 32 of them. */
export function booleanArrayToFlagsNumber(flags: readonly unknown[]): number {
  return flags.reduce((bits: number, flag, i) => (flag ? bits | (1 << i) : bits), 0);
}

/** Folds booleans, nested lists and the words "and", "or", "not" from left to right. */
export function parseLogicExpressionArray(expression: readonly unknown[]): boolean {
  let result = true;
  let negate = false;
  let operator = '';
  expression.forEach((element, i) => {
    const value = Array.isArray(element) ? parseLogicExpressionArray(element) : element;
    if (typeof value === 'boolean') {
      const operand = value !== negate;
      negate = false;
      result = operator === 'or' ? result || operand : result && operand;
    } else if (value === 'not') {
      negate = !negate;
    } else if (value === 'and' || value === 'or') {
      if (operator) {
        console.warn(
          format(
            "Tools.parseLogicExpressionArray exp='%s' symbol overload index=[%d], origin_symbol=[%s], new_symbol=[%s]",
            JSON.stringify(expression),
            i,
            operator,
            value,
          ),
        );
      }
      operator = value;
    } else if (typeof value === 'string') {
      console.warn(
        format(
          "Tools.parseLogicExpressionArray exp='%s' unknown symbol index=[%d], symbol=[%s]",
          JSON.stringify(expression),
          i,
          value,
        ),
      );
    }
  });
  return result;
}

/** A progress from 0 to 1 in which every stretch between two stops has the same share. */
export function calcProgress(value: number, start: number, stops: readonly number[]): number {
  const atFirstStop = start >= stops[0];
  let from = atFirstStop ? stops[0] : start;
  const ahead = atFirstStop ? stops.slice(1) : stops;
  const share = 1 / ahead.length;
  let rest = value - from;
  let progress = 0;
  for (const stop of ahead) {
    const width = stop - from;
    if (rest < width) return progress + (rest / width) * share;
    rest -= width;
    from = stop;
    progress += share;
  }
  return progress;
}
