import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { guard } from '../../platform/engine/guard';
import { ViewEventHandler } from './ViewEventHandler';
import { ViewLocator } from './ViewLocator';
import type { View } from './viewTypes';

type Caller = ViewEventHandler['caller'];

/** Handlers by the name of the view that they wait for, in the order of their registration. */
export const allEventHandlers = new Map<string, ViewEventHandler[]>();

export function registerViewEvent(url: string, callback: () => void, caller?: Caller): void {
  const handler = ViewEventHandler.fromUrl(url);
  if (!handler) return;
  Object.assign(handler, { callback, caller });
  const list = allEventHandlers.get(handler.rootType);
  if (list) list.push(handler);
  else allEventHandlers.set(handler.rootType, [handler]);
}

/** Drops the handlers with exactly this address, of one caller or of all. */
export function unregisterViewEvent(url: string, caller?: object | null): void {
  for (const [viewName, list] of allEventHandlers) {
    const rest = list.filter((handler) => handler.url !== url || (caller && handler.caller !== caller));
    if (rest.length < list.length) allEventHandlers.set(viewName, rest);
  }
}

/** The latest registered handler is called first. One that a callback has dropped is no longer called. */
export function triggerViewEvent(view: View, varName: string | null | undefined, eventName: string): void {
  const { viewName } = view;
  const isListed = (handler: ViewEventHandler) => allEventHandlers.get(viewName)?.includes(handler);
  const list = allEventHandlers.get(viewName);
  if (!list?.length) return;
  for (const handler of [...list].reverse()) {
    if (!isListed(handler)) continue;
    if (handler.caller && !handler.caller.bCallerValid) {
      const rest = allEventHandlers.get(viewName)!.filter((other) => other !== handler);
      allEventHandlers.set(viewName, rest);
    } else if (handler.match(view, varName, eventName)) guard(() => handler.triggerCallback());
  }
}

/** For the log: the two addresses that name an event. */
export function describeViewEvent(
  view: View,
  varName: string | null | undefined,
  eventName: string,
): string[] {
  const plain = Object.entries(view.context).filter(([, value]) =>
    ['string', 'number', 'boolean', 'bigint'].includes(typeof value),
  );
  const context = Object.fromEntries(plain);
  context.title ??= (view as { title?: unknown }).title;
  const place = { rootType: view.viewName, context };
  const event = Object.assign(new ViewEventHandler(), place, {
    varname: varName ?? undefined,
    event: eventName,
  });
  const locator = Object.assign(new ViewLocator(), place, { paths: varName ? [varName] : undefined });
  return [event.toUrl(), locator.toUrl()];
}

export function sendViewMessage(
  name: 'VIEW_MANAGER_VIEW_OPEN' | 'VIEW_MANAGER_VIEW_CLOSE',
  view: View,
): void {
  MsgHandler.sendMsg(BaseMsg[name], { view, viewName: view.viewName });
}
