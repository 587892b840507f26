/*
 * Turns an address into a handler that can tell whether an event of a view is the one it waits
 * for. The address gives the view's name, conditions on its context if need be, a member if need
 * be, and the event; matching compares them in turn, and the callback is run by a separate call.
 */
import type { View } from './viewTypes';
import { holdsFor, readRoot, type ViewConditions, writeRoot } from './viewUrls';

const PREFIX = 'event://';

/** Waits for an event of a view: "event://PanelMain/open", "event://PanelMain?page=1/buttonBag/click". */
export class ViewEventHandler {
  rootType = '';
  context: ViewConditions | undefined;
  varname: string | undefined;
  event = '';
  callback: (() => void) | undefined;
  caller: { readonly bCallerValid?: boolean } | null | undefined;
  /** As it was registered. */
  url = '';

  static fromUrl(url: string): ViewEventHandler | undefined {
    if (!url?.startsWith(PREFIX)) {
      console.warn('ViewEventHandler.fromUrl unknown url format:', url);
      return undefined;
    }
    const pieces = url.slice(PREFIX.length).split('/');
    if (pieces.length === 1) {
      console.warn('ViewEventHandler.fromUrl event not found!', url);
      return undefined;
    }
    if (pieces.length > 3) {
      console.warn('ViewEventHandler.fromUrl 暂不支持嵌套结构', url);
      return undefined;
    }
    // "PanelMain/open" has two pieces and so no member; "PanelMain/buttonBag/click" has three, and
    // the middle one is the member.
    const varname = pieces.length === 3 ? pieces[1] : undefined;
    return Object.assign(new ViewEventHandler(), readRoot(pieces[0]), {
      varname,
      event: pieces.at(-1)!,
      url,
    });
  }

  toUrl(): string {
    const member = this.varname ? `/${this.varname}` : '';
    return `${PREFIX}${writeRoot(this.rootType, this.context)}${member}/${this.event}`;
  }

  match(view: View | null | undefined, varName: string | null | undefined, eventName: string): boolean {
    if (view?.viewName !== this.rootType || eventName !== this.event) return false;
    // A null name counts as none, so a handler without a member matches only events of the view
    // itself.
    if ((varName ?? undefined) !== this.varname) return false;
    // Without conditions, the name of the view is enough.
    return !this.context || holdsFor(view, this.context);
  }

  triggerCallback(): void {
    if (typeof this.callback === 'function') this.callback();
  }
}
