/**
 * Marks the members of a component that belong to its stored form: copies of a node take them over,
 * and `drawn` ones also count up the component's `version`, so that a screen writes only what changed.
 */
const META: unique symbol = ((Symbol as { metadata?: symbol }).metadata ??=
  Symbol('Symbol.metadata')) as never;

interface Metadata {
  stored?: string[];
}

function remember(context: { readonly name: string | symbol; readonly metadata: DecoratorMetadata }): void {
  const metadata = context.metadata as Metadata;
  if (!Object.hasOwn(metadata, 'stored')) metadata.stored = [...(metadata.stored ?? [])];
  metadata.stored!.push(String(context.name));
}

export function stored(
  _target: unknown,
  context: ClassFieldDecoratorContext | ClassSetterDecoratorContext | ClassAccessorDecoratorContext,
): void {
  remember(context);
}

export function drawn<T extends { version: number }, V>(
  target: ClassAccessorDecoratorTarget<T, V>,
  context: ClassAccessorDecoratorContext<T, V>,
): ClassAccessorDecoratorResult<T, V> {
  remember(context);
  return {
    set(value: V) {
      if (target.get.call(this) === value) return;
      target.set.call(this, value);
      this.version++;
    },
  };
}

export function storedNames(type: abstract new (...args: never[]) => unknown): readonly string[] {
  return (type as unknown as { [META]?: Metadata })[META]?.stored ?? [];
}
