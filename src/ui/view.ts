/** The one declaration of a view: its address and its named children; fields, clicks and registration follow from it. */

import type { Panels } from '../config/Panels';
import { GController } from '../platform/toolkit/GController';
import { GList } from '../platform/toolkit/GList';

type AnyClass<T = any> = abstract new (...args: any[]) => T;

/**
 * What each view is made with, by its name. A view that takes something adds its line from its own file:
 * `declare module '../ui/view' { interface Contexts { PanelPetInfo: { petData: PetData } } }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: the views fill it
export interface Contexts {}

type Nothing = Record<string, never>;
export type ContextOf<Name> = Name extends keyof Contexts ? Contexts[Name] : Nothing;

/** The context and the arguments behind it. It may be left out only where the view needs none of its fields. */
export type WithContext<Name, Rest extends unknown[] = []> =
  Nothing extends ContextOf<Name>
    ? [context?: ContextOf<Name> | null, ...Rest]
    : [context: ContextOf<Name>, ...Rest];

/** A kind of child with what the view relies on in it. Classes come through functions: their modules may still be loading. */
export interface Described<T> {
  readonly kind: () => AnyClass<T>;
  readonly row?: () => AnyClass;
  readonly pages?: readonly string[] | number;
}

/** A widget of our own. */
export const own = <T>(kind: () => AnyClass<T>): Described<T> => ({ kind });

/** A list whose rows are of this class. */
export const listOf = <Row>(row: () => AnyClass<Row>): Described<GList<Row>> => ({ kind: () => GList, row });

/** A controller with the pages that the view asks for by name, or with so many that it asks for by index. */
export function pages<const Page extends string>(...names: Page[]): Described<GController<Page>>;
export function pages(count: number): Described<GController>;
export function pages(...given: string[] | [number]): Described<GController> {
  return { kind: () => GController, pages: typeof given[0] === 'number' ? given[0] : (given as string[]) };
}

/** A controller that shows a yes or a no. */
export const FLAG = pages('false', 'true');

type Kind = AnyClass | Described<any>;
/** The child's kind, or its kind and the view's method that takes its clicks. */
export type Binding = Kind | readonly [Kind, string];
export type Bindings = Readonly<Record<string, Binding>>;

type KindOf<B> = B extends readonly [infer K, string]
  ? KindOf<K>
  : B extends Described<infer T>
    ? T
    : B extends AnyClass<infer T>
      ? T
      : never;
type FieldOf<K> = K extends `${string}_${infer Name}` ? Name : K;
type HandlerOf<B> = B extends readonly [any, infer Name extends string] ? Name : never;
type NameOf<Url> = Url extends `${string}/${infer Rest}` ? NameOf<Rest> : Url;

/** Only the compiler knows these two fields: the handlers that a view owes, and the context that it is opened with. */
declare const OWED: unique symbol;
declare const OPENED_WITH: unique symbol;
export type Children<B> = { [K in keyof B as FieldOf<K>]: KindOf<B[K]> } & {
  readonly [OWED]: { [K in keyof B as HandlerOf<B[K]>]: (...args: any[]) => void };
};
type Addressed<Name> = (Name extends keyof Contexts ? { readonly context: Contexts[Name] } : unknown) &
  (Name extends Panels ? { readonly [OPENED_WITH]: ContextOf<Name> } : unknown);
/** A panel may read no more than what its openers have to give. */
type ReadsOnlyGiven<T> = T extends { [OPENED_WITH]: infer Given; context: infer Read }
  ? [Given] extends [Read]
    ? unknown
    : 'declare this context in Contexts'
  : unknown;

/** What a view's class answers about itself. */
export interface ViewClass {
  readonly VIEW_NAME: string;
  getResourceName(): string;
}

export interface BoundChild {
  readonly key: string;
  readonly field: string;
  readonly kind: AnyClass;
  readonly handler?: string;
  readonly row?: AnyClass;
  readonly pages?: readonly string[] | number;
}

interface Declared {
  readonly BINDINGS?: Bindings;
  getResourceName(): string;
}

export function viewNameOf(url: string): string {
  return url.slice(url.lastIndexOf('/') + 1);
}

/** For a base that several views share: the children that all of them have. */
export function withChildren<Base extends AnyClass, const B extends Bindings>(
  base: Base,
  bindings: B,
): Base & AnyClass<Children<B>> {
  abstract class WithChildren extends base {
    static readonly BINDINGS = { ...(base as Partial<Declared>).BINDINGS, ...bindings };
  }
  return WithChildren as never;
}

/**
 * `@view class CustomPetSkill extends bound(CustomComponentBase, 'ui://pet/CustomPetSkill', { CC_labelName: GTextField })`
 * Each child becomes a field, named without its prefix.
 */
export function bound<
  Base extends AnyClass,
  Url extends string,
  const B extends Bindings = Record<never, never>,
>(base: Base, url: Url, bindings = {} as B): Base & AnyClass<Children<B> & Addressed<NameOf<Url>>> {
  return Object.assign(withChildren(base, bindings), { getResourceName: () => url }) as never;
}

/** Marks a class on `bound` as a view. It does not compile while a click's handler is missing. */
export function view<T extends { readonly [OWED]: unknown }>(
  target: AnyClass<T> & NoInfer<AnyClass<T[typeof OWED]> & ReadsOnlyGiven<T>>,
  _context: ClassDecoratorContext,
): void {
  const declared = target as unknown as Declared;
  const url = declared.getResourceName();
  let children: BoundChild[] | undefined;
  Object.defineProperty(target, 'VIEW_NAME', { value: viewNameOf(url) });
  Object.defineProperties(target.prototype, {
    _getResourceName: { value: () => url },
    _getResourceBindingConfig: { value: () => (children ??= readBindings(declared.BINDINGS ?? {})) },
  });
}

/** Own widgets are resolved here, so it runs only once the modules have loaded. */
function readBindings(bindings: Bindings): BoundChild[] {
  return Object.entries(bindings).map(([key, binding]) => {
    const [kind, handler] = Array.isArray(binding) ? (binding as [Kind, string]) : [binding as Kind];
    const child = { key, field: key.slice(key.indexOf('_') + 1), handler };
    if (typeof kind === 'function') return { ...child, kind };
    return { ...child, kind: kind.kind(), row: kind.row?.(), pages: kind.pages };
  });
}
