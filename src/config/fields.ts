export type ItemPair = [itemId: string, amount: number];

/** What the bundle's field codes stand for. */
interface Codes {
  S: string;
  I: number;
  B: boolean;
  SA: string[];
  IA: number[];
  BA: boolean[];
  SIA: [string, number][];
  A: any[];
}

/** A "?" marks a field that rows may lack. */
export type Code = keyof Codes | `${keyof Codes}?`;
export type Fields = { readonly [name: string]: Code };

declare const value: unique symbol;
type Narrowed<T> = { readonly [value]: T };

/** A field whose values are narrower than its code says: `of<ATTACK_TYPE>()('S')`. */
export const of =
  <T>() =>
  <const C extends Code>(code: C) =>
    code as C & Narrowed<T>;

type ValueOf<C> =
  C extends Narrowed<infer T>
    ? T
    : C extends `${infer Plain extends keyof Codes}?`
      ? Codes[Plain]
      : C extends keyof Codes
        ? Codes[C]
        : never;

type OptionalIn<F> = { [K in keyof F]: F[K] extends `${string}?` ? K : never }[keyof F];

/** The rows of a table that nobody has described have no fields: its first reader describes it. */
export type RowOf<F> = F extends Fields
  ? Plain<
      { -readonly [K in Exclude<keyof F, OptionalIn<F>>]: ValueOf<F[K]> } & {
        -readonly [K in OptionalIn<F>]?: ValueOf<F[K]>;
      }
    >
  : Record<never, never>;

type Plain<T> = { [K in keyof T]: T[K] };

export type Kind = 'one' | 'two' | 'list';
export interface Table<K extends Kind = Kind, F = unknown> {
  readonly kind: K;
  readonly fields: F;
}

/** The keys of a table are its first fields. */
const tableOf =
  <K extends Kind>(kind: K) =>
  <const F extends Fields | undefined = undefined>(fields?: F): Table<K, F> => ({
    kind,
    fields: fields as F,
  });

/** Rows by one key. */
export const one = tableOf('one');
/** Rows by two keys. */
export const two = tableOf('two');
/** Lists of rows by key. */
export const list = tableOf('list');
