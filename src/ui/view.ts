/** The one declaration of a view: its address and its named children; binding, clicks and registration follow from it. */

type AnyClass<T = any> = abstract new (...args: any[]) => T;

/** A widget of our own, named through a function: its module may still be loading. */
export interface OwnKind<T> {
  readonly own: () => AnyClass<T>;
}

export const own = <T>(getClass: () => AnyClass<T>): OwnKind<T> => ({ own: getClass });

type Kind = AnyClass | OwnKind<any>;
/** The child's kind, or its kind and the view's method that takes its clicks. */
export type Binding = Kind | readonly [Kind, string];
export type Bindings = Readonly<Record<string, Binding>>;

type KindOf<B> = B extends readonly [infer K, string]
  ? KindOf<K>
  : B extends OwnKind<infer T>
    ? T
    : B extends AnyClass<infer T>
      ? T
      : never;
type FieldOf<K> = K extends `CC_${infer Name}` | `cc_${infer Name}` ? Name : never;
type HandlerOf<B> = B extends readonly [any, infer Name extends string] ? Name : never;

type BoundView<B extends Bindings> = {
  [K in keyof B as FieldOf<K>]: KindOf<B[K]>;
} & {
  [K in keyof B as HandlerOf<B[K]>]: (...args: any[]) => void;
};

/** What a view's class answers about itself. */
export interface ViewClass {
  readonly VIEW_NAME: string;
  readonly VIEW_HINTS: {
    readonly rows?: Readonly<Record<string, string>>;
    readonly pages?: Readonly<Record<string, readonly string[]>>;
    readonly size?: readonly [number, number];
  };
  getResourceName(): string;
}

export interface BoundChild {
  readonly key: string;
  readonly field: string;
  readonly kind: AnyClass;
  readonly handler?: string;
}

/** For the plain layout that a view gets until its package holds a drawn one. */
export interface ViewHints<K extends string = string> {
  /** Addresses of the rows of its lists. */
  readonly rows?: Readonly<Partial<Record<K, string>>>;
  /** Page names of its controllers. */
  readonly pages?: Readonly<Partial<Record<K, readonly string[]>>>;
  readonly size?: readonly [width: number, height: number];
}

export function viewNameOf(url: string): string {
  return url.slice(url.lastIndexOf('/') + 1);
}

/** Reads a binding table; own widgets are resolved here, so call it once the modules have loaded. */
export function readBindings(bindings: Bindings): BoundChild[] {
  return Object.entries(bindings).map(([key, binding]) => {
    const [kind, handler] = Array.isArray(binding) ? (binding as [Kind, string]) : [binding as Kind];
    return { key, field: key.slice(key.indexOf('_') + 1), kind: 'own' in kind ? kind.own() : kind, handler };
  });
}

/**
 * `@view('ui://pet/CustomPetSkill', { CC_labelName: GTextField, CC_buttonLock: [GButton, 'onClickLock'] })`
 * The class declares the fields (`declare labelName: GTextField`); a wrong kind or a missing handler does not compile.
 */
export function view<const B extends Bindings = Record<never, never>>(
  url: string,
  bindings: B = {} as B,
  hints: ViewHints<keyof B & string> = {},
) {
  return <C extends AnyClass<BoundView<B>>>(target: C, _context: ClassDecoratorContext<C>): void => {
    let children: BoundChild[] | undefined;
    Object.defineProperties(target, {
      VIEW_NAME: { value: viewNameOf(url) },
      VIEW_HINTS: { value: hints },
      getResourceName: { value: () => url },
    });
    Object.defineProperties(target.prototype, {
      _getResourceName: { value: () => url },
      _getResourceBindingConfig: { value: () => (children ??= readBindings(bindings)) },
    });
  };
}
