import type { ComponentForm } from './PackageForm';
import { PackageItem } from './PackageItem';
import { placeholderForm, type ViewBindings } from './placeholder';
import type { UIPackage } from './UIPackage';

/** Every loaded package, and each of its items under both addresses. */
export const loaded = new Map<string, UIPackage>();
export const items = new Map<string, PackageItem>();

/** Placeholders of packages that are not loaded. */
const strays = new Map<string, PackageItem>();
const beingMade = new Set<string>();

type Offer = (url: string) => ViewBindings | undefined;
let offer: Offer | undefined;

/**
 * Views offer their bindings here: a component that nobody has drawn is then built from them as a plain layout.
 * Answer nothing for an address that belongs to no view.
 */
export function offerBindings(bindingsOf: Offer | undefined): void {
  offer = bindingsOf;
  strays.clear();
}
export const hasBindings = (): boolean => offer !== undefined;

/** Of an address by names, "ui://package/item"; none for any other text. */
export function packageNameOf(url: string | undefined): string | undefined {
  return /^ui:\/\/([^/]+)\/./.exec(url ?? '')?.[1];
}

/** `anyPackage`: a view of a package that is not loaded is answered too, as a placeholder. */
export function findItem(url: string, anyPackage = false): PackageItem | undefined {
  const item = items.get(url);
  if (item) return item;
  const name = packageNameOf(url);
  if (!name) return undefined;
  const owner = loaded.get(name);
  if (!owner && !anyPackage) return undefined;
  const stray = owner ? undefined : strays.get(url);
  if (stray) return stray;
  const form = withBindings({ name: url.slice(url.indexOf('/', 5) + 1) }, url);
  if (!form) return undefined;
  const made = new PackageItem(owner ?? { name, id: name, dependencies: [] }, form);
  (owner ? items : strays).set(url, made);
  return made;
}

/** The component with all that its view binds; none when no view is known. */
export function withBindings(form: ComponentForm, url: string): ComponentForm | undefined {
  // Two views may hold each other: the inner one is then taken at a plain size.
  if (beingMade.has(url)) return undefined;
  beingMade.add(url);
  try {
    const bindings = offer?.(url);
    return bindings && placeholderForm(form.name, bindings, (src) => findItem(src, true)?.form.size, form);
  } finally {
    beingMade.delete(url);
  }
}
