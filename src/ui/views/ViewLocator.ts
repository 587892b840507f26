/*
 * Turns an address into a locator and back, and tells whether a view is the one at its root. The
 * members after the root are only carried along here: matching looks at the name and the
 * conditions.
 */
import type { View } from './viewTypes';
import { holdsFor, readRoot, type ViewConditions, writeRoot } from './viewUrls';

const PREFIX = 'view://';

/** Names a live view, and if need be a member inside it: "view://PanelMain?page=1/buttonBag". */
export class ViewLocator {
  rootType = '';
  context: ViewConditions | undefined;
  paths: string[] | undefined;

  static fromUrl(url: string): ViewLocator | undefined {
    if (!url?.startsWith(PREFIX)) {
      console.warn('ViewLoctor.fromUrl unknown url format:', url);
      return undefined;
    }
    const [root = '', ...paths] = url.slice(PREFIX.length).split('/');
    // For "PanelMain/buttonBag" the paths are ["buttonBag"]; for "PanelMain" alone they stay
    // undefined.
    return Object.assign(new ViewLocator(), readRoot(root), { paths: paths.length ? paths : undefined });
  }

  toUrl(): string {
    return PREFIX + [writeRoot(this.rootType, this.context), ...(this.paths ?? [])].join('/');
  }

  matchRoot(view: View | null | undefined): boolean {
    if (view?.viewName !== this.rootType) return false;
    // Conditions are tested only against a view that has a context; one without a context matches
    // by its name.
    return !this.context || !view.context || holdsFor(view, this.context);
  }
}
