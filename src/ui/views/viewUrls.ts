import type { View, ViewContext } from './viewTypes';

/** Conditions on a view's context: a key without a value asks for nothing. */
export type ViewConditions = Readonly<Record<string, string | undefined>>;

/** "Name?key=value&…": a view's name and what its context has to hold. Nothing is escaped. */
export function readRoot(piece: string): { rootType: string; context: ViewConditions | undefined } {
  const [rootType = '', query] = piece.split('?');
  if (query === undefined) return { rootType, context: undefined };
  const pairs = query.split('&').map((item) => item.split('=') as [string, string?]);
  return { rootType, context: Object.fromEntries(pairs.map(([key, value]) => [key, value])) };
}

export function writeRoot(rootType: string, context: Readonly<Record<string, unknown>> | undefined): string {
  const items = Object.keys(context ?? {})
    .sort()
    .flatMap((key) => {
      const value = context![key];
      const counts =
        typeof value === 'string' ? value : typeof value === 'number' || typeof value === 'boolean';
      return counts ? [`${key}=${value}`] : [];
    });
  return items.length ? `${rootType}?${items.join('&')}` : rootType;
}

/** Values are compared as texts. What the view's context lacks is looked up on the view itself. */
export function holdsFor(view: View, conditions: ViewConditions): boolean {
  return Object.entries(conditions).every(([key, wanted]) => {
    if (wanted === undefined) return true;
    const value = (view.context as ViewContext)?.[key] ?? (view as unknown as Record<string, unknown>)[key];
    return value !== undefined && value !== null && String(value) === wanted;
  });
}
