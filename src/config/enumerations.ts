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
