// Decorators note under this symbol what a class stores. Not every runtime has the symbol yet.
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

/** Marks a member of a component's stored form: copies of its node take it over. */
export function stored(
  _target: unknown,
  context: ClassFieldDecoratorContext | ClassSetterDecoratorContext | ClassAccessorDecoratorContext,
): void {
  remember(context);
}

/** A stored member that is drawn: a change counts up the component's `version`. */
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

/**
 * The same for classes of which there are thousands, given with their first values: those stand on the prototype,
 * so that an object costs nothing for what nobody changes.
 */
export function drawnMembers<T extends { version: number }>(
  type: abstract new (...args: any[]) => T,
  first: Readonly<Partial<T>>,
): void {
  const holder = type as unknown as { [META]?: Metadata };
  if (!Object.hasOwn(type, META)) {
    Object.defineProperty(type, META, { value: Object.create(holder[META] ?? null), configurable: true });
  }
  for (const [name, value] of Object.entries(first)) {
    remember({ name, metadata: holder[META] as DecoratorMetadata });
    const kept = `_${name}_`;
    type.prototype[kept] = value;
    Object.defineProperty(type.prototype, name, {
      configurable: true,
      get() {
        return this[kept];
      },
      set(next: unknown) {
        if (this[kept] === next) return;
        this[kept] = next;
        this.version++;
      },
    });
  }
}

export function storedNames(type: abstract new (...args: never[]) => unknown): readonly string[] {
  return (type as unknown as { [META]?: Metadata })[META]?.stored ?? [];
}
