/** What `import.meta.glob` brings in: path → the module's exports. */
export type Modules<T = unknown> = Readonly<Record<string, Readonly<Record<string, T>>>>;

/** Joins all into one record. A key that comes twice throws, so that no file silently replaces another. */
export function joined<T>(what: string, parts: Iterable<Readonly<Record<string, T>>>): Record<string, T> {
  const all: Record<string, T> = {};
  for (const part of parts) {
    for (const [key, value] of Object.entries(part)) {
      if (Object.hasOwn(all, key)) throw new Error(`There are two ${what} "${key}"`);
      all[key] = value;
    }
  }
  return all;
}

/** The exports whose names match, in the order of their files. */
export function exportsNamed<T>(modules: Modules, name: RegExp): T[] {
  return Object.values(modules).flatMap((module) =>
    Object.entries(module).flatMap(([key, value]) => (name.test(key) ? [value as T] : [])),
  );
}

/** The exported classes that extend `base`, by the names under which they are exported. */
export function subclassesIn<C extends abstract new (...args: any[]) => unknown>(
  modules: Modules,
  base: C,
): Record<string, C> {
  const extendsBase = ([, value]: [string, unknown]) =>
    typeof value === 'function' && value.prototype instanceof base;
  return joined(
    'classes',
    Object.values(modules).map(
      (module) => Object.fromEntries(Object.entries(module).filter(extendsBase)) as Record<string, C>,
    ),
  );
}
