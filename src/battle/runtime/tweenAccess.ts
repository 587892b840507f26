/** How tweens read and write a property that a target does not have as a plain member. */
export interface PropertyAdapter<T = any> {
  get(target: T): number;
  set(target: T, value: number): void;
}

const byClass = new Map<unknown, Record<string, PropertyAdapter>>();
const forAll: Record<string, PropertyAdapter> = Object.create(null);

/** For targets of exactly this class; the client registers its drawn nodes so. */
export function registerTypeAdapter(
  type: abstract new (...args: any[]) => unknown,
  property: string,
  adapter: PropertyAdapter,
): void {
  let adapters = byClass.get(type);
  if (!adapters) byClass.set(type, (adapters = Object.create(null) as Record<string, PropertyAdapter>));
  adapters[property] = adapter;
}

/** For all targets whose class has none of its own. Nothing has needed one yet. */
export function registerGlobalAdapter(property: string, adapter: PropertyAdapter): void {
  forAll[property] = adapter;
}

export function readProperty(target: any, property: string): number {
  if (!target) return 0;
  const adapter = byClass.get(target.constructor)?.[property] ?? forAll[property];
  return (adapter ? adapter.get(target) : target[property]) ?? 0;
}

export function writeProperty(target: any, property: string, value: unknown): void {
  if (!target) return;
  const adapter = byClass.get(target.constructor)?.[property] ?? forAll[property];
  if (adapter) adapter.set(target, value as number);
  else target[property] = value;
}
