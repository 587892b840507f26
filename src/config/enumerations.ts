/**
 * The two kinds of enumeration that tables, servers and records share with the code.
 * Each is a frozen map, typed to its exact members; a type of the same name stands beside it.
 */
export type MemberOf<T> = T[keyof T & string];

type Numbers<T> = Readonly<T> & { readonly [value: number]: string };

/** A text enumeration whose values are the member names. */
export function names<const T extends readonly string[]>(...members: T): { readonly [K in T[number]]: K } {
  return Object.freeze(Object.fromEntries(members.map((name) => [name, name]))) as never;
}

/** A numeric enumeration; it also answers the member name for a number. */
export function numbers<const T extends Record<string, number>>(members: T): Numbers<T> {
  const byValue = Object.fromEntries(Object.entries(members).map(([name, value]) => [value, name]));
  return Object.freeze({ ...byValue, ...members }) as never;
}

/** As `names`, in ascending order of the members. */
export function sortedNames<const G extends readonly (string | readonly string[])[]>(
  ...groups: G
): { readonly [K in NameIn<G[number]>]: K } {
  return names(...groups.flat().sort((a, b) => (a < b ? -1 : 1))) as never;
}
type NameIn<G> = G extends readonly (infer T extends string)[] ? T : G extends string ? G : never;

/** Every name with every ending behind it. */
export function cross<const P extends string, const N extends string, const E extends string | number = ''>(
  prefix: P,
  words: readonly N[],
  endings: readonly E[] = ['' as E],
): `${P}${N}${E}`[] {
  return words.flatMap((word) => endings.map((ending) => `${prefix}${word}${ending}` as const));
}

type Below<N extends number, Counted extends 0[] = [], Union = never> = Counted['length'] extends N
  ? Union
  : Below<N, [...Counted, 0], Union | Counted['length']>;
type Range<A extends number, B extends number> = Exclude<Below<B> | B, Below<A>>;

/** The whole numbers from one to the other, both included. */
export function range<const A extends number, const B extends number>(from: A, to: B): Range<A, B>[] {
  return Array.from({ length: to - from + 1 }, (_, i) => (from + i) as Range<A, B>);
}
