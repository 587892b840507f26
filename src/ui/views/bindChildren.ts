/*
 * Fills a view's fields from its component tree by name and leads clicks to the view's methods.
 * The tree is first gathered into three maps, then each binding picks its map by kind; a name that
 * is not found gives a warning and the other bindings go on. Children that take clicks get a
 * listener that can drop clicks following too soon on the last accepted one.
 */
import type { Listener } from '../../platform/engine/EventHub';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GController } from '../../platform/toolkit/GController';
import { GImage } from '../../platform/toolkit/GImage';
import type { GObject } from '../../platform/toolkit/GObject';
import { GTransition } from '../../platform/toolkit/GTransition';
import { TextBase } from '../../platform/toolkit/TextBase';
import { GGraph } from '../controls/GGraph';
import type { BoundChild } from '../view';
import { FguiScaleButton } from './FguiScaleButton';
import { ViewManager } from './ViewManager';
import type { View } from './viewTypes';

interface Named {
  readonly children: Map<string, GObject>;
  readonly controllers: Map<string, GController>;
  readonly transitions: Map<string, GTransition>;
}

/** When a child that asks for a pause between clicks took its last one. */
const lastClickTimes = new WeakMap<GObject, number>();

/** Puts the named children, controllers and transitions into the view's fields, and their clicks into its methods. */
export function bindChildren(view: View & GComponent, bindings: readonly BoundChild[]): void {
  const named: Named = { children: new Map(), controllers: new Map(), transitions: new Map() };
  collect(view, named);
  const fields = view as unknown as Record<string, unknown>;
  for (const bound of bindings) {
    const { key, field, kind, handler } = bound;
    if (kind === GTransition) {
      fields[field] = named.transitions.get(key);
      if (!fields[field]) console.warn('ViewBase._loadResource transition not found!', key, kind.name);
      continue;
    }
    if (kind === GController) {
      fields[field] = named.controllers.get(key);
      if (!fields[field]) console.warn('ViewBase._loadResource controller not found!', key, kind.name);
      continue;
    }
    // Unlike the two kinds above, a child that is not found leaves its field untouched instead of
    // setting it to undefined.
    const child = named.children.get(key);
    if (!child) {
      console.warn('ViewBase._loadResource com not found!', key, kind.name);
      continue;
    }
    if (handler && takesClicks(bound)) bindClick(view, child, field, handler);
    fields[field] = child;
  }
}

/**
 * The field's name counts as well as the kind, so an image bound to a field starting with "button"
 * takes clicks too.
 */
export function takesClicks({ field, kind }: BoundChild): boolean {
  return field.startsWith('button') || kind === GButton;
}

/** Plain components are looked through; a view of its own keeps its children to itself. */
function collect(component: GComponent, named: Named): void {
  for (const controller of component.controllers) named.controllers.set(controller.name, controller);
  for (const transition of component.transitions) named.transitions.set(transition.name, transition);
  for (const child of component.children) {
    // All levels share one map, so of two children with the same name the one visited last wins,
    // even if it lies deeper.
    named.children.set(child.name, child);
    if (!(child instanceof GComponent)) continue;
    const { VIEW_NAME } = child.constructor as { VIEW_NAME?: string };
    // The custom view itself is already in the map; only its inside is skipped.
    if (!VIEW_NAME || !ViewManager.isCustomViewName(VIEW_NAME)) collect(child, named);
  }
}

function bindClick(view: View & GComponent, child: GObject, field: string, handler: string): void {
  const isButton = child instanceof GButton;
  child.onClick((event: unknown) => {
    if (child.clickInterval) {
      const now = Date.now();
      // The interval is in seconds: at 0.5, a click 300 ms after the last accepted one is dropped.
      // A dropped click does not renew the time, so steady tapping still gets through.
      if (now - (lastClickTimes.get(child) ?? 0) < child.clickInterval * 1000) return;
      lastClickTimes.set(child, now);
    }
    ViewManager.onButtonClick(view, field);
    // Looked up at the moment of the click and called on the view, so `this` is right inside the
    // method.
    (view as unknown as Record<string, Listener>)[handler](event);
    if (isButton) ViewManager.triggerButtonClickSound();
  });
  if (child instanceof GImage || child instanceof GGraph || child instanceof TextBase) child.touchable = true;
  if (!isButton) child.node.addComponent(FguiScaleButton);
}
