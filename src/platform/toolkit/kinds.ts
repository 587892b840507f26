import type { SceneNode } from '../engine/SceneNode';
import type { DisplayImage } from './displayImage';
import type { GComponent } from './GComponent';
import type { GObject } from './GObject';
import type { ScrollMotion } from './ScrollMotion';

/** What an object of a package can be. */
export type ObjectKind =
  | 'object'
  | 'image'
  | 'movieclip'
  | 'graph'
  | 'loader'
  | 'group'
  | 'text'
  | 'richtext'
  | 'input'
  | 'component'
  | 'list'
  | 'label'
  | 'button'
  | 'progress'
  | 'slider'
  | 'combo'
  | 'scrollbar';

/** Kinds that a component item of a package can name; the number stands first in their own settings. */
export const COMPONENT_KIND: Readonly<Partial<Record<ObjectKind, number>>> = {
  component: 9,
  list: 10,
  label: 11,
  button: 12,
  combo: 13,
  progress: 14,
  slider: 15,
  scrollbar: 16,
};

export type ObjectClass<T extends GObject = GObject> = new (...args: any[]) => T;

/** What a program adds beside objects. */
export interface ToolkitParts {
  displayImage: new () => DisplayImage;
  scrollPane: new (owner: GComponent) => ScrollMotion;
  /** Turns the engine's touches into the toolkit's events; called once, on the root's node. */
  listenToInput: (rootNode: SceneNode) => void;
}

const classes = new Map<ObjectKind, ObjectClass>();
/** Own classes by the address of their component. */
export const extensions = new Map<string, ObjectClass>();
export const parts = {} as ToolkitParts;

/** A later class replaces the earlier one, so a program can bring its own controls. */
export function registerKind(kind: ObjectKind, objectClass: ObjectClass): void {
  classes.set(kind, objectClass);
}

export function classOfKind(kind: ObjectKind): ObjectClass {
  const found = classes.get(kind) ?? classes.get('object');
  if (!found) throw new Error(`no class for ${kind}: install the controls first`);
  return found;
}
