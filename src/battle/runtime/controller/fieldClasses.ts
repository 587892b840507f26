import { links } from '../../../core/links';

/**
 * The classes that the battle makes or tells apart by itself. Their modules extend the actor base, which
 * knows the controller, so the controller must not load them: each declares itself here and fills its link.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the classes fill it.
export interface FieldClasses {}

declare module '../../../core/links' {
  interface Links extends FieldClasses {}
}

type Name = keyof FieldClasses;
type ClassOf<N extends Name> = NonNullable<FieldClasses[N]>;
export type Instance<N extends Name> = InstanceType<ClassOf<N>>;

export function isA<N extends Name>(value: object, name: N): value is Instance<N> {
  // The name is that of a field class, never of a manager (border: links).
  const type = links[name];
  return !!type && value instanceof type;
}

/** Nothing, and a log, for a class whose module is not there. */
export function make<N extends Name>(
  name: N,
  ...args: ConstructorParameters<ClassOf<N>>
): Instance<N> | undefined {
  // The name is that of a field class, never of a manager (border: links).
  const type = links[name] as (new (...args: unknown[]) => Instance<N>) | undefined;
  if (!type) console.error('未注册的actor类', name);
  return type && new type(...args);
}
